#pragma once

// What can be taken along into a game: three slots, each for one of two items, and a compass card. The choice
// is kept in ClsPublic::mPlay. Nothing of it is paid before the server lets the game begin.

constexpr int StartItems = 6, StartSlots = 3;
constexpr int slotOf(int item) {
    return (item - 1) / 2;
}

int priceOf(int item);      // in coins, as the shop has it today
int priceOfCard(int draws); // so many have been drawn; drawing again costs more
int saleOf(int slot);       // per cent off one of its items, or off the card after the last slot; 0: none
int coinsToSpend();         // those that the chosen items don't need
void updateGameMoney();     // the choice has changed

// How much is open to a player on that FirstStep.
int openSlots(int step, int stage, bool hidden);
bool cardOpen(int step, int stage, bool hidden);

// The card that a number from 0 to 999 stands for; 0: draw again, for that one is `held` already.
int cardFor(int number, int held, bool betterOdds);

// What the gull gives along on the stages where items are new.
struct StartGift {
    int step; // the FirstStep that it belongs to
    int item; // 0: a card
};
const StartGift *giftOfStage(); // for the stage that is chosen now; or nullptr
int giftItem();                 // the same: its item, or 0
