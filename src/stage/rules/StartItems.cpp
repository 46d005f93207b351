#include "stage/rules/StartItems.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Tables.h"
#include "core/state/Play.h"
#include "core/state/Shop.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int rows[] = {14, 15, 20, 21, 16, 17}; // of the shop's table
constexpr int CardRow = 22, DrawAgainCoins = 500;

constexpr StartGift gifts[] = {{6, 5, 1, 9, 1}, {10, 6, 3, 13, 4}, {13, 7, 5, 16, 2}, {16, 8, 0, 17, 0}};

int discounted(int price, const Shop::Row &row) {
    return row.discount_price_value == None ? price : int(float(price) * row.discount_price_value);
}

} // namespace

int priceOf(int item) {
    if (item < 1 || item > StartItems)
        return 0;
    const Shop::Row &row = ClsPublic::get().mShop->mShopTable[rows[item - 1]];
    return discounted(int(row.price_coin), row);
}

int priceOfCard(int draws) {
    const Shop::Row &row = ClsPublic::get().mShop->mShopTable[CardRow];
    return discounted(draws > 0 ? DrawAgainCoins : int(row.price_coin), row);
}

int saleOf(int slot) {
    const auto off = [](int row) {
        const float factor = ClsPublic::get().mShop->mShopTable[row].discount_price_value;
        return factor == None ? 0 : 100 - int(std::lround(factor * 100));
    };
    return slot < StartSlots ? std::max(off(rows[2 * slot]), off(rows[2 * slot + 1])) : off(CardRow);
}

int coinsToSpend() {
    return ClsPublic::get().mCoinCount - ClsPublic::get().mPlay->mPromisedCoins;
}

void promiseCoins() {
    Play &play = *ClsPublic::get().mPlay;
    play.mPromisedCoins = 0;
    for (const int item : play.mPassiveItem)
        if (item != giftItem())
            play.mPromisedCoins += priceOf(item);
}

int openSlots(int tutorial, int stage, bool hidden) {
    if (tutorial < 6)
        return 0;
    if (tutorial >= 16)
        return StartSlots;
    if (hidden)
        return tutorial < 9 ? 0 : tutorial < 13 ? 1 : 2;
    // Each tutorial opens one more from its own stage on.
    const int before = tutorial < 10 ? 0 : tutorial < 13 ? 1 : 2;
    return stage > 4 + before ? before + 1 : before;
}

bool cardOpen(int tutorial, int stage, bool hidden) {
    return tutorial > 16 || (tutorial == 16 && stage >= 8 && !hidden);
}

int cardFor(int number, int held, bool betterOdds) {
    const auto find = [number](int odds) {
        const auto card = std::ranges::find_if(CompassCards, [=](const CompassCardRow &row) {
            return number >= row.least[odds] && number < row.beyond[odds];
        });
        return card == CompassCards.end() ? 0 : int(card - CompassCards.begin());
    };
    return find(0) == held ? 0 : find(betterOdds);
}

const StartGift *giftOfStage() {
    const ClsPublic &game = ClsPublic::get();
    if (game.mPlayType != PlayType::Map || game.mGameType == GameMode::Hidden)
        return nullptr;
    const auto *const gift = std::ranges::find_if(gifts, [&game](const StartGift &it) {
        return it.tutorial == ClsProfile::get().mMenuTutorialStep && it.stage == game.mStage;
    });
    return gift == std::end(gifts) ? nullptr : gift;
}

int giftItem() {
    const StartGift *gift = giftOfStage();
    return gift ? gift->item : 0;
}
