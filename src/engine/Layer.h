#pragma once

#include "engine/Director.h"

#include <vector>

struct Touch {
    int finger = 0;                 // 0 is the first one down
    Vec2 start, previous, position; // points on the screen
    bool locksLists = false;        // it may tap, but draw no list away
};

// A part of the screen that can take touches and the back key. As large as the screen, unless told otherwise.
class Layer : public Node {
public:
    Layer();

    // Takes touches at all, anywhere on the screen. Front to back, the first that says yes to `touchBegan`
    // follows that finger.
    bool touchable = false;

    // Closes off all that is drawn beneath it, also where it says no.
    bool swallows = false;

    // The fingers that it lets through may tap what lies beneath, but draw no list away.
    bool locksLists = false;

    // Puzzle boards follow every finger, everything else the first.
    bool everyFinger = false;

    // What it covers gets neither touch nor back key.
    bool covering = false;

    virtual bool touchBegan(const Touch &) { return false; }
    virtual void touchMoved(const Touch &) {}
    virtual void touchEnded(const Touch &) {}

    // It was covered, switched off or removed under the finger.
    virtual void touchCancelled(const Touch &) {}

    // True when it has acted; the key goes no further then.
    virtual bool backPressed() { return false; }

    // Points on the screen that are worth a tap now. The robot takes them more often than any other.
    virtual std::vector<Vec2> hotSpots() const { return {}; }

    Layer *asLayer() override { return this; }
};

// A plain colour. Its alpha is its own: children are not faded by it.
class ColorLayer : public Layer {
public:
    explicit ColorLayer(Color color = {0, 0, 0}, float alpha = 1)
        : color(color)
        , alpha(alpha) {}
    Color color;
    float alpha;

    void draw(Renderer &renderer, const Affine &place, float opacity) override;
};
