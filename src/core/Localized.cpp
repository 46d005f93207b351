/*
 * Looks up the player's texts by key and fills values into them. localized() reads the file into
 * one shared map whenever that is empty, which is also how PurgeLocalizedStringCached() brings
 * about a new reading. formatValues() copies a text up to each "%", has placeAt() judge what
 * stands there, and lets the next TextValue write itself. The text itself never serves as a printf
 * format, so a table with too many places can't reach for arguments that weren't given.
 */
#include "core/Localized.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <cctype>
#include <cstdio>
#include <functional>
#include <map>

namespace {

constexpr std::string_view Language = "tw", TextFile = "Localized_tw";

std::map<std::string, std::string, std::less<>> texts;

// When nothing but these letters is left, both searches give npos: the first then removes all, the
// second wraps to length 0.
void trimEnds(std::string_view &text, std::string_view letters) {
    text.remove_prefix(std::min(text.find_first_not_of(letters), text.size()));
    text = text.substr(0, text.find_last_not_of(letters) + 1);
}

// The file writes a break as a backslash and an "n"; these two become one character.
std::string withLineBreaks(std::string_view text) {
    std::string value(text);
    for (size_t at = 0; (at = value.find("\\n", at)) != std::string::npos; ++at)
        value.replace(at, 2, "\n");
    return value;
}

// The order matters, as the semicolon stands outside the closing quote: "Hi"; loses its first
// quote, then the semicolon, and only then the last quote.
std::string valueOf(std::string_view text) {
    trimEnds(text, " \t");
    text.remove_prefix(std::min(text.find_first_not_of('"'), text.size()));
    text = text.substr(0, text.find_last_not_of(';') + 1);
    return withLineBreaks(text.substr(0, text.find_last_not_of('"') + 1));
}

// "KEY" = "text";
void readLine(std::string_view line) {
    const size_t equals = line.find('=');
    // A comment sign anywhere drops the whole line, even when it stands within the text.
    if (equals == std::string_view::npos || line.find("//") != std::string_view::npos ||
        line.find("/*") != std::string_view::npos)
        return;
    std::string_view key = line.substr(0, equals ? equals - 1 : line.size()); // a blank stands before the "="
    trimEnds(key, " \t");
    trimEnds(key, "\"");
    // Of two lines with the same key the first one stays.
    texts.emplace(key, valueOf(line.substr(equals + 1)));
}

void readTexts() {
    std::string all = files::read(TextFile).value_or("");
    if (!all.empty())
        all.pop_back(); // the last line break
    for (size_t begin = 0; begin < all.size();) {
        const size_t end = std::min(all.find('\n', begin), all.size());
        readLine(std::string_view(all).substr(begin, end - begin));
        begin = end + 1;
    }
    if (texts.empty())
        logError("%s has no text", std::string(TextFile).c_str());
}

// A place for a value: "%", flags, digits, perhaps "." and digits, one letter.
struct Place {
    size_t length = 0; // 0: none stands here
    char as = 0;
    int digits = 0, decimals = -1;
    bool zeros = false;
};

// Expects "%" as the first character. "%02d" gives zeros, 2 digits, 'd' and length 4; "%.1f" gives
// 1 decimal.
Place placeAt(std::string_view text) {
    Place place;
    size_t at = 1;
    const auto number = [&] {
        int value = 0;
        // Stops at three digits, so a width from a table stays below 1000 and can't overflow.
        for (; at < text.size() && std::isdigit(static_cast<unsigned char>(text[at])) && value < 100; ++at)
            value = value * 10 + (text[at] - '0');
        return value;
    };
    place.zeros = at < text.size() && text[at] == '0';
    place.digits = number();
    if (at < text.size() && text[at] == '.') {
        ++at;
        place.decimals = number();
    }
    // "%lld" and "%d" mean the same here, since the value knows its own type.
    while (at < text.size() && text[at] == 'l')
        ++at;
    if (at < text.size() && std::string_view("sdiuf").find(text[at]) != std::string_view::npos) {
        place.as = text[at];
        place.length = at + 1;
    }
    return place;
}

} // namespace

std::string localized(std::string_view key) {
    if (texts.empty())
        readTexts();
    const auto found = texts.find(key);
    // An empty text counts as missing, so the key shows instead.
    if (found != texts.end() && !found->second.empty())
        return found->second;
    if (key.find('_') != key.npos) // else it is a whole text
        logError("texts.tsv has no %s", std::string(key).c_str());
    return std::string(key);
}

std::string_view LocalizedFolder() {
    return Language;
}

std::string inLanguage(std::string_view path) {
    std::string name(path);
    if (const size_t place = name.find("%s"); place != std::string::npos)
        name.replace(place, 2, Language);
    return name;
}

void PurgeLocalizedStringCached() {
    texts.clear();
}

std::string TextValue::shown(char as, int digits, int decimals, bool zeros) const {
    char number[400];
    if (mKind == Text)
        return std::string(mText);
    // The value's kind counts as well as the letter: 2.7 as "%d" is cut to 2, as "%s" it keeps six
    // decimals. Texts returned above take no width.
    if (as == 'f' || (mKind == Fraction && as == 's'))
        std::snprintf(number, sizeof number, "%.*f", decimals < 0 ? 6 : decimals, mNumber);
    else
        std::snprintf(number, sizeof number, "%lld", static_cast<long long>(mNumber));
    std::string text = number;
    // Zeros go behind the minus sign: -5 in three digits is "-05".
    if (int(text.size()) < digits)
        text.insert(zeros && mNumber < 0 ? 1 : 0, digits - text.size(), zeros ? '0' : ' ');
    return text;
}

std::string formatValues(std::string_view text, std::initializer_list<TextValue> values) {
    std::string filled;
    auto value = values.begin();
    while (!text.empty()) {
        const size_t before = std::min(text.find('%'), text.size());
        filled += text.substr(0, before);
        text.remove_prefix(before);
        if (text.empty())
            break;
        if (text.starts_with("%%")) {
            filled += '%';
            text.remove_prefix(2);
            continue;
        }
        const Place place = placeAt(text);
        if (place.length && value != values.end()) {
            filled += (value++)->shown(place.as, place.digits, place.decimals, place.zeros);
            text.remove_prefix(place.length);
        } else {
            // Only the sign itself is passed over; what follows is read as plain text, so "100%
            // sure" comes out unchanged and uses up no value.
            filled += '%';
            text.remove_prefix(1);
        }
    }
    return filled;
}

std::string withCommas(int number) {
    std::string digits = std::to_string(number);
    // Goes from the right so that earlier places stay valid. The bound keeps a comma from
    // following the minus: -123456 gives "-123,456".
    for (int place = int(digits.size()) - 3; place > (number < 0); place -= 3)
        digits.insert(size_t(place), ",");
    return digits;
}
