// Friends, letters, invitations and what comes up now and then.

#include "tests/devserver/Playing.h"

namespace {

// Unix time began on a Thursday, so a whole number of weeks since then is a Thursday as well, and
// four days more make a Monday. 1800000000 / 604800 is 2976 whole weeks, or 1799884800, and with
// 345600 added monday is 1800230400, at midnight UTC. The tests count days from it, so day 0, 7
// and 14 each begin a week.
constexpr int64_t day = 86400, monday = 1'800'000'000 / (7 * day) * 7 * day + 4 * day;

// The cast gives a signed number, which goes into sums and comparisons with other ints.
int count(const Json &rows) {
    return int(rows.list().size());
}

// What opens by itself over the map, as the game reads the answers.
int popupsOf(const Json &login, const Json &world, int &weekTold) {
    // Last week's result weighs two, so on its own it fills a day of the calendar test, which
    // allows no more than two.
    int popups = count(login["giftlist"]) + 2 * login["lastweekresult_flag"].number() +
                 login["ar_weekitemgift"].list().at(0).number() + world["open_shipcnt"].number();
    for (const char *flag :
         {"is_notice", "eventpopup_cnt", "is_kakaoreward", "is_stagerankevent", "is_invitepopup"})
        popups += login[flag].number();
    // However many tabs are on sale, they count as one offer, since any_of gives 0 or 1.
    int offers = std::ranges::any_of(login["ar_EventPackageList"].list(),
                                     [](const Json &tab) { return tab["is_saleflag"].number(); });
    for (const char *offer : {"ar_EventPackageShow", "ar_SpecialPackageShow", "ar_HotPackageShow"})
        offers += login[offer].list().at(0).number();
    // Offers weigh only with the login that counts as the day's first. With any other the product
    // is 0.
    popups += login["is_firstattend"].number() * offers;
    // Without the flag the week stays the one told last, so the comparison below finds no change.
    const int week = login["weekrank_newip_flag"].number() ? login["weekrank_time"].number() : weekTold;
    // The exchange stands first so that the week is remembered in any case. A new week that comes
    // together with last week's result isn't counted now, and isn't counted later either.
    if (std::exchange(weekTold, week) != week && !login["lastweekresult_flag"].number())
        ++popups;
    return popups;
}

} // namespace

