/*
 * Looks up offers in the server's shop table, and works out how much each brings and what it
 * costs.
 */
#include "shop/rules/Goods.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "shop/Store.h"

#include <algorithm>
#include <cmath>

const Shop::Row *findOffer(int product) {
    const auto &table = ClsPublic::get().mShop->mShopTable;
    // The column holds floats, so the product is compared as one. The result points into the table
    // and is good only as long as that isn't changed.
    const auto row = std::ranges::find(table, float(product), &Shop::Row::shop_id);
    return row == table.end() ? nullptr : &*row;
}

float bonusOf(const Shop::Row &offer) {
    return offer.bonus_count_value > 0 ? offer.bonus_count_value : 0;
}

int countIn(const Shop::Row &offer) {
    // A bonus takes the place of the original factor and isn't multiplied with it: 90 items with a
    // bonus of 1.5 make 135.
    const float times = bonusOf(offer) > 0               ? bonusOf(offer)
                        : offer.original_count_value > 1 ? offer.original_count_value
                                                         : 1;
    return int(std::lround(offer.sell_item_count * times));
}

std::string priceInMoney(const Shop::Row &offer) {
    return "NT$" + withCommas(int(offer.price_cash));
}

int firstRubies(int product) {
    constexpr int counts[] = {18, 90, 180, 600, 1920};
    // The store's row indexes both the counts and mFirstBuyDone: product 5 has row 4 and brings
    // 1920.
    const int row = storeRow(Sale::Rubies, product);
    const bool known = row >= 0 && row < int(std::size(counts));
    return known && !ClsPublic::get().mShop->mFirstBuyDone[row] ? counts[row] : 0;
}
