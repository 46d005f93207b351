/*
 * Keeps a number as scrambled text and turns it back at each reading. The scrambling shifts each
 * character by a letter of the key, and the same function with the opposite direction undoes it.
 */
#include "core/Encoded.h"

#include "core/ClsPublic.h"

#include <cstdlib>

namespace {

// The characters that are scrambled: from blank to "z".
constexpr int First = 32, Last = 122, Range = Last - First + 1;

std::string shift(std::string_view text, std::string_view key, int direction) {
    std::string shifted(text);
    if (key.empty())
        return shifted;
    for (size_t i = 0; i < shifted.size(); ++i) {
        const int letter = static_cast<unsigned char>(shifted[i]);
        if (letter >= First && letter <= Last) {
            // "5" under the key letter "A" moves by 33 and becomes "V". Adding Range keeps the
            // remainder from going negative on the way back, as long as the key's letters lie
            // between First and Last.
            const int by = direction * (key[i % key.size()] - First);
            shifted[i] = static_cast<char>((letter - First + by + Range) % Range + First);
        }
    }
    return shifted;
}

} // namespace

std::string scramble(std::string_view text, std::string_view key) {
    return shift(text, key, 1);
}

std::string unscramble(std::string_view text, std::string_view key) {
    return shift(text, key, -1);
}

Encoded::Encoded(int value)
    : mText(value ? ClsPublic::getEncDefault(value) : "") {}

Encoded::operator int() const {
    return std::atoi(ClsPublic::getDecDefault(mText).c_str());
}

Encoded &Encoded::operator+=(int delta) {
    mText = ClsPublic::calcEncDefault(mText, delta);
    return *this;
}
