#pragma once

#include "devserver/Packs.h"
#include "devserver/Visit.h"

#include <functional>

namespace devserver {

// Takes requests and gives answers, one after another. Whatever happens, there is an answer.
class Desk {
public:
    Desk(const World &world, Packs &packs, const std::filesystem::path &data, std::string key);

    // A question whose answer was lost comes again under its number, and is answered as before.
    std::string answer(const std::string &body, int64_t now, const std::string &number = {});
    int commandOf(const std::string &body) const;
    bool rewardFilm(const std::string &player, int64_t now); // a potion for having watched one

    // Things of the calendar that come at every login from now on; none: as data/calendar.json has it.
    void switchOn(std::set<std::string> things);
    std::string refusal(const std::string &body, int64_t now); // what any request is told when it isn't done
    std::string belongings(const std::string &player);

private:
    struct Caller {
        Account account;
        int result = 100; // 300: logged in elsewhere
    };
    Caller callerOf(const Request &request, int64_t now);
    Account atLogin(const Request &request, int64_t now);

    const World &mWorld;
    Packs &mPacks;
    Store mStore;
    std::string mKey;
    std::set<std::string> mSwitchedOn;
    std::mutex mMutex;
};

} // namespace devserver
