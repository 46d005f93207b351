#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <cstdint>
#include <string>

// Something sold for money: what the phone's store is asked for, and its receipt once it is paid.
struct StoreOrder {
    int sale = 0, product = 0;                    // a Sale, and what the server calls the product
    int row = 0;                                  // of ProductNameTable: the store's number for it
    int package_id = None, package_sub_id = None; // of an offer
    std::string friendId;                         // whom a gift is for
    std::string data, signature, id;              // the receipt, letter for letter
};

// What the shop sells and what a wheel can bring.
struct Shop {
    // "shop_table"; None where a column has nothing to say
    struct Row {
        float shop_id = 0;
        float sell_item_id = 0, sell_goods_id = 0, sell_item_count = 0;
        float price_ruby = 0, price_coin = 0, price_cash = 0;
        float original_price_value = 0, original_count_value = 0;
        float discount_price_value = None; // a factor
        float bonus_count_value = None;
    };
    Slots<Row, 50> mShopTable;

    StoreOrder mOrder; // whose goods the server is asked for

    Slots<int, 5> mFirstBuyDone; // by ruby package 0, 1, 2, 3 and 5: 0 the first one still brings more
    int mFreeRuby = 0;           // "is_freeruby"
    int mFreeSora = 0;           // shells for watching a film; "is_freesora"
    int64_t mFreeSoraWait = 0;   // between two of them, milliseconds
    int mShowGiftMark = 0;       // "is_showgiftmark"

    // The wheel of rubies
    int mRouletteOpen = 0, mRouletteFree = 0; // "is_rouletteopenflag", "is_firstroulette"
    int mRouletteRow = 0;                     // where it stops
    struct Prize {
        int gacha_type = 0;
        int goods_id = 0, item_id = 0, realgoods_id = 0, gacha_count = 0;
    };
    Slots<Prize, 8> mRouletteTable;
};
