/*
 * Turns a text into placed letters and those into pictures. Laying out happens at construction and
 * when the text changes: it breaks the lines, picks the letter size and keeps pen positions in
 * points. Drawing then fetches glyphs for one scale in pixels and keeps them until the scale or
 * the font's generation no longer fits. Fetching reads the stored letters and size, so layout has
 * to come first.
 */
#include "engine/Label.h"

#include "engine/Font.h"
#include "engine/LineBreak.h"
#include "engine/Utf8.h"

#include <algorithm>
#include <cmath>

namespace {

// Joiners, variants, skin tones and directions, as names from outside have them: nothing is drawn for these.
bool isInvisible(char32_t letter) {
    return letter < U' ' || (letter >= 0x200B && letter <= 0x200F) ||
           (letter >= 0x2028 && letter <= 0x202E) || (letter >= 0x2060 && letter <= 0x206F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF ||
           (letter >= 0x1F3FB && letter <= 0x1F3FF) || letter >= 0xE0000;
}

// In ems. The middle is that of a Chinese character, above the baseline.
constexpr float LineHeight = 1.28f, Middle = 0.365f;

// The share of the free room that lies to the left: a line of 120 centred in 200 starts at 80 *
// 0.5 = 40.
float shareOf(Align align) {
    return align == Align::Left ? 0 : align == Align::Centre ? 0.5f : 1;
}
float shareOf(VAlign align) {
    return align == VAlign::Bottom ? 0 : align == VAlign::Centre ? 0.5f : 1;
}

} // namespace

Label::Label(std::string_view text, const TextStyle &style)
    : mText(text)
    , mStyle(style) {
    lay();
}

void Label::setText(std::string_view text) {
    if (text == mText)
        return;
    mText = text;
    lay();
}

void Label::lay() {
    Font &font = Font::named(mStyle.font);
    std::u32string text = charactersOf(mText);
    // A line feed counts as invisible too, but has to stay, as breakLines ends a line at it.
    std::erase_if(text, [](char32_t letter) { return letter != U'\n' && isInvisible(letter); });
    const Size box = mStyle.box;
    const auto linesAt = [&](float letterSize) {
        return breakLines(text, box.width > 0 ? box.width : 1e9f,
                          [&](char32_t letter) { return font.advance(letter) * letterSize; });
    };
    mSize = mStyle.size;
    // The lines are views into `text`, which has to stay unchanged until the letters are placed.
    auto lines = linesAt(mSize);
    // Goes down from the largest size by one point at a time; the first that is taken raises mSize
    // and so ends the loop. From 18 to 22 that tries 22, 21, 20, 19. Without a box height none
    // fits.
    for (float larger = mStyle.most; larger > mSize; --larger) {
        auto written = linesAt(larger);
        // Two lines at 20 need 2 * 20 * 1.28 = 51.2, too much for a height of 50.
        if (float(written.size()) * larger * LineHeight > box.height || roughEnds(written) > roughEnds(lines))
            continue;
        mSize = larger;
        lines = std::move(written);
    }

    const auto widthOf = [&](char32_t letter) { return font.advance(letter) * mSize; };
    std::vector<float> widths;
    for (const std::u32string_view line : lines) {
        float width = 0;
        for (const char32_t letter : line)
            width += widthOf(letter);
        widths.push_back(width);
    }
    const float lineHeight = mSize * LineHeight;
    mTextSize = {*std::max_element(widths.begin(), widths.end()), float(lines.size()) * lineHeight};
    size = {box.width > 0 ? box.width : mTextSize.width, box.height > 0 ? box.height : mTextSize.height};

    mLetters.clear();
    // Marks the pictures as stale: draw calls shape when this differs from Font::generation(),
    // which must not be 0 then.
    mGeneration = 0;
    // The baseline of the top line, with y growing upward. One line of size 20 without a box is
    // 25.6 high, so it lies at 25.6 - 12.8 - 7.3 = 5.5.
    float y = (size.height - mTextSize.height) * shareOf(mStyle.valign) + mTextSize.height - lineHeight / 2 -
              mSize * Middle;
    for (size_t i = 0; i < lines.size(); ++i, y -= lineHeight) {
        float x = (size.width - widths[i]) * shareOf(mStyle.align);
        for (const char32_t letter : lines[i]) {
            if (letter != U' ')
                mLetters.push_back({letter, {x, y}});
            x += widthOf(letter);
        }
    }
}

// Finds the letters' pictures for that many pixels a point, each on a whole pixel.
void Label::shape(Vec2 pixelsPerPoint) {
    mPixelsPerPoint = pixelsPerPoint;
    mGeneration = Font::generation();
    mPieces.clear();

    Font &font = Font::named(mStyle.font);
    LetterSize size{mSize * pixelsPerPoint.x, mSize * pixelsPerPoint.y};
    const auto add = [&](bool outline) {
        for (const Letter &letter : mLetters) {
            const Glyph &glyph = font.glyph(letter.character, size);
            if (!glyph.atlas)
                continue;
            // The pen is rounded in pixels and the result goes back to points: 10.3 at 2 pixels a
            // point becomes 21, which is 10.5 points before lowerLeft.
            const float x = std::round(letter.pen.x * pixelsPerPoint.x) + glyph.lowerLeft.x;
            const float y = std::round(letter.pen.y * pixelsPerPoint.y) + glyph.lowerLeft.y;
            const Size shown{glyph.size.width / pixelsPerPoint.x, glyph.size.height / pixelsPerPoint.y};
            mPieces.push_back({{glyph.atlas, glyph.pixels, shown},
                               {x / pixelsPerPoint.x, y / pixelsPerPoint.y},
                               outline,
                               glyph.colored});
        }
    };
    // All outlines go in before the letters, so that none covers the letter beside it. A thin one
    // still gets a whole pixel.
    if (mStyle.outline > 0) {
        size.outline = std::max(1, int(std::lround(mStyle.outline * pixelsPerPoint.y)));
        add(true);
        size.outline = 0;
    }
    add(false);
}

void Label::draw(Renderer &renderer, const Affine &place, float opacity) {
    // A text that doesn't fit its box reaches out of it.
    const float beside = std::max(mSize, mTextSize.width - size.width);
    const float above = std::max(mSize, mTextSize.height - size.height);
    if (mLetters.empty() || !renderer.sees({size.width + 2 * beside, size.height + 2 * above},
                                           place * Affine{1, 0, 0, 1, -beside, -above}))
        return;

    // Drawn anew for the scale it has on the screen, once that stands still.
    const Vec2 screen = renderer.pixelsPerPoint();
    const Vec2 now{std::hypot(place.a, place.b) * screen.x, std::hypot(place.c, place.d) * screen.y};
    const bool still = now == mLastPixelsPerPoint;
    mLastPixelsPerPoint = now;
    // While the scale changes, the stored pictures are stretched; two draws in a row at the same
    // scale bring new ones. If the generation changes in mid-movement, they are made for the
    // screen's own scale.
    if (mGeneration != Font::generation() || (still && now != mPixelsPerPoint))
        shape(still ? now : screen);

    // Upright text at its own scale starts on a whole pixel, which keeps it sharp.
    Affine from = place;
    if (now == mPixelsPerPoint && place.b == 0 && place.c == 0) {
        from.tx = std::round(place.tx * screen.x) / screen.x;
        from.ty = std::round(place.ty * screen.y) / screen.y;
    }
    for (const Piece &piece : mPieces) {
        const Color color = piece.outline ? mStyle.outlineColor : piece.colored ? Color{} : mStyle.color;
        renderer.draw(piece.frame, from * Affine{1, 0, 0, 1, piece.place.x, piece.place.y}, {color, opacity});
    }
}
