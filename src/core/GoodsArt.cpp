/*
 * Finds a reward's picture number in a small table.
 */
#include "core/GoodsArt.h"

#include "core/Modes.h"

int goodsArt(int goods, int item) {
    constexpr struct {
        int goods, item, art;
    } rows[] = {
        {Goods::Coins, None, 1},  {Goods::Keys, None, 2}, {Goods::Rubies, None, 3},
        {Goods::Shells, None, 4}, {None, 102, 5},         {None, 101, 6},
        {None, 104, 7},           {None, 103, 8},         {None, 106, 9},
    };
    // Goods go first and item is then ignored; None with 106 gives 9.
    for (const auto &row : rows)
        if (goods == None ? row.goods == None && row.item == item : row.goods == goods)
            return row.art;
    return 0;
}
