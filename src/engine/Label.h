#pragma once

#include "engine/Sprite.h"

enum class Align { Left, Centre, Right };
enum class VAlign { Top, Centre, Bottom };

struct TextStyle {
    const char *font = "fonts/aryuanb5_md.ttf";
    float size = 18;
    float most = 0; // a text that leaves room in its box is written as large as this
    Color color{0, 0, 0};

    // Lines break at this width, Chinese between any two characters but not before 。 or 」; 0: as wide as
    // the text. What does not fit the height stays out of the box, but is shown.
    Size box{};
    Align align = Align::Centre;
    VAlign valign = VAlign::Centre;

    // A line around the letters, in points.
    float outline = 0;
    Color outlineColor{};
};

// Text, with the line breaks of Chinese. Its letters are drawn for the size that they have on this screen.
class Label : public Node {
public:
    explicit Label(std::string_view text, const TextStyle &style = {});

    void setText(std::string_view text); // the same text again costs nothing
    const std::string &text() const { return mText; }
    void setColor(Color color) { mStyle.color = color; }
    const TextStyle &style() const { return mStyle; }
    Size textSize() const { return mTextSize; } // of the lines themselves

    void draw(Renderer &renderer, const Affine &place, float opacity) override;

private:
    struct Letter {
        char32_t character;
        Vec2 pen; // on the baseline, in points
    };
    struct Piece {
        Frame frame;
        Vec2 place;
        bool outline, colored;
    };
    void lay();
    void shape(Vec2 pixelsPerPoint);

    std::string mText;
    TextStyle mStyle;
    float mSize = 0; // of the letters
    Size mTextSize;
    std::vector<Letter> mLetters;

    // The letters as pictures, for one scale on the screen and for as long as the font keeps them.
    std::vector<Piece> mPieces;
    Vec2 mPixelsPerPoint, mLastPixelsPerPoint;
    unsigned mGeneration = 0;
};
