// Fonts whose letters are pictures: a plain list of where each letter lies (".fnt") and the picture beside
// it. All numbers are points; the picture has two pixels for each.

#include "painter/Build.h"
#include "painter/Files.h"
#include "painter/Fonts.h"
#include "painter/Look.h"

#include <cmath>
#include <cstdio>
#include <stdexcept>

namespace painter {

namespace {

constexpr double line = 24, gap = 2;

struct PictureFont {
    const char *name;
    const char *colour; // of the palette
    bool light;         // white letters with a line of that colour, for dark ground
};
constexpr PictureFont pictureFonts[] = {{"roulette_1", "wood", false}, {"roulette_2", "sea", true}};

// Letters that stand for a thing.
constexpr struct {
    char letter;
    const char *thing;
} things[] = {
    {'c', "coin"},      {'r', "ruby"}, {'o', "conch"},  {'k', "key"},  {'t', "iceclock"},
    {'h', "magnifier"}, {'p', "next"}, {'s', "turtle"}, {'a', "hand"},
};

void writePictureFont(const Folders &folders, const PictureFont &font) {
    const Tones &colour = tones(font.colour);
    const Letters letters{.size = 19,
                          .color = font.light ? white : colour.line,
                          .outline = font.light ? colour.line : clear,
                          .align = 0};
    const double round = font.light ? 3 : 1; // the line around it
    const auto wide = [&letters](const std::string &letter) { return std::ceil(measure(letter, letters).w); };
    const double width = 10 * (wide("0") + 2 * round + gap) + wide("×") + 2 * round + gap +
                         double(std::size(things)) * (line + gap);
    Canvas canvas(width, line);

    std::string list;
    int count = 0;
    double x = 0;
    const auto add = [&](char letter, double wide, double left, double advance) {
        char text[160];
        std::snprintf(
            text, sizeof text,
            "char id=%d x=%.0f y=0 width=%.0f height=%.0f xoffset=%.0f yoffset=0 xadvance=%.0f page=0\n",
            letter, x, wide, wide > 0 ? line : 0, left, advance);
        list += text;
        ++count;
        x += wide + gap;
    };
    for (const char letter : std::string_view("0123456789x")) {
        const std::string written = letter == 'x' ? "×" : std::string(1, letter);
        write(canvas, written, {x + round, line / 2}, letters);
        add(letter, wide(written) + 2 * round, -round, wide(written));
    }
    for (const auto &[letter, what] : things) {
        thing(canvas, what, {x + 1, 1, line - 2, line - 2});
        add(letter, line, 0, line);
    }
    add(' ', 0, 0, 4);

    char head[240];
    std::snprintf(
        head, sizeof head,
        "info face=\"%s\" size=%.0f\ncommon lineHeight=%.0f base=%.0f scaleW=%.0f scaleH=%.0f pages=1\n"
        "page id=0 file=\"%s.png\"\nchars count=%d\n",
        font.name, letters.size, line, line - 5, width, line, font.name, count);
    const std::filesystem::path file = folders.package / "roulette" / font.name;
    if (!writeFile(file.string() + ".fnt", head + list))
        throw std::runtime_error("not written");
    savePng(canvas, file.string() + ".png");
}

} // namespace

int writePictureFonts(const Folders &folders) {
    int failed = 0;
    for (const PictureFont &font : pictureFonts)
        try {
            writePictureFont(folders, font);
        } catch (const std::runtime_error &fault) {
            std::fprintf(stderr, "roulette/%s.fnt: %s\n", font.name, fault.what());
            ++failed;
        }
    return failed;
}

} // namespace painter
