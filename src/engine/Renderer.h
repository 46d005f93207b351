#pragma once

#include "engine/Geometry.h"

#include <functional>
#include <memory>

class Node;
class Texture;
struct Frame;
struct Image;

enum class Blend { Normal, Add, Erase };

// How a picture is laid over what is there.
struct Ink {
    Color color{}; // multiplied with the picture's own
    float opacity = 1;
    Blend blend = Blend::Normal;
    bool grey = false; // only the picture's brightness, whatever the colour
};

// Where a corner lands, and the pixel of the texture that it shows.
struct Corner {
    Vec2 place, pixel;
};

// Draws pictures in the order in which they come, many at once. Places are points on the screen.
class Renderer {
public:
    // The current graphics context draws on that many pixels. With `lost` it is a new one.
    void setSurface(int width, int height, bool lost = false);
    void setCorner(int left, int bottom); // in a larger window, whose other pixels stay black

    // The whole screen: this node and all below it.
    void drawScreen(Node &root);
    Image screenPixels(); // as last drawn

    // For Node::draw.
    void draw(const Frame &frame, const Affine &place, const Ink &ink);
    void draw(Texture &texture, const Corner (&corners)[4], const Ink &ink); // in a round
    void fill(Size size, const Affine &place, const Ink &ink);               // a plain colour
    bool sees(Size size, const Affine &place) const { return boundsOf(size, place).touches(mView); }

    // Until `unclip`, shows only what lies in that box. Clips nest; a turned one clips to its bounds.
    void clip(Size size, const Affine &place);
    void unclip();

    // Onto a texture instead of the screen, one pixel a point; not while the screen is being drawn. Erasing,
    // everything takes away where it is opaque.
    void drawOnto(Texture &texture, bool erasing, const std::function<void()> &draw);
    Image pixelsOf(Texture &texture);

    Vec2 pixelsPerPoint() const;
    int drawCalls() const; // of the last screen

private:
    friend Renderer &renderer();
    Renderer();
    ~Renderer();
    struct Parts;
    Rect mView; // what is neither off the surface nor clipped
    std::unique_ptr<Parts> mParts;
};

Renderer &renderer();
