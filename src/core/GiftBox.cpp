/*
 * Fills a gift box by product and raises its counts by the shop's bonus.
 */
#include "core/GiftBox.h"

#include "core/ClsPublic.h"
#include "core/state/Shop.h"

GiftBox giftBox(int product) {
    GiftBox box = product == GiftBox::Small ? GiftBox{70, 2, 6} : GiftBox{300, 10, 38};
    for (const Shop::Row &row : ClsPublic::get().mShop->mShopTable)
        if (int(row.shop_id) == product && row.bonus_count_value > 0)
            box.bonus = row.bonus_count_value;
    // Fractions are cut off: 70 rubies at 1.25 become 87.
    for (int *count : {&box.rubies, &box.items, &box.keys})
        *count = int(float(*count) * box.bonus);
    return box;
}
