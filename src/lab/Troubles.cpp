/*
 * Hooks into the server to choose a trouble for each request, and compares the player's money on
 * both sides afterwards. look() names the screen under which the following requests are counted;
 * choose() counts them, picks the trouble and notes whether the phone can know the outcome. The
 * next look() with an empty queue then writes both sides as text and compares the texts. The mutex
 * guards what the two share, since choose() runs on the server's threads.
 */
#include "lab/Troubles.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Json.h"
#include "core/words/Events.h"
#include "devserver/DevServer.h"

#include <algorithm>
#include <array>
#include <functional>
#include <map>
#include <mutex>

namespace {

using Kind = std::optional<DevServer::Trouble>;
constexpr std::array kinds{DevServer::Refuse, DevServer::Cut, DevServer::Garble};

// What the phone believes and what the server has written down, in the same words.

std::string purse(int rubies, int coins, int keys, int potions) {
    return std::to_string(rubies) + " rubies, " + std::to_string(coins) + " coins, " + std::to_string(keys) +
           " keys, " + std::to_string(potions) + " potions";
}

int itemsIn(const Json &books, int item) {
    for (const Json &row : books["useritemlist"].list())
        if (row["item_id"].number() == item)
            return row["item_cnt"].number();
    return 0;
}

// Items that are used are told later, and nobody may know which of them have been.
std::string onPhone(const Json &books) {
    // Index 0 of mActiveItemCount is item 101. Items are written in rising order and empty ones
    // left out, so the rows in the books must come in that order too for the texts to agree.
    constexpr int firstItem = 101;
    const ClsPublic &game = ClsPublic::get();
    const ClsSharedPreferences &saved = ClsSharedPreferences::get();
    std::string all = purse(game.mRubyCount, game.mCoinCount, game.mKeyCount, game.mConchCount);
    for (int item = 0; item < game.mActiveItemCount.size(); ++item) {
        const int left = game.mActiveItemCount[item], used = saved.getGameUseActiveItem(item);
        // With 3 left and 2 used, anything from 3 to 5 in the books is right and is taken over as
        // it stands. A 6 there becomes 5 here, and the texts differ.
        if (const int count = std::clamp(itemsIn(books, firstItem + item), left, left + used))
            all += ", " + std::to_string(count) + " of " + std::to_string(firstItem + item);
    }
    return all;
}

std::string inBooks(const Json &books) {
    std::string all =
        purse(books["ruby"].number(), books["coin"].number(), books["hkey"].number(), books["sora"].number());
    for (const Json &row : books["useritemlist"].list())
        if (const int count = row["item_cnt"].number())
            all += ", " + std::to_string(count) + " of " + row["item_id"].text();
    return all;
}

} // namespace

struct Troubles::Parts {
    DevServer &server;
    const uint64_t seed;

    // The server asks on threads of its own.
    mutable std::mutex mutex;
    // Set by look(), so a request counts for the screen seen at the last look.
    std::string screen;
    // Goes on counting after all the troubles have been made.
    std::map<std::string, size_t> times; // by screen and command
    bool told = false;                   // the phone knows what the last request has done

    // Each of them once, in another order for each screen.
    Kind kindFor(const std::string &name, size_t time) const {
        if (time >= kinds.size())
            return {};
        // If hash and seed leave a remainder of 2, the order is garble, refuse, cut. From the
        // fourth time on there is no trouble.
        return kinds[(std::hash<std::string>()(name) + seed + time) % kinds.size()];
    }

    Kind choose(int command) {
        const std::lock_guard lock(mutex);
        const std::string name = screen + " " + std::to_string(command);
        // The count before this request decides; a new name starts at 0.
        const Kind kind = kindFor(name, times[name]++);
        // The prize of a chest counts when it has been seen.
        told = kind != DevServer::Garble && command != Cmd::Gacha && command != Cmd::GachaAgain;
        return kind;
    }
};

Troubles::Troubles(DevServer &server, uint64_t seed)
    : mParts(std::make_unique<Parts>(server, seed)) {
    // The hook keeps a plain pointer to the parts, so it must not outlive them.
    server.troubleBy([parts = mParts.get()](int command) { return parts->choose(command); });
}

Troubles::~Troubles() {
    // The body runs before mParts is destroyed, so the hook is gone by then.
    mParts->server.troubleBy({});
}

std::string Troubles::look(const std::string &screen) {
    {
        const std::lock_guard lock(mParts->mutex);
        mParts->screen = screen;
        // While requests are still queued `told` stays set, and a later look makes the comparison.
        if (!mParts->told || !ClsPublic::get().mNetCmdQueue.empty())
            return "";
        mParts->told = false; // until the next request
    }
    // The lock is released by now, so that choose() need not wait on the server's threads while
    // the books are fetched.
    return wrongMoney(mParts->server);
}

std::string Troubles::wrongMoney(DevServer &server) {
    const Json books = Json::parse(server.belongings(ClsProfile::get().mUserId));
    const std::string phone = onPhone(books), written = inBooks(books);
    // Books that could not be read give no complaint.
    return !books || phone == written
               ? ""
               : "the phone believes in " + phone + "; the server has written down " + written;
}

std::set<std::string> Troubles::requests() const {
    const std::lock_guard lock(mParts->mutex);
    std::set<std::string> names;
    for (const auto &[name, times] : mParts->times) {
        std::string all = name;
        // The troubles are not stored but worked out again from the same name and seed. A request
        // sent five times still lists only three.
        for (size_t time = 0; time < std::min(times, kinds.size()); ++time)
            if (const Kind kind = mParts->kindFor(name, time))
                all += *kind == DevServer::Refuse ? " refused"
                       : *kind == DevServer::Cut  ? " cut"
                                                  : " garbled";
        names.insert(all);
    }
    return names;
}
