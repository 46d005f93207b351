/*
 * Covers the items a player can use or buy: the two buttons in the game, the shop that opens when
 * an item has run out, and the offer before the game. Each test sets the stock, the money and the
 * number of refusals, then presses and taps as a player would. Afterwards it compares three things
 * that have to agree: what was asked of the server, what the player owns and how the game's clocks
 * stand. The functions that choose a button or an offer are also called directly.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Play.h"
#include "core/words/Game.h"
#include "core/words/Shop.h"
#include "puzzle/GamePopups.h"

namespace {

// The first button holds the hint. The second depends on the room: ice in the ordinary game, skip
// in the week's game.
constexpr Vec2 FirstButton{502, 33}, SecondButton{592, 33};

int ownedNow(int item) {
    return ClsPublic::get().mActiveItemCount[item];
}

} // namespace

TEST(Items, AreTakenOneForEachUse) {
    constexpr int LessonOfHint = 17;
    const struct {
        int owned, free, uses;
        // Free items go first and are not reported. With 1 owned and 2 free, three uses leave none
        // of either and report 1. The lesson stays marked as new until an owned item is used.
        int ownedAfter, freeAfter, reported, lesson;
    } cases[] = {{5, 1, 1, 5, 0, 0, 1}, {5, 1, 2, 4, 0, 1, 0}, {5, 0, 2, 3, 0, 2, 0}, {1, 2, 3, 0, 0, 1, 0}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        const ClsSharedPreferences &saved = ClsSharedPreferences::get();
        ClsSharedPreferences::get().setGameNewFlag(LessonOfHint, 1);
        ClsPublic::get().mActiveItemCount[ActiveItem::Magnifier] = c.owned;
        int &free = puzzle.scene->values.mItems.mFreeCount[ActiveItem::Magnifier];
        free = c.free;
        for (int use = 0; use < c.uses; ++use)
            puzzle.game.tap(FirstButton).tap(FirstButton).seconds(4); // the second tap comes too soon
        EXPECT_EQ(ownedNow(ActiveItem::Magnifier), c.ownedAfter) << c.owned << c.free << c.uses;
        EXPECT_EQ(free, c.freeAfter);
        EXPECT_EQ(saved.getGameUseActiveItem(ActiveItem::Magnifier), c.reported);
        EXPECT_EQ(saved.getGameNewFlag(LessonOfHint), c.lesson);
    }
}

TEST(Items, AreKeptWhenThereIsNothingToHint) {
    PlayedPuzzle puzzle;
    const GameValues &values = puzzle.scene->values;
    // Everything is found, but the next picture isn't there yet. A hint would be wasted in this
    // gap, so the tap has to leave all three.
    while (values.mPictureFound < values.mPictureTotal)
        puzzle.findOne();
    puzzle.game.tap(FirstButton);
    EXPECT_EQ(ownedNow(ActiveItem::Magnifier), 3);
    EXPECT_EQ(values.mRoundCount, 1);
}

TEST(Items, SkipNoPictureThatAHintIsShownOn) {
    PlayedPuzzle puzzle(weekRoom);
    const GameValues &values = puzzle.scene->values;
    // Both taps on skip fall into the time of the hint, one at once and one a second later.
    puzzle.game.tap(FirstButton).tap(SecondButton).seconds(1).tap(SecondButton);
    EXPECT_EQ(ownedNow(ActiveItem::Skip), 3);
    EXPECT_EQ(values.mRoundCount, 1);
    // The hint is over and the skip works. The tap on the hint right behind it meets a picture
    // that is leaving and costs nothing, so only the first hint is gone.
    puzzle.game.seconds(2).tap(SecondButton).tap(FirstButton);
    EXPECT_EQ(ownedNow(ActiveItem::Skip), 2);
    EXPECT_EQ(ownedNow(ActiveItem::Magnifier), 2);
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    EXPECT_EQ(values.mRoundCount, 2);
}

TEST(Items, AskToBeUsedOnceThePlayerRests) {
    const struct {
        int playType;
        float secondsLeft;
        // From a chance of 50 on it is the second button. On the map this holds only when time is
        // short: with 60 seconds left even 99 gives the first one.
        int chance, button;
    } cases[] = {{PlayType::Map, 60, 99, 0},
                 {PlayType::Map, 29, 50, 1},
                 {PlayType::Map, 29, 49, 0},
                 {PlayType::Week, 60, 50, 1},
                 {PlayType::Week, 60, 49, 0}};
    for (const auto &c : cases)
        EXPECT_EQ(buttonToTry(c.playType, c.secondsLeft, c.chance), c.button) << c.playType << c.chance;
}

// However it is pressed and whatever goes wrong: no purchase is asked for that the player hasn't chosen, and
// the game goes on.
TEST(ItemShop, AsksOnceForEachPurchase) {
    constexpr Vec2 FirstPack{285, 122};
    const struct {
        const char *what;
        // The pack costs 10 rubies, so 10 is just enough and 9 is too few. The refusals say how
        // many requests are turned down before one is granted.
        int rubies, refusals;
        void (*play)(Game &);
        std::vector<int> asked;
    } cases[] = {
        {"bought", 10, 0, [](Game &game) { game.press(Tag::BuyOne); }, {Cmd::BuyItem}},
        {"tapped again and again",
         99,
         0,
         [](Game &game) {
             // The first tap sends the request. The others come while its answer is due, or after
             // the shop has closed, and must not send another.
             for (int tap = 0; tap < 10; ++tap)
                 game.tap(FirstPack);
         },
         {Cmd::BuyItem}},
        {"back while the answer is due",
         99,
         0,
         [](Game &game) { game.press(Tag::BuyOne).steps(4).back().back(); },
         {Cmd::BuyItem}},
        {"away while the answer is due",
         99,
         0,
         [](Game &game) { game.press(Tag::BuyOne).steps(4).away(); },
         {Cmd::BuyItem}},
        {"refused, then bought",
         99,
         1,
         [](Game &game) { game.press(Tag::BuyOne).seconds(1).press("bt_ok").seconds(1).press(Tag::BuyOne); },
         {Cmd::BuyItem, Cmd::BuyItem}},
        {"refused and left",
         99,
         1,
         [](Game &game) { game.press(Tag::BuyOne).seconds(1).press("bt_ok").seconds(1).press("bt_x"); },
         {Cmd::BuyItem}},
        {"too dear",
         9,
         0,
         [](Game &game) { game.press(Tag::BuyOne).seconds(1).press("bt_x").seconds(1).press("bt_x"); },
         {}},
        {"left", 99, 0, [](Game &game) { game.back().back(); }, {}},
    };
    for (const auto &c : cases) {
        PlayedPuzzle puzzle;
        puzzle.refusals = c.refusals;
        ClsPublic::get().mRubyCount = c.rubies;
        // Without any ice the second button opens the shop instead of using an item.
        ClsPublic::get().mActiveItemCount[ActiveItem::Ice] = 0;
        const float timeLeft = puzzle.scene->values.mTime.mGameTime;
        // The shop ignores taps right after it has opened, so the test waits before it presses
        // anything.
        puzzle.game.tap(SecondButton).seconds(2);
        c.play(puzzle.game);
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); })) << c.what;
        EXPECT_EQ(puzzle.asked, c.asked) << c.what;
        EXPECT_EQ(ClsPublic::get().getState(), State::Play) << c.what;
        // The clock has to stand still as long as the shop is open.
        EXPECT_NEAR(puzzle.scene->values.mTime.mGameTime, timeLeft, 0.1f) << c.what;
    }
}

// The player looked at the picture, not at the button.
TEST(ItemShop, SellsNothingToFingersThatGoOnSearching) {
    PlayedPuzzle puzzle;
    ClsPublic::get().mRubyCount = 99;
    ClsPublic::get().mActiveItemCount[ActiveItem::Ice] = 0;
    puzzle.game.tap(SecondButton);
    // Each tap comes 28 steps after the one before, too soon for the shop to take it as meant.
    // Only after a second without taps does the same place buy.
    for (int tap = 0; tap < 10; ++tap)
        puzzle.game.steps(28).tap({285, 122});
    EXPECT_TRUE(puzzle.asked.empty());
    puzzle.game.seconds(1).tap({285, 122}).seconds(1);
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::BuyItem});
}

TEST(RecommendedItem, HelpsOnceItIsPaid) {
    constexpr Vec2 BuyButton{404, 118};
    // The pool holds 5 seconds from the ship in any case. The item adds 10 once it is paid, so a
    // refused or dropped purchase leaves 5 and not 15.
    constexpr float FromShip = 5, FromItem = 10;
    const struct {
        const char *what;
        // The price is 700: with 700 coins it can be bought, with 699 no request is sent.
        int coins, refusals;
        void (*play)(Game &);
        std::vector<int> asked;
        float pool;
    } cases[] = {
        {"bought",
         700,
         0,
         [](Game &game) { game.press(Tag::Buy); },
         {Cmd::BuyRecommendedItem},
         FromShip + FromItem},
        {"tapped again and again",
         9999,
         0,
         [](Game &game) {
             for (int tap = 0; tap < 10; ++tap)
                 game.tap(BuyButton);
         },
         {Cmd::BuyRecommendedItem},
         FromShip + FromItem},
        {"refused",
         9999,
         1,
         [](Game &game) { game.press(Tag::Buy).seconds(1).press("bt_ok").seconds(1).press("bt_x"); },
         {Cmd::BuyRecommendedItem},
         FromShip},
        {"too dear",
         699,
         0,
         [](Game &game) { game.press(Tag::Buy).seconds(1).press("bt_x").seconds(1).press("bt_x"); },
         {},
         FromShip},
        {"left", 9999, 0, [](Game &game) { game.back(); }, {}, FromShip},
    };
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(offerRoom, "推薦道具");
        puzzle.refusals = c.refusals;
        ClsPublic::get().mCoinCount = c.coins;
        // The offer, like the shop, gets a moment before it is pressed.
        puzzle.game.seconds(1);
        c.play(puzzle.game);
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); })) << c.what;
        EXPECT_EQ(puzzle.asked, c.asked) << c.what;
        EXPECT_NEAR(puzzle.scene->values.mTime.mBonusTime, c.pool, 0.1f) << c.what;
    }
}

TEST(RecommendedItem, IsOfferedAsTheServerSays) {
    const struct {
        int on, kind, stage;
        bool offered;
        // Kinds 1, 4 and 2 lead to items 1, 3 and 5, and other kinds to no offer. Stage 18 is the
        // first with one; 17 has none.
        int item, price;
    } cases[] = {{1, 1, 18, true, 1, 700},  {1, 4, 99, true, 3, 700}, {1, 2, 99, true, 5, 700},
                 {0, 1, 99, false, 0, 0},   {1, 1, 17, false, 0, 0},  {1, 3, 99, false, 0, 0},
                 {1, None, 99, false, 0, 0}};
    Game game;
    const NodePtr room = offerRoom();
    Play &play = *ClsPublic::get().mPlay;
    for (const auto &c : cases) {
        play.mRecommendOn = c.on;
        play.mRecommendKind = c.kind;
        EXPECT_EQ(checkRecommendItem(c.stage), c.offered) << c.kind << c.stage;
        // All cases share one state, so an offer that isn't made has to clear what the case before
        // has left there.
        EXPECT_EQ(play.mRecommendItem, c.item);
        EXPECT_EQ(play.mRecommendPrice, c.price);
    }
}
