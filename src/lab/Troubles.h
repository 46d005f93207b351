#pragma once

#include <memory>
#include <set>
#include <string>

class DevServer;

// Refuses, cuts off and garbles each request once on every screen that sends it, and looks after the player's
// money meanwhile.
class Troubles {
public:
    Troubles(DevServer &server, uint64_t seed);
    ~Troubles();

    // After each move, with the screen in front. What is wrong with the player's money; empty: nothing.
    std::string look(const std::string &screen);

    // The same question, whoever makes the trouble.
    static std::string wrongMoney(DevServer &server);

    std::set<std::string> requests() const; // "ShopLayer 41 refused cut"

private:
    struct Parts;
    std::unique_ptr<Parts> mParts;
};
