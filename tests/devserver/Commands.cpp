// Every command once, by a player who has come some way, with all that the game reads from its answer.

#include "tests/devserver/Playing.h"

#include <gtest/gtest.h>
#include <sstream>

namespace {

// The leading space lets this be appended to other names: "questlist" becomes "questlist ruby coin
// sora hkey". Without it the first two names would run together into one that no answer has.
constexpr const char *balances = " ruby coin sora hkey";
constexpr const char *entry = "starscore myranklist ranklist stage_info mission_info topranklist";
// Expected at the end of a game of any kind in the table of games below. It has no space at its
// end, so whoever appends more names has to add one.
constexpr const char *result = "gallery_id puzzle_id is_complete gallerylist kelpy_star_cnt kelpy_stage "
                               "zambrel_star_cnt ruby coin sora hkey";

// Splits the names at white space and returns those the answer lacks, each followed by a space. An
// answer without coin and hkey gives "coin hkey ", so one failed comparison shows all the gaps at
// once. An empty list of names lacks nothing. A member that holds 0 has to count as present, for
// some games below expect a gallery_id that is there and is 0.
std::string missing(const Json &answer, const std::string &members) {
    std::istringstream names(members);
    std::string lacks;
    for (std::string name; names >> name;)
        if (!answer[name])
            lacks += name + " ";
    return lacks;
}

} // namespace

