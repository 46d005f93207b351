/*
 * Sells one active item in three packs that are paid for with rubies. init() builds the popup and
 * describe() writes each pack's count and price onto its button. A click then closes the popup,
 * leads to the ruby shop or sends the purchase, and a successful answer to that purchase closes
 * it. Buttons, praises and table rows share one order, counted from the row that firstPack()
 * finds, so the popup relies on an item for which sellsItem() is true.
 */
#include "core/ClsPublic.h"
#include "core/Tables.h"
#include "core/state/Shop.h"
#include "core/ui/DigitRow.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Shop.h"
#include "puzzle/GamePopups.h"
#include "puzzle/popups/Purse.h"
#include "puzzle/rules/ActiveItems.h"

#include <algorithm>

namespace {

constexpr int Packs = 3;
// Item 3, for example, is shown with pop_item_6.webp and the title pop_item_6t.webp.
constexpr int pictures[] = {2, 1, 3, 6, 0, 4}; // in the names of the files, by item

const Picture background[] = {{"popup/pop_small_2.webp", {193, 421}, -1000}};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close},
    {Tag::BuyOne, "sprite/%s/bt_itemshop_04.webp", {231, 174}},
    {Tag::BuyThree, "sprite/%s/bt_itemshop_04.webp", {350, 174}},
    {Tag::BuyFive, "sprite/%s/bt_itemshop_06.webp", {468, 174}},
};

// By pack, in the order of the buttons. The first has no praise, and describe() skips the null.
const char *const praises[] = {nullptr, "shop/bt_itemshop_tag.webp", "shop/bt_itemshop_tag2.webp"};

// The first of an item's packs in the shop's table; None: it isn't sold.
int firstPack(int item) {
    const auto &table = ClsPublic::get().mShop->mShopTable;
    // Item 2 is looked up by shop_id 407, and its packs are 407, 408 and 409.
    const auto first = std::ranges::find(table, float(firstOffer(item)), &Shop::Row::shop_id);
    return first == table.end() ? None : int(first - table.begin());
}

class ItemShopPopup : public Popup {
public:
    ItemShopPopup(int item, std::function<void()> closed)
        : mItem(item)
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::BuyItem);
        letBeRead();
        addPictures(background);
        addPicture({formatText("popup/pop_item_%dt.webp", pictures[mItem]), {400, 397}, -900, {0.5f, 1}});
        addPicture({formatText("popup/pop_item_%d.webp", pictures[mItem]), {297, 301}, -900});
        addText(localized(ActiveItemExplainKeys[mItem]), {400, 321}, {370, 30}, 15); // one line
        board().add(purse(), -800);
        addButtons(MenuTag::BuyItem, buttons);
        for (int i = 0; i < Packs; ++i)
            describe(i);
        return true;
    }

    // The packs have to stand in consecutive rows of the table, in the order of the buttons.
    const Shop::Row &pack(int i) const { return ClsPublic::get().mShop->mShopTable[firstPack(mItem) + i]; }

    void describe(int i) {
        // The three buying tags must be consecutive values: menuClicked() subtracts BuyOne again
        // to get from the button to its pack.
        const int tag = Tag::BuyOne + i;
        const Vec2 corner = button(tag)->position;
        const int count = int(pack(i).sell_item_count);
        layOn(tag, *addNumber(count, corner + Vec2{count < 10 ? 36.0f : 25.0f, -22},
                              {.digits = "numimg/num_b_on_%d.webp", .pitch = 15}));
        layOn(tag, *addText(formatText("x %d", int(pack(i).price_ruby)), corner + Vec2{70, -77},
                            {.size = 15, .most = 18, .color = {255, 255, 255}, .box = {80, 60}}));
        if (praises[i])
            layOn(tag, *addPicture({praises[i], corner + Vec2{72, 7}}));
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close();
        const Shop::Row &chosen = pack(tag - Tag::BuyOne);
        // Checked before the request, so that a pack the player can't afford isn't asked for.
        // Having exactly the price is enough.
        if (ClsPublic::get().mRubyCount < int(chosen.price_ruby))
            return showShop(ShopTab::Rubies);
        request(Cmd::BuyItem, {{"shop_id", int(chosen.shop_id)}});
    }

    void answered(int command, bool ok) override {
        // After a failed purchase the popup stays open.
        if (command == Cmd::BuyItem && ok)
            close();
    }

    // The value is ignored: the caller isn't told whether something was bought.
    void moveScene(int) override { mClosed(); }

    int mItem;
    std::function<void()> mClosed;
};

} // namespace

bool sellsItem(int item) {
    return firstPack(item) != None;
}

void loadActiveitemBuy(Screen &scene, int item, std::function<void()> closed) {
    scene.add(create<ItemShopPopup>(item, std::move(closed)), 510);
}
