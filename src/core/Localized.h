#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

// The text that players read under that key; the key itself when there is none.
std::string localized(std::string_view key);

// The folder of the player's language, and a path with it in the place of "%s".
std::string_view LocalizedFolder();
std::string inLanguage(std::string_view path);

// Reads the texts again when the next one is asked for.
void PurgeLocalizedStringCached();

// "1,234,567", as prices are written.
std::string withCommas(int number);

// A value for formatText: whatever is a text or a number.
class TextValue {
public:
    TextValue(std::string_view text)
        : mText(text) {}
    TextValue(const std::string &text)
        : mText(text) {}
    TextValue(const char *text)
        : mText(text) {}
    template <class T>
        requires std::is_floating_point_v<T>
    TextValue(T number)
        : mNumber(number)
        , mKind(Fraction) {}
    template <class T>
        requires(!std::is_floating_point_v<T> && std::is_convertible_v<T, long long>)
    TextValue(const T &number)
        : mNumber(static_cast<double>(static_cast<long long>(number)))
        , mKind(Whole) {}

    std::string shown(char as, int digits, int decimals, bool zeros) const;

private:
    enum Kind { Text, Whole, Fraction };
    std::string_view mText;
    double mNumber = 0;
    Kind mKind = Text;
};

std::string formatValues(std::string_view text, std::initializer_list<TextValue> values);

// Fills "%s", "%d", "%.1f" and the like in the order of the values. What has no value, or isn't meant as a
// place for one, stays as it is: texts come from tables and servers.
template <class... Values>
std::string formatText(std::string_view text, const Values &...values) {
    return formatValues(text, {TextValue(values)...});
}
