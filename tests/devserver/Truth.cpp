// What the server doesn't let itself be told.

#include "core/Cipher.h"
#include "core/Modes.h"
#include "devserver/Desk.h"
#include "devserver/Simulation.h"
#include "devserver/World.h"
#include "painter/Puzzles.h"
#include "tests/devserver/Playing.h"

#include <future>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>
#include <set>

namespace {

// Goes into the requests as it is, through the last parameter of ask(). It speaks of product 1, so
// it pays for shop_id 1 and is refused for shop_id 5.
const Members receipt{
    {"purchaseData", R"({"product":1})"}, {"dataSignature", "signed"}, {"orderId", "order"}};

// Everything that can be won or spent, as numbers in a fixed order: five counts first, then the
// items as the answer lists them. Two answers can thus be compared as a whole, and a difference
// shows its position.
std::vector<int> wealth(const Json &answer) {
    std::vector<int> counts;
    for (const char *name : {"ruby", "coin", "hkey", "stage", "total_star"})
        counts.push_back(answer[name].number());
    for (const Json &item : answer["useritemlist"].list())
        counts.push_back(item["item_cnt"].number());
    return counts;
}

} // namespace

TEST(Truth, NobodyGetsWhatHeCantPayOrHasntEarned) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    // Taken from a second login, when the account exists already, and compared with another login
    // at the end.
    const std::vector<int> before = wealth(sailor.login());

    const Sailor::Words game{{"useitem2", 0},  {"useitem3", 0},     {"useitem4", 0},  {"use_hkey", 0},
                             {"sora_time", 0}, {"free_item_id", 0}, {"Goal_type", 0}, {"free_item_cnt", 0}};
    // A start of a game with all that it needs, so a refusal is due to the kind, the stage or the
    // item given here and not to a missing word. insert() doesn't replace what is there, so these
    // three must not stand in the common part.
    const auto start = [&game](int kind, int stage, int item) {
        Sailor::Words words = game;
        words.insert({{"stage_type", kind}, {"play_stage", stage}, {"useitem1", item}});
        return words;
    };
    // The cases share one account and run one after the other. One that got through would change
    // the wealth and make those after it fail as well, so the first failure is the one to look at.
    const struct {
        const char *what;
        int command;
        Sailor::Words words;
        Members plain;
    } cases[] = {
        {"coins for too many rubies", 41, {{"shop_id", 105}}, {}},
        {"what the shop doesn't sell", 41, {{"shop_id", 999}}, {}},
        {"rubies for rubies", 41, {{"shop_id", 1}}, {}},
        {"a ship for rubies", 47, {{"ship_id", 61}, {"is_lockopenflag", 0}}, {}},
        {"an upgrade of a ship that isn't there", 48, {{"ship_id", 3}}, {}},
        {"somebody else's ship", 14, {{"ship_id", 3}}, {}},
        {"a way out of no trap", 43, {{"play_stage", 17}}, {}},
        {"a gate far away", 4, {{"play_stage", 17}}, {}},
        {"a stage far away", 7, start(0, 30, 0), {}},
        {"a hidden stage that is closed", 7, start(2, 0, 0), {}},
        {"an item that there isn't", 7, start(0, 0, 5), {}},
        {"a continue without a game", 44, {{"cnt", 1}, {"is_ship", 0}, {"play_idx", 0}}, {}},
        {"the result of no game", 8, sailor.report({.score = 50000}), {}},
        {"a quest that isn't done", 12, {{"quest_id", 1}, {"quest_level", 1}}, {}},
        {"a picture without its pieces", 52, {{"gallery_id", 501}}, {}},
        {"a piece without a turn of the wheel",
         51,
         {{"gallery_id", 1}, {"puzzle_id", 0}, {"gain_coin", 0}},
         {}},
        {"a rainbow mission", 72, {{"block_id", 0}}, {}},
        {"a chest", 111, {{"is_tarisa", 1}}, {}},
        {"a chest again", 113, {}, {}},
        {"a story", 115, {{"reward_id", 1}}, {}},
        {"a box before the ship has come to it", 67, {{"gain_coin", 500}}, {}},
        {"too large a box", 67, {{"gain_coin", 5000}}, {}},
        {"last week's reward", 96, {}, {}},
        {"a letter that isn't there", 28, {{"idx", 999}, {"mailboxflag", 1}}, {}},
        {"a receipt for something else", 40, {{"shop_id", 5}}, receipt},
        {"a coupon that there isn't", 71, {}, {{"coupon_id", encryptValue("NOTHING", testKey)}}},
    };
    for (const auto &c : cases) {
        const Json answer = sailor.ask(c.command, c.words, c.plain);
        EXPECT_NE(answer["result"].number(), 100) << c.what;
        EXPECT_EQ(wealth(answer), before) << c.what; // a refusal tells the truth, too
    }
    // The answers above might only repeat an old state, so the account is asked for once more.
    EXPECT_EQ(wealth(sailor.login()), before);
}

