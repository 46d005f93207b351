#pragma once

#include "engine/Layer.h"

#include <optional>

// A window onto something larger. It drags without swallowing: what holds it still gets the end of the touch
// and asks `sliding()`.
class ScrollView : public Layer {
public:
    explicit ScrollView(Size window);

    enum Way { Vertical, Horizontal, Both };
    Way way = Vertical;
    bool bounces = true; // gives way a little beyond its ends
    bool clips = true;

    // Free room at the left and the right end, so that the first and the last thing can stand in the middle.
    float roomBefore = 0, roomAfter = 0;

    bool pressable = true; // off: nothing in it can be touched, but it still scrolls

    // What is moved. Setting it keeps its position; else the view opens at its top left.
    Node &content() const { return *mContent; }
    void setContent(const NodePtr &content);
    void setContentSize(Size size);

    // The content's position: 0 shows its left or lower end, `leastOffset` its right or upper one.
    // `setOffset` takes any value, also beyond the ends, and the view stays there until a finger moves it.
    Vec2 offset() const { return mContent->position; }
    void setOffset(Vec2 offset);
    void slideTo(Vec2 offset, float seconds);
    Vec2 leastOffset() const;

    // The last finger has moved it or stopped it, or lost it when it moved by itself.
    bool sliding() const { return mSliding; }
    bool isMoving() const { return mSlide || mGliding; } // by itself

    // As a mouse wheel does.
    void push(Vec2 points);

    bool hides(Vec2 world) const override { return clips && !covers(world); }
    void drawTree(Renderer &renderer, const Affine &parent, float opacity) override;

protected:
    bool init() override;
    void entered() override;
    bool touchBegan(const Touch &touch) override;
    void touchMoved(const Touch &touch) override;
    void touchEnded(const Touch &touch) override;
    void touchCancelled(const Touch &touch) override;
    virtual void moved() {} // the offset has changed

private:
    struct Slide {
        Vec2 from, to;
        float seconds, elapsed = 0;
    };

    void step();
    void glide();
    void letGo(Vec2 speed);
    void leaveFinger();
    void look();
    Rect room() const;

    NodePtr mContent;
    std::shared_ptr<Activity> mMotion;
    Vec2 mSeen;                  // the offset that `moved` knows of
    Vec2 mSpeed;                 // a step
    std::vector<Vec2> mTrail;    // offsets of the last steps under the finger
    Vec2 mGrip;                  // the offset that the finger's start stands for
    std::optional<Slide> mSlide; // on its way by itself
    bool mPlaced = false, mHeld = false, mSliding = false, mGliding = false;
};
