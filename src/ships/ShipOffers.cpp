/*
 * Builds the two popups that offer a single ship over the map: one just unlocked, at a reduced
 * price or as a gift, and one recommended, to buy or to level up. The two functions at the end
 * choose the ship, and the popups copy it with its deal. A click on the buying button goes through
 * buy to orderOf and on as a request; success, reported by answered or noticed in uncovered, ends
 * in bought. The choice given to close then tells moveScene whether to open the shop at that ship,
 * its own page, or neither.
 */
#include "ships/ShipOffers.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/ShipLook.h"
#include "core/Tables.h"
#include "core/state/Ships.h"
#include "core/ui/Popup.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Ships.h"
#include "ships/ShipParts.h"

#include <algorithm>
#include <array>

namespace {

constexpr int GiftRow = 1;
constexpr DigitStyle PriceDigits{.digits = "numimg/num_rank_%d.webp", .pitch = 16};

const Picture newPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_rcmship_2.webp", {310, 398}, -900},
    {"sprite/%s/pop_rcmship_sale2.webp", {211, 338}, -900},
};
const Picture recommendedPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_rcmship_1.webp", {335, 397}, -900},
};
const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close}};

// What both offers share: a ship in its window, what it can do, and one button for it.
class ShipOffer : public Popup {
protected:
    enum Choice { Decline, Bought, ToItsPage };

    ShipOffer(const TableShip &ship, const ShipDeal &deal)
        : mShip(ship)
        , mDeal(deal) {}

    void write(std::string_view text, Vec2 at, float size = 15, Size box = {400, 60}) {
        addText(text, at, {.size = size, .most = size + 4, .color = Brown, .box = box});
    }

    void showShip(Vec2 nameAt) {
        addPicture({.file = shipPicture(mShip.ship_id), .at = {234, 320}, .scale = 0.6f});
        write(mShip.name, nameAt, 18, {220, 30});
    }

    // Brings the close button along, so a window calls this once.
    void buttonFor(int tag, std::string_view picture, Vec2 at) {
        addButtons(MenuTag::NewShip, closeButton);
        addButtons(MenuTag::NewShip, std::array{Button{tag, picture, at}});
    }
    void sellForCoins() {
        buttonFor(Tag::Buy, "effect/sprite/bt_buy3.png", {311, 124});
        // A price of 3 digits starts at 380 + 8 = 388, one of 4 digits at 382.
        layOn(Tag::Buy, *addNumber(mDeal.price, {380 + priceShift(mDeal.price), 105}, PriceDigits));
    }
    void sellForRubies() {
        buttonFor(Tag::Buy, "effect/sprite/bt_buy2.png", {320, 124});
        layOn(Tag::Buy, *addNumber(mDeal.price, {mDeal.price < 100 ? 414.0f : 410.0f, 105}, PriceDigits));
    }

    // orderOf gives nothing when the player can't pay, and has opened the shop by then. No request
    // is sent in that case, and this window isn't closed.
    void buy(bool asNew) {
        if (const auto order = orderOf(mShip, mDeal, asNew))
            request(order->command, order->about);
    }

    // Judged by the deal made at the opening, not by the present list. uncovered relies on that:
    // with a ship owned from the start, is_have would otherwise pass for a purchase.
    bool isOwned() const { return mDeal.kind == ShipDeal::LevelUp || mDeal.kind == ShipDeal::None; }

    // A ship can't be bought twice: where only the answer was lost, it is there by now.
    void uncovered() override {
        const int row = rowOf(mShip.ship_id);
        if (!isOwned() && row != None && ClsPublic::get().mShips->mShipList[row].is_have)
            bought();
    }

    void answered(int, bool ok) override {
        if (ok)
            bought();
    }

    virtual void bought() { close(Bought); }

    void moveScene(int choice) override {
        // The row is looked up at the end, since the list may have changed while the window was
        // open. Decline leads nowhere.
        if (choice == Bought)
            loadShopShip(rowOf(mShip.ship_id));
        else if (choice == ToItsPage)
            showShipInfo(rowOf(mShip.ship_id));
    }

    // Copies, because newShipOffer hands over a local ship whose discount it has changed, and
    // mShipList may be refilled while the window is open.
    const TableShip mShip;
    const ShipDeal mDeal;
};

// ---- new ships

class NewShipLayer : public ShipOffer {
public:
    NewShipLayer(const TableShip &ship, const ShipDeal &deal, std::string text, bool isLesson)
        : ShipOffer(ship, deal)
        , mText(std::move(text))
        , mIsLesson(isLesson) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::NewShip);
        letBeRead();
        addPictures(newPictures);
        showShip({493, 291});
        addPicture({"shop/shop_tag_ev1.webp", {211, 338}});
        write(abilityText(mShip, 1), {491, 255});
        write(bonusText(mShip, 1), {491, 225});
        write(mText, {400, 171}, 15, {340, 44});
        // A price of 0 makes it a gift, with Tag::ShipFree, the button that the lesson points at.
        // menuClicked orders it like a purchase all the same.
        if (mDeal.price == 0) {
            buttonFor(Tag::ShipFree, "effect/sprite/bt_ship_freeget.png", {311, 124});
            return true;
        }
        sellForCoins();
        addPicture({"sprite/%s/pop_rcmship_sale.webp", {275, 145}, 1});
        write(std::to_string(mShip.price_coin), {415, 114}, 15, {80, 20});
        addPicture({"popup/pop_rcmship_salebar.webp", {391, 114}, 1});
        return true;
    }

    void entered() override {
        Popup::entered();
        if (!mIsLesson)
            return;
        beginTutorial(FirstStep::FreeShip);
        teach({{.text = tutorialText(0)}}, [this] { pointAtGift(); });
    }

    void pointAtGift() {
        teach({{.holes = {{.at = {399, 91}, .picture = "tutorial/tuto_alpha6.webp", .handAt = {50, -53}}},
                .button = Tag::ShipFree}});
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close(Decline);
        buy(true);
    }

    void answered(int command, bool ok) override {
        if (!ok && mIsLesson)
            pointAtGift(); // once more
        ShipOffer::answered(command, ok);
    }

    void bought() override {
        Ships &ships = *ClsPublic::get().mShips;
        // With both at 0 newShipOffer finds the index at the count and returns nothing, even if
        // more new ships were waiting.
        ships.mNewShipIndex = ships.mNewShipCount = 0; // enough for today
        ShipOffer::bought();
    }

    const std::string mText;
    const bool mIsLesson;
};

