#pragma once

#include "engine/Sprite.h"

// A sprite to paint on: one pixel a point. What is drawn on it stays, also over a lost graphics context.
class Canvas : public Sprite {
public:
    explicit Canvas(Size size);

    void clear(Color color = {}, float alpha = 0);
    void paint(Node &node); // draws it now; it may be in no scene
    void erase(Node &node); // takes away where it is opaque

    float alphaAt(Vec2 point); // in the canvas's own points
    const Image &pixels();
    bool save(std::string_view file); // as PNG, into the writable folder

    void draw(Renderer &renderer, const Affine &place, float opacity) override;

private:
    void drawOnto(bool erasing, const std::function<void()> &draw);

    std::shared_ptr<Image> mKept; // in memory, for those who ask and for the next graphics context
    bool mKeptIsOld = false;
    int mRest = 0; // screens since it was last painted on
    bool mInUse = false;
};