// One player sends all the commands in the order of the table, and what a row spends, takes or
// buys stays so for the rows after it. Moving a row can therefore change the answer to another.
TEST(Commands, AreAllAnsweredWithWhatTheGameReads) {
    Playing playing;
    Sailor sailor = playing.sailor("u_captain");
    // The long list is checked against the first login, before the player has sailed anywhere, so
    // these members must be there for a beginner too.
    const Json login = sailor.login();
    EXPECT_EQ(
        missing(
            login,
            "notice_flag is_notice is_blacklist line_user_id max_openstage ruby coin sora hkey todaytext "
            "stage "
            "is_showRankmode hidden_stage total_star sora_start_time sora_time eventpopup_cnt is_firstattend "
            "invite_cnt is_review is_msg sora_msg invite_msg useritemlist shop_table gallerylist my_ship_id "
            "my_ship_level attend_cnt is_newattendflag cardeff_id stage_table hiddenstage_table tuto_no "
            "ar_EventPackageShow ar_SpecialPackageShow ar_HotPackageShow ar_BasicPackageShow "
            "is_BuyDailyPackage "
            "remainDay shiplist ship_upgrade_sale gametuto_list is_eventsoratime Regen_sora_time "
            "weekrank_time "
            "lastweekresult_flag is_showGuestLogin download_pack_url block_download_packlist is_pack_patch "
            "sp_download_packlist is_sppack_patch is_eventstageflag eventstage_time download_kelpypack_info "
            "download_eventpack_info download_zambrelpack_info download_tarisapack_info "
            "download_rankpack_info "
            "rewardlast_table reward_table level_table is_bgm is_sound is_vib is_push is_nickname "
            "weekrank_newip_flag weekrank_newip_id giftlist is_wakeupflag is_inviteeventflag ar_weekitemgift "
            "is_freeruby is_invitepopup invite_totcnt is_freesora freesora_chargeltime kelpy_star_cnt "
            "is_showkelpymode is_kakaoreward is_todaykelpyplay multi_checktime blockopen_table "
            "is_holloopenflag "
            "is_mervalaopenflag is_kelpyunlimitedflag kelpy_stage ar_userbuyrubyflag is_stagerankevent "
            "zambrel_star_cnt is_showzambrelmode is_todayzambrelplay zambrel_stage is_rouletteopenflag "
            "is_firstroulette roulette_table tarisa_star is_show_tarisa_mode in_tarisa_coin_price "
            "in_tarisa_key"),
        "");
    // Rows below name stage 36 and play_stage 35, so the player has to have come this far before
    // the table starts.
    sailTo(playing, sailor, 36);
    sailTo(playing, sailor, 17); // once more, for the rainbows behind an open gate
    sailor.login();              // each day's first lays out a box

    // The same two ids come back as rev_id, friend_id and user_id in the table, so the single
    // commands deal with friends that the lists have named.
    const Members friends{{"DETAIL", List{Members{{"user_id", "20001"}}, Members{{"user_id", "20002"}}}}};
    const Members lines{{"DETAIL", List{Members{{"line_id", "u_pudding"}, {"msg_flag", 1}}}}};
    // Each purchase gets an order id of its own, so that none of the three looks like a repeat of
    // another.
    const auto receipt = [](const char *order) {
        return Members{{"purchaseData", "{}"}, {"dataSignature", "signed"}, {"orderId", order}};
    };
    const Sailor::Words week{{"mode", 0},     {"useitem1", 0},  {"useitem2", 0},     {"useitem3", 0},
                             {"useitem4", 0}, {"sora_time", 0}, {"free_item_id", 0}, {"free_item_cnt", 0}};
    // words and plain go to ask as separate arguments, and members holds the names that missing
    // looks for in the answer. The initializers are positional, so the order of these fields must
    // match the rows.
    const struct {
        int command;
        Sailor::Words words;
        Members plain;
        std::string members;
    } cases[] = {
        {2,
         {{"tuto_no", 17}},
         lines,
         "mailbox_cnt friendlist stagelist stagescorelist hiddenscorelist eventstagescorelist eventstagelist "
         "is_blockopen block_open_flag block_open_value questdone_cnt tuto_no is_servercheck shop_table "
         "open_shipcnt "
         "open_shiplist blockmissionlist is_showgiftmark is_inviteeventflag is_eventsoratime Regen_sora_time "
         "specialscorelist"},
        {3, {{"stage", 36}, {"play_stage", 35}}, {}, "block_state block_open_flag block_open_value"},
        {6, {{"play_stage", 20}, {"mission_id", 20}}, friends, entry},
        {9, {{"play_stage", 0}, {"mission_id", 0}}, friends, entry},
        {15, {{"play_stage", 0}, {"mission_id", 0}}, friends, entry},
        {16, {{"play_stage", 0}, {"mission_id", 0}, {"group_id", 1}, {"id", 1}}, friends, entry},
        {49, {{"is_free", 1}, {"cnt", 1}, {"cardeff_id", 4}}, {}, "coin"},
        {11, {}, {}, "questlist"},
        {12, {{"quest_id", 1}, {"quest_level", 1}}, {}, std::string("questlist") + balances},
        {13, {}, {}, "shiplist ship_upgrade_sale"},
        {47,
         {{"ship_id", 1}, {"is_lockopenflag", 0}},
         {},
         "ruby coin shiplist ship_upgrade_sale my_ship_id ar_CoinPackageShow"},
        {48, {{"ship_id", 1}}, {}, "ruby coin shiplist ship_upgrade_sale my_ship_id"},
        {14, {{"ship_id", 1}}, {}, ""},
        {18, {{"is_coin", 1}}, {}, "tarisa_stage coin hkey"},
        {20, {}, friends, "friendlist is_wakeupflag"},
        {21, {{"rev_id", "20001"}, {"is_wakeupfriend", 0}}, {}, "is_wakeupflag"},
        {22, {}, {{"DETAIL", List{Members{{"line_id", "u-somebody"}}}}}, "inviteList is_inviteeventflag"},
        {23,
         {{"rev_id", "u-somebody"}, {"gallery_id", 901}, {"puzzle_id", 0}, {"is_complete", 0}},
         {},
         std::string("invite_cnt invite_totcnt is_invitereward is_inviteeventflag") + balances},
        {24, {{"play_stage", 35}, {"rev_id", "20001"}}, {}, "inviteblock_cnt block_state"},
        {25, {{"rev_id", "20001"}, {"stage", 36}}, {}, ""},
        {26, {{"rev_id", "20002"}}, {}, ""},
        {30, {}, friends, "friendlist"},
        {31, {{"rev_id", "20002"}}, {}, ""},
        {82, {{"is_free", 1}}, {}, "is_rouletteopenflag ruby mailbox_cnt gacha_id roulette_table"},
        {27, {}, {}, "mail_cnt gift_cnt maillist giftlist"},
        {28,
         {{"idx", 1}, {"mailboxflag", 1}},
         {},
         std::string("mail_cnt gift_cnt maillist giftlist useritemlist") + balances},
        {29, {}, {}, std::string("mail_cnt") + balances},
        {40,
         {{"shop_id", 1}},
         receipt("order 1"),
         "ruby shiplist ship_upgrade_sale mailbox_cnt ar_userbuyrubyflag"},
        {45,
         {{"package_id", 5}, {"package_sub_id", 1}},
         receipt("order 2"),
         std::string("useritemlist shiplist ship_upgrade_sale my_ship_id my_ship_level") + balances},
        {200,
         {{"package_id", 1}, {"package_sub_id", 1}},
         receipt("order 3"),
         std::string("useritemlist shiplist ship_upgrade_sale my_ship_id my_ship_level") + balances},
        {41, {{"shop_id", 404}, {"play_idx", 0}}, {}, std::string("useritemlist") + balances},
        {201, {}, {}, "ruby"},
        {42,
         {{"play_idx", 0}},
         {{"use_itemlist", List{Members{{"item_id", 102}, {"cnt", 1}}}}},
         "useritemlist"},
        {50, {}, {}, "gallerylist"},
        {52, {{"gallery_id", 501}}, {}, "ruby coin gallerylist"},
        {53, {}, {}, "ruby"},
        {60, {{"is_bgm", 1}, {"is_sound", 0}, {"is_push", 1}, {"is_vib", 1}, {"is_nickname", 1}}, {}, ""},
        {62, {}, {}, "ruby"},
        {63, {{"sora_time", 0}, {"sora", 5}}, {}, ""},
        {64, {}, {{"todaytext", ""}}, ""},
        {65, {{"is_msg", 1}}, {}, ""},
        {66, {}, {}, "coin"},
        {67, {{"gain_coin", 200}}, {}, "coin"},
        {68, {{"gain_ruby", 2}}, {}, "ruby"},
        {69, {{"gain_hkey", 1}, {"hidden_stage", 0}}, {}, "hkey"},
        {70, {{"friend_id", "20001"}}, {}, "mail_state ship_id ship_level stage total_star"},
        {72, {{"block_id", 17}}, {}, "ruby"},
        {73, {{"tuto_no", 17}}, {}, ""},
        {74, {}, {}, "coin"},
        {75, {}, {{"download_pack_done", List{}}}, ""},
        {76, {{"msg", "back"}}, {}, ""},
        {77, {}, {{"download_sppack_done", List{}}}, ""},
        {78, {{"group_id", 1}, {"id", 1}, {"ver", 1}}, {}, ""},
        {90, {}, friends, "modetop lv exp myjoinlist is_showRankmode playtypelist"},
        {91, {{"mode", 0}, {"ranktype", 1}, {"page", 1}}, {}, "myrank ranklist"},
        {92, week, {}, "play_idx sora hkey coin useritemlist stage_table free_item_flag"},
        {94, {{"ranktype", 1}}, {}, "ranklist myrank msg"},
        {95, {{"ranktype", 1}, {"user_id", "20001"}}, {}, "medallist ship_id"},
        {97, {}, {}, "moderank"},
        {110,
         {{"group_id", 1}, {"id", 1}, {"tuto_no", 17}},
         {},
         "mailbox_cnt stagescorelist tuto_no is_servercheck shop_table is_showgiftmark is_inviteeventflag "
         "is_eventsoratime Regen_sora_time sp_group_table sp_stage sp_stage_table"},
        {114, {}, {}, "collectionlist collection_reward_table done_rewardlist"},
    };
    for (const auto &c : cases) {
        const Json answer = sailor.ask(c.command, c.words, c.plain);
        // Throughout these tests a result of 100 means that the command was accepted, and anything
        // else that it was refused. EXPECT lets the loop go on after a failure, and the command
        // number tells which row it was.
        EXPECT_EQ(answer["result"].number(), 100) << c.command;
        EXPECT_EQ(missing(answer, c.members), "") << c.command;
    }
}

