#pragma once

#include "core/ui/Panel.h"
#include "engine/Sprite.h"

// Foam plays round the foot of a ship's picture.
void putOnWater(Sprite &ship);

// The player's ship. It rocks on the water, and a tap on it shows the player's card.
class MapShip : public Panel {
public:
    void lieAt(int stage);
    void lieAt(Vec2 corner); // where there are no stages
    void sailTo(int stage, float seconds, std::function<void()> there);
    void come(int stage, float seconds, std::function<void()> there); // from where it can't be seen

private:
    bool init() override;
    void menuClicked(int tag) override;
    void look();
    void rock();

    Ptr<Sprite> mPicture;
    NodePtr mGlow;
    int mShip = -1, mStage = 0;
};
