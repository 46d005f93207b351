#include "shop/rules/Goods.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "shop/Store.h"

#include <algorithm>
#include <cmath>

const Shop::Row *findOffer(int product) {
    const auto &table = ClsPublic::get().mShop->mShopTable;
    const auto row = std::ranges::find(table, float(product), &Shop::Row::shop_id);
    return row == table.end() ? nullptr : &*row;
}

float bonusOf(const Shop::Row &offer) {
    return offer.bonus_count_value > 0 ? offer.bonus_count_value : 0;
}

int countIn(const Shop::Row &offer) {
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
    const int row = storeRow(Sale::Rubies, product);
    const bool known = row >= 0 && row < int(std::size(counts));
    return known && !ClsPublic::get().mShop->mFirstBuyDone[row] ? counts[row] : 0;
}

std::string goodsOf(int sale, int product) {
    const Shop::Row *offer = findOffer(product);
    if (!offer || sale > Sale::Shells)
        return {};
    if (sale == Sale::Rubies)
        return formatText("%d顆紅寶石", firstRubies(product) ? firstRubies(product) : countIn(*offer));
    const int goods = int(offer->sell_goods_id);
    return formatText(goods == Goods::Coins    ? "%d個硬幣"
                      : goods == Goods::Shells ? "%d瓶藥水"
                                               : "道具各%d個",
                      countIn(*offer));
}
