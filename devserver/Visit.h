#pragma once

#include "devserver/Account.h"
#include "devserver/Request.h"
#include "devserver/Store.h"
#include "devserver/World.h"

#include <functional>

// One request, and all that its answer may look at and change. What throws a Refusal changes nothing.
namespace devserver {

class Packs;

constexpr int64_t second = 1000, minute = 60 * second;
constexpr int mostShells = 5; // that grow back

struct Visit {
    const Request &ask;
    Members &answer;
    Account &me;
    Store &store;
    const World &world;
    Packs &packs;
    int64_t now;                             // milliseconds
    const std::set<std::string> &switchedOn; // of what comes only now and then: see Calendar.h

    // A request that came before, its answer lost on the way, gets the first answer again.
    std::string firstAnswer;
    std::function<void(const std::string &text)> keepAnswer;

    bool firstToday = false; // the player has just come for the first time today

    int today() const { return dayOf(now); }
    static int dayOf(int64_t time) { return int((time / second + 8 * 3600) / 86400); } // as in Taiwan
};

// ---- what the player has

void pay(Visit &visit, Goods goods, int count); // refused when he hasn't got it
void give(Visit &visit, const Thing &thing);
void give(Visit &visit, const Things &things);
// Adds those that have grown back. The phone adds them by itself, too, and says so: what it is told in
// between must be without them.
void growShells(Visit &visit);
int64_t shellPeriod(const Visit &visit);

// A letter with a present, or a friend's potion.
void sendLetter(Account &to, const std::string &from, const Thing &thing, bool isGift, int64_t now,
                const std::string &text = {});

int chance(int least, int most); // both included

// ---- parts that many answers have

Members belongingsOf(const Account &me); // money and items: every answer ends with them

void tellShips(Visit &visit);
void tellGallery(Visit &visit);
void tellShop(Visit &visit);
void tellLetters(Visit &visit); // how many
void tellOffer(Visit &visit, const char *name, int package = none, int sub = none);
Members shipRow(const Visit &visit, const Ship &ship);

// Items used in a game: "use_itemlist"
void useItems(Visit &visit);

} // namespace devserver
