#pragma once

#include <string>
#include <string_view>

// An int that lies scrambled in memory, so that nobody finds it by searching for its value. Used like an int:
// `mRubyCount -= price`, `if (mCoinCount < price)`.
class Encoded {
public:
    Encoded(int value = 0);
    operator int() const;
    Encoded &operator+=(int delta); // stays at the largest and the smallest int
    Encoded &operator-=(int delta) { return *this += -delta; }

    const std::string &text() const { return mText; } // as it lies there

private:
    std::string mText;
};

// Scrambles every character from blank to "z" with the letters of the key, and back.
std::string scramble(std::string_view text, std::string_view key);
std::string unscramble(std::string_view text, std::string_view key);
