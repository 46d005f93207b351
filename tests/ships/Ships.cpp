/*
 * Plays the ship screens by pressing their buttons, and judges them by the last request sent, the
 * last code posted and the words on the screen. A test starts a Game, fills the world, bends the
 * shared ships and the player to its case, and then opens a screen. That order matters, because
 * the screens and offers are built from the shared state. Where an answer from the server would
 * change a ship, the test writes the change into the list itself.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Ships.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Ships.h"
#include "lab/World.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShipOffers.h"
#include "ships/ShopShipLayer.h"

namespace {

constexpr Vec2 Middle{400, 240};

// Step and number of the tutorial start out equal. The lesson runs while mMenuTutorialActive is 1,
// and the test of the first ship waits for it to fall back to 0.
void begin(int tutorial) {
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialActive = 1;
    player.mMenuTutorialStep = player.mTutorialNo = tutorial;
    ClsPublic::get().loadTutorialTextData();
}

Ships &ships() {
    return *ClsPublic::get().mShips;
}

NodePtr newShip(int id) {
    ships().mNewShips[0] = {.ship_id = id};
    ships().mNewShipCount = 1;
    return newShipOffer();
}

// Takes a row of the list and looks up the id there, while newShip() takes the id itself. Both
// write to the shared Ships before the offer is built, so they have to run after fillWorld().
NodePtr recommended(int row) {
    ships().mRecommendedShip = ships().mShipList[row].ship_id;
    return recommendedShipOffer();
}

} // namespace

// Every button that sells, chooses or gives: what it asks for, with a purse, without one, and after a
// refusal.
TEST(Ships, AreSoldChosenAndGivenByTheirButtons) {
    enum Ship { Owned = 1, Open = 5, Locked = 15, Gift = 12 };
    const auto card = [](int row) { return create<ShopShipLayer>(row); };
    const auto page = [](int row) { return create<ShipInfoLayer>(row); };
    // asksFirst tells whether a question has to be confirmed before the request goes out. shop is
    // the tab that a player without money is led to; None marks a button that costs nothing and
    // works with an empty purse too.
    const struct {
        const char *what;
        std::function<NodePtr()> screen;
        int tag;
        bool asksFirst;
        int request, shop;
    } cases[] = {
        {"choose", [&] { return card(Owned); }, Tag::ShipSelect, false, Cmd::ChooseShip, None},
        {"a card for coins", [&] { return card(Open); }, Tag::ShipForCoins, true, Cmd::BuyShip,
         ShopTab::Coins},
        {"a card for rubies", [&] { return card(Locked); }, Tag::ShipForRubies, true, Cmd::BuyShip,
         ShopTab::Rubies},
        {"a card for nothing", [&] { return card(Gift); }, Tag::ShipReward, false, Cmd::BuyShip, None},
        {"a page for coins", [&] { return page(Open); }, Tag::ShipForCoins, false, Cmd::BuyShip,
         ShopTab::Coins},
        {"a page for rubies", [&] { return page(Locked); }, Tag::ShipForRubies, false, Cmd::BuyShip,
         ShopTab::Rubies},
        {"a page for nothing", [&] { return page(Gift); }, Tag::ShipReward, false, Cmd::BuyShip, None},
        {"the next level", [&] { return page(Owned); }, Tag::ShipLevelUp, false, Cmd::LevelUpShip,
         ShopTab::Coins},
        {"a new ship", [] { return newShip(5); }, Tag::Buy, false, Cmd::BuyShip, ShopTab::Coins},
        {"a recommended one", [] { return recommended(Locked); }, Tag::Buy, false, Cmd::BuyShip,
         ShopTab::Rubies},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.what);
        for (const bool rich : {true, false}) {
            Game game;
            fillWorld(60);
            // A reward that is still locked is offered for rubies, so the gift must be open before
            // its card or page has the button Tag::ShipReward.
            ships().mShipList[Gift].is_lockopen = 1;
            ships().mShipTable = {};
            ClsPublic::get().loadShipTable();
            if (!rich)
                ClsPublic::get().mRubyCount = ClsPublic::get().mCoinCount = 0;
            int shop = None;
            // Stands in for opening the shop and notes the tab. If shop is still None after the
            // press, nobody was sent there.
            showShop = [&shop](int tab) { shop = tab; };
            const auto press = [&] {
                game.press(c.tag);
                if (c.asksFirst)
                    game.press("確認");
                game.settle(3);
            };
            // The refusal is set up before the first press, so that this press meets it and the
            // second one shows whether the button has recovered.
            game.open(c.screen()).settle(3).refuse(c.request);
            press();
            // Seven of the ten buttons cost something. With an empty purse these must lead to the
            // right tab and send no request, so there is no refusal to confirm and the rest is
            // skipped.
            if (!rich && c.shop != None) {
                EXPECT_EQ(shop, c.shop);
                EXPECT_NE(game.lastRequest(), c.request);
                continue;
            }
            EXPECT_EQ(shop, None);
            EXPECT_EQ(game.lastRequest(), c.request);
            game.press("確認").settle(3); // the refusal; then the button works as before
            press();
        }
    }
}

// The next level's button comes up where the ship's was.
TEST(Ships, SellNoLevelToADoubleTap) {
    constexpr int Open = 5;
    constexpr Vec2 Both{650, 90};
    Game game;
    fillWorld(60);
    // The answer is held back, so the first tap's purchase is still under way when the list below
    // already says that the ship is owned at level 1.
    game.open(create<ShipInfoLayer>(Open)).settle(3).answersAfter(10).tap(Both).steps(5);
    ships().mShipList[Open].is_have = ships().mShipList[Open].ship_level = 1;
    // Ten more taps, each 28 steps after the last wait, fall where the level's button appears.
    // None may ask for a level; a tap after a full second of rest may.
    for (int tap = 0; tap < 10; ++tap)
        game.steps(28).tap(Both);
    EXPECT_EQ(game.lastRequest(), Cmd::BuyShip);
    game.seconds(1).tap(Both).seconds(1);
    EXPECT_EQ(game.lastRequest(), Cmd::LevelUpShip);
}

// The answer to a purchase was lost, and a ship isn't sold twice: nobody is kept before its offer.
TEST(Ships, AreThereAlsoWhenTheServerSaysNoToASecondPurchase) {
    constexpr int Gift = 1, Recommended = 15;
    for (const int row : {Gift, Recommended}) {
        Game game;
        fillWorld(6);
        ClsProfile::get().mMenuTutorialStep = 9;
        game.open(create<Screen>()).steps();
        ships().mShipTable[Gift].is_have = ships().mShipList[row].is_have = 0;
        showPopup(row == Gift ? newShip(Gift) : recommended(row));
        game.settle().tap(Middle).settle().refuse(Cmd::BuyShip);
        game.press(row == Gift ? int(Tag::ShipFree) : int(Tag::Buy)).settle();
        // Written while the refusal is still on the screen. Once that is confirmed, the ship
        // counts as the player's and the way leads on to the page with 換船, not back to the offer.
        ships().mShipList[row].is_have = 1; // as the next list has it
        game.press("確認").settle(3);
        EXPECT_TRUE(game.sees("換船")) << game.text();
    }
}

// Also by somebody who has bought another one before, while the lesson couldn't begin.
TEST(Ships, TheFirstOneIsTakenUnderTheGullsEyes) {
    // own is the row of the ship that is sailed, from the first to the last one. In the last case
    // that ship has no card to be shown, so there is nothing to press and 使用中 must not appear, yet
    // the lesson has to end all the same.
    const struct {
        int own;
        bool shown;
    } cases[] = {{0, true}, {1, true}, {12, true}, {ShipCount - 1, true}, {3, false}};
    for (const auto &c : cases) {
        SCOPED_TRACE(c.own);
        Game game;
        fillWorld(0);
        begin(0);
        ClsProfile::get().mCurrentShipIndex = c.own;
        ClsProfile::get().mCurrentShip = ships().mShipList[c.own].ship_id;
        ships().mShipList[c.own].ship_condition = c.shown ? None : int(TableShip::NotShown);
        game.open(create<ShopShipLayer>()).settle();
        game.back().tap(Middle).settle().tap(Middle).settle(); // neither leads away
        if (c.shown)
            game.press("領取").seconds(0.5f);
        EXPECT_EQ(game.sees("使用中"), c.shown);
        game.settle().tap(Middle).settle();
        EXPECT_EQ(game.lastPosted(), Code::ShipChanged);
        EXPECT_EQ(ClsProfile::get().mMenuTutorialActive, 0);
    }
}

TEST(Ships, TheGiftIsTakenLookedAtAndMadeBetter) {
    Game game;
    fillWorld(6);
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialStep = 9;
    game.open(create<Screen>()).steps();
    ships().mShipTable[1].is_have = 0;
    showPopup(newShip(1));
    // Neither a tap beside the button nor the back key may put the offer away; the press after
    // them still needs it.
    game.settle().tap(Middle).back().press("免費獲得");

    TableShip &gift = ships().mShipList[1]; // as the server's answer would have it
    gift.is_have = gift.is_lockopen = 1;
    // Id, row and level are all 1 here. They have to be set before the next wait, in which the
    // screen goes on to the ship's page.
    player.mCurrentShip = player.mCurrentShipIndex = player.mCurrentShipLevel = 1;
    game.settle(3);
    EXPECT_TRUE(game.sees("換船"));
    game.tap(Middle).settle().tap({169, 209});
    game.drag({440, 209}, {300, 209}).settle().tap({369, 209}).steps(4); // another card lies there now
    game.tap({734, 404}).settle();                                       // too late to close the page
    for (int lessons = 0; lessons < 3; ++lessons)
        game.tap(Middle).settle();
    game.press(Tag::ShipLevelUp).seconds(0.2f);
    // Looked at after 0.2 seconds because lastRequest() tells the latest request alone: by the end
    // of the lesson TutorialStep has taken its place, and the step has gone from 9 to 10.
    EXPECT_EQ(game.lastRequest(), Cmd::LevelUpShip);
    game.settle(5);
    EXPECT_EQ(game.lastPosted(), Code::ShipTutorialDone);
    EXPECT_EQ(game.lastRequest(), Cmd::TutorialStep);
    EXPECT_EQ(player.mMenuTutorialStep, 10);
    EXPECT_FALSE(game.sees("換船")) << game.text();
}
