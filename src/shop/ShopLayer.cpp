/*
 * Builds the shop as a popup with a row of tabs above one shelf of goods. The table of tabs says
 * which rows of the shop's table are on sale, which pictures the cards wear and how they are
 * bought. A press on a tab goes through menuUpdate, which relights the tabs, swaps the shelf and
 * hangs the free mark; a press on a card comes back from the shelf by a callback and ends in
 * cardChosen. mTab holds the tab on show, and mFromMap, read once at the start, decides whether
 * offers, gifts and free marks can be had.
 */
#include "shop/ShopLayer.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/GiftBox.h"
#include "core/Phone.h"
#include "core/WorldTracking.h"
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/ui/AwaitPictures.h"
#include "core/ui/List.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "engine/Action.h"
#include "shop/PriceTag.h"
#include "shop/rules/Goods.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

const Picture background[] = {
    {"ready/pop_stage_b.webp", {44, 434}, -1000},
    {"sprite/%s/pop_title_shop.webp", {368, 419}, -900},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {707, 430}, Press::Close}};

constexpr Vec2 FirstTab{72, 358}, FirstCard{72, 313};
constexpr float TabPitch = 94, Gap = 6;

constexpr int NoRow = -1;

struct Tab {
    int number, button;
    const char *name;                                           // in its button's pictures
    // The index is the card's place, so place 0 of the ruby tab is row 49. The first NoRow ends
    // the shelf, and a row after a gap would not be shown.
    std::array<int, 5> rows{NoRow, NoRow, NoRow, NoRow, NoRow}; // of the shop's table
    // Null where a tab has no rows, so cardPicture must not be called for such a tab.
    const char *cards = nullptr;                                // by place
    int sale = 0;
};

// From left to right; the tab of offers has no shelf.
const Tab tabs[] = {
    {ShopTab::Rubies, Tag::TabRubies, "ruby", {49, 0, 1, 2, 4}, "shop/shop1_%02d_b.webp", Sale::Rubies},
    {None, Tag::TabEvents, "event"},
    {ShopTab::Coins, Tag::TabCoins, "coin", {5, 6, 7, 8, 9}, "shop/shop2_%02d.webp", Sale::Coins},
    {ShopTab::Shells, Tag::TabShells, "shell", {10, 11, 12, 13, NoRow}, "shop/shop3_%02d.webp", Sale::Shells},
    {ShopTab::Bundles, Tag::TabItems, "item", {45, 46, 47, 48, NoRow}, "shop/shop6_%02d.webp", Sale::Coins},
    {ShopTab::Gifts,
     Tag::TabGifts,
     "gift",
     {43, 44, NoRow, NoRow, NoRow},
     "sprite/%s/shop5_%02d.webp",
     Sale::Gift},
    {ShopTab::Premium, Tag::TabPremium, "prm"},
};

// An unknown number falls back to the first tab, rubies. The reference points into the static
// table, so a Shelf can keep it.
const Tab &tabOf(int number) {
    const Tab *const found = std::ranges::find(tabs, number, &Tab::number);
    return found == std::end(tabs) ? tabs[0] : *found;
}

const Shop::Row &offerOf(int row) {
    return ClsPublic::get().mShop->mShopTable[row];
}

std::string cardPicture(const Tab &tab, int place) {
    // mFirstBuyDone goes by place, not by row, and is read for rubies alone.
    const bool firstTime = tab.sale == Sale::Rubies && !ClsPublic::get().mShop->mFirstBuyDone[place];
    // The language goes in first, which leaves just the number for formatText. Place 0 of the
    // rubies gives shop1_01_e_b while its mFirstBuyDone is unset, and shop1_01_b after that.
    return formatText(inLanguage(firstTime ? "shop/shop1_%02d_e_b.webp" : tab.cards), place + 1);
}

