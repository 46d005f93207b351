/*
 * Plays the popup in which items are chosen before a game, from the first press to the start, a
 * refusal or the shop. Choice prepares the world and replaces the ways out by counters; a test
 * then changes coins, shells or lessons and calls open(). Chosen items only promise coins in
 * mPlay, and the tests check that neither closing nor a refused start takes any. Refusals are
 * registered on the Game before the press that sends the request.
 */
#include "tests/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "stage/GameReadyLayer.h"
#include "stage/SelItemLayer.h"
#include "stage/rules/StartItems.h"

namespace {

// A choice of items on that stage; where it leads is written down.
struct Choice {
    // The callbacks hold this object's address, so a Choice must stay where it is, neither copied
    // nor moved, as long as the popup can call them.
    explicit Choice(int stage, int gameType = GameMode::Pair) {
        // At least 8 is passed even for the lower stages, so the tutorial's stage 0 gets the same
        // world as stage 8.
        fillWorld(std::max(stage, 8));
        ClsPublic &state = ClsPublic::get();
        state.mPlayType = PlayType::Map;
        state.mStage = stage;
        state.mGameType = gameType;
        showShop = [this](int tab) { shop = tab; };
        toGame = [this] { ++games; };
    }
    Choice &open() {
        game.open(create<SelItemLayer>()).seconds(0.6f); // it comes by itself here
        return *this;
    }
    // Gives the three slots in order, with 0 for an empty one, so that they compare directly with
    // a list in a case.
    std::vector<int> items() const {
        const auto &chosen = ClsPublic::get().mPlay->mPassiveItem;
        return {chosen[0], chosen[1], chosen[2]};
    }