// A whole game of each kind.
TEST(Games, BringWhatTheyShould) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    sailTo(playing, sailor, 36);
    sailor.friends = {"20001", "20002"};
    sailor.ask(18, {{"is_coin", 1}});

    const Sailor::Words hollo{{"group_id", 1}, {"id", 1}};
    // kind and stage go to begin together with place, which holds further words for the kinds that
    // need them. picture is the gallery_id expected at the end, with 0 where no piece is won.
    const struct {
        const char *name;
        int kind, stage;
        Sailor::Words place;
        int picture; // whose piece is won
        std::string members;
    } cases[] = {
        {"map",
         0,
         20,
         {},
         0,
         "myranklist ranklist rankuplist is_rankup is_stageup stage hidden_stage total_star topranklist "
         "recom_shiplist "
         "tuto_no ar_HintPackageShow ar_3starPackageShow ar_RetryPackageShow ar_LimitPackageShow "
         "is_kelpyappear "
         "is_zambrelappear zambrel_stage"},
        {"hidden", 2, 0, {}, 0, "hidden_stage"},
        {"island", 4, 0, {}, 903, ""},
        {"special world", 5, 0, hollo, 701, ""},
        {"Kelpi", 6, 4, {}, 0, ""},
        {"Zambrel", 7, 4, {}, 0, ""},
        {"Tarisa", 8, 4, {}, 0, "tarisa_star_cnt"},
    };
    int64_t date = 1'900'000'000;
    for (const auto &c : cases) {
        // The date moves on by 6000 seconds, or 100 minutes, before each game, so the first one
        // begins at 1,900,006,000 and no two share a moment.
        playing.server->setDate(date += 6000);
        EXPECT_EQ(missing(sailor.begin(c.kind, c.stage, c.place),
                          "play_idx sora hkey coin free_item_flag is_recomitem_flag recomitem useritemlist"),
                  "")
            << c.name;
        // end isn't told the kind or the stage, so it belongs to the begin just before it. Each
        // row has to send the two as a pair, in this order.
        const Json answer = sailor.end({.score = 60000, .keys = 1});
        EXPECT_EQ(answer["result"].number(), 100) << c.name;
        // The parentheses matter: result is a plain pointer, and result + " " would try to add two
        // pointers. Joining the space to c.members first makes a std::string that result can be
        // added to.
        EXPECT_EQ(missing(answer, result + (" " + c.members)), "") << c.name;
        EXPECT_EQ(answer["gallery_id"].number(), c.picture) << c.name;
    }

    // Three stars in Tarisa's palace open a chest, which opens once more for rubies.
    const std::string chest = std::string("gacha_id ar_gacha useritemlist") + balances;
    // These come after the loop because the chest belongs to the Tarisa game, its last row. 111
    // opens it, the first 113 opens it again, and the second 113 must be refused.
    EXPECT_EQ(missing(sailor.ask(111, {{"is_tarisa", 1}}), chest), "");
    EXPECT_EQ(missing(sailor.ask(113), chest), "");
    EXPECT_NE(sailor.ask(113)["result"].number(), 100);

    // The puzzle wheel turns once for the hidden stage.
    const Sailor::Words turn{{"gallery_id", 1}, {"puzzle_id", 2}, {"gain_coin", 0}};
    // The same words are sent twice with no game in between, so only the turn already made can
    // account for the different results.
    EXPECT_EQ(sailor.ask(51, turn)["result"].number(), 100);
    EXPECT_NE(sailor.ask(51, turn)["result"].number(), 100);
}

