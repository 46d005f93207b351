#pragma once

#include "engine/Sprite.h"

// A sprite to paint on: one pixel a point. What is drawn on it stays, also over a lost graphics context.
class Canvas : public Sprite {
public:
    explicit Canvas(Size size);

    void clear(Color color = {}, float alpha = 0);
    void paint(Node &node); // draws it now; it may be in no scene
    void erase(Node &node); // takes away where it is opaque
    void takeScreen();      // the whole screen as it is now

    float alphaAt(Vec2 point) const; // in the canvas's own points
    Image pixels() const;
    bool save(std::string_view file) const; // as PNG, into the writable folder
};
