// The weekly ranking: eight ways to play, each with a list of its own.

#include "devserver/Weeks.h"

#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/People.h"
#include "devserver/Play.h"

#include <algorithm>

namespace devserver {

namespace {

constexpr int opensAt = 6, modes = 8, medalKinds = 9;
constexpr int64_t closedBefore = 60 * minute; // the end of a week is counted

bool runs(const Visit &visit) {
    return weekEnd(weekOf(visit.now)) - visit.now > closedBefore;
}

int rankMode(const Visit &visit) {
    return runs(visit) ? 1 : 2;
}

struct Ranked {
    Person person;
    int score = 0;
};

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
    std::vector<Ranked> rows;
    for (Person &person : people)
        if (const int score = weekScoreOf(visit, person, mode, week))
            rows.push_back({std::move(person), score});
    const Week &mine = visit.me.week.number == week ? visit.me.week : visit.me.lastWeek;
    if (const auto best = mine.best.find(mode); mine.number == week && best != mine.best.end())
        rows.push_back({myself(visit), best->second});
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Ranked &a, const Ranked &b) { return a.score > b.score; });
    return rows;
}

std::vector<Person> everybody(Visit &visit) {
    std::vector<Person> people;
    for (const FriendStart &start : visit.world.friends)
        if (auto person = personOnLine(visit, start.line); person && person->id != visit.me.id)
            people.push_back(std::move(*person));
    return people;
}

int rankOf(const std::vector<Ranked> &rows, const std::string &id) {
    const auto found =
        std::find_if(rows.begin(), rows.end(), [&](const Ranked &it) { return it.person.id == id; });
    return found == rows.end() ? none : int(found - rows.begin()) + 1;
}

int medalFor(int rank) { // 1 gold, 2 silver, 3 bronze
    return rank >= 1 && rank <= 3 ? rank : none;
}

Thing rewardFor(const Visit &visit, int rank) {
    for (const Json &row : visit.world.rewards["week"].list())
        if (row["rank"] && rank <= row["rank"].number())
            return thingsOf(row["gives"]).front();
    return {};
}

int askedMode(const Visit &visit) {
    return visit.ask.number("mode", 0, modes - 1);
}

List medalsOf(const Account &account) {
    List list;
    for (int kind = 0; kind < medalKinds; ++kind) {
        const auto won = account.medals.find(kind);
        list.push_back(won == account.medals.end() ? 0 : won->second);
    }
    return list;
}

void addMedals(Members &row, const Account *account) {
    const List list = account ? medalsOf(*account) : List(medalKinds, 0);
    for (int kind = 0; kind < medalKinds; ++kind)
        row["medal_" + std::to_string(kind)] = list[size_t(kind)];
}

// Experience at which a level begins; each takes a little longer than the one before.
int experienceAt(int level) {
    return 300 * (level - 1) + 15 * (level - 1) * (level - 2) / 2;
}

} // namespace

void endWeek(Visit &visit) {
    Account &me = visit.me;
    if (me.week.number == weekOf(visit.now))
        return;
    if (!me.week.best.empty())
        me.lastWeek = me.week;
    me.week = {{}, weekOf(visit.now), 0};
}

void tellWeek(Visit &visit) {
    Account &me = visit.me;
    visit.answer["is_showRankmode"] = rankMode(visit);
    visit.answer["weekrank_time"] = weekEnd(weekOf(visit.now)) / second;
    visit.answer["weekrank_newip_flag"] = 0;
    visit.answer["weekrank_newip_id"] = 0;
    visit.answer["level_table"] = [] {
        List levels;
        for (int level = 1; level <= 300; ++level)
            levels.push_back(Members{{"exp", experienceAt(level)}});
        return levels;
    }();

    List tiers;
    for (const Json &row : visit.world.rewards["week"].list()) {
        const Thing thing = thingsOf(row["gives"]).front();
        const bool byRank = bool(row["rank"]);
        tiers.push_back(Members{{"rank_id", int(tiers.size())},
                                {"rank_type", byRank ? 0 : 1},
                                {"rank_value", row[byRank ? "rank" : "share"].number()},
                                {"reward1_item", thing.item},
                                {"reward1_goods", thing.goods},
                                {"reward1_value", thing.count}});
    }
    visit.answer["reward_table"] = visit.answer["rewardlast_table"] = tiers;

    List results;
    if (!me.lastWeek.rewarded && me.lastWeek.number >= 0)
        for (const auto &[mode, best] : me.lastWeek.best) {
            const int rank = rankOf(ranking(visit, everybody(visit), mode, me.lastWeek.number), me.id);
            results.push_back(
                Members{{"mode", mode}, {"medal", medalFor(rank)}, {"rank_type", 0}, {"rank", rank}});
        }
    visit.answer["lastweekresult_flag"] = !results.empty();
    visit.answer["lastweekresult"] = results;

    const Thing present = thingsOf(visit.world.rewards["week present"]).front();
    const bool open = me.once["week present"] != weekOf(visit.now) && me.stage >= opensAt;
    visit.answer["ar_weekitemgift"] = List{open, present.goods, present.item, present.count};
}