// Four weeks, day by day: everything comes, and never all at once. Before the captain has greeted the player
// nothing does.
TEST(Calendar, BringsEverythingLittleByLittle) {
    // One stage for the newcomer and three on different sides of the limits 17, 21 and 29 below:
    // 20 is beyond the first only, 45 and 300 are beyond all three.
    for (const int stage : {0, 20, 45, 300}) {
        const Folder folder;
        // The folder is declared before the server, so the server is gone before its folder is
        // removed.
        const auto server =
            startDevServer({.data = folder.path, .key = testKey, .stage = stage, .sketches = true});
        // The client wants scheme, host and port without a path, so the last character of the
        // address is dropped, as post() does.
        httplib::Client client(server->address().substr(0, server->address().size() - 1));
        client.set_read_timeout(std::chrono::minutes(2)); // packs are painted when they are asked for
        for (const char *pack : {"ranking", "kelpi", "zambrel", "tarisa"})
            ASSERT_TRUE(client.Get("/packs/" + std::string(pack) + ".zip"));
        Sailor sailor("tester", testKey,
                      [&](const std::string &body) { return post(server->address(), body); });
        std::map<std::string, int> met;
        std::set<std::string> worlds;
        // Kept over all 28 days, since popupsOf() compares each login with what earlier ones told.
        int weekTold = 0;
        for (int i = 0; i < 28; ++i) {
            server->setDate(monday + i * day);
            // The login has to come first: popupsOf() and the flags below judge the day's first
            // one, and the other request follows within the same day.
            const Json login = sailor.login(), world = sailor.ask(2, {{"tuto_no", 1}}, {{"DETAIL", List{}}});
            ASSERT_EQ(login["result"].number(), 100);
            int popups = popupsOf(login, world, weekTold);
            // A world counts when its flag is first seen, and then for two, so nothing else may
            // come up that day. The insert stands before the comparison with the stage: at stage
            // 20 is_showzambrelmode is noted in worlds, though 20 > 21 fails and it adds no popup.
            for (const auto &[shown, beyond] :
                 {std::pair{"is_showkelpymode", 17}, {"is_showzambrelmode", 21}, {"is_show_tarisa_mode", 29}})
                if (login[shown].number() && worlds.insert(shown).second && stage > beyond)
                    popups += 2;
            // True for one day in the whole test: the first one at stage 0.
            const bool newcomer = !stage && !i;
            EXPECT_LE(popups, newcomer ? 0 : 2) << "stage " << stage << ", day " << i + 1;
            EXPECT_EQ(login["is_firstattend"].number(), !newcomer);
            if (i < 7) // a newcomer's first gift comes with the next login of that day
                EXPECT_EQ(login["attend_cnt"].number(), newcomer ? 0 : i + 1);
            // Adding creates the entry even when the flag is 0. The comparison at the end needs
            // that, as it expects every key, also lastweekresult_flag with 0 for the newcomer.
            for (const char *flag : {"is_notice", "eventpopup_cnt", "is_kakaoreward", "is_stagerankevent",
                                     "is_invitepopup", "lastweekresult_flag"})
                met[flag] += login[flag].number();
            met["giftlist"] += count(login["giftlist"]);
            // Only with the first login of the day.
            EXPECT_EQ(popupsOf(sailor.login(), {}, weekTold), 0);
            // Command 96 is the one for last week's reward. It is sent after the day's checks, so
            // it can't disturb their counts.
            if (login["lastweekresult_flag"].number())
                sailor.ask(96);
            // One race a week, on days 3, 10, 17 and 24. The first three have their results in the
            // weeks that begin on days 7, 14 and 21. The fourth would have its own on day 28,
            // after the loop, hence the 3 expected below. At stage 0 nobody races and no result
            // comes.
            if (stage && i % 7 == 3)
                race(sailor, 0, 5000);
        }
        EXPECT_EQ(worlds.size(), stage == 0 ? 0 : stage == 20 ? 2 : 3); // those that are near
        // Whole maps are compared, so a flag that comes once too often fails like one that never
        // comes.
        EXPECT_EQ(met, (std::map<std::string, int>{{"is_notice", 1},
                                                   {"eventpopup_cnt", 3},
                                                   {"is_kakaoreward", 1},
                                                   {"is_stagerankevent", 2},
                                                   {"is_invitepopup", 4},
                                                   {"lastweekresult_flag", stage ? 3 : 0},
                                                   {"giftlist", 2}}))
            << stage;
    }
}

// Two weeks of logins with is_guest set. What would come from friends or the messenger has to stay
// 0 on each day, not only on the first.
TEST(Calendar, BringsGuestsNothingFromFriends) {
    Playing playing;
    Sailor sailor = playing.sailor();
    for (int i = 0; i < 14; ++i) {
        playing.server->setDate(monday + i * day);
        const Json login = sailor.ask(1, {{"user_id", "a phone"}, {"is_guest", 1}});
        ASSERT_EQ(login["result"].number(), 100);
        for (const char *flag : {"is_kakaoreward", "is_stagerankevent", "is_invitepopup", "mailbox_cnt"})
            EXPECT_EQ(login[flag].number(), 0) << flag << i;
        EXPECT_EQ(count(login["giftlist"]), 0) << i;
    }
}

TEST(Calendar, CanBeSwitchedOn) {
    // The value matters as well as the flag: "closed" and "update needed" share notice_flag and
    // differ by 1 and 2. A null text means that there is no message to look for.
    const struct {
        const char *what, *flag;
        int value;
        const char *text;
    } cases[] = {
        {"notice", "is_notice", 1, "notice_msg"},
        {"closed", "notice_flag", 1, "notice_msg"},
        {"update needed", "notice_flag", 2, "notice_msg"},
        {"blocked", "is_blacklist", 1, "black_msg"},
        {"messenger's reward", "is_kakaoreward", 1, "kakaoreward_msg"},
        {"last week's prizes", "lastweekresult_flag", 1, nullptr},
        {"free rubies", "is_freeruby", 1, nullptr},
    };
    Playing playing;
    Sailor sailor = playing.sailor();
    for (const auto &c : cases) {
        // Asked before each case is switched on, so a flag left over from the case before would
        // show here.
        EXPECT_EQ(sailor.login()[c.flag].number(), 0) << c.what;
        playing.server->switchOn(c.what);
        const Json login = sailor.login();
        EXPECT_EQ(login[c.flag].number(), c.value) << c.what;
        if (c.text)
            EXPECT_NE(login[c.text].text(), "") << c.what;
        playing.server->switchOn("");
    }
    // Several names may be given at once, with commas between them. One shows in the answer to
    // command 2, the other at login.
    playing.server->switchOn("maintenance,offers");
    EXPECT_EQ(sailor.ask(2, {{"tuto_no", 0}}, {{"DETAIL", List{}}})["is_servercheck"].number(), 1);
    EXPECT_EQ(sailor.login()["ar_EventPackageShow"].list().at(0).number(), 1);
}

