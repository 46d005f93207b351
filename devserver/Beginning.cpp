/*
 * Fills a fresh account: birth time, a first ship, empty item slots, then the start goods from the
 * world's rewards. When the world's first stage is above 0, a second pass makes up a history of
 * results, pieces, chapters and worlds up to that stage. That pass runs last and sets coins,
 * rubies and keys anew, so start goods of these kinds are replaced and not added to.
 */
#include "devserver/Beginning.h"

#include "devserver/Packs.h"
#include "devserver/Ships.h"

#include <algorithm>

namespace devserver {

namespace {

// The first four books of a world make a story, which is still to be rewarded.
void readStory(Account &account, const World &world) {
    // Nothing happens unless the last book, 101 + 4 - 1 = 104, is open; then all four are filled.
    // storiesPaid is left alone, so the story's own reward stays open.
    constexpr int firstBook = 101, books = 4;
    for (int book = 0; book < books && account.chaptersOpen.count(firstBook + books - 1); ++book) {
        Chapter &chapter = account.chapters[firstBook + book];
        for (const Stage &stage : world.sea.chapters[0][size_t(book)])
            chapter.stages[stage.id] = {3, stage.stars[2]};
        chapter.rewarded = 1;
    }
}

// As if he had played for weeks, and well. In the first sea every game has brought a rainbow.
void comeAhead(Account &account, const World &world) {
    constexpr int allLearnt = 30, pieceOfSea = 501, pieces = 17;
    account.stage = world.firstStage;
    account.tutorial = allLearnt;
    account.lessons.assign(allLearnt, 1);
    account.coin = 50'000;
    account.ruby = 500;
    account.keys = 300;
    for (int number = 0; number < account.stage; ++number) {
        const Stage &stage = world.sea.map[size_t(number)];
        // Past the first area the stars go round by stage number: 30 gives 1 + 210 % 3 = 1 star,
        // 31 gives 2, 32 gives 3. The score below is the one that just reaches them.
        const int area = number / stagesInArea, stars = area ? 1 + number * 7 % 3 : 4;
        // A trap at an area's end gets no result. It counts as escaped, and the area's picture
        // gets all its pieces: 503 for area 2.
        if (stage.trap != none && number % stagesInArea == stagesInArea - 1) {
            account.escaped.insert(area);
            for (int piece = 0; piece < pieces; ++piece)
                account.pieces[pieceOfSea + area].insert(piece);
            continue;
        }
        account.stages[number] = {stars, stage.stars[size_t(stars - 1)]};
        account.hidden = std::max(account.hidden, stage.opensHidden);
        if (stage.opensChapter != none)
            account.chaptersOpen.insert(stage.opensChapter);
    }
    // Has to follow the loop, which opens the chapters that this looks for.
    readStory(account, world);
    for (const std::string &pack : worldsNear(account.stage))
        account.worlds.insert(pack);
    // Every other gate gives way.
    if (const int area = account.stage / stagesInArea; area % 2 == 0)
        for (int piece = 0; piece < pieces / 2 + 1; ++piece)
            account.pieces[pieceOfSea + area].insert(piece);
    for (const Ship &ship : world.ships)
        if (isOpen(account, world, ship))
            account.shipsAnnounced.insert(ship.id);
}

} // namespace

void beginLife(Account &account, const World &world, int64_t now) {
    account.born = now / second;
    account.ships[account.ship] = 1; // the raft
    for (const int item : {101, 102, 103, 104, 106})
        account.items[item] = 0;
    // Counts are set, not added, so an item listed here replaces its 0 from above.
    for (const Thing &thing : world.rewards.start)
        (thing.goods == Coins    ? account.coin
         : thing.goods == Rubies ? account.ruby
         : thing.goods == Shells ? account.shells
         : thing.goods == Keys   ? account.keys
                                 : account.items[thing.item]) = thing.count;
    if (world.firstStage > 0)
        comeAhead(account, world);
}

} // namespace devserver