void weekMain(Visit &visit) {
    endWeek(visit);
    List top, joined, open;
    for (int mode = 0; mode < modes; ++mode) {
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
    visit.answer["is_showRankmode"] = rankMode(visit);
}

void weekRankPage(Visit &visit) {
    constexpr int rowsOnPage = 20, friendsOnly = 2;
    endWeek(visit);
    const int mode = askedMode(visit), page = visit.ask.number("page", 0, 1000);
    const bool friends = visit.ask.number("ranktype", 1, 2) == friendsOnly;
    const auto rows =
        ranking(visit, friends ? namedPeople(visit) : everybody(visit), mode, visit.me.week.number);

    const int rank = rankOf(rows, visit.me.id);
    const bool joined = visit.me.week.best.count(mode);
    visit.answer["myrank"] = Members{{"rank", rank},
                                     {"medal", medalFor(rank)},
                                     {"score", joined ? visit.me.week.best[mode] : 0},
                                     {"ship_id", visit.me.ship},
                                     {"lv", visit.me.weekLevel},
                                     {friends ? "friend_join" : "total_join", int(rows.size())},
                                     {"is_join", joined}};
    List list;
    const size_t first = size_t(std::max(page - 1, 0)) * rowsOnPage;
    for (size_t i = first; i < std::min(rows.size(), first + rowsOnPage); ++i)
        list.push_back(Members{{"user_id", rows[i].person.id},
                               {"rank", int(i) + 1},
                               {"photo", rows[i].person.photo},
                               {"nickname", rows[i].person.nickname},
                               {"score", rows[i].score},
                               {"ship_id", rows[i].person.ship},
                               {"lv", rows[i].person.weekLevel},
                               {"medal", medalFor(int(i) + 1)}});
    visit.answer["ranklist"] = list;
}

void startWeekGame(Visit &visit) {
    endWeek(visit);
    const int mode = askedMode(visit);
    if (!runs(visit) || visit.me.stage < opensAt)
        throw Refusal{"the weekly ranking is closed"};
    pay(visit, Shells, 1);
    payForItems(visit);
    OpenGame &game = visit.me.game;
    game = {game.idx + 1};
    game.kind = 3;
    game.week = mode;
    useCard(visit);
    game.open = 1;
    visit.me.counts["items in this game"] = 0;

    const Stage &stage = visit.world.sea.week[size_t(mode)];
    Members table = missionInfo(stage);
    table.merge(stageInfo(stage));
    table["stage_main_type"] = stage.mainType;
    table["stage_sub_type"] = stage.subType;
    table["exp_bonus"] = "1.0";
    visit.answer["stage_table"] = List{table};
    visit.answer["play_idx"] = game.idx;
    visit.answer["free_item_flag"] = 0;
    // The first one of a kind brings an item along.
    const int item = visit.ask.number("free_item_id", none, 106);
    if ((item == 103 || item == 104) && !visit.me.once["week item " + std::to_string(item)]++) {
        give(visit, Thing{none, item, 5});
        visit.answer["free_item_flag"] = 1;
    }
    tellBalances(visit);
    tellItems(visit);
}

void weekResult(Visit &visit) {
    OpenGame &game = visit.me.game;
    if (!game.open && !game.answer.empty() && visit.ask.bigNumber("play_idx") == game.idx) {
        visit.firstAnswer = game.answer;
        return;
    }
    const int mode = askedMode(visit);
    if (!game.open || game.week != mode || visit.ask.bigNumber("play_idx") != game.idx)
        throw Refusal{"no such game was begun"};
    visit.keepAnswer = [&game](const std::string &text) { game.answer = text; };
    endWeek(visit);
    useItems(visit);
    countGame(visit, visit.world.sea.week[size_t(mode)], true);
    giveGains(visit, true, false);
    tally(visit.me, "weekly games");
    game.open = 0;

    const int score = visit.ask.number("score", 0), week = visit.me.week.number;
    const int rankBefore = rankOf(ranking(visit, everybody(visit), mode, week), visit.me.id);
    int &best = visit.me.week.best[mode];
    const int before = best;
    best = std::max(best, score);
    // Levels are reckoned by the game; it can rise by one.
    const int level = visit.ask.number("lv", 1, 999);
    visit.me.weekLevel = std::clamp(level, visit.me.weekLevel, visit.me.weekLevel + 1);
    visit.me.weekExp = visit.ask.number("exp", 0);

    const auto all = ranking(visit, everybody(visit), mode, week);
    const auto friends = ranking(visit, namedPeople(visit), mode, week);
    const int rank = rankOf(all, visit.me.id), gap = rankBefore == none ? 0 : rankBefore - rank;
    visit.answer["myrank"] = Members{{"rank", rank},
                                     {"friend_rank", rankOf(friends, visit.me.id)},
                                     {"medal", medalFor(rank)},
                                     {"score", best},
                                     {"ship_id", visit.me.ship},
                                     {"total_joinuser", int(all.size())},
                                     {"frind_joinuser", int(friends.size())}};
    visit.answer["allbestscore"] = all.front().score;
    visit.answer["updownrank_flag"] = gap > 0 ? 1 : 0;
    visit.answer["rankgap"] = gap;
    visit.answer["is_rankup"] = -1;
    for (const Ranked &row : friends)
        if (row.person.id != visit.me.id && row.score < best && row.score >= before) {
            visit.answer["is_rankup"] = 1;
            visit.answer["rankup_userid"] = row.person.id;
            visit.answer["rankup_score"] = row.score;
            visit.answer["rankup_lv"] = row.person.weekLevel;
            visit.answer["rankup_ismsg"] = row.person.messages;
            break;
        }
    tellBalances(visit);
    tellItems(visit);
    visit.answer["recom_shiplist"] = List{};
    tellOffer(visit, "ar_HintPackageShow");
    tellOffer(visit, "ar_LimitPackageShow");
    visit.answer["is_showRankmode"] = rankMode(visit);
}

// Those who have won most medals, and most of all.
void fame(Visit &visit) {
    visit.ask.number("ranktype", 0, 10);
    List rows;
    for (const Person &person : everybody(visit)) {
        Members row{{"user_id", person.id},        {"rank", int(rows.size()) + 1}, {"photo", person.photo},
                    {"nickname", person.nickname}, {"lv", person.weekLevel},       {"ship_id", person.ship}};
        addMedals(row, nullptr);
        row["medal_0"] = person.weekLevel / 3;
        row["medal_1"] = person.weekLevel / 2;
        rows.push_back(row);
    }
    visit.answer["ranklist"] = rows;
    Members mine{{"rank", int(rows.size()) + 1},
                 {"lv", visit.me.weekLevel},
                 {"ship_id", visit.me.ship},
                 {"is_join", !visit.me.medals.empty()}};
    addMedals(mine, &visit.me);
    visit.answer["myrank"] = mine;
    visit.answer["msg"] = "每週拿下獎牌，就能登上名人堂喔！";
}

void medals(Visit &visit) {
    const std::string id = visit.ask.text("user_id");
    const auto account = id == visit.me.id ? std::optional(visit.me) : visit.store.account(id);
    const auto person = personWith(visit, id);
    if (!account && !person)
        throw Refusal{"nobody knows that player"};
    visit.answer["medallist"] = account ? medalsOf(*account) : List(medalKinds, 0);
    visit.answer["ship_id"] = account ? account->ship : person->ship;
}

void weekReward(Visit &visit) {
    endWeek(visit);
    Week &last = visit.me.lastWeek;
    if (last.rewarded || last.best.empty())
        throw Refusal{"last week isn't to be paid"};
    last.rewarded = 1;
    for (const auto &[mode, best] : last.best) {
        const int rank = rankOf(ranking(visit, everybody(visit), mode, last.number), visit.me.id);
        give(visit, rewardFor(visit, rank));
        if (medalFor(rank) != none)
            ++visit.me.medals[rank - 1];
    }
    tellBalances(visit);
    tellItems(visit);
}

void weekRanks(Visit &visit) {
    endWeek(visit);
    List rows;
    for (int mode = 0; mode < modes; ++mode) {
        const int rank = rankOf(ranking(visit, everybody(visit), mode, visit.me.week.number), visit.me.id);
        const auto best = visit.me.week.best.find(mode);
        rows.push_back(Members{{"mode", mode},
                               {"is_join", best != visit.me.week.best.end()},
                               {"medal", medalFor(rank)},
                               {"rank", rank},
                               {"score", best == visit.me.week.best.end() ? 0 : best->second}});
    }
    visit.answer["moderank"] = rows;
}

} // namespace devserver
