/*
 * Turns a wheel to a prize that is already picked when it starts, and shows what was won. A press
 * sends a request, answered turns the wheel to the chosen row, and stopped opens a popup that
 * suits the prize. They share the Shop state, in which a slot and a row of the prize table are the
 * same number, so what thing draws at a slot is what stopped announces. The table of looks ties
 * goods and items to their icon, their count and their message.
 */
#include "shop/RubyRoulette.h"

#include "core/ClsPublic.h"
#include "core/Prices.h"
#include "core/state/MapProgress.h"
#include "core/ui/Popup.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "engine/PictureText.h"

#include <algorithm>

namespace {

using Prize = Shop::Prize;

enum { RealPrize, InMailbox }; // a "gacha_type"; the first is sent home

// Goods, or an item. In the wheel's font the letter is the word that one counts it with.
const struct Look {
    // Rows for goods have item 0 and rows for items have goods 0. label and text each take one
    // number, the count.
    int goods, item;
    const char *picture, *label, *text;
} looks[] = {
    {Goods::Coins, 0, "roulette/pop_item_coin.png", "%d c", "獲得了%d個硬幣\n請確認禮物箱。"},
    {Goods::Rubies, 0, "roulette/pop_item_ruby.png", "%d r", "獲得了%d個紅寶石\n請確認禮物箱。"},
    {Goods::Shells, 0, "roulette/pop_item_potion.png", "%d o", "獲得了%d個藥水\n請確認禮物箱。"},
    {Goods::Keys, 0, "roulette/pop_item_key.png", "%d k", "獲得了%d個鑰匙\n請確認禮物箱。"},
    {0, 101, "roulette/pop_item_stop.png", "%d t", "獲得了%d個STOP\n請確認禮物箱。"},
    {0, 102, "roulette/pop_item_hint.png", "%d h", "獲得了%d個HINT\n請確認禮物箱。"},
    {0, 103, "roulette/pop_item_pass.png", "%d p", "獲得了%d個PASS\n請確認禮物箱。"},
    {0, 104, "roulette/pop_item_slow.png", "%d s", "獲得了%d個SLOW\n請確認禮物箱。"},
    {0, 106, "roulette/pop_item_auto.png", "%d a", "獲得了%d個AUTO\n請確認禮物箱。"},
};

const Look *lookOf(const Prize &prize) {
    const Look *const found = std::ranges::find_if(looks, [&prize](const Look &look) {
        // An item_id above zero goes before goods_id. Otherwise rows with an item are passed over:
        // they carry goods 0, and a prize with goods_id 0 would match the first of them.
        return prize.item_id > 0 ? look.item == prize.item_id : !look.item && look.goods == prize.goods_id;
    });
    return found == std::end(looks) ? nullptr : found;
}

std::string textOf(const Prize &prize) {
    if (prize.gacha_type != InMailbox)
        return "獲得了\n實體獎品。";
    const Look *look = lookOf(prize);
    // A prize without a row in looks gives an empty message.
    return look ? formatText(look->text, prize.gacha_count) : "";
}

// Goes by whether realgoods_id is odd: 3 gives gift_2, 4 gives gift_1. The wheel and the popup
// both ask here, so they show the same picture.
const char *giftOf(const Prize &prize) {
    return prize.realgoods_id % 2 ? "roulette/pop_item_gift_2.png" : "roulette/pop_item_gift_1.png";
}

// ---- what the wheel has brought

constexpr Picture celebration{"roulette/text_celebrate.png", {400, 398}, -900, {0.5f, 1}};
constexpr Picture notice{"sprite/%s/pop_title_notice.webp", {400, 402}, -900, {0.5f, 1}};

// Tells it, or why the wheel doesn't turn.
class WheelMessage : public Popup {
public:
    // The text is copied into a string, since a caller may pass a temporary, as textOf's result
    // is, and init reads it only later.
    WheelMessage(const Picture &heading, std::string_view text, int sound,
                 std::function<void(int)> closed = {})
        : mHeading(heading)
        , mText(text)
        , mClosed(std::move(closed)) {
        mSounds = {sound};
    }

private:
    bool init() override {
        if (!Popup::init())
            return false;
        const Picture pictures[] = {
            {"popup/pop_small.webp", {191, 421}, -1000},
            mHeading,
            bellTells.beside,
        };
        const Button buttons[] = {{Tag::MessageClose, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
                                  {Tag::MessageOk, "sprite/%s/bt_ok.png", {400, 126}, Press::Ok, {0.5f, 1}}};
        addPictures(pictures);
        addText(mText, bellTells.textAt, bellTells.text);
        addButtons(MenuTag::WheelMessage, buttons);
        return true;
    }
    void menuClicked(int tag) override { close(tag); }
    void moveScene(int tag) override {
        // Calling an empty std::function throws, and the message about a won prize is made without
        // one.
        if (mClosed)
            mClosed(tag);
    }

    const Picture mHeading;
    const std::string mText;
    const std::function<void(int)> mClosed;
};

// Where it will be sent to is asked on a page of the web.
class AddressPopup : public Popup {
    bool init() override {
        if (!Popup::init())
            return false;
        const Picture pictures[] = {
            {"roulette/pop_small_puzzle_1.png", {191, 421}, -1000},
            celebration,
            {"roulette/pop_small_puzzle_2.png", {347, 330}, -800},
        };
        const Button buttons[] = {
            {Tag::Close2, "roulette/bt_result_web.png", {400, 118}, Press::Close, {0.5f, 1}}};
        addPictures(pictures);
        addButtons(MenuTag::WheelMessage, buttons);
        return true;
    }
    void menuClicked(int) override { close(); }
};

// The first of two steps for a prize that is sent home: when it closes, AddressPopup follows.
class RealPrizePopup : public Popup {
public:
    explicit RealPrizePopup(const char *gift)
        : mGift(gift) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        playScene(board(), "ccbi/ranking_hall_enroll.ccbi", "hall_ef", {400, 240}, {.z = -1000});
        const Picture pictures[] = {
            {"roulette/pop_result_text.png", {400, 220}, -900, {0.5f, 0.5f}},
            {mGift, {400, 240}, -800, {0.5f, 0.5f}},
        };
        const Button buttons[] = {
            {Tag::TakePrize, "roulette/bt_result_get.png", {400, 60}, Press::Close, {0.5f, 0.5f}}};
        addPictures(pictures);
        addText("實體獎品", {400, 133}, {240, 36}, 20);
        addButtons(MenuTag::WheelMessage, buttons);
        mSounds = {Sound::Success};
        return true;
    }
    void menuClicked(int) override { close(); }
    void moveScene(int) override { showPopup(create<AddressPopup>()); }