// ---- recommended ships

class RecommendedShipLayer : public ShipOffer {
public:
    explicit RecommendedShipLayer(const TableShip &ship)
        : ShipOffer(ship, dealOf(ship)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::RecommendedShip);
        letBeRead();
        addPictures(recommendedPictures);
        // A deal of None counts as owned too, so it gets the page with the level instead of a
        // price.
        isOwned() ? showNextLevel() : showPurchase();
        return true;
    }

    void showNextLevel() {
        const int level = levelOf(mShip);
        addPicture({"sprite/%s/pop_rcmship_lvup.webp", {211, 338}, -900});
        const NodePtr gauge = levelGauge(level);
        gauge->position = {443, 215};
        board().add(gauge);
        write(formatText("LV.%d", level), {413, 208}, 18, {80, 30});
        showShip({493, 303});
        const std::string best = fullAbilityText(mShip);
        constexpr Size line{220, 20};
        write(abilityText(mShip, level), {491, 263}, 15, line);
        if (!best.empty())
            write("(" + best + ")", {491, 247}, 15, line);
        buttonFor(Tag::ShipLevelUp, "sprite/%s/btn_rcmship_lvup.png", {321, 124});
    }

    void showPurchase() {
        addPicture({"sprite/%s/pop_rcmship_fail.webp", {211, 338}, -900});
        showShip({493, 291});
        write(abilityText(mShip, 1), {491, 255});
        write(bonusText(mShip, 1), {491, 225});
        if (mDeal.kind == ShipDeal::Reward)
            buttonFor(Tag::ShipFree, "effect/sprite/bt_ship_freeget.png", {311, 124});
        else if (mDeal.kind == ShipDeal::ForRubies)
            sellForRubies();
        else
            sellForCoins();
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close(Decline);
        // The level isn't bought here: the window closes and moveScene opens the ship's page.
        if (tag == Tag::ShipLevelUp)
            return close(ToItsPage);
        buy(false);
    }
};

} // namespace

NodePtr newShipOffer() {
    constexpr double NewShipFactor = 0.8;
    ClsPublic &game = ClsPublic::get();
    Ships &ships = *game.mShips;
    if (ships.mNewShipIndex >= ships.mNewShipCount)
        return {};
    // Taking it moves the index on, so the following call goes to the next ship even when this one
    // is declined. After the last one both counters return to 0; the reference stays good, as
    // mNewShips itself isn't touched.
    const TableShip &offered = ships.mNewShips[ships.mNewShipIndex++];
    if (ships.mNewShipIndex == ships.mNewShipCount)
        ships.mNewShipIndex = ships.mNewShipCount = 0;

    const auto &all = ships.mShipTable;
    // mNewShips supplies the id and the coin discount, the full table the rest. An unknown id
    // falls back on row 0. The row also picks the text below, so ShipNewOpenTextKeys has to keep
    // the table's order.
    const auto found = std::ranges::find(all, offered.ship_id, &TableShip::ship_id);
    const int row = found == all.end() ? 0 : int(found - all.begin());
    TableShip ship = all[row];
    ship.discount_coin = offered.discount_coin;

    bool isLesson = game.mPlayType == PlayType::Map &&
                    firstStepAt(Teacher::ShipOffer, game.mReachedStage) == FirstStep::FreeShip;
    // The gift is there already: the step is finished here and reported to the server, and the
    // ship is offered at the usual price for new ones.
    if (isLesson && all[GiftRow].is_have) {
        finishStep(FirstStep::FreeShip);
        askServer(Cmd::TutorialStep);
        isLesson = false;
    }
    // The price is cut to whole coins: at 0.8, 1001 comes to 800. In the lesson the ship's own
    // factor counts instead, and 0 makes it free.
    const double factor = isLesson ? ship.discount_coin : NewShipFactor;
    const std::string &text = ShipNewOpenTextKeys[row];
    return create<NewShipLayer>(ship, ShipDeal{ShipDeal::ForCoins, int(ship.price_coin * factor)},
                                text.empty() ? ship.comment : localized(text), isLesson);
}

NodePtr recommendedShipOffer() {
    const Ships &ships = *ClsPublic::get().mShips;
    const int row = rowOf(ships.mRecommendedShip);
    // An id that isn't in the list gives None, and no window is made.
    return row == None ? NodePtr() : NodePtr(create<RecommendedShipLayer>(ships.mShipList[row]));
}