// What is on sale in one tab. The cards tell the shop that one has been chosen.
class Shelf : public Panel {
public:
    Shelf(const Tab &tab, bool onMap, std::function<void(int)> chosen)
        : mTab(tab)
        , mOnMap(onMap)
        , mChosen(std::move(chosen)) {}

private:
    bool init() override {
        Panel::init();
        addPicture({mTab.number == ShopTab::Premium ? "shop_p/shop_base_4.webp" : "shop/shop_base_3.webp",
                    {63, 321},
                    -1000});
        // This tab has no rows. A list fills the shelf instead, and the menu of cards is never
        // made.
        if (mTab.number == ShopTab::Premium) {
            const Ptr<ListTableView> list = create<ListTableView>(ListKind::Premium);
            add(list, 1);
            return true;
        }
        Vec2 corner = FirstCard;
        for (int place = 0; place < int(mTab.rows.size()) && mTab.rows[size_t(place)] != NoRow; ++place) {
            // ShopLayer::cardChosen gets the place back by taking FirstCard off, so the tags must
            // run on without gaps.
            const int tag = Tag::FirstCard + place;
            const std::string picture = cardPicture(mTab, place);
            const Button card[] = {{tag, picture, corner}};
            addButtons(MenuTag::ShopShelf, card);
            MenuItem &item = *button(tag);
            describe(item, offerOf(mTab.rows[size_t(place)]));
            if (mTab.sale == Sale::Gift && !mOnMap) { // not in the middle of something else
                item.grey = true;
                item.setEnabled(false);
            }
            // Moves on by the card's own width: one 110 wide at 72 puts the next at 188. After the
            // loop this is the first free corner, where the shell and gift tabs hang one thing
            // more.
            corner.x += item.size.width + Gap;
        }
        if (mTab.number == ShopTab::Shells) {
            const Button ask[] = {{Tag::AskFriends, "sprite/%s/shop3_05.webp", corner}};
            addButtons(MenuTag::ShopShelf, ask);
            tellNextShell();
        }
        if (mTab.number == ShopTab::Gifts)
            addPicture({"sprite/%s/shop5_03.webp", corner});
        return true;
    }

    // Who has run out of them may rather wait.
    void tellNextShell() {
        const Ptr<Label> words = addText("", {574, 404}, {.size = 17, .color = {255, 255, 255}}, 1);
        const auto tell = [words] {
            ClsPublic &game = ClsPublic::get();
            game.checkConchAutoMake();
            // 125000 milliseconds are 125 seconds, shown as 2 minutes and 5 seconds. With less
            // than a second left, or the timer off, the text is empty.
            const int64_t seconds = game.mConchTimerOn ? game.mConchTimeLeft / 1000 : 0;
            words->setText(seconds > 0
                               ? formatText("再%d分%d秒多一瓶藥水", int(seconds / 60), int(seconds % 60))
                               : std::string());
        };
        // Once right away, so that the line needn't wait for the first tick.
        tell();
        schedule("next shell", 0.2f, tell);
    }

    // ---- a card: what is written on it moves with it

    static Vec2 placeOn(const MenuItem &card, Vec2 fromCorner) {
        // Places are given from the card's upper left corner, with y below zero going down, while
        // a child's y counts from the bottom. On a card 270 high, -243 becomes 27.
        return {fromCorner.x, card.size.height + fromCorner.y};
    }
    static void write(MenuItem &card, const std::string &text, Vec2 at, const TextStyle &style,
                      Vec2 anchor = {0.5f, 0.5f}) {
        const Ptr<Label> label = create<Label>(text, style);
        label->anchor = anchor;
        label->position = placeOn(card, at);
        card.add(label, 1);
    }
    static void pin(MenuItem &card, std::string_view picture, Vec2 at) {
        const Ptr<Sprite> sprite = create<Sprite>(inLanguage(picture));
        sprite->anchor = {0, 1};
        sprite->position = placeOn(card, at);
        card.add(sprite, 1);
    }