    // Just the pointer is kept. giftOf returns string literals, which last as long as the program;
    // a name put together at run time would need a std::string here.
    const char *const mGift;
};

} // namespace

bool RubyRoulette::init() {
    if (!WheelScene::init())
        return false;
    showPrice();
    fill();
    // A random angle to start from, so that the wheel needn't look the same at each visit.
    mWheel->rotation = float(ClsPublic::getRandValue(0, 360));
    return true;
}

// Called at the start and after each turn. It enables the button that answered has switched off
// and picks the pictures by mRouletteFree, which therefore has to be up to date before the call.
void RubyRoulette::showPrice() {
    MenuItem &play = *button(Tag::Spin);
    play.setEnabled(true);
    if (ClsPublic::get().mShop->mRouletteFree)
        play.setPictures("roulette/bt_plaly_f_off.png", "roulette/bt_plaly_f_on.png",
                         "roulette/bt_plaly_dis.png");
    else
        play.setPictures("roulette/bt_plaly_off.png", "roulette/bt_plaly_on.png",
                         "roulette/bt_plaly_dis.png");
}

NodePtr RubyRoulette::thing(int slot) {
    constexpr float Shrunk = 0.8f;
    const Prize &prize = ClsPublic::get().mShop->mRouletteTable[slot];
    // A row of zeros has type 0, which is RealPrize, and would be drawn as gift_1 because 0 is
    // even. If it has no look either, the slot stays empty.
    if (prize.gacha_type == RealPrize && prize.gacha_count == 0 && prize.realgoods_id == 0 && !lookOf(prize))
        return {}; // no table yet
    if (prize.gacha_type == RealPrize) {
        const Ptr<Sprite> gift = create<Sprite>(giftOf(prize));
        gift->scale = {Shrunk, Shrunk};
        return gift;
    }
    const Look *look = lookOf(prize);
    if (!look)
        return {};
    const NodePtr thing = create();
    thing->size = {60, 60};
    const Ptr<Sprite> icon = create<Sprite>(look->picture);
    icon->position = {30, 10};
    icon->scale = {Shrunk, Shrunk};
    thing->add(icon);
    // 30 coins give the text "30 c". Even slots use the first font, odd ones the second.
    const Ptr<PictureText> count =
        create<PictureText>(formatText(look->label, prize.gacha_count),
                            slot % 2 ? "roulette/roulette_2.fnt" : "roulette/roulette_1.fnt");
    count->position = {30, 50};
    thing->add(count, 1);
    return thing;
}

// A free turn needs them on hand, too, but isn't used up when they are short.
void RubyRoulette::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toMap();
    // Only the request goes out here. The wheel stays at rest until answered has seen what came of
    // it.
    if (ClsPublic::get().mRubyCount >= Price::TurnWheel)
        return request(Cmd::RubyRoulette);
    showPopup(create<WheelMessage>(notice, localized("MAIN_MENU_CPP_TEXT21"), Sound::Popup, [](int choice) {
        // Only Ok leads on to the shop; the cross leaves the player at the wheel.
        if (choice != Tag::MessageOk)
            return;
        ClsPublic::get().mMap->mWish = {.to = Code::ToOutsidePage}; // the shop opens there
        toMap();
    }));
}

void RubyRoulette::answered(int, bool ok) {
    const Shop &shop = *ClsPublic::get().mShop;
    // A failed request changes nothing here, so the button can be pressed again.
    if (!ok)
        return;
    // A closed wheel sends the player back to the map whichever button he presses, as the tag is
    // ignored.
    if (shop.mRouletteOpen <= 0)
        return showPopup(create<WheelMessage>(notice, localized("GALLERY_LIST_CPP_TEXT1"), Sound::Popup,
                                              [](int) { toMap(); }));
    // With None there is no slot to turn to, and stopped would have no row to look up.
    if (shop.mRouletteRow == None)
        return tellRefusal();
    // Drawn again before it turns, so that the wheel shows the table that the row points into. Row
    // 5 is slot 5, both for thing and for spinTo. The button then stays off until stopped calls
    // showPrice.
    fill();
    button(Tag::Spin)->setEnabled(false);
    turn(spinTo(shop.mRouletteRow));
}

// The slot isn't needed: the row that spinTo was given is still in mRouletteRow.
void RubyRoulette::stopped(int) {
    Shop &shop = *ClsPublic::get().mShop;
    // Cleared before showPrice reads it, so that the button comes back with the pictures for a
    // paid turn.
    shop.mRouletteFree = 0;
    showPrice();
    const Prize &prize = shop.mRouletteTable[shop.mRouletteRow];
    if (prize.gacha_type == RealPrize)
        showPopup(create<RealPrizePopup>(giftOf(prize)));
    else
        showPopup(create<WheelMessage>(celebration, textOf(prize), Sound::Chest));
}
