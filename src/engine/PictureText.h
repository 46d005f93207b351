#pragma once

#include "engine/Sprite.h"

// Text in a font made of pictures: a ".fnt" file in the common text form, measured in points, and the picture
// that it names, which lies beside it.
class PictureText : public Node {
public:
    PictureText(std::string_view text, std::string_view font);
    void setText(std::string_view text);
    const std::string &text() const { return mText; }

    void draw(Renderer &renderer, const Affine &place, float opacity) override;

private:
    void lay();

    std::string mText, mFont;
    std::vector<std::pair<Frame, Vec2>> mLetters;
};