// The game shows friends by their position in the list: the player must have one, too.
TEST(Ranks, GiveEachAPlaceOfHisOwn) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.friends = {"20001", "20002", "20003", "20004", "20005"};
    sailor.login();
    std::set<int> places;
    // A poor, a middling and a huge score, so that the player is seen at both ends of the list.
    for (const int score : {100, 4000, 1'000'000}) {
        const Json answer = win(sailor, 0, score);
        const std::vector<Json> rows = answer["ranklist"].list();
        ASSERT_EQ(rows.size(), 6);
        // Places begin at 1 and rows at 0. A place of 0 would turn into a huge index, and at()
        // would throw instead of reading a wrong row.
        const int place = answer["myranklist"].list().at(0)["rank"].number();
        EXPECT_EQ(rows.at(size_t(place - 1))["user_id"].text(), sailor.id);
        places.insert(place);
    }
    // A set is sorted, so its ends are the best and the worst place met: 1, and 6 behind all five
    // friends.
    EXPECT_EQ(*places.begin(), 1);
    EXPECT_EQ(*places.rbegin(), 6);

    // A score that is already in the set makes insert() report false, so two equal scores in one
    // list fail.
    for (int stage = 1; stage < 10; ++stage) {
        std::set<int> scores;
        for (const Json &row : win(sailor, stage)["ranklist"].list())
            EXPECT_TRUE(scores.insert(row["score"].number()).second) << stage;
    }
}

// Each letter taken allows a potion more, beside the one of the day.
TEST(Letters, CanEachBeThankedFor) {
    Playing playing;
    playing.server->setDate(monday);
    // Different names make two accounts on the same server.
    Sailor sailor = playing.sailor(), other = playing.sailor("other");
    sailor.login();
    other.login();
    const Sailor::Words to{{"rev_id", sailor.id}, {"is_wakeupfriend", 0}};
    // The second potion to the same friend on the same day is refused.
    EXPECT_EQ(other.ask(21, to)["result"].number(), 100);
    EXPECT_NE(other.ask(21, to)["result"].number(), 100);

    playing.server->setDate(monday + 2 * day);
    const Json mail = sailor.ask(27);
    const std::vector<Json> letters = mail["maillist"].list();
    // Looked for by sender, since the mailbox may hold other letters too, in any order.
    const auto theirs = std::ranges::find_if(
        letters, [&](const Json &letter) { return letter["send_id"].text() == other.id; });
    ASSERT_NE(theirs, letters.end());
    EXPECT_EQ((*theirs)["send_date"].number(), 2); // days
    sailor.ask(28, {{"idx", (*theirs)["idx"].number()}, {"mailboxflag", 1}});
    const Sailor::Words back{{"rev_id", other.id}, {"is_wakeupfriend", 0}};
    // Two go through, the one of the day and the one for the letter just taken, and the third is
    // refused.
    for (const bool allowed : {true, true, false})
        EXPECT_EQ(sailor.ask(21, back)["result"].number() == 100, allowed);
}

TEST(Gifts, GoToEachFriendOnceAWeek) {
    Playing playing;
    playing.server->setDate(monday);
    Sailor sailor = playing.sailor();
    sailor.login();
    // The repeated friend gets 210, and the next new one still gets 100: the refusal belongs to
    // the friend and not to the sender's week.
    for (const auto &[friendId, result] :
         {std::pair{"20001", 100}, {"20002", 100}, {"20001", 210}, {"20003", 100}})
        EXPECT_EQ(sailor.ask(31, {{"rev_id", friendId}})["result"].number(), result) << friendId;
    playing.server->setDate(monday + 7 * day);
    EXPECT_EQ(sailor.ask(31, {{"rev_id", "20001"}})["result"].number(), 100);
}