TEST(Truth, WhatCameTwiceCountsOnce) {
    Playing playing;
    Sailor sailor = playing.sailor();
    const int rubies = sailor.login()["ruby"].number();

    // Both are sent in this order, as declarations in one statement are carried out from left to
    // right. The repeated receipt is answered with the same 90 rubies more, not with 180.
    const Json bought = sailor.ask(40, {{"shop_id", 1}}, receipt),
               again = sailor.ask(40, {{"shop_id", 1}}, receipt);
    EXPECT_EQ(bought["ruby"].number(), rubies + 90); // the first one brings more
    EXPECT_EQ(again["ruby"].number(), rubies + 90);
    // Rubies are spent before the receipt comes a third time. The answer has to tell what is left
    // now: neither the sum of the first answer nor 90 more.
    const int left = sailor.ask(41, {{"shop_id", 101}})["ruby"].number();
    EXPECT_LT(left, rubies + 90);
    EXPECT_EQ(sailor.ask(40, {{"shop_id", 1}}, receipt)["ruby"].number(), left);
    // The receipt has been used by the first account, so for another one it is refused and brings
    // nothing, neither at once nor at the next login.
    Sailor other = playing.sailor("somebody else");
    const int others = other.login()["ruby"].number();
    const Json stolen = other.ask(40, {{"shop_id", 1}}, receipt);
    EXPECT_NE(stolen["result"].number(), 100);
    EXPECT_EQ(stolen["ruby"].number(), others);
    EXPECT_EQ(other.login()["ruby"].number(), others);

    sailor.begin(0, 0);
    const int coins = sailor.end({.score = 9000})["coin"].number();
    // The same game is reported twice, and the coins stay as after the first report.
    EXPECT_EQ(sailor.end({.score = 9000})["coin"].number(), coins);
    const int more = sailor.login()["coin"].number(); // the first day's gift
    EXPECT_EQ(sailor.login()["coin"].number(), more);

    sailor.begin(0, 1);
    // Command 42 leaves the game under its number, and a result that comes afterwards is refused.
    EXPECT_EQ(sailor.ask(42, {{"play_idx", sailor.game}})["result"].number(), 100);
    EXPECT_NE(sailor.end({.score = 9000})["result"].number(), 100); // he has left it

    // Encrypted here, as plain members are sent as they are given.
    const Members coupon{{"coupon_id", encryptValue("AHOY", testKey)}};
    EXPECT_EQ(sailor.ask(71, {}, coupon)["reward_cnt"].number(), 2);
    EXPECT_NE(sailor.ask(71, {}, coupon)["result"].number(), 100);

    // Who begins anew is taught anew.
    EXPECT_EQ(sailor.ask(74)["result"].number(), 100);
    EXPECT_NE(sailor.ask(74)["result"].number(), 100);
    // Command 61 begins anew. Command 74 works once more after it, but the coupon stays used, or
    // beginning anew would be a way to cash it again and again.
    EXPECT_EQ(sailor.ask(61)["result"].number(), 100);
    EXPECT_EQ(sailor.ask(74)["result"].number(), 100);
    EXPECT_NE(sailor.ask(71, {}, coupon)["result"].number(), 100);
}

// A question whose answer was lost comes again under its number, whatever has been asked in between.
TEST(Truth, WhatIsAskedAgainIsDoneOnce) {
    const Folder folder;
    const devserver::World world;
    devserver::Packs packs(folder.path / "packs", "", world);
    // Asked directly, without a network, so that the test can choose the number under which each
    // request comes.
    devserver::Desk desk(world, packs, folder.path, testKey);
    std::string number;
    Sailor sailor("tester", testKey,
                  [&](const std::string &body) { return desk.answer(body, 1'800'000'000'000, number); });
    sailor.login();
    // The first two come again in turn, so remembering only the last answer wouldn't do. Each
    // repetition gets its 100 once more, though a second potion to the same friend is refused.
    // That is what the last line shows: the same wish under a new number gets 400.
    const struct {
        const char *number, *receiver;
        int result;
    } potions[] = {{"1", "20001", 100},
                   {"2", "20002", 100},
                   {"1", "20001", 100},
                   {"2", "20002", 100},
                   {"3", "20001", 400}};
    for (const auto &potion : potions) {
        number = potion.number;
        const Json answer = sailor.ask(21, {{"rev_id", potion.receiver}, {"is_wakeupfriend", 0}});
        EXPECT_EQ(answer["result"].number(), potion.result) << potion.number;
    }
}

