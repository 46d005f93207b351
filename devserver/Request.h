#pragma once

#include "core/Json.h"

#include <cstdint>
#include <string>
#include <vector>

namespace devserver {

// Why something isn't done. `result` is what the game is told, the reason goes to the log.
struct Refusal {
    std::string reason;
    int result = 400;
};

// What the game asks. Each value is checked when it is read: one that is missing, of another kind, not
// deciphered or out of range refuses the request.
class Request {
public:
    Request(const std::string &body, std::string key);

    int command() const { return mCommand; }
    bool has(const char *name) const { return bool(mBody[name]); }

    // Deciphered
    int number(const char *name, int least = -999, int most = 1'000'000'000) const;
    int64_t bigNumber(const char *name) const;
    std::string text(const char *name) const;

    // As they stand
    std::string plain(const char *name) const;
    std::vector<Json> list(const char *name, size_t most = 2000) const;
    const Json &body() const { return mBody; }

    std::string decipher(const std::string &value) const;

private:
    Json mBody;
    std::string mKey;
    int mCommand = 0;
};

// What players write, in so many characters at most, all of them whole.
std::string shortened(const std::string &text, size_t most);

} // namespace devserver
