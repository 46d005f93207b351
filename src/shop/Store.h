#pragma once

#include <functional>
#include <string>

// What is sold for money. The phone's store takes the money and writes a receipt; the game server gives the
// goods for it. Each order stands on the disk from the moment that the store is asked until the server has
// said yes: whatever happens in between, the goods come, if only with the next start.

// From the game's start on.
void listenToStore();

// The store's number for a product; -1: it is sold for rubies.
int storeRow(int sale, int product);

enum class Payment {
    Bought,    // the goods are here
    Refused,   // paid, but the server didn't take the receipt: it is asked again later
    Cancelled, // by the player, or the store has never answered
    Failed,
};

// Leads the player into the store, and says how it ended when he is back. One at a time.
void payInStore(int sale, int product, std::function<void(Payment)> ended);

// Tells the player on the screen in front that his goods are there.
void runAnimation_BuyOk();
