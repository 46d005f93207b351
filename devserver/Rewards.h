#pragma once

#include "devserver/Sea.h"
#include "painter/Data.h"

#include <map>

// What players are given, win and pay beside the games: data/rewards.json.
namespace devserver {

// Something that changes hands: goods (1 coins, 2 rubies, 3 potions, 4 keys) or an item (101 and up).
struct Thing {
    int goods = none, item = none, count = 0;
};
using Things = std::vector<Thing>;

Things thingsOf(const painter::Data &named); // {"coins": 200, "HINT": 1}
Thing thingOf(const painter::Data &named);   // the only one

// By the number that tables call it; refused when there is no such thing.
int goodsOf(const painter::Data &number, std::optional<int> otherwise = {});
int itemOf(const painter::Data &number, std::optional<int> otherwise = {});

struct Prize {
    Thing gives;
    int ship = none;
    int chance = 0; // of 100
};
struct Coupon {
    std::string text;
    Things gives;
};

// What the phone's store sells.
struct Product {
    int number = 0;
    int shop = none;                // the shop's row
    int package = none, sub = none; // or an offer
    Things gives, forFriend;
    int first = 0, daily = 0; // rubies: with the first one, on each of thirty days
    int ship = none;
    int price = 0;
    std::string name, sky; // of its poster
};

// On which of a player's days something comes: the first time, and again after so many.
struct Turn {
    int day = 0, every = 0;
    int fromStage = 0;
    int popups = 1; // that greet him then
};
Turn turnOf(const painter::Data &row);

struct Offer {
    std::string kind;
    int product = 0;
    Turn turn;
};

struct Tier { // of the weekly ranking: up to a rank, or to a share in per cent
    bool byShare = false;
    int last = 0;
    Thing gives;
};

struct Rewards {
    explicit Rewards(const painter::Data &table);

    // From the first sea area to the last
    struct Growing {
        int first, last;
        int at(int area) const;
    };

    Things start, firstTutorial, escape, review;
    int potionMinutes, messageCoins, tarisaCoins, tarisaKeys;
    Growing gateStars, gatePieces, rainbowRubies;
    std::vector<int> stories;
    std::vector<Things> month; // the days of each month after the first week
    std::map<std::string, Coupon> coupons;
    std::vector<Prize> wheel, chests;
    std::vector<Tier> week;
    Thing weekPresent;
    std::vector<Offer> offers;
    Turn tabsTurn;
    std::vector<int> tabs; // products
    std::vector<Product> products;

    const Product &product(int number) const;
    const Product &product(const painter::Data &number) const; // refused when there is none
};

} // namespace devserver
