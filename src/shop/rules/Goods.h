#pragma once

#include "core/state/Shop.h"

#include <string>

const Shop::Row *findOffer(int product); // by its "shop_id"; none when the server doesn't sell it

// What one gets for a row of the shop's table: more on days with a bonus.
float bonusOf(const Shop::Row &offer); // how many times as much; 0 unless there is one
int countIn(const Shop::Row &offer);
std::string priceInMoney(const Shop::Row &offer); // "NT$1,990"

// The first purchase of each ruby package brings more: so many, or 0 when it has been made.
int firstRubies(int product);