    void describe(MenuItem &card, const Shop::Row &offer) const {
        const float middle = card.size.width / 2;
        // Rubies and gifts cost money, the rest is paid for in rubies. A price in rubies is
        // anchored at its left edge, so a longer number grows to the right.
        if (mTab.sale == Sale::Rubies || mTab.sale == Sale::Gift)
            write(card, priceInMoney(offer), {middle, -243}, priceTag());
        else
            write(card, withCommas(int(offer.price_ruby)), {middle + 10, -243}, priceTag(Align::Left),
                  {0, 0.5f});
        if (mTab.sale == Sale::Gift)
            return describeGift(card, int(offer.shop_id));
        // Gifts have left by now. A ruby card gets no number here, just its price and the praise.
        if (mTab.sale != Sale::Rubies)
            writeNumber(card, countIn(offer), placeOn(card, {63, -184}), // on a wide one, too
                        {.digits = "numimg/num_shop_%d.webp", .pitch = 18, .align = Align::Centre});
        praise(card, offer);
    }

    // "獎勵50%"
    static void praise(MenuItem &card, const Shop::Row &offer) {
        const float bonus = bonusOf(offer), original = offer.original_count_value;
        // Both are factors, and bonusOf goes before the original one. Nothing is written when
        // there is no bonus and the original is 1 or less.
        if (bonus <= 0 && original <= 1)
            return;
        // 1.5 reads as 50 per cent. It is rounded before 100 is taken off, as a float can come out
        // a hair below the whole and would lose one per cent if it were cut.
        const int percent = int(std::lround((bonus > 0 ? bonus : original) * 100)) - 100;
        const bool always = offer.bonus_count_value < 0; // nothing special today
        write(card, formatText("獎勵%d%%", percent), {card.size.width / 2 + (always ? 0 : 15), -30},
              {.size = 16,
               .color = always ? Brown : Color{184, 40, 125},
               .outline = 2,
               .outlineColor = {255, 255, 255}});
        if (bonus > 0)
            pin(card, "shop/shop_tag_ev1.webp", {0, 0});
    }

    // What the friend gets, and how many keys the player.
    static void describeGift(MenuItem &card, int product) {
        const GiftBox gift = giftBox(product);
        const DigitStyle digits{.digits = "numimg/num_b_on_%d.webp", .pitch = 17};
        writeNumber(card, gift.rubies, placeOn(card, {77, -195}), digits);
        writeNumber(card, gift.items, placeOn(card, {209, -195}), digits);
        write(card, formatText("x%d", gift.keys), {225, -163}, {.size = 16, .color = {132, 87, 66}});
        // A factor of exactly 1 means nothing extra. Otherwise 1.3 is shown as 30, on layer 2 and
        // so above the tag, which pin puts on layer 1.
        if (gift.bonus == 1)
            return;
        pin(card, "sprite/%s/shop_tag_ev2.webp", {0, 0});
        writeNumber(card, int(std::lround(gift.bonus * 100)) - 100, placeOn(card, {3, -5}),
                    {.digits = "numimg/num_shop_tag%d.webp",
                     .pitch = 11,
                     .after = "numimg/num_shop_tag_p.webp",
                     .signPitch = 11},
                    2);
    }

    void menuClicked(int tag) override { mChosen(tag); }

    const Tab &mTab;
    const bool mOnMap;
    const std::function<void(int)> mChosen;
};

// What a tab has to sell comes up card by card.
void rise(const Node &cards) {
    // Each card is first set 26 lower and made invisible, so that the relative move ends just
    // where the shelf had put it. The starts lie 0.04 seconds apart: the fifth card waits 0.16 and
    // is in place after 0.32.
    constexpr float way = 26, seconds = 0.16f, between = 0.04f;
    float wait = 0;
    for (const NodePtr &card : cards.children()) {
        card->position.y -= way;
        card->opacity = 0;
        card->run(sequence(delay(wait), together(easeOut(moveBy(seconds, {0, way})), fadeIn(seconds))));
        wait += between;
    }
}

} // namespace

bool ShopLayer::init() {
    if (!Popup::init())
        return false;
    trackWorld();
    // Has to be read before enterState, after which the map is no longer the current state.
    // addTabs and the shelves depend on it.
    mFromMap = ClsPublic::get().getState() == State::Map;
    enterState(State::Shop);

    addPictures(background);
    addButtons(MenuTag::Shop, closeButton);
    addTabs();
    // Comes after addTabs, because it changes the pictures of buttons that must exist by then.
    menuUpdate(mTab);
    return true;
}