// Also to a game that hasn't heard the answer to its escape.
// Tiles are no differences, nor are keys, though they bring points as well.
TEST(Games, CountTheDifferencesFound) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    sailTo(playing, sailor, 17);
    // Reads how far the quest has come from the answer to command 11. If the quest isn't listed,
    // both readings are -1 and their difference is 0, which the rows that expect 8 and 5 would
    // catch. Both returns must have the same type, or the lambda's return type can't be deduced.
    const auto counted = [&sailor] {
        constexpr int sharpEyes = 9;
        for (const Json &quest : sailor.ask(11)["questlist"].list())
            if (quest["quest_id"].number() == sharpEyes)
                return quest["quest_value"].number();
        return -1;
    };
    constexpr int onMap = 0, hidden = 2;
    // counts is by how much the quest should grow, not where it should stand, so the rows can
    // share one player. After 8 from the first pair and 5 from the lost one it is 13 higher, and
    // the two tile games must leave it there. The 4 and 2 keys add nothing.
    const struct {
        const char *game;
        int kind, stage, won, finds, keys, counts;
    } cases[] = {{"pair", onMap, 0, 1, 9, 4, 8}, // ends with the eighth, whatever a card adds
                 {"lost pair", onMap, 0, 0, 5, 2, 5},
                 {"matching tiles", onMap, 12, 1, 13, 0, 0},
                 {"falling tiles", hidden, 0, 1, 21, 0, 0}};
    for (const auto &c : cases) {
        // Read before the game begins, so that whatever the whole game adds falls between the two
        // readings.
        const int before = counted();
        sailor.begin(c.kind, c.stage);
        EXPECT_EQ(sailor.end({.won = c.won, .finds = c.finds, .keys = c.keys})["result"].number(), 100)
            << c.game;
        EXPECT_EQ(counted() - before, c.counts) << c.game;
    }
}

