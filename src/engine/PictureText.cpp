/*
 * Reads a font's description once, keeps it by file name, and turns a text into a row of picture
 * parts with their places. The constructor and setText lay the text out; draw only walks the
 * finished list, so a change of text must go through lay to show.
 */
#include "engine/PictureText.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Utf8.h"

#include <cstdlib>
#include <map>

namespace {

struct Letter {
    Rect part;   // of the picture, from its top left
    Vec2 offset; // from the pen at the line's top, y down
    float advance = 0;
};

struct PictureFont {
    std::string picture;
    Size pictureSize; // in the numbers' own measure, whatever its pixels are
    float lineHeight = 0;
    std::map<char32_t, Letter> letters;
};

// The value of `key` in a line such as: char id=48 x=2 y=2 width=14 height=20
std::string valueIn(std::string_view line, std::string_view key) {
    // The space and the equals sign make the match whole: x isn't found in xoffset=3.
    const std::string start = " " + std::string(key) + "=";
    const size_t found = line.find(start);
    if (found == line.npos)
        return {};
    line.remove_prefix(found + start.size());
    const bool quoted = line.starts_with('"');
    line.remove_prefix(quoted);
    return std::string(line.substr(0, line.find_first_of(quoted ? "\"" : " \r")));
}

PictureFont readFont(const std::string &file) {
    PictureFont font;
    const auto text = files::read(file);
    if (!text)
        logError("No font %s", file.c_str());
    // A missing file leaves an empty font, which pictureFont keeps too, so the error is logged
    // once per file.
    std::string_view rest = text ? std::string_view(*text) : std::string_view();
    while (!rest.empty()) {
        const std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(rest.size(), line.size() + 1));
        const auto number = [line](const char *key) {
            return std::strtof(valueIn(line, key).c_str(), nullptr);
        };
        if (line.starts_with("common ")) {
            font.lineHeight = number("lineHeight");
            font.pictureSize = {number("scaleW"), number("scaleH")};
        } else if (line.starts_with("page "))
            font.picture = file.substr(0, file.rfind('/') + 1) + valueIn(line, "file");
        else if (line.starts_with("char "))
            font.letters[char32_t(number("id"))] = {
                {number("x"), number("y"), number("width"), number("height")},
                {number("xoffset"), number("yoffset")},
                number("xadvance")};
    }
    return font;
}

// The references handed out stay good, since a std::map doesn't move its elements when others
// come.
const PictureFont &pictureFont(const std::string &file) {
    static std::map<std::string, PictureFont> fonts;
    const auto found = fonts.find(file);
    return found != fonts.end() ? found->second : fonts.emplace(file, readFont(file)).first->second;
}

} // namespace

PictureText::PictureText(std::string_view text, std::string_view font)
    : mText(text)
    , mFont(font) {
    lay();
}

void PictureText::setText(std::string_view text) {
    if (text == mText)
        return;
    mText = text;
    lay();
}

void PictureText::lay() {
    const PictureFont &font = pictureFont(mFont);
    Frame whole = findFrame(font.picture);
    // Letters are measured in the font's own numbers. With a scaleW of 256 and a picture 512
    // pixels wide, partOf takes 2 pixels for each unit, so a letter at x 10 begins at pixel 20.
    if (font.pictureSize.width > 0)
        whole.size = font.pictureSize;
    mLetters.clear();
    size = {0, font.lineHeight};
    for (const char32_t character : charactersOf(mText)) {
        const auto found = font.letters.find(character);
        // A character that the font lacks takes no room.
        if (found == font.letters.end())
            continue;
        const Letter &letter = found->second;
        // Turns y down into y up: with a line height of 40, an offset of 5 and a letter 20 high,
        // its lower edge stands at 15. The width so far is the pen.
        mLetters.emplace_back(
            partOf(whole, letter.part),
            Vec2{size.width + letter.offset.x, font.lineHeight - letter.offset.y - letter.part.height});
        size.width += letter.advance;
    }
}

void PictureText::draw(Renderer &renderer, const Affine &place, float opacity) {
    for (const auto &[frame, at] : mLetters)
        renderer.draw(frame, place * Affine{1, 0, 0, 1, at.x, at.y}, {.opacity = opacity});
}
