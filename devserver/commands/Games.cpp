// A game from the look at its stage to its result.

#include "core/FreeItems.h"
#include "core/Prices.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Gallery.h"
#include "devserver/Play.h"
#include "devserver/Posters.h"
#include "devserver/Progress.h"
#include "devserver/Ranks.h"
#include "devserver/Ships.h"

#include <algorithm>

namespace devserver {

namespace {

// The numbers matter, not just the names: startGame takes stage_type from the game as one of them,
// and Login.cpp passes 6 and 7 to themeStage for AtKelpi and AtZambrel. The three themed worlds
// must stay last and in this order, because they are tested with >= AtKelpi and fillTreasure
// indexes a table with kind - AtKelpi.
enum Kind { OnMap, AtTrap, InHidden, InWeek, OnIsland, InWorld, AtKelpi, AtZambrel, AtTarisa };

// ---- which stage

struct Place {
    // Group and chapter are filled for InWorld and stay 0 otherwise. Together they make the key
    // group * 100 + chapter, so chapter 3 of group 2 is 203.
    int kind = 0, stage = 0, group = 0, chapter = 0; // `chapter` counted from 1 in its group
};

// Themed worlds have no stages of their own here: they are looked up among those of the map. On an
// island, the player's current island takes the place of the group. The reference points into the
// world's data, not into the account.
const Stage &stageAt(const Visit &visit, const Place &place) {
    const Stage *stage =
        visit.world.sea.find(place.kind >= AtKelpi ? int(OnMap) : place.kind, place.stage,
                             place.kind == OnIsland ? visit.me.island : place.group, place.chapter);
    if (!stage || stage->isTrap())
        throw Refusal{"there is no game at stage " + std::to_string(place.stage)};
    return *stage;
}

// How far the player has come there; he may play what lies behind and the next one.
int progress(Visit &visit, const Place &place) {
    // The result is the highest stage that may be played, and -1 closes even stage 0. On an island
    // it is the number of results: with stages 0 to 2 won it is 3, so stage 3 is open as well.
    switch (place.kind) {
    case InHidden:
        return visit.me.hidden;
    case OnIsland:
        return isIslandReached(visit) ? int(islandResults(visit).size()) : -1;
    case InWorld: {
        const int chapter = place.group * 100 + place.chapter;
        return visit.me.chaptersOpen.count(chapter) ? chapterProgress(visit.me, chapter) : -1;
    }
    default:
        return visit.me.stage;
    }
}

// Hands out the account's own results, so bookWin can write through the reference. Themed kinds
// would end up in those of the map, which is why gameResult books them with fillTreasure instead.
std::map<int, Result> &resultsAt(Visit &visit, const Place &place) {
    switch (place.kind) {
    case InHidden:
        return visit.me.hiddens;
    case OnIsland:
        return islandResults(visit);
    case InWorld:
        return visit.me.chapters[place.group * 100 + place.chapter].stages;
    default:
        return visit.me.stages;
    }
}

// Traps and themed worlds are ranked together with the map, as their stages bear the map's
// numbers.
int rankingKind(int kind) {
    return kind == AtTrap || kind >= AtKelpi ? int(OnMap) : kind;
}

// Escaped areas are kept by number, so the stage is first turned into its area. The answer goes
// into starsFor and can change how a score is rated.
bool rainbowAt(const Visit &visit, const Place &place) {
    return place.kind == OnMap && visit.me.escaped.count(place.stage / stagesInArea);
}

bool givePresent(Visit &visit, const Place &place) {
    const auto *const present = std::ranges::find(freeItems, place.stage, &FreeItem::stage);
    // The order of the tests matters: the counter in `once` rises only when the stage is on the
    // map and has a present. It is 0 the first time, which lets the present through, and above 0
    // ever after.
    if (place.kind != OnMap || present == std::end(freeItems) ||
        visit.me.once["present " + std::to_string(place.stage)]++)
        return false;
    // An entry with a count of 0 hands over nothing here, yet still reports true to the game.
    if (present->count)
        give(visit, Thing{none, present->id, present->count});
    return true;
}

// Who has lost three times in a row is offered some help for coins.
void recommend(Visit &visit, const Place &place) {
    // Picked by the losses modulo 3, so the offer changes with each further loss: 3 lost gives 1,
    // 4 gives 4, 5 gives 2, and 6 gives 1 again.
    constexpr int codes[] = {1, 4, 2};
    const int lost = visit.me.counts["lost in a row"];
    const bool helps = place.kind == OnMap && lost >= 3;
    visit.answer["is_recomitem_flag"] = helps;
    visit.answer["recomitem"] = helps ? codes[lost % 3] : none;
}

// Extra games in `again` are used up first. Without one, Kelpi and Zambrel let the first game of a
// day through for nothing and take a paid one after that, while Tarisa refuses: a game there needs
// the entry that enterTarisa has sold.
void payForTheme(Visit &visit, int kind) {
    Theme &theme = *themeOf(visit.me, kind);
    int &paid = visit.me.counts["paid themed games"];
    if (theme.again > 0)
        --theme.again;
    else if (kind != AtTarisa && theme.day == visit.today() && paid > 0)
        --paid;
    else if (kind == AtTarisa || theme.day == visit.today())
        throw Refusal{"today's game in that world has been played"};
    // Reached on each path that doesn't refuse, so an extra game marks the day as well.
    theme.day = visit.today();
}

// ---- what a result brings

// What a win on the map opens.
void sailOn(Visit &visit, const Stage &stage) {
    // Only a win on the farthest stage moves the player on; a replay leaves him where he is. The
    // cap keeps the number on a stage that exists after the last one is won.
    if (stage.id == visit.me.stage)
        visit.me.stage = std::min(stage.id + 1, mapStages - 1);
    // The larger value is kept, so replaying an early stage can't close hidden stages opened
    // later.
    if (stage.opensHidden != none)
        visit.me.hidden = std::max(visit.me.hidden, stage.opensHidden);
    if (stage.opensChapter != none)
        visit.me.chaptersOpen.insert(stage.opensChapter);
}

void givePiece(Visit &visit, const Place &place, int stars) {
    // Called for wins only. The map and the islands ask for two stars, except for the lesson
    // stage; in a world any win brings the piece.
    constexpr int starsForPiece = 2, lessonStage = 1;
    if (place.kind == OnMap && (stars >= starsForPiece || place.stage == lessonStage))
        winPiece(visit, FirstArea + place.stage / stagesInArea, place.stage % stagesInArea);
    if (place.kind == OnIsland && stars >= starsForPiece) {
        // Island 1 spreads its stages over several pictures of 17 pieces: stage 20 gives picture
        // FirstEvent + 4 and piece 3. The other islands share picture FirstEvent + 2.
        const bool pumpkin = visit.me.island == 1;
        winPiece(visit, FirstEvent + (pumpkin ? 3 + place.stage / 17 : 2), place.stage % 17);
    }
    if (place.kind == InWorld)
        winPiece(visit, FirstSpecial + (place.group - 1) * 12 + place.chapter - 1, place.stage);
}

// Ten stars fill a treasure, and each treasure holds a piece.
void fillTreasure(Visit &visit, int kind, int stars) {
    // Each world owns three pictures in a row, 5 to 7, 8 to 10 and 11 to 13 after FirstEvent,
    // which makes the 51 pieces where the treasure ends.
    constexpr int firstPictures[] = {5, 8, 11}, starsForPiece = 10, piecesInAll = 3 * 17;
    Theme &theme = *themeOf(visit.me, kind);
    // A lost game comes here too, with 0 stars, and changes nothing.
    theme.stars += stars;
    // Compares the pieces earned with those given, so none is given twice. With 2 pieces and 28
    // stars, a game of 3 stars makes 31: 31 / 10 = 3, and piece 2 is won.
    while (theme.pieces < std::min(theme.stars / starsForPiece, piecesInAll)) {
        winPiece(visit, FirstEvent + firstPictures[kind - AtKelpi] + theme.pieces / 17, theme.pieces % 17);
        ++theme.pieces;
    }
    // Tarisa opens a chest for a perfect game.
    if (kind == AtTarisa && stars == 3)
        visit.me.once["tarisa's chest"] = 1;
}

// Now and then one of them comes up on the map and invites.
void appear(Visit &visit, bool won) {
    // Kelpi comes when the wins divide by 9, Zambrel when 4 remain, so both never come with the
    // same win.
    constexpr int kelpiFrom = 18, zambrelFrom = 22, winsBetween = 9;
    const int wins = countOf(visit.me, "wins");
    const bool kelpi = won && visit.me.stage >= kelpiFrom && wins % winsBetween == 0;
    const bool zambrel = won && visit.me.stage >= zambrelFrom && wins % winsBetween == winsBetween / 2;
    // Adds 1 or 0. This is the extra game that payForTheme takes before anything else.
    visit.me.kelpi.again += kelpi;
    visit.me.zambrel.again += zambrel;
    visit.answer["is_kelpyappear"] = kelpi;
    visit.answer["is_zambrelappear"] = zambrel;
}

// Tarisa's stars are sent as tarisa_star_cnt after a game, but as tarisa_star by the function of
// the same name in Login.cpp.
void tellThemes(Visit &visit) {
    visit.answer["kelpy_star_cnt"] = visit.me.kelpi.stars;
    visit.answer["zambrel_star_cnt"] = visit.me.zambrel.stars;
    visit.answer["tarisa_star_cnt"] = visit.me.tarisa.stars;
    visit.answer["kelpy_stage"] = themeStage(visit, AtKelpi);
    visit.answer["zambrel_stage"] = themeStage(visit, AtZambrel);
}

void tellOffers(Visit &visit, bool won, int stars, int passedBefore) {
    // Tested for exact numbers below, so a row of losses meets an offer at the fourth and at the
    // sixth loss, and not at each one after.
    const int lost = visit.me.counts["lost in a row"], stage = visit.me.stage;
    tellFittingOffer(visit, "ar_HintPackageShow", lost == 4, 5, 1);
    tellFittingOffer(visit, "ar_3starPackageShow", won && stars == 2 && countOf(visit.me, "wins") % 15 == 14,
                     7, 1);
    tellFittingOffer(visit, "ar_RetryPackageShow", lost == 6, 8, 1);
    tellFittingOffer(visit, "ar_LimitPackageShow",
                     stage != passedBefore && (stage == 10 || stage == 60 || stage == 150), // once for each
                     stage < 60    ? 2
                     : stage < 150 ? 3
                                   : 4,
                     0);
}

// Who has lost twice in a row may want a better ship: one a day, and each day another.
void tellRecommendedShips(Visit &visit) {
    const auto fits = [&visit](const Ship &ship) {
        return !visit.me.ships.count(ship.id) && isOpen(visit.me, visit.world, ship) && !isReward(ship) &&
               ship.coins > 0 && ship.coins <= visit.me.coin;
    };
    // References, so that the day and the ship chosen below are kept in the account for the next
    // time.
    int &day = visit.me.counts["day of ship offer"], &last = visit.me.counts["ship offered"];
    const Ship *next = nullptr;
    if (visit.me.counts["lost in a row"] >= 2 && day != visit.today())
        for (const Ship &ship : visit.world.ships)
            if (fits(ship) && (!next || (next->id <= last && ship.id > last)))
                next = &ship;
    // The day is used up only if a ship was found. The search takes the first fitting ship after
    // the last one offered, or else starts over: if 3, 5 and 8 fit and 5 was the last, 8 follows,
    // and after 8 comes 3.
    if (next) {
        day = visit.today();
        last = next->id;
    }
    visit.answer["recom_shiplist"] = next ? List{shipRow(visit, *next)} : List{};
}

// And what it opens and brings. Returns the player's best result there until now.
Result bookWin(Visit &visit, const Place &place, const Stage &stage, const Result &now) {
    Result &best = resultsAt(visit, place)[place.stage];
    // Copied before `best` is overwritten, since `best` refers to the entry in the account. A
    // score of 0 stands for a stage not won before.
    const Result before = best;
    if (before.score)
        tally(visit.me, "stars added", std::max(0, now.stars - before.stars));
    // Stars and score are raised separately, so the two may stem from different games.
    best = {std::max(best.stars, now.stars), std::max(best.score, now.score)};
    if (place.kind == OnMap)
        sailOn(visit, stage);
    visit.me.counts["free turns"] += place.kind == InHidden; // of the puzzle wheel
    givePiece(visit, place, now.stars);
    if (place.kind == InWorld) {
        const int id = place.group * 100 + place.chapter;
        // Fetched after the new result is in, so the win that completes the chapter counts. One
        // result for each of its stages is enough, whatever the stars.
        Chapter &chapter = visit.me.chapters[id];
        if (chapter.stages.size() >= chapterStages(visit, id)->size())
            chapter.rewarded = 1;
    }
    return before;
}

void stageEntry(Visit &visit) {
    // The request doesn't name the kind; its command number does. A number missing here would be
    // treated as the map, so this must agree with the command table below.
    constexpr int kinds[][2] = {{6, OnMap}, {9, InHidden}, {15, OnIsland}, {16, InWorld}};
    Place place;
    for (const auto &[command, kind] : kinds)
        if (command == visit.ask.command())
            place.kind = kind;
    place.stage = visit.ask.number("play_stage", 0, mapStages - 1);
    if (place.kind == InWorld) {
        place.group = visit.ask.number("group_id", 1, 2);
        place.chapter = visit.ask.number("id", 1, 12);
    }
    const Stage &stage = stageAt(visit, place);
    // Searched with find and not with [], which would add an empty result and, on an island, raise
    // what progress counts.
    const auto &results = resultsAt(visit, place);
    const auto result = results.find(place.stage);
    visit.answer["starscore"] = result == results.end() ? 0 : result->second.stars;
    tellRanks(visit, rankingKind(place.kind), place.stage,
              result == results.end() ? 0 : result->second.score);
    visit.answer["stage_info"] = List{stageInfo(stage)};
    visit.answer["mission_info"] = List{missionInfo(stage)};
}

void startGame(Visit &visit) {
    Place place;
    place.kind = visit.ask.number("stage_type", 0, AtTarisa);
    place.stage = visit.ask.number("play_stage", 0, mapStages - 1);
    if (place.kind == InWorld) {
        place.group = visit.ask.number("group_id", 1, 2);
        place.chapter = visit.ask.number("id", 1, 12);
    }
    // Weekly games carry their week in OpenGame, and gameResult turns them away as well.
    if (place.kind == InWeek)
        throw Refusal{"the weekly ranking begins otherwise"};
    // The stage and the progress are checked before anything is paid. Themed games skip the
    // progress check, as payForTheme decides about them.
    const Stage &stage = stageAt(visit, place);
    if (place.kind < AtKelpi && place.stage > progress(visit, place))
        throw Refusal{"stage " + std::to_string(place.stage) + " isn't open yet"};

    if (place.kind == InHidden) {
        pay(visit, Keys, stage.keys);
        tally(visit.me, "keys used", stage.keys);
    } else {
        pay(visit, Shells, 1);
    }
    if (place.kind >= AtKelpi)
        payForTheme(visit, place.kind);
    payForItems(visit);

    // What is noted here is all that gameResult goes by to find the stage again, so a new field in
    // Place must be copied here and read there.
    OpenGame &game = beginGame(visit, place.kind);
    game.stage = place.stage;
    game.group = place.group;
    game.chapter = place.chapter;

    visit.answer["play_idx"] = game.idx;
    visit.answer["free_item_flag"] = givePresent(visit, place);
    recommend(visit, place);
}

void gameResult(Visit &visit) {
    OpenGame *const game = gameToEnd(visit);
    if (!game)
        return;
    // A game with a week of 0 or more belongs to the weekly ranking and isn't ended here.
    if (game->week >= 0 || visit.ask.number("play_stage") != game->stage)
        throw Refusal{"another game was begun"};
    // Taken from the game that was begun, not from the request, so the result is booked where the
    // price was paid.
    const Place place{game->kind, game->stage, game->group, game->chapter};
    const Stage &stage = stageAt(visit, place);
    const bool won = visit.ask.number("is_missionclear", 0, 1);
    const int score = visit.ask.number("score", 0);
    const int stars = won ? stage.starsFor(score, rainbowAt(visit, place)) : 0;

    // Must be read before bookWin, which may raise me.stage. The offers compare both values to see
    // whether a new stage was reached just now.
    const int passedBefore = visit.me.stage;
    useItems(visit);
    countGame(visit, stage, won);
    giveGains(visit, won, place.kind >= AtKelpi);
    for (const char *nothing : {"gallery_id", "puzzle_id", "is_complete"})
        visit.answer[nothing] = 0;

    // Stays 0 after a loss and in themed worlds, where bookWin isn't called.
    int before = 0; // the player's best score there
    if (place.kind >= AtKelpi)
        fillTreasure(visit, place.kind, stars);
    else if (won)
        before = bookWin(visit, place, stage, {stars, score}).score;
    game->open = 0;

    tellRanks(visit, rankingKind(place.kind), place.stage, std::max(before, won ? score : 0));
    tellOvertaken(visit, rankingKind(place.kind), place.stage, before, won ? score : 0, passedBefore);
    // Needs bookWin and countGame behind it, because it looks at the stage reached and at the
    // number of wins.
    appear(visit, won && place.kind == OnMap);
    tellThemes(visit);
    tellGallery(visit);
    tellOffers(visit, won, stars, passedBefore);
    tellRecommendedShips(visit);
    visit.answer["stage"] = visit.me.stage;
    visit.answer["hidden_stage"] = visit.me.hidden;
    visit.answer["total_star"] = totalStars(visit.me);
    // Only ever rises, so an older number sent by the game doesn't bring lessons back.
    visit.answer["tuto_no"] = visit.me.tutorial =
        std::max(visit.me.tutorial, visit.ask.number("tuto_no", -1, 100));
}

// Sells an entry rather than a game: startGame uses it up later through payForTheme.
void enterTarisa(Visit &visit) {
    if (visit.ask.number("is_coin", 0, 1))
        pay(visit, Coins, visit.world.rewards.tarisaCoins);
    else
        pay(visit, Keys, visit.world.rewards.tarisaKeys);
    ++visit.me.tarisa.again;
    visit.answer["tarisa_stage"] = themeStage(visit, AtTarisa);
}

void restartTheme(Visit &visit) {
    pay(visit, Rubies, Price::RestartTheme);
    // The game doesn't say which of the two worlds it means: it counts for the one that is entered next.
    ++visit.me.counts["paid themed games"];
}

void leaveGame(Visit &visit) {
    // The items are booked even if the number of the game doesn't match; the match decides only
    // whether the open game is closed.
    useItems(visit);
    if (visit.ask.bigNumber("play_idx") == visit.me.game.idx)
        visit.me.game.open = 0;
}

void buyContinue(Visit &visit) {
    constexpr int mostContinues = 3;
    // `continues` holds two things: the continues bought, below 100, and 100 more once the ship's
    // free one is used. 102 means two bought and the free one gone.
    OpenGame &game = visit.me.game;
    if (!game.open || visit.ask.bigNumber("play_idx") != game.idx)
        throw Refusal{"no such game is being played"};
    const int count = visit.ask.number("cnt", 0, mostContinues);
    useItems(visit);
    if (visit.ask.number("is_ship", 0, 1)) {
        const Ship *ship = visit.world.ship(visit.me.ship);
        if (!ship || !ship->continues || game.continues >= 100)
            throw Refusal{"this ship gives no free continue"};
        game.continues += 100;
    } else if (const int bought = game.continues % 100;
               count != bought || !count) { // else its answer was lost
        // The game sends which continue it wants. With one bought, 2 is sold, 1 again passes
        // without a second payment, and 3 is refused, as is 0 at any time.
        if (count != bought + 1)
            throw Refusal{"continue " + std::to_string(count) + " isn't the next one"};
        pay(visit, Rubies, Price::continueGame(count));
        ++game.continues;
        for (const Json &gift : visit.ask.list("free_itemlist", 3)) // one more of each with every continue
            if (const auto item = visit.me.items.find(gift["item_id"].number()); item != visit.me.items.end())
                item->second += count;
    }
}

void buyRecommended(Visit &visit) {
    // Takes the coins only; the item isn't added to the account here.
    if (!visit.me.game.open)
        throw Refusal{"items are offered in a game only"};
    pay(visit, Coins, priceOfItem(visit, visit.ask.number("useitem1", 1, 100)));
}

void drawCard(Visit &visit) {
    constexpr int cardRow = 309;
    const int card = visit.ask.number("cardeff_id", 3, 20), draws = visit.ask.number("cnt", 0, 10000);
    // The counter is touched only when a free card is asked for. The first such request is free,
    // and later ones pay like any other.
    const bool free = visit.ask.number("is_free", 0, 1) && !visit.me.once["free card"]++;
    if (!free)
        pay(visit, Coins, draws > 1 ? Price::DrawCardAgainCoins : visit.world.shopRow(cardRow)->coins);
    visit.me.card = card;
    tally(visit.me, "cards");
}

// Each number listed for stageEntry also needs its kind in the table inside that function.
constexpr Command commands[] = {
    {6, stageEntry},      {7, startGame},   {8, gameResult},     {9, stageEntry}, {15, stageEntry},
    {16, stageEntry},     {17, gameResult}, {18, enterTarisa},   {42, leaveGame}, {44, buyContinue},
    {46, buyRecommended}, {49, drawCard},   {201, restartTheme},
};

} // namespace

const std::span<const Command> gameCommands = commands;

} // namespace devserver
