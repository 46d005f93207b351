#pragma once

#include "engine/Node.h"

#include <vector>

// What stays bright: a picture that is dark around an opening, and a hand that points into it.
struct Hole {
    Vec2 at; // its middle
    std::string_view picture = "tutorial/tuto_alpha1.webp";
    NodePtr button{}; // instead of a picture: the likeness of one, which shines above the dark
    std::string_view hand = "ccbi/tuto_touch3.ccbi"; // empty: none
    Vec2 handAt{57, -45};                            // from the middle
    float handSize = 1;
    std::string_view sign{};                            // what is written below the hand; empty: nothing
    Vec2 signAt{};                                      // from the middle
    bool swiped = false;                                // towards the hand, not tapped
    std::string_view dark = "tutorial/tuto_alpha.webp"; // what is stretched beside it
};

// Darkens the screen but for its holes, which may not overlap. It takes no touches itself.
class Spotlight : public Node {
public:
    explicit Spotlight(std::vector<Hole> holes);
    bool isBright(Vec2 world) const;

private:
    void darken(float left, float right, float bottom, float top);

    const std::string_view mDark; // the picture
    std::vector<Rect> mOpen;
};
