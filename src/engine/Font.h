#pragma once

#include "engine/Texture.h"

#include <map>
#include <string_view>
#include <unordered_map>

// How large letters are drawn: pixels to the em, across and up, and the line around them in pixels.
struct LetterSize {
    float across = 0, up = 0;
    int outline = 0;
    auto operator<=>(const LetterSize &) const = default;
};

// A letter's picture in an atlas, and where it lies from the pen's place on the baseline. All of it in
// pixels.
struct Glyph {
    Ptr<Texture> atlas;
    Rect pixels;
    Vec2 lowerLeft;
    Size size;
    bool colored = false; // an emoji: it has its own colours
};

struct Face;

// Letters of one font file, each drawn when it is first needed. What the font lacks comes from the one of
// texts that name none, then from the system's.
class Font {
public:
    static Font &named(std::string_view file);

    // How far the pen moves, as a share of the em: the same at any size.
    float advance(char32_t letter);
    const Glyph &glyph(char32_t letter, const LetterSize &size);

    // Begins to draw those that it doesn't have yet on another thread: a hundred of them would cost frames.
    void drawAhead(std::u32string_view letters, const LetterSize &size);

    // Changes when all glyphs given out so far have become worthless: the context was lost, or there were too
    // many of them.
    static unsigned generation();
    static void forgetGlyphs();

private:
    explicit Font(std::string_view file);
    Face *faceOf(char32_t letter) const;

    Face *mFace;
    std::unordered_map<char32_t, float> mAdvances;
    std::map<LetterSize, std::unordered_map<char32_t, Glyph>> mGlyphs;
    unsigned mGeneration = 0;
};