void ShopLayer::addTabs() {
    Vec2 corner = FirstTab;
    for (const Tab &tab : tabs) {
        // Skipped before corner moves on, so the other tabs close up: coins then stand at 166 and
        // not at 260.
        if (tab.button == Tag::TabEvents && !mFromMap)
            continue;
        const std::string picture = formatText("sprite/tw/shop_menu_%s_off.webp", tab.name);
        const Button button[] = {
            {tab.button, picture, corner, tab.button == Tag::TabEvents ? Press::Ok : Press::Stay}};
        addButtons(MenuTag::Shop, button);
        corner.x += TabPitch;
    }
    const Shop &shop = *ClsPublic::get().mShop;
    // 43 and 44 are the rows of the gift tab. A bonus on either one marks the tab, and so does
    // mShowGiftMark.
    if (shop.mShowGiftMark == 1 || bonusOf(offerOf(43)) > 0 || bonusOf(offerOf(44)) > 0)
        addPicture({"shop/shop_tag_ev3.webp", button(Tag::TabGifts)->position + Vec2{-4, 2}, 10});
}

void ShopLayer::menuUpdate(int tab) {
    mTab = tabOf(tab).number;
    // The tab of offers is passed over: it closes the shop, so it is never lit, and away from the
    // map its button isn't there.
    for (const Tab &each : tabs)
        if (each.number != None)
            changeButton(each.button, formatText("sprite/tw/shop_menu_%s_%s.webp", each.name,
                                                 each.number == mTab ? "on" : "off"));
    lay(true);
    hangFreeMark();
}

// The old shelf stays, deaf, until all that lies on the new one can be seen.
void ShopLayer::lay(bool rises) {
    // The shelf remembers the tab it was made for. While the old one still hangs, mTab is already
    // the new tab, and a place on the old shelf would be looked up in the wrong rows: place 0 is
    // row 5 for coins but row 10 for shells.
    const NodePtr next = create<Shelf>(tabOf(mTab), mFromMap, [this, tab = mTab](int tag) {
        if (tab == mTab)
            menuClicked(tag);
    });
    // Holds the new shelf by value, so that it lives until it is hung. mShelf is read when this
    // runs, so whichever shelf hangs by then is the one taken down.
    const auto turn = [this, next, rises] {
        if (mShelf)
            mShelf->removeFromParent();
        mShelf = next;
        board().add(mShelf, -800);
        // The premium shelf has no such menu and simply appears.
        if (const Node *cards = mShelf->child(MenuTag::ShopShelf); cards && rises)
            rise(*cards);
    };
    // The first shelf has no forerunner to keep in view, so it is hung at once.
    mShelf ? whenPicturesAreThere(board(), turn) : turn();
}

void ShopLayer::menuClicked(int tag) {
    // The tab of offers is found in the table too, so it has to be caught before the general
    // branch, which would pass None to menuUpdate. A tag that no branch knows is taken for a card,
    // so a new button needs a branch of its own.
    const auto *const tab = std::ranges::find(tabs, tag, &Tab::button);
    if (tag == Tag::Close)
        close();
    else if (tag == Tag::TabEvents)
        close(tag);
    else if (tab != std::end(tabs))
        menuUpdate(tab->number);
    else if (tag == Tag::AskFriends)
        loadAskSora();
    else if (tag == Tag::MarkRubies || tag == Tag::MarkShells)
        freeMarkChosen();
    else
        cardChosen(tag - Tag::FirstCard);
}

// The offer with tabs hangs where the shop has been; one of its posters says that nothing is on sale.
void ShopLayer::moveScene(int choice) {
    if (choice == Tag::TabEvents)
        showPackage(ClsPublic::get().mPackages->tabbedOffer());
}

