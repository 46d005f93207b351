// What an answer changes.

#include "Alone.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Packages.h"
#include "core/state/Quests.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Clock.h"
#include "net/Belongings.h"

namespace {

// Takes the place of a round trip: it pairs a question with the parsed members and the code 100,
// lets readBelongings take what it can, then calls the command's own reader if there is one. The
// answer always goes to read, never to readNo. The command must exist, as the pointer from
// commandWith is followed unchecked.
void hear(int command, const char *members) {
    const Question question(*commandWith(command));
    const Answer answer{question, Json::parse(members), 100};
    readBelongings(answer);
    if (question.command->read)
        question.command->read(answer);
}

// Writes the rows as one text with a blank after each, so that a single comparison covers order,
// number and repeats. A row whose stage rank is None becomes "+" instead of its id: "me a + " is
// two people and then such a row.
std::string namesOf(const FriendRows &rows) {
    std::string names;
    for (const FriendRow &row : rows)
        names += (row->getStageRank() == None ? "+" : row->getUserId()) + " ";
    return names;
}

} // namespace

// Each row hears one answer and folds what it has changed into a single int. The first reads
// "ruby": "7", "coin": 8 and "hkey": true as 7 * 100 + 8 * 10 + 1 = 781, so numbers given as text
// and flags given as true count as well. A range "[0510]" becomes 5 and 10, hence 5 * 100 + 10 =
// 510.
TEST(Answers, SetWhatTheyName) {
    const struct {
        int command;
        const char *members;
        // A generic lambda without captures converts to this pointer type, so a row can leave the
        // object it doesn't read unnamed.
        int (*look)(ClsPublic &, ClsProfile &);
        // Where several values are folded, each gets its own decimal place: item 130 with a count
        // of 2 is 130 * 10 + 2 = 1302. A new row needs factors large enough to keep its values
        // apart.
        int seen;
    } cases[] = {
        // Balances; five shells stop the clock of the next
        {Cmd::TakeAllMail, R"({"ruby": "7", "coin": 8, "sora": 5, "hkey": true})",
         [](auto &it, auto &) { return it.mRubyCount * 100 + it.mCoinCount * 10 + it.mKeyCount; }, 781},
        {Cmd::TakeAllMail, R"({"sora": 5})", [](auto &it, auto &) { return int(it.mConchTimerOn); }, 0},
        {Cmd::TakeAllMail, R"({"sora": 4})", [](auto &it, auto &) { return int(it.mConchTimerOn); }, 1},
        {Cmd::UseItems,
         R"({"useritemlist": [{"item_id": 105, "item_cnt": 9}, {"item_id": 106, "item_cnt": 2}]})",
         [](auto &it, auto &) { return it.mActiveItemCount[4] * 10 + it.mActiveItemCount[5]; }, 2},
        // A stage's rules
        {Cmd::StageInfo, R"({"mission_info": [{"diff_count_range": "[0510]"}]})",
         [](auto &it, auto &) { return it.mStageEntry->mDiffRangeMin * 100 + it.mStageEntry->mDiffRangeMax; },
         510},
        {Cmd::StageInfo, R"({"mission_info": [{"diff_count_range": "[-999]"}]})",
         [](auto &it, auto &) { return it.mStageEntry->mDiffRangeMax; }, None},
        {Cmd::StageInfo, R"({"stage_info": [{"speed_count": 3}, {"speed_count": "4"}]})",
         [](auto &it, auto &) { return it.mStageEntry->mSpeedCount; }, 4},
        {Cmd::HiddenInfo, R"({"stage_info": [{"cumber1_id": 3}]})",
         [](auto &it, auto &) { return it.mStageEntry->mObstacles[0].id; }, None},
        // Gallery
        {Cmd::GameResult, R"({"gallery_id": 505, "is_complete": 1})",
         [](auto &it, auto &) {
             // Both numbers count from zero: the completed gallery 505 gives category 4 and
             // picture 4, so 4 * 10 + 4 = 44.
             return it.mGallery->mLastCompletedCategory * 10 + it.mGallery->mLastCompletedPicture;
         },
         44},
        {Cmd::GameResult, R"({"gallery_id": 0, "puzzle_id": 3})",
         [](auto &it, auto &) { return it.mGallery->mNewPieceIndex; }, None},
        {Cmd::GalleryList, R"({"gallerylist": [{"gallery_id": 503, "puzzle_id": 7}, {"gallery_id": 400}]})",
         [](auto &it, auto &) { return int(it.mGallery->mGalleryPiece[1][2][7]); }, 1},
        {Cmd::ThemeResult, R"({"tarisa_star_cnt": 600})",
         [](auto &it, auto &) {
             // The answer tells 600 stars but the sum is 511, so the count is not kept as told.
             // The two gallery entries are added to it, which makes the case fail when one of them
             // opens or stays shut against expectation.
             return it.mThemes->tarisa.starCount + it.mGallery->mGalleryOpen[2][14] +
                    it.mGallery->mGalleryOpen[2][15];
         },
         511},
        // Chests keep the last item
        {Cmd::Gacha,
         R"({"useritemlist": [{"item_id": 120, "item_cnt": 1}, {"item_id": 130, "item_cnt": 2}, {"item_id": 50}]})",
         [](auto &it, auto &) { return it.mRewards->mGachaItemId * 10 + it.mRewards->mGachaItemCount; },
         1302},
        // The first row of the shop is the last of the table
        {Cmd::World, R"({"shop_table": [{"shop_id": 1}, {"shop_id": 2}, {"shop_id": 3}]})",
         [](auto &it, auto &) {
             // Rows told as 1, 2, 3 must be held as 2, 3, 1, which gives 2 * 100 + 3 * 10 + 1 =
             // 231. Looking at all three tells this order from one left as told (123) and from a
             // reversed one (321).
             const auto &table = it.mShop->mShopTable;
             return int(table[0].shop_id * 100 + table[1].shop_id * 10 + table[2].shop_id);
         },
         231},
        {Cmd::World, R"({"Regen_sora_time": 0})",
         [](auto &, auto &it) { return int(it.mConchRegenTime / 60000); }, 10},
        // Quests show the level that is next, and no more than the third
        {Cmd::Quests, R"({"questlist": [{"quest_id": 1, "done_cnt": 5}]})",
         [](auto &it, auto &) { return it.mQuests->mQuestList[0].quest_level; }, 3},
        {Cmd::Login, R"({"invite_cnt": 55})",
         [](auto &it, auto &) { return it.mFriends->mInviteCount + it.mFriends->mInviteRewardOpen; }, 40},
        {Cmd::Login, R"({"line_user_id": 12345})", [](auto &, auto &it) { return std::stoi(it.mUserId); },
         12345},
        {Cmd::Login, R"({"stage": 0, "max_openstage": -1})",
         [](auto &it, auto &) { return int(it.mMaxOpenStage); }, 9}, // else no buoy would be there
        {Cmd::Login, R"({"stage": 3, "max_openstage": 522, "is_firstattend": 1})",
         [](auto &, auto &) { return ClsSharedPreferences::get().getRubyBounsBoxIndex(); }, 11},
        {Cmd::Login, R"({"stage": 6, "max_openstage": 522, "is_firstattend": 1})",
         [](auto &, auto &) { return ClsSharedPreferences::get().getRubyBounsBoxIndex(); }, 16},
        {Cmd::Login,
         R"({"ar_EventPackageList": [{"is_saleflag": 0}, {"is_saleflag": 1}, {"is_saleflag": 1}]})",
         [](auto &it, auto &) { return it.mPackages->mOfferKind; }, 2},
        {Cmd::Login,
         R"({"is_newattendflag": 1, "daily_reward_table": [{"1": {}, "2": {"goods_count": 9}}, {"1": {}}]})",
         [](auto &it, auto &) { return it.mRewards->mDayCount * 10 + it.mRewards->mDays[1].goods_count; },
         19},
        {Cmd::Login,
         R"({"is_newattendflag": 1, "daily_reward_table": [{"goods_id": 1}, {"goods_id": 2, "goods_count": 9}]})",
         [](auto &it, auto &) { return it.mRewards->mDayCount * 10 + it.mRewards->mDays[1].goods_count; },
         29},
        {Cmd::Collection,
         R"({"collection_reward_table": {"12": {"group_id": 2, "id1": 5, "id4": 8, "ruby_value": 30}}})",
         [](auto &it, auto &) { return it.mGallery->mCollectionRewards[0].ids[3]; }, 8},
        {Cmd::Collection,
         R"({"collection_reward_table": [{"1": {"group_id": 1}, "2": {}}, {"3": {"ruby_value": 30}}]})",
         [](auto &it, auto &) { return it.mGallery->mCollectionRewards[2].ruby_value; }, 30},
        // The seventh level is between the sixth row and the seventh
        {Cmd::Login, R"({"level_table": [{}, {}, {}, {}, {}, {"exp": 10}, {"exp": 100}, {"exp": 220}]})",
         [](auto &it, auto &) { return it.mWeek->mLevelExpTable[8] - it.mWeek->mLevelExpTable[7]; }, 120},
        {Cmd::WeekRankPage, R"({"myrank": {"rank": 4}})", [](auto &, auto &it) { return it.mWeekRank; }, 4},
        {Cmd::StartWeekGame, R"({"exp_bonus": 1.5, "stage_table": [{}]})",
         [](auto &it, auto &) { return int(it.mStageEntry->mExpBonus * 10); }, 15},
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic &state = ClsPublic::get();
        // The table and the two values below are set once the Game exists and before the answer is
        // heard, so that the readers find them.
        state.loadQuestTable();
        // Switched on beforehand, so that the case with five shells shows the answer switching it
        // off, and the one with four shows it left on.
        state.mConchTimerOn = true;
        // Ten minutes. The case with a Regen_sora_time of 0 expects 600000 / 60000 = 10
        // afterwards, so a zero must not become the time between two potions.
        ClsProfile::get().mConchRegenTime = 600'000;
        hear(c.command, c.members);
        // Many rows share a command, so the message carries the members too.
        EXPECT_EQ(c.look(state, ClsProfile::get()), c.seen) << "command " << c.command << " " << c.members;
    }
}

