#pragma once

#include "core/ui/Panel.h"

// How much of a themed world's next treasure is full: ten stars make one.
class ThemeGauge : public Panel {
public:
    enum Place { InPopup, InResult };
    ThemeGauge(int world, Place place)
        : mWorld(world)
        , mPlace(place) {}

    void show(int stars); // from 0 to 10; at first it shows what the player has

private:
    bool init() override;

    int mWorld;
    Place mPlace;
    Ptr<Sprite> mFilling;
    Ptr<Label> mCount;
    std::vector<NodePtr> mStars;
};
