/*
 * Takes purchases and the shop through their questions, the store's answers and the server's, with
 * the phone's side played by activityManners() and a listener. A purchase asks the player, then
 * goes to the store or, when it is paid with rubies, straight to the server, and calls back once
 * it has succeeded. The shop's tests replace the functions that open other screens and note what
 * they were called with. State, purse and hooks are set before the popup is created.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "host/Activity.h"
#include "lab/World.h"
#include "shop/Purchase.h"
#include "shop/ShopLayer.h"
#include "tests/Playing.h"

namespace {

// What the store has been asked for: its number for the product.
struct Asked {
    Asked() {
        setActivityListener([this](const std::string &name, const PhoneValues &values) {
            if (name == "onBuyClicked")
                rows.push_back(std::get<int>(values[0]));
        });
    }
    ~Asked() { setActivityListener({}); }
    std::vector<int> rows;
};

} // namespace

// Each kind of goods: what is asked, what the store and the server hear.
TEST(Purchase, SellsEveryKindOfGoods) {
    constexpr const char *guestQuestion = "訪客買的東西，\n換手機會不見喔！";
    // The store's row isn't the product's number: product 5 is row 4 and product 602 is row 23. A
    // guest is warned before buying rubies or a premium, but gets the usual question for shells
    // and for a gift.
    const struct {
        int sale, product;
        bool guest;
        const char *question;
        int row; // of the store; -1: paid with rubies
        int command;
    } cases[] = {
        {Sale::Rubies, 0, false, "要購買18顆\n紅寶石嗎?", 0, Cmd::BuyRubies},
        {Sale::Rubies, 1, false, "要購買47顆\n紅寶石嗎？", 1, Cmd::BuyRubies}, // not the first time
        {Sale::Rubies, 5, false, "要購買1920顆\n紅寶石嗎?", 4, Cmd::BuyRubies},
        {Sale::Rubies, 5, true, guestQuestion, 4, Cmd::BuyRubies},
        {Sale::Coins, 102, false, "確定要進行購買嗎？", -1, Cmd::BuyItem},
        {Sale::Shells, 204, true, "確定要進行購買嗎？", -1, Cmd::BuyItem},
        {Sale::Premium, 501, false, "要購買\n每日紅寶石嗎？", 5, Cmd::BuyRubies},
        {Sale::Premium, 505, true, guestQuestion, 9, Cmd::BuyRubies},
        {Sale::Gift, 602, true, "要送出\n送禮組合包 2 嗎？", 23, Cmd::BuyRubies},
        {Sale::Package, 15, false, "要購買\n組合包（中）嗎？", 15, Cmd::BuyPackage},
        {Sale::TabPackage, 26, false, "要購買\n尋寶地圖包嗎？", 26, Cmd::BuyTabPackage},
    };
    for (const auto &c : cases) {
        Game game;
        const Asked asked;
        activityManners().purchase = Reply::Yes;
        fillWorld(60);
        ClsProfile::get().mGuestFlag = c.guest;
        // Product 1 counts as bought before, so its question names the usual 47 rubies, while
        // products 0 and 5 still promise their first amounts of 18 and 1920.
        ClsPublic::get().mShop->mFirstBuyDone[1] = 1;
        int bought = 0;
        game.open(create<Screen>());
        showPopup(create<Purchase>(c.sale, c.product, [&bought] { ++bought; }));
        game.settle(2);
        EXPECT_TRUE(game.sees(c.question)) << c.sale << " " << c.product;
        game.press("ok").settle(5);
        // What is paid with rubies must not reach the store at all, so the list stays empty there.
        EXPECT_EQ(asked.rows, c.row < 0 ? std::vector<int>() : std::vector<int>{c.row}) << c.product;
        EXPECT_EQ(game.lastRequest(), c.command) << c.product;
        EXPECT_EQ(bought, 1) << c.product;
    }
}

// However the store answers, and whenever: the player hears it, and can go on.
TEST(Purchase, EndsInEveryCase) {
    // bought stays 0 even where the store has taken the money and the server refuses: the callback
    // is for goods that have arrived, and the player is told that they will come later. Silence
    // from the store takes the longest, until the game gives up waiting.
    const struct {
        const char *what;
        Reply reply;
        bool refused;
        float seconds; // until it has ended
        const char *told;
        int bought;
    } cases[] = {
        {"cancelled", Reply::Cancelled, false, 2, "購買取消了，\n想買隨時再來吧！", 0},
        {"failed", Reply::No, false, 2, "購買沒有成功，\n再試一次吧！", 0},
        {"no answer", Reply::Never, false, 22, "購買取消了，\n想買隨時再來吧！", 0},
        {"refused by the server", Reply::Yes, true, 2, "已經付款囉，\n商品晚點就會送到！", 0},
    };
    for (const auto &c : cases) {
        Game game;
        activityManners().purchase = c.reply;
        fillWorld(60);
        int bought = 0;
        // Set before the question is answered, because the store says yes at once and the request
        // follows.
        if (c.refused)
            game.refuse(Cmd::BuyRubies);
        game.open(create<Screen>());
        showPopup(create<Purchase>(Sale::Premium, 502, [&bought] { ++bought; }));
        game.press("ok").tap({20, 20}).seconds(c.seconds); // beside it, which has put the question off before
        EXPECT_TRUE(game.sees(c.told)) << c.what;
        EXPECT_EQ(bought, c.bought) << c.what;
        // A mark left standing would mean that a purchase is still under way after the player was
        // told its end.
        EXPECT_EQ(ClsPublic::get().mBuyInProgress, 0) << c.what;
    }
}

TEST(ShopLayer, TurnsToRubiesWhenTheyFallShort) {
    Game game;
    fillWorld(60);
    ClsPublic::get().setState(State::Map);
    ClsPublic::get().mRubyCount = 84;
    game.open(create<Screen>());
    showPopup(create<ShopLayer>(ShopTab::Coins));
    game.press("10000, ok").settle(3);
    EXPECT_TRUE(game.sees("NT$1,990"));
    // The shortage is noticed in the game: the rubies' tab opens without the server being asked.
    EXPECT_EQ(game.lastRequest(), Cmd::None);
    game.press("活動").settle(1).press("close").settle(2); // the offer has taken the shop's place
    EXPECT_EQ(ClsPublic::get().getState(), State::Map);
}

// The shop has closed by then.
TEST(ShopLayer, LeadsToTheOfferWithTabs) {
    // The offer is 10 plus the first tab on sale, so tab 2 gives 12. Without such a tab it is 999,
    // the offer in which everything is sold.
    const struct {
        int firstTab, shown;
    } cases[] = {{2, 12}, {NoOffer, 999}};
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        int shown = 0;
        // Notes 0 if a popup is still open at the call. That matches neither row, so the test also
        // fails when the shop closes too late.
        showPackage = [&shown](int offer) { shown = Popup::topmost() ? 0 : offer; };
        ClsPublic::get().mPackages->mOfferKind = c.firstTab;
        ClsPublic::get().setState(State::Map);
        game.open(create<Screen>());
        showPopup(create<ShopLayer>(ShopTab::Coins));
        game.settle(1).press("活動").settle(1);
        EXPECT_EQ(shown, c.shown);
    }
}

// Over a game or a ship nobody chooses friends.
TEST(ShopLayer, SellsGiftsOnTheMapOnly) {
    for (const int state : {int(State::Map), int(State::Play), int(State::ShipInfo)}) {
        Game game;
        fillWorld(60);
        int gift = 0;
        // Replaced to note the product. Outside the map the same tap must leave it at 0; on the
        // map it picks product 601.
        showRubyGift = [&gift](int product) { gift = product; };
        ClsPublic::get().setState(state);
        game.open(create<Screen>());
        showPopup(create<ShopLayer>(ShopTab::Gifts));
        game.settle(1).tap({135, 180}).settle(1);
        EXPECT_EQ(gift, state == State::Map ? 601 : 0);
    }
}

// A film brings a potion, one an hour: a phone whose clock is put back doesn't make the player wait longer.
TEST(ShopLayer, ShowsAFilmAnHour) {
    // The wait is 60 minutes: 10 minutes after a film there is none, after 61 there is one. -600
    // puts the last film ten hours ahead of the clock, as when the clock was set back, and the
    // film must be offered at once.
    const struct {
        int minutesAgo;
        const char *mark;
    } cases[] = {{10, "tag_free_portion_off"}, {61, "tag_free_portion_on"}, {-600, "tag_free_portion_on"}};
    for (const auto &c : cases) {
        Game game;
        fillWorld(60);
        // In milliseconds, like the clock's ticks, so the wait of an hour is 3,600,000.
        constexpr int64_t Minute = 60'000;
        Shop &shop = *ClsPublic::get().mShop;
        shop.mFreeSora = 1;
        shop.mFreeSoraWait = 60 * Minute;
        ClsSharedPreferences::get().setVideoDisplayTime(ClsPublic::getTimeTick() - c.minutesAgo * Minute);
        ClsPublic::get().setState(State::Map);
        game.open(create<Screen>());
        showPopup(create<ShopLayer>(ShopTab::Shells));
        game.settle(2);
        EXPECT_TRUE(game.sees(c.mark)) << c.minutesAgo;
    }
}
