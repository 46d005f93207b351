#pragma once

#include "core/Slots.h"
#include "engine/Sprite.h"
#include "puzzle/rules/GameValues.h"

// A part of what a game shows about itself. It looks at the game's values in every step and shows what has
// changed: nobody has to tell it. Its points are the screen's.
class HudPart : public Node {
public:
    explicit HudPart(const GameValues &values)
        : mValues(values) {
        anchor = {0, 0};
    }

protected:
    bool init() override; // last, when all that it shows is there
    virtual void refresh() = 0;

    Ptr<Sprite> put(std::string_view picture, Vec2 at, Vec2 anchor = {0.5f, 0.5f}, int z = 0);

    const GameValues &mValues;
};

// Swells and shrinks back: something has just changed.
Action pop();

NodePtr timeGauge(const GameValues &values); // and how the last seconds are felt
NodePtr scoreBoard(const GameValues &values, const Slots<int, 4> &starCutLine, Stars stars);
NodePtr findCounter(const GameValues &values);
NodePtr countdownLook(const GameValues &values); // of a picture
NodePtr missionPanel(const GameValues &values);
NodePtr missionGoal(const GameValues &values); // only what is still asked for, without the panel
NodePtr comboDisplay(const GameValues &values);
NodePtr feverLook(const GameValues &values);
