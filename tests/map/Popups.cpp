/*
 * Lays a popup over a filled map and plays it as a player would: press a button or back, let time
 * pass, read the screen. As a rule a test makes a Game, fills the world, changes profile, public
 * state or preferences as the case needs, and opens the map after that, so that the popup finds
 * those values. The outcome is judged by the text on screen, the last request to the server, the
 * state shown to the phone and the flags kept. Two tests need no map and call the functions behind
 * a box's prize and a place's tier directly.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Phone.h"
#include "core/Steps.h"
#include "core/state/Gallery.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/ui/EventNotices.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "host/JavaMachine.h"
#include "lab/MapWith.h"
#include "lab/StandInServer.h"
#include "lab/World.h"
#include "map/Race.h"
#include "map/popups/BonusBox.h"

namespace {

using Load = void (*)(MenuScene &);

// The map of a player at stage 60, whom nothing greets any more, with that popup.
void open(Game &game, const std::function<void(MenuScene &)> &load) {
    // The flags have two senses: 25 and 28 are quiet at 0, the six from 32 on are quiet at 1. The
    // comparison with 30 serves both, giving 0 for 25 and 1 for 32. A flag left in its other state
    // could put a second popup in the way of the one under test.
    for (const int told : {25, 28, 32, 33, 34, 35, 36, 37})
        ClsSharedPreferences::get().setGameNewFlag(told, told >= 30);
    // The second gives the popup time to arrive before the caller reads or presses.
    game.open(mapWith(load)).seconds(1);
}

TEST(MapPopups, CloseEveryWay) {
    // The same text proves that the popup came and that it went, so it must be one that the bare
    // map doesn't show.
    const struct {
        Load load;
        const char *says;
        // A row with two ways leaves the third pointer null, as the rest of an aggregate is
        // zeroed; the loop below skips it.
        const char *ways[3];
    } cases[] = {
        {loadKeyExplain, "鑰匙說明", {"close", "back"}},
        {[](MenuScene &map) { loadHiddenExplain(map, 7); }, "通過第65關後", {"close", "ok", "back"}},
        {[](MenuScene &map) { loadSpecialExplain(map, 0, 4); }, "通過第94關後", {"close", "ok", "back"}},
        {loadEventStageExplain, "糖果島", {"close", "back"}},
        {[](MenuScene &map) { loadBounsBoxNotice(map, 1); }, "把船開到寶箱那裡", {"close", "ok", "back"}},
        {[](MenuScene &map) { loadBounsBoxOpen(map, 0); }, "選一個寶箱吧", {"close", "back"}},
        {loadTutorialRewardPop, "500", {"bt_x", "確認", "back"}},
        {loadReviewComplete, "感謝你的評分", {"bt_x", "確認", "back"}},
        {loadWeekRankExplain, "還沒有人上榜", {"close", "ok", "back"}},
        {loadWeekRankStartPop, "每週排名賽開始", {"ok", "back"}},
        {loadWeekRankRewardInfo, "本週獎勵", {"close", "back"}},
        {loadWeekRankMyScore, "我的成績", {"close", "ok", "back"}},
        {[](MenuScene &map) { loadWeekRankNotice(map, WeekGameLocked, 12, "望遠鏡模式"); },
         "通過第12關後",
         {"close", "ok", "back"}},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Kelpy, Themed::Tapped); },
         "凱比的世界",
         {"close", "back"}},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Zambrel, Themed::Leaves); },
         "這次機會就沒有了",
         {"close", "繼續挑戰", "back"}},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Tarisa, Themed::Tapped); },
         "塔麗莎的世界",
         {"close", "back"}},
    };
    Game game;
    fillWorld(60);
    for (const auto &c : cases)
        for (const char *way : c.ways) {
            if (!way)
                continue;
            // Opened anew for each way, because the way before has closed it. A row with close, ok
            // and back opens its popup three times.
            open(game, c.load);
            // Without this check a popup that failed to open would pass the one after the press.
            EXPECT_TRUE(game.sees(c.says)) << c.says << " in: " << game.text();
            game.press(way).seconds(0.5f);
            EXPECT_FALSE(game.sees(c.says)) << c.says << " after " << way;
        }
}

// By that it judges what comes back from messenger and store.
TEST(MapPopups, TellThePhoneWhatIsOpen) {
    // The number can depend on the occasion as well as on the world: the same Kelpy popup reports
    // 114 for Again and 17 for Tapped.
    const struct {
        Load load;
        int state;
    } cases[] = {
        {[](MenuScene &) { loadGameFailed(); }, 60},
        {[](MenuScene &) { showPopup(create<NewHiddenNoticeLayer>()); }, 66},
        {[](MenuScene &) { showPopup(create<NewSpecialNoticeLayer>(0)); }, 107},
        {[](MenuScene &) { showPopup(create<NewMapNoticeLayer>()); }, 45},
        {loadReview, 36},
        {loadReviewComplete, 78},
        {loadWeekRankReward, 96},
        {loadWeekRankStartPop, 98},
        {loadKakaoReward, 116},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Kelpy, Themed::Again); }, 114},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Zambrel, Themed::Again); }, 123},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Tarisa, Themed::Again); }, 125},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Kelpy, Themed::Tapped); }, 17},
    };
    // A new Game for each row, so that a number left by the previous popup can't be taken for this
    // one's.
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        open(game, c.load);
        EXPECT_EQ(phoneView().state, c.state);
        EXPECT_EQ(phoneView().funcCase, Step::Wait) << c.state;
    }
}

// What each of them asks the server. A no is told and leaves the popup as it was, so that a second try brings
// what the first one should have.
TEST(MapPopups, GoOnAfterARefusal) {
    // The text in still belongs to the popup that has to survive the refusal, the one in after to
    // what the second try brings. The first two rows differ only in the way out: back claims the
    // reward just as the button does.
    const struct {
        Load load;
        std::function<void(Game &)> act;
        int asked;
        const char *still, *after;
    } cases[] = {
        {loadWeekRankReward, [](Game &game) { game.press("領取獎勵").seconds(1); }, Cmd::WeekReward,
         "上週成績", "獎勵"},
        {loadWeekRankReward, [](Game &game) { game.press("back").seconds(1); }, Cmd::WeekReward, "上週成績",
         "獎勵"},
        {loadReview, [](Game &game) { game.press("馬上評分, 回到遊戲").seconds(1); }, Cmd::ReviewReward,
         "幫我們評個分吧", "感謝你的評分"},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Kelpy, Themed::Again); },
         [](Game &game) { game.press("再挑戰").seconds(1); }, Cmd::RestartTheme, "用紅寶石再挑戰",
         "關卡資訊"},
        {[](MenuScene &map) { loadThemedWorld(map, PlayType::Tarisa, Themed::Tapped); },
         [](Game &game) { game.press("探索").seconds(1); }, Cmd::EnterTarisa, "付硬幣或鑰匙", "關卡資訊"},
    };
    for (const auto &c : cases) {
        Game game;
        // A bare label takes the place of the stage card, so the two rows that lead into a stage
        // can be read off the screen like the others.
        loadGameReady = [] { Screen::front()->add(create<Label>("關卡資訊", TextStyle{})); };
        fillWorld(60);
        open(game, c.load);
        // Set once, this lasts until the server is replaced below.
        game.refuse(c.asked);
        c.act(game);
        // Shows that the act got as far as the server; otherwise a popup that merely ignored the
        // press would pass as one that survived a refusal.
        EXPECT_EQ(game.lastRequest(), c.asked) << c.still;
        // This back is for the notice of the refusal and may take away nothing else. In the row
        // that itself acts by back, the popup beneath must not take it for another claim.
        game.press("back").seconds(1);
        EXPECT_TRUE(game.sees(c.still)) << c.still << " in: " << game.text();

        // From here on the server answers. The popup isn't opened again, so a button left locked
        // by the refusal would show up in this second try.
        useStandInServer();
        c.act(game);
        EXPECT_FALSE(game.sees(c.still)) << c.still;
        EXPECT_TRUE(game.sees(c.after)) << c.after << " in: " << game.text();
    }
}

// Its buttons only claim: a server that refuses for ever would never let the player go.
TEST(Race, LastWeekLetsGoOfThePlayerAfterTwoRefusals) {
    Game game;
    fillWorld(60);
    open(game, loadWeekRankReward);
    // One call is enough for both rounds, since the refusal stays set.
    game.refuse(Cmd::WeekReward);
    for (int time = 0; time < 2; ++time) {
        EXPECT_TRUE(game.sees("上週成績"));
        // The first button claims, the second confirms the notice of the refusal. After round one
        // the popup must still be there, which the top of round two checks; after round two it
        // must be gone.
        game.press("領取獎勵").seconds(1).press("確認").seconds(1);
    }
    EXPECT_FALSE(game.sees("上週成績"));
    // Giving up the claim doesn't break the chain: the start of the new week is still announced.
    EXPECT_TRUE(game.sees("每週排名賽開始")) << game.text();
}

// The player sees at once what he has won, however long the server takes. A refusal is told afterwards.
TEST(BonusBox, OpensBeforeTheServerAnswers) {
    // The kind of box decides both the command and the unit of the prize: 0 asks for coins, 1 for
    // rubies.
    const struct {
        int kind, asked;
        const char *prize;
    } cases[] = {{0, Cmd::CoinBox, "個硬幣"}, {1, Cmd::RubyBox, "顆紅寶石"}};
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        open(game, [&c](MenuScene &map) { loadBounsBoxOpen(map, c.kind); });
        const std::string refusal = localized("NETWORK_ERR_MSG4");
        game.refuse(c.asked).press(Tag::Box + 1);
        // Goes on in small steps and stops as soon as the request is out, so the next check looks
        // at the screen before the answer has been told. The limit of 180 only ends the loop if no
        // request comes.
        for (int step = 0; step < 180 && game.lastRequest() != c.asked; ++step)
            game.steps();
        // Both halves matter: the prize is there and the refusal isn't yet.
        EXPECT_TRUE(game.sees(c.prize) && !game.sees(refusal)) << game.text();
        EXPECT_TRUE(game.seconds(3).sees(refusal)) << game.text();
        game.press("確認").seconds(4); // once more
        EXPECT_TRUE(game.sees(refusal)) << game.text();
        // The prize has to be gone after two closes, each with a second to finish.
        game.press("close").seconds(1).press("close").seconds(1);
        EXPECT_FALSE(game.sees(c.prize)) << game.text();
    }
}

// The rows sit on the edges of the ranges, where an error by one would show. For kind 0, chance 9
// still gives 100 and 10 gives 200; the further steps come at 45, 80 and 95. For kind 1 they come
// at 30, 80, 94 and 99, so that 5 is left to the single value 99.
TEST(BonusBox, HoldsWhatChanceHasDrawn) {
    const struct {
        int kind, chance, prize;
    } cases[] = {{0, 0, 100},  {0, 9, 100},  {0, 10, 200}, {0, 44, 200}, {0, 45, 300}, {0, 79, 300},
                 {0, 80, 400}, {0, 94, 400}, {0, 95, 500}, {0, 99, 500}, {1, 29, 1},   {1, 30, 2},
                 {1, 79, 2},   {1, 80, 3},   {1, 93, 3},   {1, 94, 4},   {1, 98, 4},   {1, 99, 5}};
    // Chance is passed in, so nothing here is random and no Game is needed.
    for (const auto &c : cases)
        EXPECT_EQ(boxPrize(c.kind, c.chance), c.prize) << c.kind << " " << c.chance;
}

TEST(Race, PlacesEarnTheirTier) {
    Slots<Week::Reward, 10> rewards;
    // Upper bounds of the tiers: the first four belong to type 0, the other five to type 1. The
    // tier is the index in the whole array, so type 1 begins at 4.
    const int values[] = {1, 3, 10, 100, 5, 10, 20, 50, 100};
    for (int row = 0; row < 9; ++row)
        rewards[row].rank_value = values[row];
    // A rank falls into the first bound of its type that it doesn't exceed: 12.3 of type 1 is
    // above 10 but within 20, which is index 6. Rank 5000 of type 0 is beyond the last bound, 100,
    // and still gets that tier, 3.
    const struct {
        int type;
        float rank;
        int tier;
    } cases[] = {{0, 1, 0}, {0, 3, 1}, {0, 11, 3}, {0, 5000, 3}, {1, 5, 4}, {1, 12.3f, 6}, {1, 100, 8}};
    for (const auto &c : cases)
        EXPECT_EQ(tierOf({0, 0, c.type, c.rank}, rewards), c.tier) << c.type << " " << c.rank;
}

// Two cells that bring the same are one reward, whatever else was won.
TEST(Race, LastWeeksRewardsAreSummedUp) {
    Game game;
    fillWorld(60);
    Week &week = *ClsPublic::get().mWeek;
    // Place 1 of type 0 earns row 0 with 30 rubies, and rank 3 of type 1 falls under the bound 100
    // of row 4 with 12. Both are rubies, so one sum of 42 has to appear.
    week.mRewardLast[0] = {0, 0, 1, None, Goods::Rubies, 30};
    week.mRewardLast[4] = {4, 1, 100, None, Goods::Rubies, 12};
    week.mLastWeek[0] = {0, 0, 0, 1};
    week.mLastWeek[5] = {5, 4, 1, 3};
    open(game, loadWeekRankReward);
    game.press("領取獎勵").seconds(1);
    EXPECT_TRUE(game.sees("42")) << game.text();
    game.press("ok").seconds(1);
    EXPECT_TRUE(game.sees("每週排名賽開始")) << game.text();
    // The flag is kept once the announcement has been shown.
    EXPECT_EQ(ClsSharedPreferences::get().getWeekRankStartPopFlag(), 1);
}

TEST(Review, IsDeclinedForNowOrForGood) {
    // Putting it off sets handled and leaves never at 0; refusing for good does the reverse. Back
    // counts as putting it off even on the third time, when 不再詢問 can be chosen.
    const struct {
        int askedBefore;
        const char *way;
        int handled, never;
    } cases[] = {{0, "明天再說", 1, 0}, {1, "close", 1, 0}, {2, "不再詢問", 0, 1}, {2, "back", 1, 0}};
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        ClsSharedPreferences::get().setReviewCount(c.askedBefore);
        open(game, loadReview);
        game.away().press(c.way).seconds(1); // only who has been sent to the store comes back from it
        EXPECT_NE(game.lastRequest(), Cmd::ReviewReward);
        // The asking itself is counted, whichever way the player leaves.
        EXPECT_EQ(ClsSharedPreferences::get().getReviewCount(), c.askedBefore + 1);
        EXPECT_EQ(ClsSharedPreferences::get().getReviewFlag(), c.handled) << c.way;
        EXPECT_EQ(ClsSharedPreferences::get().getReviewStopFlag(), c.never) << c.way;
    }
}

TEST(RubyGifts, AreShownOneByOne) {
    Game game;
    fillWorld(60);
    ClsProfile &player = ClsProfile::get();
    // Two gifts are listed, yet the single ok below must finish the list and set mGiftNext back to
    // 0. Until then mGiftsWait stays 1, also while the first is on screen.
    player.mGifts = {{"friend1", 601}, {"nobody", 602}};
    player.mGiftsWait = 1;
    open(game, loadRubyGiftSend);
    EXPECT_TRUE(game.sees("小海星")) << game.text();
    EXPECT_EQ(player.mGiftsWait, 1);
    EXPECT_EQ(player.mGiftNext, 1);
    game.press("ok").seconds(1); // the map goes on by itself
    EXPECT_EQ(player.mGiftsWait, 0);
    EXPECT_EQ(player.mGiftNext, 0);
}

TEST(DownLoadLayer, TriesUntilThePicturesAreThere) {
    Game game;
    fillWorld(40);
    open(game, loadDownLayer);
    EXPECT_FALSE(game.sees("下載")) << "nothing is missing";
    // Points to a port of this machine where no server is expected, so the download fails without
    // using the network outside. It is set after the first opening, which had to find nothing to
    // load.
    ClsProfile::get().mPacks->mStages = {{.id = 0, .size = 1000, .path = "http://127.0.0.1:9/none.zip"}};
    open(game, loadDownLayer);
    // Two tries in a row: the button has to come back after a failure, not just be there the first
    // time.
    game.press("重新連線").seconds(1).press("重新連線").seconds(0.5f);
    EXPECT_TRUE(game.sees("重新連線")) << game.text();
}

TEST(DownLoadLayer, SaysGoodbyeWhereThePhoneIsFull) {
    Game game;
    fillWorld(40);
    // Replaces the phone's answer before the layer asks for it: 10 free against a pack of 1000.
    // The signature ()J promises a Java long, hence the int64_t.
    java::addMethod("getAvailableInternalMemorySize", "()J",
                    [](const PhoneValues &) { return PhoneValue(int64_t(10)); });
    ClsProfile::get().mPacks->mStages = {{.id = 0, .size = 1000, .path = "http://127.0.0.1:9/none.zip"}};
    open(game, loadDownLayer);
    game.press("ok").settle().press("ok").settle();
    EXPECT_TRUE(director().hasEnded());
}

TEST(ThemedWorlds, SayWhatIsPossibleToday) {
    // Each world has its own first stage: Kelpy turns the player at 17 away with a hint at 18, and
    // lets him in at 18. One play uses up the day unless unlimited is set. Opened greets him even
    // when he has played today.
    const struct {
        int world, stage, played, unlimited;
        Themed about;
        const char *says;
    } cases[] = {
        {PlayType::Kelpy, 17, 0, 0, Themed::Tapped, "第18關"},
        {PlayType::Kelpy, 18, 0, 0, Themed::Tapped, "開始挑戰"},
        {PlayType::Kelpy, 18, 1, 0, Themed::Tapped, "今天已經玩過囉"},
        {PlayType::Kelpy, 18, 1, 1, Themed::Tapped, "無限挑戰"},
        {PlayType::Kelpy, 18, 1, 0, Themed::Opened, "凱比來到海上了"},
        {PlayType::Zambrel, 21, 0, 0, Themed::Tapped, "第22關"},
        {PlayType::Zambrel, 25, 1, 0, Themed::Opened, "開始挑戰"},
        {PlayType::Tarisa, 29, 0, 0, Themed::Tapped, "第30關"},
        {PlayType::Tarisa, 30, 0, 0, Themed::Tapped, "7個璀璨星星"},
    };
    for (const auto &c : cases) {
        Game game;
        fillWorld(c.stage);
        // Taken after fillWorld and changed before the map opens, since the popup reads today's
        // play while it is built.
        ThemedEvent &event = ClsPublic::get().mThemes->of(c.world);
        event.todayPlay = c.played;
        event.unlimited = c.unlimited;
        open(game, [&](MenuScene &map) { loadThemedWorld(map, c.world, c.about); });
        EXPECT_TRUE(game.sees(c.says)) << c.says << " in: " << game.text();
    }
}

// One after another, each once; only the last one invites the player.
TEST(WorldNews, ComeInTheirOrder) {
    Game game;
    fillWorld(60);
    ClsPublic &state = ClsPublic::get();
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    // Here 32 and 36 are set to 0 and so still have news to tell, while 33, 34, 35 and 37 count as
    // told. This happens inside the callback, right before the first call looks for what comes
    // next.
    game.open(mapWith([](MenuScene &map) {
        for (const int told : {25, 28, 32, 33, 34, 35, 36, 37})
            ClsSharedPreferences::get().setGameNewFlag(
                told, told == 25 || told == 28 ? 0 : told != 32 && told != 36);
        EXPECT_TRUE(loadNextWorldNews(map));
    }));
    state.mGallery->mGalleryComplete[2][5] = state.mGallery->mGalleryComplete[2][6] = true; // two of three
    game.seconds(1);
    EXPECT_TRUE(game.sees("凱比的世界開啟了")) << game.text();
    // Marked as told while the poster is still up, so it can't come a second time.
    EXPECT_EQ(kept.getGameNewFlag(32), 1);
    game.press("back").seconds(2.5f); // it can't be hurried
    EXPECT_TRUE(game.sees("塔麗莎的世界開啟了")) << game.text();
    game.seconds(2.5f).press("back").seconds(1); // the poster stays until it is closed
    EXPECT_TRUE(game.sees("7個璀璨星星")) << game.text();
    // With everything told the call returns false and opens nothing.
    EXPECT_FALSE(loadNextWorldNews(dynamic_cast<MenuScene &>(*director().runningScene())));
}

} // namespace