TEST(Gates, TellHowTheyStand) {
    // Numbered from 1, as block_state is: Trapped is 1, Ready 2 and Opened 3. The order of the
    // names is therefore part of the test.
    enum { Trapped = 1, Ready, Opened };
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    const auto state = [&sailor] {
        return sailor.ask(3, {{"stage", 17}, {"play_stage", 17}})["block_state"].number();
    };
    EXPECT_EQ(state(), Trapped);
    sailTo(playing, sailor, 17);
    EXPECT_EQ(state(), Ready);
    // The answer itself isn't looked at. That the gate has opened shows only in the state asked
    // for next, which must go from 2 to 3.
    sailor.ask(4, {{"play_stage", 17}});
    EXPECT_EQ(state(), Opened);
}

// Who loses again and again isn't offered the same ship each time.
TEST(Games, OfferOneShipADay) {
    const Folder folder;
    // The sailor's lambda holds a reference to server, and the server keeps its data in folder.
    // Locals are destroyed in reverse order, so declaring them as folder, server, sailor keeps
    // each alive for as long as it is used.
    const auto server = startDevServer({.data = folder.path, .key = testKey, .stage = 100});
    Sailor sailor("tester", testKey, [&](const std::string &body) { return post(server->address(), body); });
    std::vector<int> offered;
    // Three days with five lost games each make 15 games. The dates lie 86400 seconds apart, so
    // each round falls on a day of its own, and the player logs in anew on each.
    for (int day = 0; day < 3; ++day) {
        server->setDate(1'900'000'000 + day * 86400);
        sailor.login();
        for (int game = 0; game < 5; ++game) {
            sailor.begin(0, 99);
            for (const Json &ship : sailor.end({.won = 0})["recom_shiplist"].list())
                offered.push_back(ship["ship_id"].number());
        }
    }
    // The 15 games must bring three offers in all. The set drops duplicates, so its size of 3
    // means that no ship was offered twice.
    EXPECT_EQ(offered.size(), 3);
    EXPECT_EQ(std::set<int>(offered.begin(), offered.end()).size(), 3);
}

TEST(Games, OfferTheStarterPackageOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = testKey, .stage = 9});
    Sailor sailor("tester", testKey, [&](const std::string &body) { return post(server->address(), body); });
    std::string offered;
    for (int day = 0; day < 3; ++day) {
        server->setDate(1'900'000'000 + day * 86400);
        sailor.login();
        // Adds one digit a day, so "100" below reads as offered on the first day and not on the
        // next two. It has nothing to do with the result code 100. at(0) throws if the list is
        // empty, so a missing flag can't pass for a 0.
        offered += std::to_string(win(sailor, 9)["ar_LimitPackageShow"].list().at(0).number());
    }
    EXPECT_EQ(offered, "100");
}