TEST(Truth, ANewDeviceSendsTheOldOneAway) {
    Playing playing;
    // Both have the same name and so the same account. The later login makes the earlier one
    // invalid, and its next request gets 300.
    Sailor old = playing.sailor(), now = playing.sailor();
    old.login();
    now.login();
    EXPECT_EQ(old.ask(13)["result"].number(), 300);
    EXPECT_EQ(now.ask(13)["result"].number(), 100);
}

TEST(Truth, RubbishIsRefusedAndChangesNothing) {
    Playing playing;
    Sailor sailor = playing.sailor();
    const int coins = sailor.login()["coin"].number();
    // A proper request, needed only to be cut into pieces below.
    const std::string good = sailor.bodyOf(14, {{"ship_id", 0}});
    const std::string stamp = encryptValue(sailor.stamp, testKey), id = encryptValue(sailor.id, testKey);
    // Builds a request with a valid account and login, so that it can only fail by its command or
    // by what follows. The second part is either empty or begins with a comma.
    const auto asked = [&](const std::string &command, const std::string &more) {
        return R"({"CMD":)" + command + R"(,"user_id":")" + id + R"(","multi_checktime":")" + stamp + '"' +
               more + "}";
    };
    // From no JSON at all over wrong types to proper requests with unfit values. The long row of
    // brackets tries how the parser bears deep nesting, the numbers go beyond what fits, and one
    // value is encrypted with another key.
    std::vector<std::string> bodies{
        "",
        "{",
        "null",
        "[]",
        "{}",
        "\"8\"",
        std::string(100000, '['),
        R"({"CMD":1})",
        R"({"CMD":{}})",
        R"({"CMD":8,"user_id":[],"multi_checktime":{}})",
        R"({"CMD":8,"user_id":"?","multi_checktime":"?"})",
        asked("5", ""),
        asked("99999999999999", ""),
        asked("-1", ""),
        asked("7", ""),
        asked("7", R"(,"stage_type":0,"play_stage":0)"),
        asked("14", R"(,"ship_id":null)"),
        asked("14", R"(,"ship_id":")" + encryptValue("99999999999999999999", testKey) + '"'),
        asked("14", R"(,"ship_id":")" + encryptValue("0; DROP TABLE accounts", testKey) + '"'),
        asked("14", R"(,"ship_id":")" + encryptValue("0", "another key, also thirty-two long") + '"'),
        asked("6", R"(,"play_stage":")" + encryptValue("-5", testKey) + R"(","DETAIL":7)")};
    // Every seventh length of the good request, from nothing on. The loop ends before the full
    // size, so the whole request is never among them.
    for (size_t i = 0; i < good.size(); i += 7)
        bodies.push_back(good.substr(0, i));
    for (const std::string &body : bodies) {
        const Json answer = Json::parse(post(playing.server->address(), body));
        // Each body needs a readable answer with a result. A server that fell silent or closed the
        // connection would fail here, even though it changed nothing.
        EXPECT_TRUE(answer["result"]) << body.substr(0, 200);
        EXPECT_NE(answer["result"].number(), 100) << body.substr(0, 200);
    }
    EXPECT_EQ(sailor.login()["coin"].number(), coins);
}

