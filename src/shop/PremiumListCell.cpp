/*
 * Fills the shop's sideways list of premium offers, one package of daily rubies and four ships.
 * look() describes the list and sends touches to the purchase, while setCell() draws a card. Both
 * rely on isSold(), so a card that looks sold can't be bought.
 */
#include "shop/PremiumListCell.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/words/Everywhere.h"
#include "shop/PriceTag.h"
#include "shop/rules/Goods.h"

#include <algorithm>

namespace {

// ships runs parallel to the rows; its first entry only fills the place of the daily rubies.
constexpr int DailyRubies = 0, RowCount = 5; // the first row isn't a ship
constexpr int ships[RowCount] = {0, 31, 33, 41, 51};

// The five offers must stand one after another in the table, in the order of ships: row 2 is entry
// 40.
const Shop::Row &offerOf(int row) {
    constexpr int First = 38; // in the shop's table
    return ClsPublic::get().mShop->mShopTable[First + row];
}

const TableShip *shipOf(int row) {
    const auto &all = ClsPublic::get().mShips->mShipList;
    const auto found = std::ranges::find(all, ships[row], &TableShip::ship_id);
    return found == all.end() ? nullptr : &*found;
}

bool isSold(int row) {
    // Has to come before shipOf(), since row 0 has no ship to look for.
    if (row == DailyRubies)
        return ClsProfile::get().mDailyRubyPackageOn == 1;
    const TableShip *ship = shipOf(row);
    return !ship || ship->is_have; // what the player would never see isn't for sale either
}

void touched(int row) {
    if (!isSold(row))
        buy(Sale::Premium, int(offerOf(row).shop_id), {});
}

} // namespace

ListLook PremiumListCell::look() {
    return {.row = {243, 265},
            .window = {72, 48, 655, 265},
            .way = ScrollView::Horizontal,
            .count = [] { return RowCount; },
            .touched = touched};
}

void PremiumListCell::setCell(int row, const FriendRow &) {
    constexpr Vec2 plate{117, 23};
    // The row may have been filled before, and the old card would stay under the new one.
    removeAllChildren();
    const bool sold = isSold(row);
    // The pictures count from 1, and a trailing underscore marks the sold ones. The language is
    // put in first, then the number.
    addPicture(
        {formatText(inLanguage(sold ? "sprite/%s/shop4_%02d_.webp" : "sprite/%s/shop4_%02d.webp"), row + 1),
         {0, 265}});
    // A sold package shows its days in place of the price; a sold ship shows neither.
    if (!sold)
        addText(priceInMoney(offerOf(row)), plate, priceTag(), 1);
    else if (row == DailyRubies)
        addText(formatText(localized("PREMIUM_LIST_CPP_TEXT1"), ClsProfile::get().mDailyRubyDays), plate,
                {.size = 16, .color = {191, 57, 86}, .box = {200, 30}}, 1);
}