void ShopLayer::cardChosen(int place) {
    const Tab &tab = tabOf(mTab);
    // Place 2 of the shells is row 12. What is bought is that row's shop_id, not the row number.
    const int product = int(offerOf(tab.rows[size_t(place)]).shop_id);
    if (tab.sale == Sale::Gift)
        showRubyGift(product);
    else
        buy(tab.sale, product, {});
}

// ---- something free, in two of the tabs

void ShopLayer::hangFreeMark() {
    constexpr Vec2 Above{75, 592}, Hanging{75, 481};
    // The old mark and its timer go first at every change of tab. The timer reaches for the shell
    // mark's button, which the other tabs don't have.
    board().removeChild(MenuTag::ShopFree);
    cancel("free time");
    const Shop &shop = *ClsPublic::get().mShop;
    const bool rubies = mTab == ShopTab::Rubies && shop.mFreeRuby == 1;
    const bool shells = mTab == ShopTab::Shells && shop.mFreeSora == 1;
    if (!mFromMap || (!rubies && !shells))
        return;
    const Button mark[] = {{rubies ? Tag::MarkRubies : Tag::MarkShells,
                            rubies ? "sprite/%s/tag_free_rubi.webp" : "sprite/%s/tag_free_portion_on.webp",
                            Above}};
    addButtons(MenuTag::ShopFree, mark);
    button(mark->tag)->run(moveTo(0.2f, Hanging));
    if (shells) {
        // Once right away, so that the mark has the proper picture before the first tick.
        showFreeTime();
        schedule("free time", 0.5f, [this] { showFreeTime(); });
    }
}

// Between two films one has to wait.
void ShopLayer::showFreeTime() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    MenuItem &mark = *button(Tag::MarkShells);
    // The digits are made anew at each call, so the old ones have to go or they would pile up.
    mark.removeAllChildren();
    // Times are in milliseconds until the division. With a wait of 300000 and a film shown 90000
    // ago, 210 seconds are left. A shown of 0 means that there is nothing to wait for.
    const int64_t now = ClsPublic::getTimeTick(), shown = saved.getVideoDisplayTime(),
                  left = (ClsPublic::get().mShop->mFreeSoraWait + shown - now) / 1000;
    const bool waits = left >= 1 && shown <= now; // the phone's clock may have been put back
    // The wait is over, or the clock has run backwards. Zero is saved, and freeMarkChosen lets a
    // film start only when it finds zero.
    if (shown && !waits) {
        saved.setVideoDisplayTime(0);
        saved.saveGameData();
    }
    changeButton(Tag::MarkShells,
                 waits ? "sprite/%s/tag_free_portion_off.webp" : "sprite/%s/tag_free_portion_on.webp");
    if (!waits)
        return;
    constexpr float places[] = {26, 38, 46, 53, 65};
    const std::string clock = formatText("%02d:%02d", left / 60, left % 60);
    // The bound keeps the drawing within the five places, however long the text is.
    for (size_t i = 0; i < std::min(clock.size(), std::size(places)); ++i) {
        // The colon's picture is the one named 00; a digit's picture bears the digit itself.
        const std::string digit = clock[i] == ':' ? "00" : clock.substr(i, 1);
        const Ptr<Sprite> sprite = create<Sprite>("bounsbox/bonusbox_time_" + digit + ".webp");
        sprite->anchor = {0, 1};
        sprite->position = {places[i], mark.size.height - 78};
        mark.add(sprite, 1);
    }
}

void ShopLayer::freeMarkChosen() {
    if (mTab == ShopTab::Rubies)
        return loadOutSideAD();
    // Anything but zero means that showFreeTime is still counting down, so the press is passed
    // over.
    if (ClsSharedPreferences::get().getVideoDisplayTime())
        return;
    // The film is started only after the phone has said that it has one. The signatures are JNI's:
    // no arguments, and a boolean or nothing in return.
    if (askPhone<bool>("TNK_hasVideoAd", "()Z"))
        callPhone("TNK_videoAdPressed", "()V");
    else
        showMessage(localized("NOTICE_CPP_TEXT8"));
}