// The server names each ship once, however long something else keeps the player from hearing of it.
TEST(Answers, KeepNewShipsUntilTheyAreTold) {
    // The rows follow on from each other. Ships 4 and 7 come in and one is told, so 7 waits, and
    // an empty list doesn't drop it. The third answer names 7 again beside 9, and 7 must not wait
    // twice. After two more are told, nothing is left.
    const struct {
        int told; // since the last answer
        const char *members;
        std::vector<int> waiting;
    } answers[] = {
        {0, R"({"open_shipcnt": 2, "open_shiplist": [{"ship_id": 4}, {"ship_id": 7}]})", {4, 7}},
        {1, R"({"open_shipcnt": 0, "open_shiplist": []})", {7}},
        {0, R"({"open_shipcnt": 2, "open_shiplist": [{"ship_id": 7}, {"ship_id": 9}]})", {7, 9}},
        {2, R"({})", {}},
    };
    // One Game serves all rows, because each row starts from the queue that the row before has
    // left.
    Game game;
    Ships &ships = *ClsPublic::get().mShips;
    for (const auto &answer : answers) {
        // Moving the index on is what marks ships as told. It happens before the answer, so the
        // reader has to keep the rest of a queue that is already partly used up.
        ships.mNewShipIndex += answer.told;
        hear(Cmd::World, answer.members);
        std::vector<int> waiting;
        // Ships before the index have been told; those from the index up to the count still wait.
        for (int i = ships.mNewShipIndex; i < ships.mNewShipCount; ++i)
            waiting.push_back(ships.mNewShips[i].ship_id);
        EXPECT_EQ(waiting, answer.waiting) << answer.members;
    }
}