// Any command with any values, in any order.
TEST(Truth, WhateverIsAskedNobodyOwes) {
    const Folder folder;
    const devserver::World world;
    devserver::Packs packs(folder.path / "packs", "", world);
    devserver::Desk desk(world, packs, folder.path, testKey);
    // Milliseconds. The lambda refers to it, so moving it on moves the time of every later
    // request.
    int64_t now = 1'800'000'000'000;
    Sailor sailor("gambler", testKey, [&](const std::string &body) { return desk.answer(body, now); });
    sailor.login();

    // All names go into every request, whatever the command, so a command also meets words that
    // aren't meant for it.
    constexpr const char *names[] = {"stage_type",
                                     "play_stage",
                                     "mission_id",
                                     "group_id",
                                     "id",
                                     "useitem1",
                                     "useitem2",
                                     "useitem3",
                                     "useitem4",
                                     "use_hkey",
                                     "sora_time",
                                     "free_item_id",
                                     "free_item_cnt",
                                     "Goal_type",
                                     "score",
                                     "is_missionclear",
                                     "orgscore",
                                     "maxcombo",
                                     "feverscore",
                                     "whale_cnt",
                                     "crab_cnt",
                                     "gain_coin",
                                     "gain_hkey",
                                     "tuto_no",
                                     "shop_id",
                                     "cnt",
                                     "is_ship",
                                     "is_free",
                                     "cardeff_id",
                                     "ship_id",
                                     "quest_id",
                                     "quest_level",
                                     "gallery_id",
                                     "puzzle_id",
                                     "is_lockopenflag",
                                     "gain_ruby",
                                     "hidden_stage",
                                     "block_id",
                                     "reward_id",
                                     "is_tarisa",
                                     "is_coin",
                                     "mode",
                                     "ranktype",
                                     "page",
                                     "lv",
                                     "exp",
                                     "idx",
                                     "is_msg",
                                     "rev_id",
                                     "friend_id",
                                     "stage",
                                     "sora",
                                     "package_id",
                                     "package_sub_id"};
    // Small numbers that often fit, some from the game's own tables, and the extremes, where sums
    // and products could overflow.
    constexpr int64_t numbers[] = {0,  1,  2,   3,   4,   5,    10,    17,        100,
                                   -1, 18, 101, 404, 501, -999, 20001, 999999999, INT64_MAX};
    // A fixed seed: a failure comes again with the next run.
    std::mt19937 chance(11);
    const auto any = [&chance](const auto &list) { return list[chance() % std::size(list)]; };
    for (int i = 0; i < 4000; ++i) {
        // Up to ten minutes pass each round, five on average, so 4000 rounds make about two weeks.
        now += chance() % 600'000;
        // He also plays in earnest, or he would never get anywhere.
        if (const int stage = sailor.ask(7)["stage"].number(); i % 25 == 0)
            stage % 18 == 17 ? sailor.ask(4, {{"play_stage", stage}}) : win(sailor, stage);
        // The number of the last game known, so that commands about a game can hit a real one.
        Sailor::Words words{{"play_idx", sailor.game}};
        // One word in sixteen is left out. Two thirds of the others are brought into -29 to 29,
        // where more requests make sense: 101 becomes 11, and -999 becomes -9. The rest keep their
        // full size.
        for (const char *name : names)
            if (chance() % 16)
                words.insert({name, chance() % 3 ? any(numbers) % 30 : any(numbers)});
        // Only fifty different orders for thousands of requests, so the same one comes again and
        // again.
        const Members plain{{"use_itemlist", List{Members{{"item_id", any(numbers)}, {"cnt", any(numbers)}}}},
                            {"DETAIL", List{Members{{"user_id", "20001"}, {"line_id", "u_pudding"}}}},
                            {"purchaseData", "{}"},
                            {"dataSignature", ""},
                            {"orderId", std::to_string(chance() % 50)}};
        // Commands 2 to 116. Command 61 is replaced, because it begins anew and the ship would
        // never get far.
        const int command = 2 + int(chance() % 115);
        const Json answer = sailor.ask(command == 61 ? 7 : command, words, plain);
        ASSERT_TRUE(answer["result"]) << command;
        // Keeps the old number when the answer brings none.
        sailor.game = answer["play_idx"].bigNumber(sailor.game);
        // Checked after each request and not only at the end, so a debt shows with the command
        // that made it.
        for (const int count : wealth(answer))
            ASSERT_GE(count, 0) << command;
    }
    // Shows that the ship really got on. If nearly all had been refused, the checks above would
    // mean little.
    EXPECT_GT(sailor.login()["stage"].number(), 50);
}

