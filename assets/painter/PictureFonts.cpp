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

constexpr double line = 28, gap = 2;

struct PictureFont {
    const char *name;
    const char *colour; // of the palette
    bool light;         // white letters with a line of that colour, for dark ground
};
constexpr PictureFont pictureFonts[] = {{"roulette_1", "wood", false}, {"roulette_2", "sea", true}};

// What is written for a letter: how one counts the thing that it stands for. A coin, a ruby, a conch shell, a
// key, and items.
constexpr struct {
    char letter;
    const char *written;
} measures[] = {{'c', "個"}, {'r', "顆"}, {'o', "瓶"}, {'k', "把"}, {'t', "個"},
                {'h', "個"}, {'p', "個"}, {'s', "個"}, {'a', "個"}};

void writePictureFont(const Folders &folders, const PictureFont &font) {
    const Tones &colour = tones(font.colour);
    const Letters letters{.size = 23,
                          .color = font.light ? white : colour.line,
                          .outline = font.light ? colour.line : clear,
                          .align = 0};
    const double round = font.light ? 3 : 1; // the line around it
    const auto wide = [&letters](const std::string &letter) { return std::ceil(measure(letter, letters).w); };
    const double width =
        10 * (wide("0") + 2 * round + gap) + double(std::size(measures)) * (wide("個") + 2 * round + gap);
    Canvas canvas(width, line);

    constexpr double space = 4;
    char text[160];
    std::snprintf(text, sizeof text,
                  "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=%.0f page=0\n", space);
    std::string list = text;
    int count = 1;
    double x = 0;
    const auto add = [&](char letter, const std::string &written) {
        const double advance = wide(written), covered = advance + 2 * round;
        write(canvas, written, {x + round, line / 2}, letters);
        std::snprintf(
            text, sizeof text,
            "char id=%d x=%.0f y=0 width=%.0f height=%.0f xoffset=%.0f yoffset=0 xadvance=%.0f page=0\n",
            letter, x, covered, line, -round, advance);
        list += text;
        ++count;
        x += covered + gap;
    };
    for (const char digit : std::string_view("0123456789"))
        add(digit, std::string(1, digit));
    for (const auto &[letter, written] : measures)
        add(letter, written);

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