TEST(Ships, ThatEmptyThePurseBringAnOfferOfCoinsFarOut) {
    // Only the first pair needs its type written out, as the others take it from there. Each stage
    // gets a new folder and server, so purchases at stage 20 don't carry over to stage 300.
    for (const auto &[stage, expected] : {std::pair{20, 0}, {300, 1}}) {
        const Folder folder;
        const auto server = startDevServer({.data = folder.path, .key = testKey, .stage = stage});
        Sailor sailor("tester", testKey,
                      [&](const std::string &body) { return post(server->address(), body); });
        int before = sailor.login()["coin"].number(), offers = 0, bought = 0;
        // The list is fetched once, before the first purchase, and the loop walks through that
        // answer. Ships that are still locked or already owned are passed over.
        for (const Json &ship : sailor.ask(13)["shiplist"].list()) {
            if (!ship["is_lockopen"].number() || ship["is_have"].number())
                continue;
            const Json answer =
                sailor.ask(47, {{"ship_id", ship["ship_id"].number()}, {"is_lockopenflag", 0}});
            const int coins = answer["coin"].number();
            const std::vector<Json> offer = answer["ar_CoinPackageShow"].list();
            if (offer.empty()) // refused: it is too dear by now
                continue;
            // before - coins is the price just paid, so an offer may come only when less than that
            // price is left. With 1000 coins before and 400 after, the price was 600 and an offer
            // is allowed; with 700 after, it was 300 and the flag must be 0. No offer is fine in
            // either case.
            EXPECT_LE(offer[0].number(), coins < before - coins);
            offers += offer[0].number();
            // The next price is worked out from this balance. A refused purchase skips this line,
            // which leaves the last known balance in place.
            before = coins;
            ++bought;
        }
        // Without a single purchase the sum of offers would be 0 and stage 20 would pass with
        // nothing tested.
        EXPECT_GT(bought, 0) << stage;
        // However many ships were bought, the whole tour brings exactly one offer at stage 300 and
        // none at stage 20.
        EXPECT_EQ(offers, expected) << stage;
    }
}

// The game that runs knows the map of one island only.
TEST(Games, StayOnAnIslandUntilTheNextLogin) {
    constexpr int OnIsland = 4, Last = 16;
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    EXPECT_NE(sailor.begin(OnIsland, 0)["result"].number(), 100) << "it is still far away";
    sailTo(playing, sailor, 54);
    int64_t date = 1'900'000'000;
    // Plays one game and tells whether both halves were accepted. When begin is refused, end isn't
    // sent, as there is no game to finish. date is held by reference, so each call comes 1200
    // seconds after the one before.
    const auto play = [&](int stage) {
        playing.server->setDate(date += 1200);
        const bool begun = sailor.begin(OnIsland, stage)["result"].number() == 100;
        return begun && sailor.end({.score = 60000})["result"].number() == 100;
    };
    // The stages are played in ascending order, all 17 from 0 to 16, and each has to be won before
    // the island counts as done.
    for (int stage = 0; stage <= Last; ++stage)
        EXPECT_TRUE(play(stage)) << stage;
    // With the island finished, its last stage can still be played again. Only the login below
    // moves the player on: then stage 16 is refused and stage 0 is accepted.
    EXPECT_TRUE(play(Last));
    sailor.login();
    EXPECT_FALSE(play(Last));
    EXPECT_TRUE(play(0));
}

TEST(Week, EndsWithARewardOnce) {
    Playing playing;
    // Dividing first drops the part of a week, so the order of operations matters: 2976 whole
    // weeks make 1,799,884,800. Weeks counted from the Unix epoch begin on a Thursday, and four
    // more days lead to Monday at midnight UTC, 1,800,230,400.
    constexpr int64_t monday = 1'800'000'000 / 604800 * 604800 + 4 * 86400, week = 604800;
    playing.server->setDate(monday);
    Sailor sailor = playing.sailor();
    sailor.login();
    sailTo(playing, sailor, 7);
    playing.server->setDate(monday + week);
    const Json answer = race(sailor, 3, 900000);
    EXPECT_EQ(missing(answer,
                      "myrank allbestscore updownrank_flag rankgap is_rankup useritemlist recom_shiplist "
                      "ar_HintPackageShow ar_LimitPackageShow is_showRankmode ruby coin sora hkey"),
              "");
    EXPECT_EQ(answer["myrank"]["rank"].number(), 1);
    // The week of the race is still running at this login, so no result may be reported yet.
    EXPECT_EQ(sailor.login()["lastweekresult_flag"].number(), 0);

    playing.server->setDate(monday + 2 * week);
    const Json login = sailor.login();
    EXPECT_EQ(login["lastweekresult"].list().at(0)["medal"].number(), 0); // the crown
    // Taken from the login, before command 96 pays out, so that the reward shows as a rise above
    // it. The second 96 must be refused, since the week has been paid for.
    const int rubies = login["ruby"].number();
    EXPECT_GT(sailor.ask(96)["ruby"].number(), rubies);
    EXPECT_NE(sailor.ask(96)["result"].number(), 100);
}