// Each tenth friend brings a prize, the fortieth a ship.
TEST(Invitations, BringPrizesUpToForty) {
    Playing playing;
    playing.server->setDate(monday);
    Sailor sailor = playing.sailor();
    sailor.login();
    std::string rewarded;
    for (int i = 1; i <= 45; ++i) {
        // Pieces are asked for in order, twenty to a picture. The first invitation has total 0 and
        // asks for piece 0 of 901, the 21st for piece 0 of 902, the 40th for piece 19 of 902. From
        // the 41st on there is no third picture, and 901 is named again.
        const int total = i - 1, picture = total < 40 ? 901 + total / 20 : 901;
        const Json answer = sailor.ask(23, {{"rev_id", "u" + std::to_string(i)},
                                            {"gallery_id", picture},
                                            {"puzzle_id", total % 20},
                                            {"is_complete", 0}});
        ASSERT_EQ(answer["result"].number(), 100) << i;
        // One count stops at 40 and the other goes on, so after 45 invitations they are 40 and 45.
        EXPECT_EQ(answer["invite_cnt"].number(), std::min(i, 40));
        EXPECT_EQ(answer["invite_totcnt"].number(), i);
        if (answer["is_invitereward"].number())
            rewarded += std::to_string(i) + " ";
    }
    // The numbers of the invitations that brought something, in order. The text also shows that
    // none after the 40th did.
    EXPECT_EQ(rewarded, "10 20 30 40 ");
    const std::vector<Json> ships = sailor.ask(13)["shiplist"].list();
    EXPECT_TRUE(std::ranges::any_of(
        ships, [](const Json &ship) { return ship["ship_id"].number() == 12 && ship["is_have"].number(); }));
}

TEST(Fame, IsSorted) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    for (const int type : {1, 2}) {
        const std::vector<Json> rows = sailor.ask(94, {{"ranktype", type}})["ranklist"].list();
        ASSERT_GT(rows.size(), 20);
        std::vector<std::vector<int>> medals;
        for (const Json &row : rows) {
            // Type 1 is ranked by the sum of all nine kinds, so its row is a single number. Type 2
            // keeps nine numbers, which vectors compare from medal_0 on: a later kind decides only
            // when all before it are equal.
            std::vector<int> counts(type == 1 ? 1 : 9);
            for (int kind = 0; kind < 9; ++kind)
                counts[type == 1 ? 0 : size_t(kind)] += row["medal_" + std::to_string(kind)].number();
            medals.push_back(counts);
        }
        // With greater the order is descending, and equal neighbours are allowed.
        EXPECT_TRUE(std::ranges::is_sorted(medals, std::greater())) << type;
    }
}

// A good player's first game passes some and not all.
TEST(Race, LeavesSomebodyToPass) {
    Playing playing;
    playing.server->setDate(monday + day);
    Sailor sailor = playing.sailor();
    sailor.login();
    const Json page = sailor.ask(91, {{"mode", 0}, {"ranktype", 1}, {"page", 1}});
    const std::vector<Json> rows = page["ranklist"].list();
    ASSERT_GE(rows.size(), 15);
    constexpr int goodGame = 14520;
    // 14520 * 9 / 10 is 13068, so the leader has to be near a good game or above it, while the
    // last row of the page has to be below it.
    EXPECT_GT(rows.front()["score"].number(), goodGame * 9 / 10);
    EXPECT_LT(rows.back()["score"].number(), goodGame);
    EXPECT_EQ(rows.front()["medal"].number(), 0);
}

// The game's clock may be the server's.
TEST(Clock, IsTheOneThatIsGiven) {
    const Folder folder;
    // The clock counts milliseconds, while setDate() takes seconds, hence the factors of 1000. It
    // is atomic because the server reads it from its own threads, and it is declared before the
    // server, whose clock refers to it.
    std::atomic<int64_t> now = monday * 1000;
    const auto server =
        startDevServer({.data = folder.path, .key = testKey, .clock = [&now] { return now.load(); }});
    Sailor sailor("tester", testKey, [&](const std::string &body) { return post(server->address(), body); });
    sailor.login();
    win(sailor, 0);
    // The login after the first win counts as the day's first, the next one doesn't, and once the
    // given clock is a day on, one does again.
    EXPECT_EQ(sailor.login()["is_firstattend"].number(), 1);
    EXPECT_EQ(sailor.login()["is_firstattend"].number(), 0);
    now += day * 1000;
    EXPECT_EQ(sailor.login()["is_firstattend"].number(), 1);
}
