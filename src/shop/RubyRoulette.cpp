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

constexpr int RealPrize = 0; // a "gacha_type": it is sent home

// Goods, or an item. The letter is a small picture of it in the wheel's font.
const struct Look {
    int goods, item;
    const char *picture, *label, *text;
} looks[] = {
    {Goods::Coins, 0, "roulette/pop_item_coin.png", "c x%d", "獲得了%d個硬幣\n請確認禮物箱。"},
    {Goods::Rubies, 0, "roulette/pop_item_ruby.png", "r x%d", "獲得了%d個紅寶石\n請確認禮物箱。"},
    {Goods::Shells, 0, "roulette/pop_item_potion.png", "o x%d", "獲得了%d個藥水\n請確認禮物箱。"},
    {Goods::Keys, 0, "roulette/pop_item_key.png", "k x%d", "獲得了%d個鑰匙\n請確認禮物箱。"},
    {0, 101, "roulette/pop_item_stop.png", "t x%d", "獲得了%d個STOP\n請確認禮物箱。"},
    {0, 102, "roulette/pop_item_hint.png", "h x%d", "獲得了%d個HINT\n請確認禮物箱。"},
    {0, 103, "roulette/pop_item_pass.png", "p x%d", "獲得了%d個PASS\n請確認禮物箱。"},
    {0, 104, "roulette/pop_item_slow.png", "s x%d", "獲得了%d個SLOW\n請確認禮物箱。"},
    {0, 106, "roulette/pop_item_auto.png", "a x%d", "獲得了%d個AUTO\n請確認禮物箱。"},
};

const Look *lookOf(const Prize &prize) {
    const Look *const found = std::ranges::find_if(looks, [&prize](const Look &look) {
        return prize.item_id > 0 ? look.item == prize.item_id : !look.item && look.goods == prize.goods_id;
    });
    return found == std::end(looks) ? nullptr : found;
}

const char *giftOf(const Prize &prize) {
    return prize.realgoods_id % 2 ? "roulette/pop_item_gift_2.png" : "roulette/pop_item_gift_1.png";
}

// ---- what the wheel has brought

class PrizePopup : public Popup {
public:
    PrizePopup(std::string text, const char *picture)
        : mText(std::move(text))
        , mPicture(picture) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        const Picture pictures[] = {
            {"popup/pop_small.webp", {191, 421}, -1000},
            {"roulette/text_celebrate.png", {400, 398}, -900, {0.5f, 1}},
            {"roulette/pop_small_notice.png", {204, 345}, -900},
        };
        const Button buttons[] = {{Tag::MessageClose, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
                                  {Tag::MessageOk, "sprite/%s/bt_ok.png", {400, 126}, Press::Ok, {0.5f, 1}}};
        addPictures(pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {468, 222}, {.z = -850});
        addText(mText, {468, 265},
                {.size = 17, .most = 21, .color = Brown, .box = {210, 104}, .valign = VAlign::Top});
        addPicture({mPicture, {468, 219}, 0, {0.5f, 0.5f}, 1.1f});
        addButtons(MenuTag::WheelMessage, buttons);
        mSounds = {Sound::Chest};
        return true;
    }
    void menuClicked(int) override { close(); }

    const std::string mText;
    const char *const mPicture;
};

// Where it will be sent to is asked on a page of the web.
class AddressPopup : public Popup {
    bool init() override {
        if (!Popup::init())
            return false;
        const Picture pictures[] = {
            {"roulette/pop_small_puzzle_1.png", {191, 421}, -1000},
            {"roulette/text_celebrate.png", {400, 398}, -900, {0.5f, 1}},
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
        addText("實體獎品", {400, 133}, {.size = 26, .color = {255, 255, 255}, .box = {240, 36}});
        addButtons(MenuTag::WheelMessage, buttons);
        mSounds = {Sound::Success};
        return true;
    }
    void menuClicked(int) override { close(); }
    void moveScene(int) override { showPopup(create<AddressPopup>()); }

    const char *const mGift;
};

} // namespace

bool RubyRoulette::init() {
    if (!WheelScene::init())
        return false;
    showPrice();
    fill();
    mWheel->rotation = float(ClsPublic::getRandValue(0, 360));
    return true;
}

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
    thing->scale = {1.35f, 1.35f};
    const Ptr<Sprite> icon = create<Sprite>(look->picture);
    icon->position = {30, 10};
    icon->scale = {Shrunk, Shrunk};
    thing->add(icon);
    const Ptr<PictureText> count =
        create<PictureText>(formatText(look->label, prize.gacha_count),
                            slot % 2 ? "roulette/roulette_2.fnt" : "roulette/roulette_1.fnt");
    count->position = {30, 50};
    thing->add(count, 1);
    return thing;
}

void RubyRoulette::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toMap();
    ClsPublic &game = ClsPublic::get();
    if (game.mShop->mRouletteFree || game.mRubyCount >= Price::TurnWheel)
        return request(Cmd::RubyRoulette);
    showMessage(localized("MAIN_MENU_CPP_TEXT21"), [] {
        ClsPublic &game = ClsPublic::get();
        game.mMap->mWish = {.to = Code::ToOutsidePage}; // the shop opens there
        toMap();
    });
}

void RubyRoulette::answered(int, bool ok) {
    const Shop &shop = *ClsPublic::get().mShop;
    if (!ok)
        return;
    if (shop.mRouletteOpen <= 0)
        return showMessage(localized("GALLERY_LIST_CPP_TEXT1"), {}, [] { toMap(); });
    if (shop.mRouletteRow == None)
        return tellRefusal();
    fill();
    button(Tag::Spin)->setEnabled(false);
    turn(spinTo(shop.mRouletteRow));
}

void RubyRoulette::stopped(int) {
    Shop &shop = *ClsPublic::get().mShop;
    shop.mRouletteFree = 0;
    showPrice();
    const Prize &prize = shop.mRouletteTable[shop.mRouletteRow];
    const Look *look = lookOf(prize);
    if (prize.gacha_type == RealPrize)
        showPopup(create<RealPrizePopup>(giftOf(prize)));
    else
        showPopup(look && prize.gacha_type == 1
                      ? create<PrizePopup>(formatText(look->text, prize.gacha_count), look->picture)
                      : create<PrizePopup>("獲得了\n實體獎品。", giftOf(prize)));
}
