#pragma once

#include "core/ui/Screen.h"
#include "shop/rules/Spin.h"

// A wheel of fortune in its booth. Eight things lie on it, and a pointer stands above it.
class WheelScene : public Screen {
protected:
    WheelScene(std::string_view booth, std::string_view play) // pictures: the booth's front and its button
        : mBooth(booth)
        , mPlay(play) {}
    bool init() override;

    virtual NodePtr thing(int slot) = 0; // what lies there
    void fill();                         // lays all eight there anew
    void lightUp(bool lit);              // its rim
    void turn(const Spin &spin);         // no button acts meanwhile
    virtual void stopped(int slot) = 0;

    NodePtr mWheel;

private:
    void blink();

    const std::string_view mBooth, mPlay;
    std::vector<Ptr<Sprite>> mLights;
    Ptr<Sprite> mWall;
    int mBlinks = 0;
};
