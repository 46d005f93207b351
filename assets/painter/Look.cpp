/*
 * Short written descriptions become drawings here. Each Look enters itself into a register when it
 * is constructed; `thing` splits "name:word:word", finds the look and lets it draw with the
 * remaining words. The look takes what it knows out of Words, where each word taken is marked as
 * used, so the order of its questions matters and checkAllUsed can name what is left over. Around
 * this, `sticker` adds a turn, Space fits other coordinates into a box, and inks give letters
 * their colours by name.
 */
#include "painter/Look.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <map>
#include <stdexcept>

namespace painter {

namespace {

std::map<std::string, const Look *, std::less<>> &looks() {
    // A static inside a function exists as soon as the first Look asks for it, even when that one
    // is a global of another file constructed earlier.
    static std::map<std::string, const Look *, std::less<>> all;
    return all;
}

} // namespace

// --- The register

Look::Look(std::string_view name, std::string_view file, Paint paint)
    : name(name)
    , file(file.substr(std::min(file.rfind("looks/"), file.size())))
    , paint(paint) {
    // Only the address is kept, so a Look must stay where it is. A second one of the same name
    // replaces the first. `file` was cut to begin at "looks/", the form sourceStamp takes, and is
    // empty without that part.
    looks()[this->name] = this;
}

const Look *findLook(std::string_view name) {
    const auto found = looks().find(name);
    return found == looks().end() ? nullptr : found->second;
}

std::vector<const Look *> allLooks() {
    std::vector<const Look *> all;
    // The map is sorted, so they come in the order of their names.
    for (const auto &[name, look] : looks())
        all.push_back(look);
    return all;
}

// --- Words

bool Words::flag(std::string_view name) {
    // Takes one word per call; the same word said twice stays over for checkAllUsed.
    for (Word &word : words)
        if (!word.used && !word.quoted && word.text == name)
            return word.used = true;
    return false;
}

std::string Words::choice(std::initializer_list<std::string_view> names) {
    // The order of `names` decides, not that of the words. If two of them are said, the second
    // stays unused and is reported later. The first name is also the default, so the list can't be
    // empty.
    for (std::string_view name : names)
        if (flag(name))
            return std::string(name);
    return std::string(*names.begin());
}

std::string Words::value(std::string_view name, std::string_view otherwise) {
    // The "=" must follow right after the name, so "width=3" is no answer to "w".
    for (Word &word : words)
        if (!word.used && !word.quoted && word.text.size() > name.size() && word.text.starts_with(name) &&
            word.text[name.size()] == '=') {
            word.used = true;
            return word.text.substr(name.size() + 1);
        }
    return std::string(otherwise);
}

double Words::number(std::string_view name, double otherwise) {
    const std::string text = value(name);
    if (text.empty())
        return otherwise;
    const char *end = text.data() + text.size();
    double number = 0, parts = 1;
    auto read = std::from_chars(text.data(), end, number);
    // For "3/10" the first number stops at the slash, `parts` becomes 10 and the result is 0.3.
    // "3/0" and "3/10x" are refused.
    if (read.ec == std::errc() && read.ptr != end && *read.ptr == '/') // 3/10
        read = std::from_chars(read.ptr + 1, end, parts);
    if (read.ec != std::errc() || read.ptr != end || parts == 0)
        throw std::runtime_error(std::string(name) + "=" + text + " is no number");
    return number / parts;
}

std::string Words::colourName(std::string_view otherwise) {
    // The first free colour wins, so a look that wants two asks twice, in the order they are
    // written.
    for (Word &word : words)
        if (!word.used && !word.quoted && isColour(word.text)) {
            word.used = true;
            return word.text;
        }
    return std::string(otherwise);
}

const Tones &Words::colour(std::string_view otherwise) {
    return tones(colourName(otherwise));
}

std::string Words::thing(std::string_view otherwise) {
    // Only the part before the colon must be a known look; the whole word is returned, ready for
    // painter::thing.
    for (Word &word : words)
        if (!word.used && !word.quoted &&
            (isEmoji(word.text) || findLook(std::string_view(word.text).substr(0, word.text.find(':'))))) {
            word.used = true;
            return word.text;
        }
    return std::string(otherwise);
}

std::vector<Words::Placed> Words::placedThings(const Box &within) {
    std::vector<Placed> all;
    for (Word &word : words) {
        // Quoted words count as having no "@", so a text may contain one.
        const size_t at = word.quoted ? word.text.npos : word.text.find('@');
        if (word.used || at == word.text.npos || at == 0)
            continue;
        double parts[4] = {};
        const char *next = word.text.data() + at + 1, *end = word.text.data() + word.text.size();
        int count = 0;
        for (; count < 4 && next < end; ++count) {
            const auto read = std::from_chars(next, end, parts[count], std::chars_format::fixed);
            if (read.ec != std::errc())
                throw std::runtime_error(word.text + ": a place is written @90,120x60");
            // Skips one separator, whichever it is.
            next = read.ptr + (read.ptr < end);
        }
        if (count < 3)
            throw std::runtime_error(word.text + " needs a size, @90,120x60");
        // Without a height it is a square. "name@90,120x60" within a box at (0, 0) is centred at
        // (90, 120) and gives the box {60, 90, 60, 60}.
        const double w = parts[2], h = count > 3 ? parts[3] : w;
        all.push_back(
            {word.text.substr(0, at), {within.x + parts[0] - w / 2, within.y + parts[1] - h / 2, w, h}});
        word.used = true;
    }
    return all;
}

std::vector<Point> Words::points(const Box &within) {
    std::vector<Point> all;
    for (Word &word : words) {
        Point point;
        const char *end = word.text.data() + word.text.size();
        const auto x = std::from_chars(word.text.data(), end, point.x);
        // A word is taken for a point once a number and a comma stand at its front; from there on
        // a mistake throws instead of being passed over.
        if (word.used || word.quoted || x.ec != std::errc() || x.ptr == end || *x.ptr != ',')
            continue;
        const auto y = std::from_chars(x.ptr + 1, end, point.y);
        if (y.ec != std::errc() || y.ptr != end)
            throw std::runtime_error(word.text + ": a point is written 95,335");
        word.used = true;
        all.push_back({within.x + point.x, within.y + point.y});
    }
    if (all.size() < 2)
        throw std::runtime_error("a way needs two points or more");
    return all;
}

std::string Words::text() {
    std::string all;
    for (Word &word : words) {
        // Unquoted words that begin with a small Latin letter stay behind, so that a mistyped
        // option is reported and not painted. All others are swallowed, numbers and emoji
        // included, so points() and thing() have to be asked before text().
        const bool latin = !word.text.empty() && word.text[0] >= 'a' && word.text[0] <= 'z';
        if (word.used || (!word.quoted && latin))
            continue;
        word.used = true;
        all += (all.empty() ? "" : " ") + word.text;
    }
    // A backslash and an n, as written in a recipe, become a real line break.
    for (size_t at; (at = all.find("\\n")) != all.npos;)
        all.replace(at, 2, "\n");
    // Keeps a record of what was painted when the caller wants one; line breaks are dropped from
    // it without a space in their place.
    if (written && !all.empty()) {
        std::string flat = all;
        std::erase(flat, '\n');
        *written += (written->empty() ? "" : " ") + flat;
    }
    return all;
}

std::string Words::word() {
    // Takes the next free word of any sort, quoted or not.
    for (Word &word : words)
        if (!word.used) {
            word.used = true;
            return word.text;
        }
    throw std::runtime_error("a word is missing");
}

void Words::checkAllUsed(std::string_view look) const {
    for (const Word &word : words)
        if (!word.used)
            throw std::runtime_error(std::string(look) + " does not know the word \"" + word.text + '"');
}

// --- Things

bool isEmoji(std::string_view word) {
    if (word.size() < 3)
        return false;
    const auto byte = [&](size_t i) { return uint32_t(static_cast<unsigned char>(word[i])); };
    // Four bytes in UTF-8: everything beyond U+FFFF counts as an emoji.
    if (byte(0) >= 0xF0)
        return true;
    // Puts a character of three bytes together: E2 AD 90 gives 0x2000 | 0xB40 | 0x10 = 0x2B50,
    // which lies in the range. Circled numbers and letters from 0x2460 to 0x24FF are left out, and
    // Chinese characters lie above it. Only the first character of a word is looked at.
    const uint32_t letter = (byte(0) & 15) << 12 | (byte(1) & 63) << 6 | (byte(2) & 63);
    return byte(0) >= 0xE0 && letter >= 0x231A && letter <= 0x2B55 && (letter < 0x2460 || letter > 0x24FF);
}

void thing(Canvas &on, std::string_view what, const Box &box) {
    if (isEmoji(what)) {
        put(on, emoji(what, std::min(box.w, box.h) * on.density() * scaleOf(on)),
            {.at = box.centre(), .width = box.w, .height = box.h});
        return;
    }
    // Without a colon this is the whole length, and the loop below has nothing to split.
    const size_t colon = std::min(what.find(':'), what.size());
    const Look *look = findLook(what.substr(0, colon));
    if (!look)
        throw std::runtime_error("there is no thing \"" + std::string(what) + '"');
    std::vector<Word> said;
    for (size_t from = colon + 1; from < what.size();) {
        const size_t end = std::min(what.find(':', from), what.size());
        said.push_back({std::string(what.substr(from, end - from))});
        from = end + 1;
    }
    Words words(std::move(said), nullptr, nullptr);
    cairo_save(on);
    // The path isn't part of what cairo_save keeps, so it is cleared before the look draws and
    // again afterwards.
    cairo_new_path(on);
    look->paint(on, box, words);
    cairo_restore(on);
    cairo_new_path(on);
    // Comes after painting, since a look takes its words while it draws.
    words.checkAllUsed(what.substr(0, colon));
}

void sticker(Canvas &on, std::string_view what, const Box &box, double turn, const Edge &edge) {
    if (isEmoji(what)) {
        stick(on, emoji(what, std::min(box.w, box.h) * on.density() * scaleOf(on)),
              {.at = box.centre(), .width = box.w, .height = box.h, .turn = turn}, edge);
        return;
    }
    // What is drawn here has its own line and shadow already.
    const Point middle = box.centre();
    cairo_save(on);
    // With the origin moved to the middle, the box is given around (0, 0) and turns about its own
    // centre.
    cairo_translate(on, middle.x, middle.y);
    cairo_rotate(on, turn * M_PI / 180);
    thing(on, what, {-box.w / 2, -box.h / 2, box.w, box.h});
    cairo_restore(on);
}

Space::Space(Canvas &on, const Box &box, double width, double height)
    : canvas(on) {
    // The smaller ratio fits both ways, and the rest is shared out evenly. A space of 50 by 50 in
    // a box of 200 by 100 is scaled by 2 and begins 50 from the left.
    const double fitted = std::min(box.w / width, box.h / height);
    cairo_save(on);
    cairo_translate(on, box.x + (box.w - width * fitted) / 2, box.y + (box.h - height * fitted) / 2);
    cairo_scale(on, fitted, fitted);
    // A space may lie in another one.
    scale = scaleOf(on);
    // The box's shorter side, measured outside of all spaces: dividing by `fitted` takes this
    // space's own scale out again, which `scale` already contains.
    size = std::min(box.w, box.h) / fitted * scale;
}

Space::~Space() {
    // Undoes the constructor's cairo_save, so spaces on one canvas must end in the reverse order
    // of their beginning.
    cairo_restore(canvas);
}

double Space::line() const {
    // Grows with the size within limits: 40 gives 1.4, anything below about 26 gives 0.9, and
    // anything above about 63 gives 2.2.
    return points(std::clamp(size * 0.035, 0.9, 2.2));
}

void sparkle(Canvas &on, Point at, double size, Color color) {
    star(on, at, size, 4, 0.22);
    fill(on, color);
    cairo_new_path(on);
}

// --- Inks

namespace {

// `outline` is a name for outlineOf, not for another entry of this table: "wood" is no ink here.
struct Letter {
    Color top, bottom;
    std::string_view outline;
};

const std::map<std::string_view, Letter> &letters() {
    static const std::map<std::string_view, Letter> all = {
        {"white", {hex(0xFFFFFF), hex(0xFFFFFF), "night"}},
        {"cream", {hex(0xFFFDF2), hex(0xFFE9B8), "wood"}},
        {"gold", {hex(0xFFF08A), hex(0xFF9E14), "wood"}},
        {"yellow", {hex(0xFFF7B0), hex(0xFFD23A), "wood"}},
        {"pale", {hex(0xFFF8C9), hex(0xFFF0A0), "wood"}},
        {"orange", {hex(0xFFC04A), hex(0xF2701D), "white"}},
        {"coral", {hex(0xFF9A7A), hex(0xE02F28), "white"}},
        {"red", {hex(0xF4553C), hex(0xC81E22), "white"}},
        {"rose", {hex(0xFFB3CF), hex(0xF0588F), "white"}},
        {"berry", {hex(0xE9BFFF), hex(0x9B4FE0), "white"}},
        {"sea", {hex(0x8FE3FF), hex(0x1F8FDA), "white"}},
        {"cyan", {hex(0xD6FBFF), hex(0x5FD9F5), "night"}},
        {"mint", {hex(0xDFFFF4), hex(0x7BE8CF), "lagoon"}},
        {"lagoon", {hex(0x9FF3E2), hex(0x1FA79F), "white"}},
        {"leaf", {hex(0xC9F257), hex(0x3FA32B), "white"}},
        {"brown", {hex(0x8A4B22), hex(0x63301A), "cream"}},
        {"ink", {hex(0x63301A), hex(0x4A2110), "none"}},
        {"navy", {hex(0x2C5A9E), hex(0x14305F), "white"}},
        {"pine", {hex(0x0E6A5C), hex(0x084540), "white"}},
        {"grey", {hex(0xE3E8EC), hex(0xB4C0C9), "pearl"}},
        {"steel", {hex(0xF6F8FA), hex(0xC4D0DA), "pearl"}},
        {"brass", {hex(0xF3D9A0), hex(0xB9853D), "wood"}},
        {"pearl", {hex(0xFFFFFF), hex(0xD5DDE4), "pearl"}},
        {"alarm", {hex(0xFFD35C), hex(0xF0342B), "white"}},
        {"ice", {hex(0xFFFFFF), hex(0xA9E4FA), "sea"}},
        {"night", {hex(0x4C78B8), hex(0x14305F), "white"}},
        {"black", {hex(0x2A1B12), hex(0x2A1B12), "none"}},
    };
    return all;
}

Color outlineOf(std::string_view name) {
    // These three are fixed; any other name must be one that tones() knows.
    if (name == "none")
        return clear;
    if (name == "white")
        return white;
    if (name == "cream")
        return hex(0xFFF6DC);
    return tones(name).line;
}

} // namespace

Ink ink(std::string_view name) {
    // "gold" comes with its own outline, "gold-white" with a white one and "gold-none" without
    // any. The first dash divides, so the name of an ink can't contain one.
    const size_t dash = std::min(name.find('-'), name.size());
    const auto found = letters().find(name.substr(0, dash));
    if (found == letters().end())
        throw std::runtime_error("no ink is called \"" + std::string(name) + '"');
    const Letter &letter = found->second;
    return {letter.top, letter.bottom,
            outlineOf(dash < name.size() ? name.substr(dash + 1) : letter.outline)};
}

Ink Words::ink(std::string_view otherwise) {
    // Only the part before the dash is compared. A word that is also the name of a colour goes to
    // whichever of ink() and colour() is asked first.
    for (Word &word : words)
        if (!word.used && !word.quoted && letters().contains(word.text.substr(0, word.text.find('-')))) {
            word.used = true;
            return painter::ink(word.text);
        }
    return painter::ink(otherwise);
}

} // namespace painter
