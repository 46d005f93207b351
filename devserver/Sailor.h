#pragma once

#include "core/Json.h"
#include "devserver/Value.h"

#include <functional>

namespace devserver {

// A player without hands and eyes: asks what the game asks, in its words. For the simulation and for tests.
class Sailor {
public:
    // Carries a request to a server and brings its answer.
    using Send = std::function<std::string(const std::string &body)>;
    Sailor(std::string name, std::string key, Send send);

    // A value as it is before it is enciphered
    struct Word {
        std::string text;
        template <std::integral Number>
        Word(Number number)
            : text(std::to_string(number)) {}
        Word(std::string text)
            : text(std::move(text)) {}
        Word(const char *text)
            : text(text) {}
    };
    using Words = std::map<std::string, Word>;

    Json login();
    Json ask(int command, const Words &words = {}, const Members &plain = {});
    std::string bodyOf(int command, const Words &words = {}, const Members &plain = {}) const;

    // Begins a game. `place` may name group and chapter of a special world.
    Json begin(int kind, int stage, const Words &place = {});

    struct Played {
        int won = 1, score = 0;
        int finds = 10, combo = 3, keys = 0, coins = 50;
    };
    Words report(const Played &played) const;
    Json end(const Played &played); // of the game begun last

    std::string id, stamp;
    int64_t game = 0;                 // its "play_idx"
    std::vector<std::string> friends; // user ids

private:
    std::string mName, mKey;
    Send mSend;
    int mKind = 0, mStage = 0;
};

} // namespace devserver