    // As a member the Game is built before the constructor's body runs, so the world is filled
    // while a Game exists.
    Game game;
    int shop = 0, games = 0;
};

TEST(ItemChoice, PromisesCoins) {
    const struct {
        int coins;
        // Pressed are item numbers counted from 1, items are the slots afterwards. Items 1 and 2
        // share the first slot: the second press of 1 empties it, and 2 takes the place of 1.
        std::vector<int> pressed, items;
        // The prices add up: 350 for item 2, 100 for item 5 and 150 for item 3 make 600. With 599
        // coins the last one is turned down, the shop opens and 450 stay promised. A swap is
        // checked before the old item is given back: from 1 to 2 takes 150 + 350 = 500 coins, so
        // 400 are too few although 2 alone costs 350.
        int promised, shop;
    } cases[] = {
        {500, {1}, {1, 0, 0}, 150, 0},
        {500, {1, 1}, {0, 0, 0}, 0, 0},
        {500, {1, 2}, {2, 0, 0}, 350, 0},
        {600, {2, 5, 3}, {2, 3, 5}, 600, 0},
        {599, {2, 5, 3}, {2, 0, 5}, 450, ShopTab::Coins},
        {400, {1, 2}, {1, 0, 0}, 150, ShopTab::Coins}, // the neighbour's price doesn't help
    };
    for (const auto &c : cases) {
        Choice choice(64);
        ClsPublic::get().mCoinCount = c.coins;
        choice.open();
        // Items count from 1 but their tags from Tag::Item, hence the minus one.
        for (const int item : c.pressed)
            choice.game.press(Tag::Item + item - 1).seconds(0.1f);
        EXPECT_EQ(choice.items(), c.items) << c.coins;
        EXPECT_EQ(ClsPublic::get().mPlay->mPromisedCoins, c.promised) << c.coins;
        EXPECT_EQ(choice.shop, c.shop) << c.coins;
        // Closing gives up the whole promise, and the coins are still those of the start because
        // choosing never touched them.
        pressTwice(choice.game, "close").seconds(0.5f);
        EXPECT_EQ(choice.game.lastPosted(), Code::ItemChoiceClosed);
        EXPECT_EQ(ClsPublic::get().mPlay->mPromisedCoins, 0);
        EXPECT_EQ(ClsPublic::get().mCoinCount, c.coins);
    }
}

TEST(ItemChoice, BeginsTheGameOnceOrStaysAsItWas) {
    const struct {
        const char *what;
        // A pair game needs a shell, a hidden one 20 keys instead. So 50 keys don't help without a
        // shell, and 5 shells don't help with 19 keys. Only the lack of shells opens the shop; the
        // lack of keys is just told.
        int gameType, shells, keys;
        bool refused;
        int asked, games, shop;
        const char *seen;
    } cases[] = {
        {"a start", GameMode::Pair, 1, 0, false, Cmd::StartGame, 1, 0, ""},
        {"a refusal", GameMode::Pair, 1, 0, true, Cmd::StartGame, 0, 0, "開始"},
        {"no potion", GameMode::Pair, 0, 50, false, Cmd::None, 0, ShopTab::Shells, "開始"},
        {"a hidden stage", GameMode::Hidden, 0, 20, false, Cmd::StartGame, 1, 0, ""},
        {"too few keys", GameMode::Hidden, 5, 19, false, Cmd::None, 0, 0, "鑰匙不夠"},
    };
    for (const auto &c : cases) {
        Choice choice(5, c.gameType);
        ClsPublic &state = ClsPublic::get();
        state.mConchCount = c.shells;
        state.mConchTimerOn = false;
        state.mKeyCount = c.keys;
        if (c.refused)
            choice.game.refuse(Cmd::StartGame);
        choice.open();
        choice.game.press(Tag::Item + 2).seconds(0.1f);
        // The start is pressed twice, yet games may only reach 1: the second press must not begin
        // another game.
        pressTwice(choice.game, "開始").seconds(3);
        if (c.asked != Cmd::None)
            EXPECT_EQ(choice.game.lastRequest(), c.asked) << c.what;
        EXPECT_EQ(choice.games, c.games) << c.what;
        EXPECT_EQ(choice.shop, c.shop) << c.what;
        EXPECT_EQ(choice.items(), (std::vector{0, 3, 0})) << c.what;
        EXPECT_EQ(state.mConchCount, c.shells) << c.what; // the server's answer takes it
        EXPECT_EQ(state.mKeyCount, c.keys) << c.what;
        // Cases that name a text are those in which the popup stays. The promise for item 3 must
        // then still stand, and the player can close the popup.
        if (*c.seen) {
            EXPECT_EQ(state.mPlay->mPromisedCoins, 150) << c.what;
            EXPECT_TRUE(choice.game.sees(c.seen)) << c.what << choice.game.text();
            choice.game.press("close").seconds(0.5f);
        }
    }
}

// The race of the week ends while the player stands on its map.
TEST(ItemChoice, LeavesARaceThatIsClosed) {
    const struct {
        // The same refusal is read by mShowRankMode: with 1 the popup stays and tells of the
        // network error, with 2 the map opens with the wish for the week's notice and no error is
        // shown.
        int race, wish;
    } cases[] = {{1, None}, {2, Code::ToWeekNotice}};
    for (const auto &c : cases) {
        Choice choice(30);
        ClsPublic &state = ClsPublic::get();
        state.mPlayType = PlayType::Week;
        state.mWeek->mShowRankMode = c.race;
        int maps = 0;
        toMap = [&maps] { ++maps; };
        choice.game.refuse(Cmd::StartWeekGame);
        choice.open().game.press("開始").seconds(4);
        EXPECT_EQ(choice.games, 0);
        // The comparison turns into 0 or 1, so it also catches a map that is opened twice.
        EXPECT_EQ(maps, c.wish != None);
        EXPECT_EQ(state.mMap->mWish.to, c.wish);
        EXPECT_EQ(choice.game.sees(localized("NETWORK_ERR_MSG4")), c.wish == None) << choice.game.text();
    }
}

TEST(ItemChoice, TakesAlongWhatWasTakenTheLastTime) {
    const struct {
        int coins;
        std::vector<int> items;
        // The remembered items 2 and 5 cost 350 + 100 = 450. One coin less and neither is taken,
        // not even the one that could be paid, and the remembered first slot goes back to 0.
        int saved;
    } cases[] = {{450, {2, 0, 5}, 2}, {449, {0, 0, 0}, 0}};
    for (const auto &c : cases) {
        Choice choice(64);
        ClsPublic::get().mCoinCount = c.coins;
        ClsSharedPreferences::get().setGameUsePassiveItem(0, 2);
        ClsSharedPreferences::get().setGameUsePassiveItem(2, 5);
        choice.open();
        EXPECT_EQ(choice.items(), c.items);
        EXPECT_EQ(ClsSharedPreferences::get().getGameUsePassiveItem(0), c.saved);
    }
}

// The gull's presents: each in its game, no coin less, and the same lesson again when the server says no.
TEST(ItemChoice, GivesEachItemOnce) {
    const struct {
        // Item 0 stands for the lesson about the card, which is drawn instead of picked.
        int stage, stepBefore, item, stepAfter;
    } cases[] = {{5, 5, 1, 9}, {6, 9, 3, 13}, {7, 13, 5, 16}, {8, 16, 0, 17}};
    for (const auto &c : cases)
        for (const bool refused : {false, true}) {
            Choice choice(c.stage);
            ClsPublic &state = ClsPublic::get();
            ClsProfile::get().mMenuTutorialStep = c.stepBefore;
            state.mCoinCount = 0;
            if (refused)
                choice.game.refuse(Cmd::StartGame);
            choice.open();
            // Read after opening, since the popup may already have moved the step. A refused start
            // must come back to this value, not necessarily to stepBefore.
            const int step = ClsProfile::get().mMenuTutorialStep;
            // These taps lead through the gull's texts; only then is the present itself pressed.
            for (int text = 0; text < 4; ++text)
                choice.game.tap({400, 240}).seconds(0.4f);
            choice.game.press(c.item ? Tag::Item + c.item - 1 : int(Tag::BuyCard)).seconds(3);
            if (!c.item)
                choice.game.tap({400, 240}).seconds(0.4f);
            choice.game.press("開始").seconds(3);

            const ClsGameRecord &record = ClsGameRecord::get();
            EXPECT_EQ(choice.games, !refused) << c.stage;
            EXPECT_EQ(ClsProfile::get().mMenuTutorialStep, refused ? step : c.stepAfter) << c.stage;
            // A present lies in mPassiveItem for the game but leaves the record's items at 0,
            // whether the start succeeds or not.
            for (int slot = 0; slot < StartSlots; ++slot)
                EXPECT_EQ(record.recordItems[slot], 0) << c.stage;
            if (!refused && c.item)
                EXPECT_EQ(state.mPlay->mPassiveItem[slotOf(c.item)], c.item);
            if (!c.item)
                EXPECT_GE(state.mPlay->mCompassCardId, 3);
            EXPECT_EQ(state.mCoinCount, 0);
        }
}

// A tutorial that began on the map goes through both popups into the game.
TEST(ItemChoice, LeadsANewPlayerIntoTheGame) {
    const struct {
        int tutorial, gameType, stepAfter;
    } cases[] = {{1, GameMode::Pair, 2}, {5, GameMode::Hidden, 6}};
    for (const auto &c : cases) {
        Choice choice(0, c.gameType);
        ClsProfile &player = ClsProfile::get();
        player.mMenuTutorialStep = player.mTutorialNo = c.tutorial;
        player.mMenuTutorialActive = 1;
        Game &game = choice.game;
        game.open(create<GameReadyLayer>()).seconds(0.5f);
        // The back key before each tap must not break off the lesson.
        for (int text = 0; text < 3; ++text)
            game.back().tap({400, 240}).seconds(0.5f);
        game.press("準備出發").seconds(0.5f);
        EXPECT_EQ(game.lastPosted(), Code::StageChosen);

        // The first popup only posts StageChosen, so the test itself opens the second one, as the
        // map would have to.
        choice.open().game.seconds(0.3f).tap({400, 240}).seconds(0.5f).press("開始").seconds(3);
        EXPECT_EQ(choice.games, 1);
        EXPECT_EQ(player.mMenuTutorialStep, c.stepAfter);
        EXPECT_EQ(player.mMenuTutorialActive, 0);
    }
}

// The save file may be damaged, and the login may name a card that this game doesn't have.
TEST(ItemChoice, HoldsOnlyCardsThatThereAre) {
    const struct {
        // Either source can supply the card, but each number is checked: 4 from the save file and
        // 12 from the login are held, while 1, 2, 21 and 99 count as no card, which is -1.
        int saved, login, held;
    } cases[] = {{4, -1, 4}, {1, -1, -1}, {2, 12, 12}, {21, -1, -1}, {-7, 2, -1}, {1 << 20, 99, -1}};
    for (const auto &c : cases) {
        Choice choice(64);
        ClsSharedPreferences::get().setCompassCardNum(c.saved);
        ClsPublic::get().mPlay->mCompassCardId = c.login;
        choice.open();
        EXPECT_EQ(ClsPublic::get().mPlay->mCompassCardId, c.held) << c.saved;
        // Drawing again is offered only to a player who holds a card.
        EXPECT_EQ(choice.game.sees("重抽"), c.held != -1) << c.saved;
    }
}

// The server may have taken the coins all the same, so the next draw asks for no other card.
TEST(ItemChoice, KeepsBothCardsWhenTheServerRefuses) {
    Choice choice(64);
    ClsPublic &state = ClsPublic::get();
    state.mPlay->mCompassCardId = 12; // the login has brought it
    choice.open();
    EXPECT_TRUE(choice.game.sees("分數+20％")) << choice.game.text();
    choice.game.refuse(Cmd::DrawCard);
    // The first "close" is for the message about the refusal, and the choice is still there behind
    // it.
    pressTwice(choice.game, "重抽").seconds(3).press("close").seconds(0.5f);
    EXPECT_EQ(state.mPlay->mCompassCardId, 12);
    EXPECT_TRUE(choice.game.sees("分數+20％"));
    // The refused draw leaves its card here while mCompassCardId keeps the old one. It must
    // outlive the popup, because the draw after reopening has to name the same card.
    const int drawn = state.mPlay->mCompassCardDrawn;
    EXPECT_GE(drawn, 3);
    choice.game.press("close").seconds(0.5f);
    choice.open().game.press("重抽").seconds(1);
    EXPECT_EQ(state.mPlay->mCompassCardDrawn, drawn);
    choice.game.press("close").seconds(0.5f);
    // With 499 coins no draw can be paid, so the button leads to the coins in the shop.
    state.mCoinCount = 499;
    choice.game.press("重抽").seconds(1);
    EXPECT_EQ(choice.shop, ShopTab::Coins);
}

} // namespace
