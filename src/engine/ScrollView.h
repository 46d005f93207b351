#pragma once

#include "engine/Layer.h"

// A window onto something larger. It drags without swallowing: what holds it still gets the end of the touch
// and asks `sliding()`.
class ScrollView : public Layer {
public:
    explicit ScrollView(Size window);

    enum Way { Vertical, Horizontal, Both };
    Way way = Vertical;
    bool bounces = true;
    bool clips = true;

    // What is moved. Setting it keeps its position.
    Node &content() const { return *mContent; }
    void setContent(const NodePtr &content);
    void setContentSize(Size size);

    // The content's position. `setOffset` takes any value, also beyond the edges.
    Vec2 offset() const;
    void setOffset(Vec2 offset);
    void slideTo(Vec2 offset, float seconds);
    Vec2 leastOffset() const;                 // the content's far end; its near end is at 0
    bool sliding() const { return mSliding; } // the finger now down, or just lifted, has moved it
    Vec2 slid() const;                        // how far that finger has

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
    void glide();

    NodePtr mContent;
    Vec2 mSpeed;
    Touch mTouch;
    bool mSliding = false, mHeld = false;
};