// Whether the player was there while the last one was closed, or not.
TEST(Answers, MakeEachRaceNewsOnce) {
    // Each login is judged against the one before. The same time and mode again is no news, a
    // later time is, and so is a change of is_showRankmode from 1 to 2 while the time stays the
    // same.
    const struct {
        const char *members;
        bool news;
    } logins[] = {
        {R"({"is_firstattend": 1, "is_showRankmode": 1, "weekrank_time": 1777824000})", true},
        {R"({"is_firstattend": 1, "is_showRankmode": 1, "weekrank_time": 1777824000})", false},
        {R"({"is_firstattend": 1, "is_showRankmode": 1, "weekrank_time": 1778428800})", true},
        {R"({"is_firstattend": 0, "is_showRankmode": 1, "weekrank_time": 1778428800})", false},
        {R"({"is_firstattend": 1, "is_showRankmode": 2, "weekrank_time": 1778428800})", true},
    };
    Game game;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    for (const auto &login : logins) {
        hear(Cmd::Login, login.members);
        // A flag that is not set means that its news has yet to be shown, hence the negation.
        EXPECT_EQ(!saved.getWeekRankStartPopFlag(), login.news) << login.members;
        EXPECT_EQ(!saved.getFameNewPopFlag(), login.news) << login.members;
        // Both flags are set as if the news had been seen. The next row can then expect news only
        // if its login clears them again; without this, the second row would still find the first
        // row's news.
        saved.setWeekRankStartPopFlag(1);
        saved.setFameNewPopFlag(1);
    }
}