// The phone lets potions grow by itself and tells nobody how far the next one is. One that it shows can be
// drunk, also when five were there in between.
TEST(Truth, PotionsGrowAsOnThePhone) {
    const Folder folder;
    const devserver::World world;
    devserver::Packs packs(folder.path / "packs", "", world);
    devserver::Desk desk(world, packs, folder.path, testKey);
    constexpr int64_t minute = 60'000;
    int64_t now = 1'800'000'000'000;
    Sailor sailor("thirsty", testKey, [&](const std::string &body) { return desk.answer(body, now); });
    int potions = sailor.login()["sora"].number();
    // Each start of a game costs a potion, and the answer tells how many are left. No time passes
    // meanwhile, so none grows back.
    const auto drink = [&](int left) {
        while (potions > left)
            potions = sailor.begin(0, 0)["sora"].number();
    };
    // A potion takes ten minutes. From three, the fourth is there after 10 minutes and the fifth
    // after 20. After 26 the phone therefore shows five, the last one come 6 minutes ago, and that
    // is what it reports.
    drink(3);
    now += 26 * minute;
    EXPECT_EQ(sailor.ask(63, {{"sora", 5}, {"sora_time", now - 6 * minute}})["result"].number(), 100);
    // Set by hand, since drink() goes by this count and the answer above is not read for it.
    potions = 5;
    now += 6 * minute; // five stay five: the next one begins to grow with the first game
    // All five are drunk 32 minutes after the start, and only now does the next one begin to grow.
    // Counted from the fifth one's coming, at minute 20, a potion would be there too early, and
    // the refusal after 9 minutes would fail. The tenth minute brings it.
    drink(0);
    now += 9 * minute;
    EXPECT_EQ(sailor.begin(0, 0)["result"].number(), 400);
    now += minute;
    EXPECT_EQ(sailor.begin(0, 0)["result"].number(), 100);
}

TEST(Truth, TroubleIsMadeOnceAndOnlyWhereItIsWanted) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    // A refusal can be read and says 400. An answer that is cut off or garbled has no result that
    // could be read, which counts as 0.
    const struct {
        DevServer::Trouble trouble;
        int result;
    } cases[] = {{DevServer::Refuse, 400}, {DevServer::Cut, 0}, {DevServer::Garble, 0}};
    for (const auto &c : cases) {
        playing.server->troubleNext(13, c.trouble);
        // Another command passes while the trouble waits, so it is bound to command 13. The second
        // 13 below passes too, so it is used up by the first.
        EXPECT_EQ(sailor.ask(11)["result"].number(), 100);
        EXPECT_EQ(sailor.ask(13)["result"].number(), c.result);
        EXPECT_EQ(sailor.ask(13)["result"].number(), 100);
    }
}

TEST(Server, WaitsForNobodyWhoDawdles) {
    const Playing playing;
    constexpr int Many = 100;
    // Declared before the futures. Those wait for their threads when they are destroyed, so the
    // threads never outlive what they refer to.
    std::atomic<int> begun = 0;
    std::atomic<bool> enough = false;
    std::vector<std::future<void>> dawdlers;
    for (int i = 0; i < Many; ++i)
        dawdlers.push_back(std::async(std::launch::async, [&] {
            std::string address = playing.server->address();
            address.pop_back();
            bool first = true;
            // Promises 10000 bytes and sends one each 200 milliseconds, which would take more than
            // half an hour. The server thus has a hundred requests open that don't come to an end.
            httplib::Client(address).Post(
                "/V15/VantorRank.php", 10000,
                [&](size_t, size_t, httplib::DataSink &sink) {
                    // Counts each client once, with its first byte: exchange() gives true the
                    // first time and false afterwards.
                    begun += std::exchange(first, false);
                    std::this_thread::sleep_for(std::chrono::milliseconds(200));
                    // Returning false breaks the request off, so the threads end soon after enough
                    // is set.
                    return !enough && sink.write(" ", 1);
                },
                "application/json");
        }));
    // Only when all of them are sending is the server really as busy as the test means it to be.
    while (begun < Many)
        std::this_thread::yield();
    // Must not be an ASSERT: leaving here would skip the next line, and the futures would wait for
    // the slow requests. post() gives up after 20 seconds, so a blocked server shows as a failure.
    EXPECT_EQ(playing.sailor().login()["result"].number(), 100);
    enough = true;
}

