/*
 * Offers the one item that the server recommends, for coins, and tells the caller which item was
 * bought. checkRecommendItem() has to run before loadRecommendItem(), because it stores in the
 * shared Play the price that the popup shows and compares with the player's coins. The offer
 * itself isn't stored: both functions find it again through mRecommendKind.
 */
#include "core/ClsPublic.h"
#include "core/state/Play.h"
#include "core/state/Shop.h"
#include "core/ui/DigitRow.h"
#include "core/ui/Popup.h"
#include "core/ui/Shortage.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "puzzle/GamePopups.h"

namespace {

constexpr int FirstStage = 18; // that anything is offered on

// What the server recommends, by its own number, and the row of the shop's table with the price.
struct Offer {
    int kind, item, row;
    const char *picture, *text;
};
// Kind 4, for example, stands for item 3 and takes its price from row 20. The rows are positions
// in the table and not shop ids, so they depend on the table's order.
constexpr Offer offers[] = {
    {1, 1, 14, "sprite/%s/pop_item_5.webp", "GAME_PUBLIC_CPP_TEXT12"},
    {4, 3, 20, "sprite/%s/pop_item_7.webp", "GAME_PUBLIC_CPP_TEXT13"},
    {2, 5, 16, "sprite/%s/pop_item_8.webp", "GAME_PUBLIC_CPP_TEXT14"},
};

// Null if the server's number matches none of the offers; both callers handle that.
const Offer *recommended() {
    for (const Offer &offer : offers)
        if (offer.kind == ClsPublic::get().mPlay->mRecommendKind)
            return &offer;
    return nullptr;
}

const Picture pictures[] = {
    {"popup/pop_small.webp", {193, 444}, -1000},
    {"sprite/%s/pop_item_5t.webp", {400, 421}, -900, {0.5f, 1}},
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 440}, Press::Close},
    {Tag::Buy, "effect/sprite/bt_buy3.png", {316, 147}},
};

class RecommendedItemPopup : public Popup {
public:
    RecommendedItemPopup(const Offer &offer, std::function<void(int)> closed)
        : mOffer(offer)
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        constexpr Vec2 place{214, 361};
        if (!Popup::init())
            return false;
        letBeRead();
        addPictures(pictures);
        addPicture({mOffer.picture, place, -900});
        addText(localized(mOffer.text), {400, 344},
                {.size = 15, .most = 20, .color = {255, 255, 255}, .box = {370, 100}});
        addButtons(MenuTag::RecommendedItem, buttons);
        layOn(Tag::Buy, *addNumber(ClsPublic::get().mPlay->mRecommendPrice, {398, 128},
                                   {.digits = "numimg/num_rank_%d.webp", .pitch = 16}));

        // The factor is the share of the price that remains: 0.75 puts 25 per cent on the tag.
        // None means no discount, and the popup is then complete without a tag.
        const float factor = ClsPublic::get().mShop->mShopTable[mOffer.row].discount_price_value;
        if (factor == None)
            return true;
        addPicture({"shop/stage_item_tag.webp", place, 1});
        addNumber(
            int(100 - factor * 100), place + Vec2{0, -5},
            {.digits = "numimg/num_shop_tag%d.webp", .pitch = 11, .after = "numimg/num_shop_tag_p.webp"}, 2);
        return true;
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close();
        if (ClsPublic::get().mCoinCount < ClsPublic::get().mPlay->mRecommendPrice)
            return tellShortage(ShopTab::Coins);
        // The request names no item, since the recommendation came from the server.
        request(Cmd::BuyRecommendedItem);
    }

    void answered(int command, bool ok) override {
        if (command == Cmd::BuyRecommendedItem && ok)
            close(mOffer.item);
    }

    void moveScene(int item) override { mClosed(item); }

    // Refers to an entry of the constant table above, which outlives every popup.
    const Offer &mOffer;
    std::function<void(int)> mClosed;
};

} // namespace

bool checkRecommendItem(int stage) {
    Play &play = *ClsPublic::get().mPlay;
    // Cleared before the checks, so that a refusal leaves no item or price from an earlier offer
    // behind.
    play.mRecommendItem = play.mRecommendPrice = 0;
    const Offer *offer = recommended();
    if (!play.mRecommendOn || stage < FirstStage || !offer)
        return false;
    const Shop::Row &row = ClsPublic::get().mShop->mShopTable[offer->row];
    play.mRecommendItem = offer->item;
    // A price of 1000 with a factor of 0.75 becomes 750; a fraction of a coin is dropped.
    play.mRecommendPrice =
        int(row.discount_price_value == None ? row.price_coin : row.price_coin * row.discount_price_value);
    return true;
}

void loadRecommendItem(Screen &scene, std::function<void(int)> closed) {
    // The caller gets its callback in either case: without an offer it runs at once, with 0 for no
    // item.
    if (const Offer *offer = recommended())
        scene.add(create<RecommendedItemPopup>(*offer, std::move(closed)), 410);
    else
        closed(0);
}