TEST(Answers, LetPotionsGrowBack) {
    // Milliseconds. Being constexpr, Now can be read in the clock's lambda below without a
    // capture.
    constexpr int64_t Now = 1'777'428'000'000, Minute = 60'000;
    // At ten minutes a potion, 21 minutes turn 3 into 5 and 9 minutes add nothing. Whoever holds 7
    // gains none, but loses none either. A sora_time of 1777427700000 lies 300000 ms before Now,
    // so 4 more minutes make 9 and 5 make the full ten. With a sora_time of 0 the ten minutes
    // count from the answer.
    const struct {
        int command;
        const char *members;
        int minutes, held;
    } cases[] = {
        {Cmd::StartGame, R"({"sora": 3})", 9, 3},
        {Cmd::StartGame, R"({"sora": 3})", 21, 5},
        {Cmd::StartGame, R"({"sora": 7})", 21, 7},
        {Cmd::Login, R"({"sora": 3, "sora_time": 1777427700000})", 4, 3}, // five minutes before
        {Cmd::Login, R"({"sora": 3, "sora_time": 1777427700000})", 5, 4},
        {Cmd::Login, R"({"sora": 3, "sora_time": 0})", 10, 4},
    };
    for (const auto &c : cases) {
        Game game;
        ClsProfile::get().mConchRegenTime = 10 * Minute;
        // The clock stands still while the answer is heard, so the growing starts from exactly
        // Now.
        setWallClock([] { return Now; });
        hear(c.command, c.members);
        const int64_t later = Now + c.minutes * Minute;
        setWallClock([later] { return later; });
        // The clock has moved only since the answer, so whatever this check adds comes from the
        // row's minutes.
        ClsPublic::get().checkConchMake();
        EXPECT_EQ(ClsPublic::get().mConchCount, c.held) << c.members << ", " << c.minutes << " minutes";
    }
}

TEST(Answers, RankFriendsOnAStage) {
    // The texts are compared with mMyRankList, mRankList and mRankTableList, in this order. The id
    // "stranger" is no friend and turns up in none of them. A table with two people ends in an
    // inviting row, one with four has none. After a game, rankuplist fills the first list in the
    // order told.
    const struct {
        int command;
        const char *members;
        const char *mine, *all, *shown; // "+" invites
    } cases[] = {
        {Cmd::StageInfo, "{}", "", "", "+ "},
        {Cmd::StageInfo,
         R"({"myranklist": [{"user_id": "me", "rank": 2}], "ranklist": [{"user_id": "a"}, {"user_id": "me"}]})",
         "me ", "me me ", "me a + "},
        {Cmd::StageInfo,
         R"({"myranklist": [{"user_id": "me", "rank": -1}], "ranklist": [{"user_id": "stranger"}]})", "me ",
         "me ", "+ "},
        {Cmd::HiddenInfo, "{}", "me ", "me ", "+ "},
        {Cmd::GameResult,
         R"({"myranklist": [{"user_id": "me", "rank": 1}, {"user_id": "a"}], "ranklist": [{"user_id": "me"}, {"user_id": "a"}, {"user_id": "b"}, {"user_id": "c"}]})",
         "", "me a b c ", "me a b c "},
        {Cmd::GameResult, R"({"rankuplist": [{"user_id": "b", "rank": 1}, {"user_id": "me", "rank": 2}]})",
         "b me ", "", "+ "},
    };
    for (const auto &c : cases) {
        Game game;
        ClsProfile::get().mUserId = "me";
        // These three are the only friends, so the answers can name people the player knows and
        // one he doesn't.
        for (const char *name : {"a", "b", "c"})
            ClsProfile::get().mFriendList.push_back(new ClsList(name, name, {}, false, false, {}));
        hear(c.command, c.members);
        const Ranking &ranking = *ClsPublic::get().mRanking;
        EXPECT_EQ(namesOf(ranking.mMyRankList), c.mine) << c.members;
        EXPECT_EQ(namesOf(ranking.mRankList), c.all) << c.members;
        EXPECT_EQ(namesOf(ranking.mRankTableList), c.shown) << c.members;
    }
}
