/*
 * Prices what can be taken into a game, tells how much of it is open to the player, turns a number
 * into a compass card and finds the gift of a stage. Items are numbered from 1, and a small table
 * leads from them to rows of the shared shop table. updateGameMoney adds up the chosen items in
 * Play::mPromisedCoins and coinsToSpend subtracts that sum, so it must run after a change of
 * choice, or the coins left are reckoned from the old one.
 */
#include "stage/rules/StartItems.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/Prices.h"
#include "core/Tables.h"
#include "core/state/Play.h"
#include "core/state/Shop.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int rows[] = {14, 15, 20, 21, 16, 17}; // of the shop's table
constexpr int CardRow = 22;

constexpr StartGift gifts[] = {
    {FirstStep::ExtraTime, 1}, {FirstStep::Shield, 3}, {FirstStep::Combo, 5}, {FirstStep::CompassCard, 0}};

int discounted(int price, const Shop::Row &row) {
    // The factor is the part still to be paid, and fractions of a coin are dropped: 55 at 0.7
    // costs 38.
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
    // From the second draw on a fixed price replaces the table's, but the discount of the card's
    // row still applies.
    return discounted(draws > 0 ? Price::DrawCardAgainCoins : int(row.price_coin), row);
}

int saleOf(int slot) {
    const auto off = [](int row) {
        const float factor = ClsPublic::get().mShop->mShopTable[row].discount_price_value;
        // A factor of 0.7 means 30 per cent off. Rounding matters, as 0.7 has no exact float and
        // cutting could miss by one.
        return factor == None ? 0 : 100 - int(std::lround(factor * 100));
    };
    // Slot 1 compares rows[2] and rows[3] and names the larger discount.
    return slot < StartSlots ? std::max(off(rows[2 * slot]), off(rows[2 * slot + 1])) : off(CardRow);
}

int coinsToSpend() {
    return ClsPublic::get().mCoinCount - ClsPublic::get().mPlay->mPromisedCoins;
}

void updateGameMoney() {
    Play &play = *ClsPublic::get().mPlay;
    play.mPromisedCoins = 0;
    for (const int item : play.mPassiveItem)
        if (item != giftItem())
            play.mPromisedCoins += priceOf(item);
}

int openSlots(int step, int stage, bool hidden) {
    if (step < FirstStep::ExtraTime)
        return 0;
    if (step >= FirstStep::CompassCard)
        return StartSlots;
    // On hidden stages the step alone decides; the stage number plays no part.
    if (hidden)
        return step < FirstStep::FreeShip ? 0 : step < FirstStep::Combo ? 1 : 2;
    // Each lesson opens one more from its own stage on.
    const int before = step < FirstStep::Shield ? 0 : step < FirstStep::Combo ? 1 : 2;
    // For a step from Shield up to Combo, before is 1: stage 5 has one slot open, stage 6 has two.
    return stage > 4 + before ? before + 1 : before;
}

bool cardOpen(int step, int stage, bool hidden) {
    return step > FirstStep::CompassCard || (step == FirstStep::CompassCard && stage >= 8 && !hidden);
}

int cardFor(int number, int held, bool betterOdds) {
    const auto find = [number](int odds) {
        const auto card = std::ranges::find_if(CompassCards, [=](const CompassCardRow &row) {
            // The lower bound belongs to the row, the upper one to the next.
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
    const int step = firstStepAt(Teacher::Items, game.mStage);
    const auto *const gift = std::ranges::find(gifts, step, &StartGift::step);
    return gift == std::end(gifts) ? nullptr : gift;
}

int giftItem() {
    // 0 stands both for no gift and for a card; giftOfStage tells them apart.
    const StartGift *gift = giftOfStage();
    return gift ? gift->item : 0;
}
