#pragma once

#include "engine/Node.h"
#include "engine/Pictures.h"
#include "engine/Renderer.h"

// A picture. Without one, or with a missing one, it draws nothing.
class Sprite : public Node {
public:
    explicit Sprite(std::string_view picture = {});
    explicit Sprite(const Frame &frame) { setFrame(frame); }

    // Takes the picture's size; position and anchor stay.
    void setPicture(std::string_view picture);
    void setPicture(std::string_view picture, Rect part); // a part, in points from its top left
    void setFrame(const Frame &frame);
    const Frame &frame() const { return mFrame; }
    const std::string &picture() const { return mPicture; }

    Color color; // multiplied with the picture's own
    bool flipX = false, flipY = false;
    bool grey = false;
    Blend blend = Blend::Normal;

    void draw(Renderer &renderer, const Affine &place, float opacity) override;

private:
    std::string mPicture;
    Frame mFrame;
};

// A picture stretched over a size while its corners keep theirs.
class NineSlice : public Sprite {
public:
    NineSlice(std::string_view picture, Size size, Rect middle);
    void draw(Renderer &renderer, const Affine &place, float opacity) override;

private:
    Rect mMiddle;
};