// Lessons count on what the first stages are, and whatever is new comes alone.
TEST(Map, TeachesOneThingAtATime) {
    const devserver::World world;
    const auto &map = world.sea.map;
    // Positions on the map, counted from 0. Lessons are tied to these stages, so whoever
    // rearranges the map has to keep their games.
    for (const int pairs : {0, 2, 4, 11})
        EXPECT_EQ(map[size_t(pairs)].mainType, 0) << pairs;
    EXPECT_EQ(map[12].mainType, 6);
    EXPECT_EQ(map[73].mainType, 2);

    std::set<std::pair<int, int>> games;
    std::set<int> obstacles;
    std::vector<std::pair<int, int>> row;
    for (const auto &stage : map) {
        if (stage.isTrap())
            continue;
        row.emplace_back(stage.mainType, stage.subType);
        // Among the last four games, this one included, the same may stand twice at most: A B A is
        // fine, and one more A is not. The minimum keeps the range inside the row while it is
        // shorter than four.
        EXPECT_LT(std::count(row.end() - std::min<long>(4, long(row.size())), row.end(), row.back()), 3)
            << stage.name;
        const int obstacle = std::stoi(stage.rules.at("cumber1_id").json());
        const bool newGame = games.insert({stage.mainType, stage.subType}).second;
        // Obstacles go by threes: 1 to 3 are one kind, 4 to 6 the next. The test for 0 stands
        // first, since (0 - 1) / 3 is 0 as well and "none" would be taken for the first kind.
        const bool newObstacle = obstacle > 0 && obstacles.insert((obstacle - 1) / 3).second;
        // A new game comes without any obstacle, and a new obstacle comes only in a game of type
        // 0, which the first stages have taught.
        EXPECT_FALSE(newGame && obstacle > 0) << stage.name;
        EXPECT_FALSE(newObstacle && stage.mainType != 0) << stage.name;
        EXPECT_TRUE(stage.stars[0] < stage.stars[1] && stage.stars[1] < stage.stars[2] &&
                    stage.stars[2] < stage.stars[3])
            << stage.name;
    }
    EXPECT_EQ(games.size(), 10u);
    EXPECT_EQ(obstacles.size(), 4u);
}

TEST(Map, HasAPictureForEachFindOfFourCopies) {
    const devserver::World world;
    // A copy, to which the stages of the islands and the chapters are added, so the rule is
    // checked wherever such a game can be.
    std::vector<devserver::Stage> stages = world.sea.map;
    for (const auto &island : world.sea.islands)
        std::ranges::copy(island, std::back_inserter(stages));
    for (const auto &chapters : world.sea.chapters)
        for (const auto &chapter : chapters)
            std::ranges::copy(chapter, std::back_inserter(stages));
    int games = 0;
    for (const auto &stage : stages) {
        if (stage.mainType != GameMode::Same)
            continue;
        // More pictures than finds, so at least one is to spare, both in the painted set and in
        // the number that the game is told.
        EXPECT_GT(int(painter::picturesOfSet(stage.pictures).size()), stage.goal) << stage.name;
        EXPECT_GT(std::stoi(stage.rules.at("img_count").json()), stage.goal) << stage.name;
        ++games;
    }
    EXPECT_GT(games, 30);
}

// Who never pays comes to the end of the map, loses now and then, and a good player hardly ever waits.
TEST(Map, CanBeSailedWithoutPaying) {
    // Limits for the day on which the last report ends and for the games in any single report. The
    // better player gets the stricter ones.
    const struct {
        devserver::Player player;
        int mostDays, mostGames;
    } cases[] = {{devserver::averagePlayer, 60, 60}, {devserver::goodPlayer, 40, 25}};
    // Not const, as it is spoilt below to see that the simulation notices.
    devserver::World world;
    for (const auto &c : cases) {
        const auto [reports, stuck] = devserver::sailThrough(world, c.player, 3);
        EXPECT_EQ(stuck, "");
        ASSERT_EQ(reports.size(), 29u);
        EXPECT_LT(reports.back().day, c.mostDays);
        for (const auto &report : reports)
            EXPECT_LT(report.games, c.mostGames);
    }

    // More stars than can be had. A simulation that always arrived would make the checks above
    // worthless, so it has to name the gate where the ship is stuck.
    world.rewards.gateStars.last = 1000;
    EXPECT_THAT(devserver::sailThrough(world, devserver::averagePlayer, 3).stuck,
                testing::HasSubstr("the gate behind stage"));
    // The world still has the impossible gate, but stage 30 stops the ship before it gets there,
    // and the single report shows how early that is.
    world.sea.map[30].limit = -60; // items give some more
    const auto [reports, stuck] = devserver::sailThrough(world, devserver::goodPlayer, 3);
    EXPECT_EQ(reports.size(), 1u);
    EXPECT_THAT(stuck, testing::HasSubstr("stage 30"));
}
