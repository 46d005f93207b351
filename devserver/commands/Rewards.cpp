// Small rewards, the prize wheel and treasure chests.

#include "core/Prices.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Progress.h"
#include "devserver/Ships.h"
#include "devserver/Weeks.h"

#include <algorithm>

namespace devserver {

namespace {

void once(Visit &visit, const std::string &what) {
    // The old value is tested and then raised: the first call sees 0 and passes, later ones throw.
    // Callers must call this before they give anything, as the throw is what stops a second
    // payment.
    if (visit.me.once[what]++)
        throw Refusal{what + " was given before"};
}

// The row that chance chooses.
size_t draw(const std::vector<Prize> &rows) {
    // The roll is used up row by row. With chances of 50, 30 and 20, a roll of 60 leaves 10 after
    // the first row and -20 after the second, so index 1 wins; a roll of exactly 50 still falls to
    // index 0.
    int left = chance(1, 100);
    for (size_t i = 0; i < rows.size(); ++i) {
        left -= rows[i].chance;
        if (left <= 0)
            return i;
    }
    // Reached when the chances add up to less than the roll, and also for an empty table. Callers
    // index the table with the result, so it must have at least one row.
    return 0;
}

// A box lies on the map when the ship has come to it; each is opened once.
constexpr int boxStages[] = {4,   14,  25,  36,  46,  57,  67,  78,  88,  99,  110, 120, 131,
                             140, 152, 163, 173, 184, 194, 205, 216, 226, 237, 247, 258, 268,
                             279, 290, 300, 311, 321, 332, 343, 353, 364, 374, 385, 396, 406,
                             417, 427, 438, 448, 459, 470, 480, 491, 501, 512};

void openBox(Visit &visit) {
    int &opened = visit.me.counts["coin boxes"];
    // Counts the boxes at or before the player's stage. At stage 30 these are the ones at 4, 14
    // and 25, so a fourth opening is refused. Only the number of opened boxes is kept, not which
    // ones they were.
    const auto reached = std::count_if(std::begin(boxStages), std::end(boxStages),
                                       [&](int stage) { return stage <= visit.me.stage; });
    if (opened >= reached)
        throw Refusal{"no box lies there"};
    ++opened;
}

// Draws a row, hands over what it holds and tells the game which one it was. Both ways of opening
// a chest end here, after they have checked that the player may draw.
void drawChest(Visit &visit) {
    const std::vector<Prize> &rows = visit.world.rewards.chests;
    const bool fromTarisa = visit.me.game.kind == 8;
    size_t row = draw(rows);
    // A ship counts only in a game of kind 8 and only if the player neither has it nor has it open
    // already. Otherwise the draw falls back to row 0, which isn't checked again and so should
    // hold no ship.
    if (const int ship = rows[row].ship;
        ship != none && (!fromTarisa || visit.me.ships.count(ship) || visit.me.shipsOpen.count(ship)))
        row = 0;
    const Prize &prize = rows[row];
    const Thing &thing = prize.gives;
    if (prize.ship != none)
        visit.me.shipsOpen.insert(prize.ship); // is claimed among the ships
    else
        give(visit, thing);
    // The game counts the rows from 1, so index 0 is told as 1.
    visit.answer["gacha_id"] = int(row) + 1;
    visit.answer["ar_gacha"] = List{thing.goods, thing.item, prize.ship, thing.count};
    // The game shows the last item of the list as the one that was won.
    const bool item = thing.item != none;
    // Read after the prize was given, so the count is what the player now holds, the prize
    // included. For goods or a ship the list stays empty.
    visit.answer["useritemlist"] =
        item ? List{Members{{"item_id", thing.item}, {"item_cnt", visit.me.items[thing.item]}}} : List{};
}

void reviewReward(Visit &visit) {
    once(visit, "review");
    give(visit, visit.world.rewards.review);
}

// For telling friends about a game; a few times a day.
void messageCoins(Visit &visit) {
    constexpr int mostADay = 5;
    // The day is part of the counter's name, so a new day starts at 0 without any reset.
    int &today = visit.me.counts["messages of day " + std::to_string(visit.today())];
    if (today >= mostADay)
        throw Refusal{"friends have been told enough today"};
    ++today;
    give(visit, Thing{Coins, none, visit.world.rewards.messageCoins});
}

void coinBox(Visit &visit) {
    constexpr int most = 500;
    const int coins = visit.ask.number("gain_coin", 1, most);
    // Throws when no box is left, so it has to come before the coins are given.
    openBox(visit);
    give(visit, Thing{Coins, none, coins});
}

// The one that waits an hour, once a day.
void rubyBox(Visit &visit) {
    constexpr int most = 5;
    const int rubies = visit.ask.number("gain_ruby", 1, most);
    int &day = visit.me.counts["day of ruby box"];
    if (day == visit.me.day) // the one on which it was laid out
        throw Refusal{"today's ruby box was opened"};
    // Keeping the day instead of a flag lets the box open again by itself once the player's day
    // has changed.
    day = visit.me.day;
    give(visit, Thing{Rubies, none, rubies});
}

// The first hidden stage is opened with the captain's key.
void keyReward(Visit &visit) {
    const int hidden = visit.ask.number("hidden_stage", none, pages - 1);
    if (hidden > visit.me.hidden)
        throw Refusal{"that hidden stage isn't open"};
    // Values below 0 share the record of hidden stage 0, so both ways of asking for the first key
    // bring one key together.
    once(visit, "key of hidden stage " + std::to_string(std::max(hidden, 0)));
    give(visit, Thing{Keys, none, 1});
}

void coupon(Visit &visit) {
    std::string code = visit.ask.text("coupon_id");
    // Codes match in small and capital letters alike, provided that the table holds them in
    // capitals. The lambda takes an unsigned char because toupper is undefined for negative
    // values, which bytes outside ASCII can be.
    std::transform(code.begin(), code.end(), code.begin(),
                   [](unsigned char letter) { return std::toupper(letter); });
    const auto found = visit.world.rewards.coupons.find(code);
    if (found == visit.world.rewards.coupons.end()) {
        visit.answer["msg"] = "找不到這個優惠碼，\n再看一次吧！";
        throw Refusal{"there is no such coupon"};
    }
    // Only looks at the record, so that a text for the player can be put into the answer before
    // the refusal. The call of once below does the recording, after both checks have passed.
    if (visit.me.once["coupon " + code]) {
        visit.answer["msg"] = "這個優惠碼\n已經用過囉！";
        throw Refusal{"that coupon was used"};
    }
    once(visit, "coupon " + code);
    const Things &things = found->second.gives;
    give(visit, things);
    visit.answer["msg"] = found->second.text;
    // Counts the kinds of things in the coupon, not the pieces; those stand in each row's count.
    visit.answer["reward_cnt"] = int(things.size());
    visit.answer["reward_list"] = listOf(things, [](const Thing &thing) {
        return Members{{"goods_id", thing.goods}, {"item_id", thing.item}, {"count", thing.count}};
    });
}

void rainbowMission(Visit &visit) {
    // The division turns a stage into its area, both counted from 0; the refusal names the area
    // counted from 1.
    const int area = visit.ask.number("block_id", 0, mapStages - 1) / stagesInArea;
    // The insertion stands last so that an area is marked as paid only when the other two
    // conditions hold. One rainbow fewer than the area has stages is enough.
    if (!visit.me.escaped.count(area) || rainbows(visit.me, area) < stagesInArea - 1 ||
        !visit.me.missionsPaid.insert(area).second)
        throw Refusal{"the rainbow mission of area " + std::to_string(area + 1) + " isn't to be paid"};
    give(visit, Thing{Rubies, none, rubiesForRainbow(visit, area)});
}

void tutorialCoins(Visit &visit) {
    once(visit, "first tutorial");
    give(visit, visit.world.rewards.firstTutorial);
}

// ---- the prize wheel

void turnWheel(Visit &visit) {
    // A paid turn leaves wheelDay as it is, so the free turn of the day can still be taken
    // afterwards. A free turn notes the day and is refused for the rest of it.
    if (!visit.ask.number("is_free", 0, 1))
        pay(visit, Rubies, Price::TurnWheel);
    else if (visit.me.wheelDay == visit.today())
        throw Refusal{"today's free turn was taken"};
    else
        visit.me.wheelDay = visit.today();
    const std::vector<Prize> &rows = visit.world.rewards.wheel;
    const size_t row = draw(rows);
    // The prize isn't added to the purse here but sent as a gift without a sender, to be taken
    // from the mailbox. The letters are told below so that it shows at once.
    sendLetter(visit.me, "", rows[row].gives, true, visit.now, "幸運大轉盤的禮物");
    tellWheel(visit);
    visit.answer["gacha_id"] = int(row) + 1;
    tellLetters(visit);
}

// ---- chests

// Tarisa's after a perfect game, or one that lies on the way through a special world.
void openChest(Visit &visit) {
    if (visit.ask.number("is_tarisa", 0, 1)) {
        int &chest = visit.me.once["tarisa's chest"];
        if (!chest)
            throw Refusal{"Tarisa's chest is closed"};
        // The permission is used up here; it must be set anew before Tarisa's chest opens another
        // time.
        chest = 0;
    } else {
        // Group and chapter share one key: chapter 5 of group 2 is 205. The collection below takes
        // the same key apart again.
        const int number = visit.me.game.group * 100 + visit.me.game.chapter;
        const std::vector<Stage> *stages = chapterStages(visit, number);
        if (!stages)
            throw Refusal{"there are chests in special worlds only"};
        Chapter &chapter = visit.me.chapters[number];
        const int count = int(stages->size()), reached = int(chapter.stages.size()) + 1;
        // A chapter has one chest halfway and one at its end. With 10 stages they lie at 5 and 10,
        // and the second is considered only once the first was opened. As reached is one more than
        // the stages recorded, four of them are enough for the chest at 5.
        const int place = !chapter.chests.count(count / 2) ? count / 2 : count;
        // The insertion runs only when the place was reached. It also ends the matter after both
        // chests: the place is then the last one again, and inserting it fails.
        if (reached < place || !chapter.chests.insert(place).second)
            throw Refusal{"no chest lies there"};
    }
    // Allows one more draw, for rubies. Opening again clears this mark before it draws, so the
    // second draw can't lead to a third.
    visit.me.once["chest again"] = 1;
    drawChest(visit);
}

void openChestAgain(Visit &visit) {
    int &again = visit.me.once["chest again"];
    if (!again)
        throw Refusal{"a chest opens twice at the most"};
    again = 0;
    pay(visit, Rubies, Price::GachaAgain);
    drawChest(visit);
}

// ---- the collection: what the chapters of the special worlds bring

void collection(Visit &visit) {
    List things, paid;
    // Chapters that were begun but not rewarded are left out.
    for (const auto &[number, chapter] : visit.me.chapters)
        if (chapter.rewarded)
            things.push_back(Members{{"group_id", number / 100}, {"id", number % 100}});
    visit.answer["collectionlist"] = things;

    Members rewards;
    int id = 0;
    for (const int rubies : visit.world.rewards.stories) {
        // Each reward stands for four chapters, and three rewards make up a group. With id at 4
        // the group is 2 and the first chapter 5, so the reward covers chapters 5 to 8. The id is
        // raised only in the next statement, which makes its key "5".
        const int group = id / 3 + 1, first = id % 3 * 4 + 1;
        rewards[std::to_string(++id)] =
            Members{{"group_id", group}, {"id1", first},     {"id2", first + 1},
                    {"id3", first + 2},  {"id4", first + 3}, {"ruby_value", rubies}};
    }
    visit.answer["collection_reward_table"] = rewards;
    visit.answer["done_rewardlist"] = listOf(visit.me.storiesPaid, [](int one) { return Value(one); });
}

void collectionReward(Visit &visit) {
    const std::vector<int> &rubies = visit.world.rewards.stories;
    const int id = visit.ask.number("reward_id", 1, int(rubies.size()));
    // The same reckoning as in collection, but from an id that counts from 1. Reward 5 gives group
    // 2 and first chapter 5, so chapters 205 to 208 must all have been rewarded. The two formulas
    // must be changed together.
    const int group = (id - 1) / 3 + 1, first = (id - 1) % 3 * 4 + 1;
    for (int chapter = first; chapter < first + 4; ++chapter) {
        const auto played = visit.me.chapters.find(group * 100 + chapter);
        if (played == visit.me.chapters.end() || !played->second.rewarded)
            throw Refusal{"collection reward " + std::to_string(id) + " isn't complete"};
    }
    // Recorded only after all four chapters were found complete, so a claim made too early can be
    // repeated later.
    if (!visit.me.storiesPaid.insert(id).second)
        throw Refusal{"collection reward " + std::to_string(id) + " was paid"};
    give(visit, Thing{Rubies, none, rubies[size_t(id - 1)]});
    tellShips(visit);
    visit.answer["done_rewardlist"] = listOf(visit.me.storiesPaid, [](int one) { return Value(one); });
}

constexpr Command commands[] = {
    {62, reviewReward},    {66, messageCoins},   {67, coinBox},           {68, rubyBox},   {69, keyReward},
    {71, coupon},          {72, rainbowMission}, {74, tutorialCoins},     {82, turnWheel}, {111, openChest},
    {113, openChestAgain}, {114, collection},    {115, collectionReward},
};

} // namespace

const std::span<const Command> rewardCommands = commands;

void tellWheel(Visit &visit) {
    visit.answer["is_rouletteopenflag"] = 1;
    // True as long as today's free turn hasn't been taken. After a turn this must be told once
    // wheelDay is set, as turnWheel does.
    visit.answer["is_firstroulette"] = visit.me.wheelDay != visit.today();
    // The rows keep the order of the prize table, because the gacha_id told after a turn is a
    // position in this list, counted from 1.
    visit.answer["roulette_table"] = listOf(visit.world.rewards.wheel, [](const Prize &prize) {
        const Thing &thing = prize.gives;
        return Members{{"gacha_type", 1},
                       {"goods_id", thing.goods},
                       {"item_id", thing.item},
                       {"realgoods_id", none},
                       {"gacha_count", thing.count}};
    });
}

} // namespace devserver
