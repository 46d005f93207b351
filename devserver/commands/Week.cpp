// The weekly ranking: eight ways to play, each with a list of its own.

#include "devserver/Weeks.h"

#include "devserver/Calendar.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/People.h"
#include "devserver/Play.h"

#include <algorithm>
#include <numeric>

namespace devserver {

namespace {

// The first number is the stage a player must have reached for the ranking, the second the number
// of modes, which are counted from 0.
constexpr int opensAt = 6, modes = 8;
constexpr int64_t closedBefore = 60 * minute; // the end of a week is counted

bool runs(const Visit &visit) {
    // True while more than an hour is left of the week; with exactly 60 minutes to go it is
    // already closed.
    return weekEnd(weekOf(visit.now)) - visit.now > closedBefore;
}

void tellHowLong(Visit &visit) {
    visit.answer["is_showRankmode"] = runs(visit) ? 1 : 2;
    // A moment in seconds, not a time left: the same closing moment that runs tests against, so
    // flag and clock agree.
    visit.answer["weekrank_time"] = (weekEnd(weekOf(visit.now)) - closedBefore) / second;
}

// A row of a ranking. Its rank isn't stored, as it follows from the position in the sorted list.
struct Ranked {
    Person person;
    int score = 0;
};

// Puts the player into the same form as the others, so that he can be sorted and shown among them.
// Fields not set here keep their defaults.
Person myself(Visit &visit) {
    Person me;
    me.id = visit.me.id;
    me.nickname = visit.me.nickname;
    me.photo = visit.me.photo;
    me.ship = visit.me.ship;
    me.weekLevel = visit.me.weekLevel;
    return me;
}

// The best first, the player among them when he has played.
std::vector<Ranked> ranking(Visit &visit, std::vector<Person> people, int mode, int week) {
    // The list of people is taken by value, so its entries can be moved into the rows. It should
    // not hold the player, who is added from his own account below and would otherwise stand there
    // twice.
    std::vector<Ranked> rows;
    for (Person &person : people)
        if (const int score = weekScoreOf(visit, person, mode, week))
            rows.push_back({std::move(person), score});
    // The player's scores come from his account: from the running week if it is the one asked for,
    // otherwise from the last one. That one may be older still, so its number is compared again
    // before the score is used.
    const Week &mine = visit.me.week.number == week ? visit.me.week : visit.me.lastWeek;
    if (const auto best = mine.best.find(mode); mine.number == week && best != mine.best.end())
        rows.push_back({myself(visit), best->second});
    // Stable, so people with equal scores keep their order. The player was added last and
    // therefore stands behind those he ties with.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Ranked &a, const Ranked &b) { return a.score > b.score; });
    return rows;
}

int rankOf(const std::vector<Ranked> &rows, const std::string &id) {
    // Ranks count from 1; somebody who isn't in the list gets none.
    const auto found =
        std::find_if(rows.begin(), rows.end(), [&](const Ranked &it) { return it.person.id == id; });
    return found == rows.end() ? none : int(found - rows.begin()) + 1;
}

// The tier that a rank among so many belongs to: the first four by position, the others by share. It is also
// the medal, of which there are nine.
struct Reached {
    int number = none;
    bool byShare = false;
    int place = none; // the rank or, in per cent, the share
};
Reached tierOf(const Visit &visit, int rank, size_t players) {
    const std::vector<Tier> &rows = visit.world.rewards.week;
    // The share is rounded up: rank 3 of 40 gives (300 + 39) / 40 = 8 per cent, and a single
    // player has 100. No players give 0 instead of a division by zero, and max keeps a negative
    // rank from turning into a huge size_t.
    const int share = players ? int((size_t(std::max(rank, 0)) * 100 + players - 1) / players) : 0;
    // The first row whose limit isn't exceeded wins, so the tiers must be sorted from best to
    // last. Without a rank the loop doesn't run and the result is none throughout.
    for (int number = 0; rank != none && number < int(rows.size()); ++number) {
        const Tier &row = rows[size_t(number)];
        if ((row.byShare ? share : rank) <= row.last)
            return {number, row.byShare, row.byShare ? share : rank};
    }
    return {};
}

int medalFor(const Visit &visit, int rank, size_t players) {
    return tierOf(visit, rank, players).number;
}

int askedMode(const Visit &visit) {
    return visit.ask.number("mode", 0, modes - 1);
}

void addMedals(Members &row, const std::array<int, 9> &medals) {
    for (size_t kind = 0; kind < medals.size(); ++kind)
        row["medal_" + std::to_string(kind)] = medals[kind];
}

// Looked at as if the player had been there: a good player's game in the first mode, a poor one's in the
// second.
void playLastWeek(Visit &visit) {
    // Mode 0 plays the first of the week's stages, so its task and limit set the score reckoned
    // here.
    const Stage &game = visit.world.sea.week.front();
    const int good = scoreOf(game.task, goodPlayer, game.limit);
    // The second mode gets a third of the good score, 900 becoming 300. The closing 0 marks the
    // week as not yet paid, so that its prizes can be told and fetched like real ones.
    visit.me.lastWeek = {{{0, good}, {1, good / 3}}, weekOf(visit.now) - 1, 0};
}

int themeOf(int week) {
    constexpr int firstTheme = 10, themes = 4;
    // The themes 10 to 13 take turns: week 6 leaves 2 when divided by 4 and so has theme 12.
    return firstTheme + week % themes;
}

// Experience at which a level begins; each takes a little longer than the one before.
constexpr int lastLevel = 1000;
int experienceAt(int level) {
    // Levels 1 to 4 begin at 0, 300, 615 and 945, so the steps are 300, 315, 330 and grow by 15.
    // Of two neighbouring numbers one is even, so the halving leaves no remainder. At level 1001,
    // the highest asked for, the products still fit into an int.
    return 300 * (level - 1) + 15 * (level - 1) * (level - 2) / 2;
}

} // namespace

// Moves the account on to the current week. It does nothing when called again in the same week,
// and the handlers that read or change the week's scores call it first, or they would mix old
// scores with new ones.
void endWeek(Visit &visit) {
    Account &me = visit.me;
    if (me.week.number == weekOf(visit.now))
        return;
    // A week without a game doesn't replace the last one, so results that weren't fetched outlast
    // it. For this reason lastWeek can be older than the week just before.
    if (!me.week.best.empty())
        me.lastWeek = me.week;
    me.week = {{}, weekOf(visit.now), 0};
}

void tellWeek(Visit &visit) {
    tellHowLong(visit);
    visit.answer["weekrank_newip_id"] = themeOf(weekOf(visit.now));
    visit.answer["level_table"] = [] {
        List levels;
        // One entry more than there are levels, so that the last level also has an experience at
        // which it ends.
        for (int level = 1; level <= lastLevel + 1; ++level)
            levels.push_back(Members{{"exp", experienceAt(level)}});
        return levels;
    }();

    List tiers;
    for (const Tier &row : visit.world.rewards.week) {
        const Thing &thing = row.gives;
        // The rank_id is the size of the list before the row is added, hence the tier's index. The
        // medals use the same numbers.
        tiers.push_back(Members{{"rank_id", int(tiers.size())},
                                {"rank_type", row.byShare},
                                {"rank_value", row.last},
                                {"reward1_item", thing.item},
                                {"reward1_goods", thing.goods},
                                {"reward1_value", thing.count}});
    }
    visit.answer["reward_table"] = visit.answer["rewardlast_table"] = tiers;
}

// Decides what a login tells about the ranking: last week's prizes, the start of the new week and
// the weekly present. Each has to find room among the login's other news. It reads is_showRankmode
// from the answer, so tellHowLong must have run before, as it does within tellWeek.
void tellWeekNews(Visit &visit) {
    Account &me = visit.me;
    const int week = weekOf(visit.now);
    const bool asked = isSwitchedOn(visit, "last week's prizes");
    if (asked && me.lastWeek.best.empty())
        playLastWeek(visit);
    List results;
    if (!me.lastWeek.rewarded && me.lastWeek.number >= 0)
        for (const auto &[mode, best] : me.lastWeek.best) {
            // Ranked among everybody, as in weekReward, so that the tier shown here is found in
            // the same way as the one paid.
            const auto rows = ranking(visit, everybody(visit), mode, me.lastWeek.number);
            const Reached tier = tierOf(visit, rankOf(rows, me.id), rows.size());
            results.push_back(Members{
                {"mode", mode}, {"medal", tier.number}, {"rank_type", tier.byShare}, {"rank", tier.place}});
        }
    // After them the game tells of the new week by itself.
    const bool prizes = !results.empty() && (asked || takeRoom(visit, 2));
    // Room is asked for only when there are results and the switch is off; with the switch on, the
    // prizes show regardless. The results are sent either way, and the flag tells whether to show
    // them.
    visit.answer["lastweekresult_flag"] = prizes;
    visit.answer["lastweekresult"] = results;

    // Holds the number of the week whose news was told, so it comes due again by itself when the
    // week changes. Prizes count as news too, because the game goes on from them to the new week.
    int &told = me.once["news of the week"];
    if (prizes || (told != week && visit.answer["is_showRankmode"].json() == "1" && me.stage >= opensAt &&
                   takeRoom(visit)))
        told = week;
    // The board of companions has four places, and the parrot's theme would fill only one.
    constexpr int nothing = 0, companions = 1, newWeek = 2, parrots = 11;
    const int board = themeOf(week) == parrots ? newWeek : companions;
    visit.answer["weekrank_newip_flag"] = told == week ? board : nothing;

    const Thing &present = visit.world.rewards.weekPresent;
    // At one login a week, or the player would be asked again and again.
    const bool open = !me.isGuest() && visit.firstToday && me.once["week present"] != week &&
                      me.stage >= opensAt && takeRoom(visit);
    // The week is noted when the present is offered. Nothing is given in this function; the list
    // below only describes the present, with the flag in front.
    if (open)
        me.once["week present"] = week;
    visit.answer["ar_weekitemgift"] = List{open, present.goods, present.item, present.count};
}

namespace {

void weekMain(Visit &visit) {
    endWeek(visit);
    List top, joined, open;
    for (int mode = 0; mode < modes; ++mode) {
        // Only the named people are compared here, not everybody, so the leader told for a mode is
        // the best of that smaller circle. A mode that nobody played has no leader in the list.
        const auto rows = ranking(visit, namedPeople(visit), mode, visit.me.week.number);
        if (!rows.empty())
            top.push_back(Members{{"mode", mode}, {"user_id", rows.front().person.id}});
        joined.push_back(Members{{"mode", mode}, {"is_join", visit.me.week.best.count(mode)}});
        open.push_back(1);
    }
    visit.answer["modetop"] = top;
    visit.answer["myjoinlist"] = joined;
    visit.answer["playtypelist"] = open;
    visit.answer["lv"] = visit.me.weekLevel;
    visit.answer["exp"] = visit.me.weekExp;
    tellHowLong(visit);
}

void weekRankPage(Visit &visit) {
    constexpr int rowsOnPage = 20, friendsOnly = 2;
    endWeek(visit);
    const int mode = askedMode(visit), page = visit.ask.number("page", 0, 1000);
    const bool friends = visit.ask.number("ranktype", 1, 2) == friendsOnly;
    // The chosen circle decides everything below: rank, medal and the number of players all refer
    // to the same list.
    const auto rows =
        ranking(visit, friends ? namedPeople(visit) : everybody(visit), mode, visit.me.week.number);

    const int rank = rankOf(rows, visit.me.id);
    // Asked before the score is read, because [] would enter a score of 0 for the mode, and the
    // player would then count as having joined.
    const bool joined = visit.me.week.best.count(mode);
    visit.answer["myrank"] = Members{{"rank", rank},
                                     {"medal", medalFor(visit, rank, rows.size())},
                                     {"score", joined ? visit.me.week.best[mode] : 0},
                                     {"ship_id", visit.me.ship},
                                     {"lv", visit.me.weekLevel},
                                     {friends ? "friend_join" : "total_join", int(rows.size())},
                                     {"is_join", joined}};
    List list;
    // Pages count from 1, and page 0 shows the first one too. Page 3 starts at index 40 and so
    // holds ranks 41 to 60; a page past the end gives an empty list.
    const size_t first = size_t(std::max(page - 1, 0)) * rowsOnPage;
    for (size_t i = first; i < std::min(rows.size(), first + rowsOnPage); ++i)
        list.push_back(Members{{"user_id", rows[i].person.id},
                               {"rank", int(i) + 1},
                               {"photo", rows[i].person.photo},
                               {"nickname", rows[i].person.nickname},
                               {"score", rows[i].score},
                               {"ship_id", rows[i].person.ship},
                               {"lv", rows[i].person.weekLevel},
                               {"medal", medalFor(visit, int(i) + 1, rows.size())}});
    visit.answer["ranklist"] = list;
}

void startWeekGame(Visit &visit) {
    endWeek(visit);
    const int mode = askedMode(visit);
    // Checked before the shell and the items are paid for, so a closed ranking costs nothing.
    if (!runs(visit) || visit.me.stage < opensAt)
        throw Refusal{"the weekly ranking is closed"};
    pay(visit, Shells, 1);
    payForItems(visit);
    constexpr int inWeek = 3;
    OpenGame &game = beginGame(visit, inWeek);
    // Kept with the open game so that weekResult can refuse a result for another mode than the one
    // begun.
    game.week = mode;

    const Stage &stage = visit.world.sea.week[size_t(mode)];
    Members table = missionInfo(stage);
    table.merge(stageInfo(stage));
    // Set after the merge, so these values replace any of the same name that came from the two
    // tables.
    table["stage_main_type"] = stage.mainType;
    table["stage_sub_type"] = stage.subType;
    table["exp_bonus"] = "1.0";
    visit.answer["stage_table"] = List{table};
    visit.answer["play_idx"] = game.idx;
    visit.answer["free_item_flag"] = 0;
    // The first one of a kind brings an item along.
    const int item = visit.ask.number("free_item_id", none, 106);
    // Items 103 and 104 have a counter each, so both can come along once. Other items are ruled
    // out first and leave no counter behind.
    if ((item == 103 || item == 104) && !visit.me.once["week item " + std::to_string(item)]++) {
        give(visit, Thing{none, item, 5});
        visit.answer["free_item_flag"] = 1;
    }
}

void weekResult(Visit &visit) {
    OpenGame *const game = gameToEnd(visit);
    if (!game)
        return;
    const int mode = askedMode(visit);
    // Tested before anything is counted or given, so a result for the wrong mode changes no score.
    if (game->week != mode)
        throw Refusal{"another game was begun"};
    endWeek(visit);
    useItems(visit);
    countGame(visit, visit.world.sea.week[size_t(mode)], true);
    giveGains(visit, true, false);
    tally(visit.me, "weekly games");
    game->open = 0;

    const int score = visit.ask.number("score", 0), week = visit.me.week.number;
    // Has to be found before the new score is entered below, or there would be nothing to compare
    // with. It is none in the first game of a mode.
    const int rankBefore = rankOf(ranking(visit, everybody(visit), mode, week), visit.me.id);
    // The [] enters the mode if it is missing, even when the score is 0, and from then on the
    // player appears in its ranking. The old best is kept for the search among friends.
    int &best = visit.me.week.best[mode];
    const int before = best;
    best = std::max(best, score);
    // Levels are reckoned by the game; it can rise by one.
    const int level = visit.ask.number("lv", 1, 999);
    // The level never falls and rises by one at the most: at level 4, a told 9 becomes 5 and a
    // told 2 stays 4.
    visit.me.weekLevel = std::clamp(level, visit.me.weekLevel, visit.me.weekLevel + 1);
    visit.me.weekExp = visit.ask.number("exp", 0);

    const auto all = ranking(visit, everybody(visit), mode, week);
    const auto friends = ranking(visit, namedPeople(visit), mode, week);
    // Positive when the player moved up: from rank 12 to 9 the gap is 3. After the first game
    // there is no earlier rank, and the gap is 0.
    const int rank = rankOf(all, visit.me.id), gap = rankBefore == none ? 0 : rankBefore - rank;
    visit.answer["myrank"] = Members{{"rank", rank},
                                     {"friend_rank", rankOf(friends, visit.me.id)},
                                     {"medal", medalFor(visit, rank, all.size())},
                                     {"score", best},
                                     {"ship_id", visit.me.ship},
                                     {"total_joinuser", int(all.size())},
                                     {"frind_joinuser", int(friends.size())}};
    visit.answer["allbestscore"] = best;
    visit.answer["updownrank_flag"] = gap > 0 ? 1 : 0;
    visit.answer["rankgap"] = gap;
    visit.answer["is_rankup"] = -1;
    // Looks for a friend whose score the player has just passed. The rows run from best to worst,
    // so the first match is the strongest of them: going from 500 to 800 among friends with 900,
    // 700 and 600 finds the one with 700. Without a new best the range is empty and is_rankup
    // stays -1.
    for (const Ranked &row : friends)
        if (row.person.id != visit.me.id && row.score < best && row.score >= before) {
            visit.answer["is_rankup"] = 1;
            visit.answer["rankup_userid"] = row.person.id;
            visit.answer["rankup_score"] = row.score;
            visit.answer["rankup_lv"] = row.person.weekLevel;
            visit.answer["rankup_ismsg"] = row.person.messages;
            break;
        }
    visit.answer["recom_shiplist"] = List{};
    tellOffer(visit, "ar_HintPackageShow");
    tellOffer(visit, "ar_LimitPackageShow");
    tellHowLong(visit);
}

// Legends are those with the best medals, stars those with most.
void fame(Visit &visit) {
    constexpr int stars = 1;
    constexpr size_t mostRows = 100;
    const bool byCount = visit.ask.number("ranktype", 0, 10) == stars;
    struct Famous {
        Person person;
        std::array<int, 9> medals;
        int count() const { return std::accumulate(medals.begin(), medals.end(), 0); }
    };
    std::vector<Famous> people;
    // The player isn't among everybody and is added by hand, last, so he stands behind those he
    // ties with. People without any medal are dropped in the loop.
    std::vector<Person> all = everybody(visit);
    all.push_back(myself(visit));
    for (Person &person : all)
        if (const Famous one{person, medalsOf(visit, person)}; one.count())
            people.push_back(one);
    // By count, the sum of all medals decides. Otherwise the arrays are compared from kind 0 on,
    // so one medal of kind 0 outweighs nine of kind 1, and the later kinds matter only among
    // equals.
    std::ranges::stable_sort(people, [byCount](const Famous &a, const Famous &b) {
        return byCount ? a.count() > b.count() : a.medals > b.medals;
    });

    // Stands as it is for a player without medals; the loop below fills in the rank once it meets
    // him.
    Members mine{{"rank", none}, {"lv", visit.me.weekLevel}, {"ship_id", visit.me.ship}, {"is_join", 0}};
    addMedals(mine, medalsOf(visit, myself(visit)));
    List rows;
    // Runs through all the people and not just the 100 that are sent, because the player's own
    // rank may lie further down.
    for (size_t i = 0; i < people.size(); ++i) {
        const Person &person = people[i].person;
        const int rank = int(i) + 1;
        if (person.id == visit.me.id)
            mine["rank"] = rank, mine["is_join"] = 1;
        Members row{{"user_id", person.id},        {"rank", rank},           {"photo", person.photo},
                    {"nickname", person.nickname}, {"lv", person.weekLevel}, {"ship_id", person.ship}};
        addMedals(row, people[i].medals);
        if (i < mostRows)
            rows.push_back(row);
    }
    visit.answer["ranklist"] = rows;
    visit.answer["myrank"] = mine;
    visit.answer["msg"] = "每週拿下獎牌，就能登上名人堂喔！";
}

void medals(Visit &visit) {
    const std::string id = visit.ask.text("user_id");
    // The player's own medals are looked up through his account, those of others through the
    // people known to the server.
    const auto person = id == visit.me.id ? std::optional(myself(visit)) : personWith(visit, id);
    if (!person)
        throw Refusal{"nobody knows that player"};
    visit.answer["medallist"] = listOf(medalsOf(visit, *person), [](int count) { return Value(count); });
    visit.answer["ship_id"] = person->ship;
}

void weekReward(Visit &visit) {
    endWeek(visit);
    Week &last = visit.me.lastWeek;
    if (last.rewarded || last.best.empty())
        throw Refusal{"last week isn't to be paid"};
    // Marks the whole week as paid in one go: the loop below pays all modes together, and a second
    // request is refused.
    last.rewarded = 1;
    for (const auto &[mode, best] : last.best) {
        const auto rows = ranking(visit, everybody(visit), mode, last.number);
        const int tier = medalFor(visit, rankOf(rows, visit.me.id), rows.size());
        // The player is sure to be in the ranking, since the scores looped over are those it takes
        // from his account. He gets a tier as long as the last one reaches up to 100 per cent; at
        // throws on an index outside the table.
        give(visit, visit.world.rewards.week.at(size_t(tier)).gives);
        ++visit.me.medals[tier];
    }
}

void weekRanks(Visit &visit) {
    endWeek(visit);
    List rows;
    for (int mode = 0; mode < modes; ++mode) {
        const auto players = ranking(visit, everybody(visit), mode, visit.me.week.number);
        const int rank = rankOf(players, visit.me.id);
        // Searched with find and not read with [], which would enter the mode with a score of 0
        // and make the player seem to have joined. The rank is then none and the score told as 0.
        const auto best = visit.me.week.best.find(mode);
        rows.push_back(Members{{"mode", mode},
                               {"is_join", best != visit.me.week.best.end()},
                               {"medal", medalFor(visit, rank, players.size())},
                               {"rank", rank},
                               {"score", best == visit.me.week.best.end() ? 0 : best->second}});
    }
    visit.answer["moderank"] = rows;
}

constexpr Command commands[] = {
    {90, weekMain}, {91, weekRankPage}, {92, startWeekGame}, {93, weekResult},
    {94, fame},     {95, medals},       {96, weekReward},    {97, weekRanks},
};

} // namespace

const std::span<const Command> weekCommands = commands;

} // namespace devserver
