/*
 * Shows the player's ship on the map, with foam at its foot and a glow once it is fully improved,
 * and moves it from buoy to buoy. A look in every step compares the profile with what is shown and
 * changes only what differs. The ways to place it set the position first and then let it rock.
 * Rocking and sailing both stop the ship's running actions before they start their own, so one
 * movement never pulls against another.
 */
#include "map/MapShip.h"

#include "core/ClsProfile.h"
#include "core/FirstSteps.h"
#include "core/ShipLook.h"
#include "core/ShipRules.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "map/Sea.h"

namespace {

constexpr Size Space{120, 110};
constexpr float Scale = 0.45f, LargeScale = 0.6f;

const Area areas[] = {{Tag::OwnShip, {0, 0, Space.width, Space.height}, Press::Ok}};

// It lies a little to the left of its buoy's middle and above it.
Vec2 berth(int stage) {
    return stagePoint(stage) + Vec2{-45.5f, 10.5f};
}

} // namespace

void putOnWater(Sprite &ship) {
    constexpr float Beat = 0.9f, Wide = 1.7f, High = 1.5f; // the ships are painted larger than they are shown
    const Ptr<Sprite> foam = create<Sprite>("scene/map/bowwave.png");
    foam->position = {ship.size.width / 2, 10};
    foam->scale = {Wide, High};
    // The foam goes from 1.7 by 1.5 to about 1.8 by 1.2 and back, a round of 1.8 seconds.
    foam->run(forever(sequence(scaleTo(Beat, {Wide * 1.06f, High * 0.8f}), scaleTo(Beat, {Wide, High}))));
    ship.add(foam);
}

bool MapShip::init() {
    size = Space;
    anchor = {0, 0};
    mPicture = addPicture({"ship/ship_00.webp", {0, Space.height}, 100, {0, 1}, Scale, Tag::OwnShip});
    putOnWater(*mPicture);
    addAreas(MenuTag::Ship, areas);
    // mShip starts at -1, so this first look puts the real picture in before the scheduled ones
    // begin. It needs mPicture, which is why it comes after addPicture.
    look();
    schedule("look", 0, [this] { look(); });
    return Panel::init();
}

// The player may choose another one, or improve it, at any time.
void MapShip::look() {
    const ClsProfile &player = ClsProfile::get();
    if (mShip != player.mCurrentShip) {
        mShip = player.mCurrentShip;
        mPicture->setPicture(shipPicture(mShip));
    }
    const bool glows = player.mCurrentShipLevel >= FullShipLevel;
    if (glows && !mGlow) {
        mGlow = playScene(*this, "ccbi/ship_ef3.ccbi", "ship_ef", {60, 55},
                          {.tag = Tag::ShipGlow, .z = 150, .stays = true});
    } else if (!glows && mGlow) {
        // mGlow is both the node and the sign that it is there. Without the reset a later full
        // level would bring no new glow.
        mGlow->removeFromParent();
        mGlow = nullptr;
    }
}

void MapShip::lieAt(int stage) {
    visible =
        stage > 0 || ClsProfile::get().mMenuTutorialStep > FirstStep::FirstShip; // who is new has none yet
    position = berth(stage);
    mPicture->flipX = shipIsMirrored(stage);
    rock();
}

void MapShip::lieAt(Vec2 corner) {
    position = corner;
    mPicture->scale = {LargeScale, LargeScale};
    rock();
}

void MapShip::sailTo(int stage, float seconds, std::function<void()> there) {
    stopActions();
    // The ship turns towards where it goes. With a way of 1 or less to the side it keeps its
    // direction.
    if (const float way = berth(stage).x - position.x; std::abs(way) > 1)
        mPicture->flipX = way < 0;
    // lieAt gives the ship its final place and direction and starts the rocking; the caller hears
    // of it after that.
    run(sequence(moveTo(seconds, berth(stage)), call([this, stage, there = std::move(there)] {
                     lieAt(stage);
                     there();
                 })));
}

void MapShip::come(int stage, float seconds, std::function<void()> there) {
    visible = true;
    position = berth(stage) - Vec2{100, 0};
    sailTo(stage, seconds, std::move(there));
}

void MapShip::rock() {
    constexpr float Beat = 0.5f;
    // The present position becomes the middle of the rocking, 4 up and 4 down. So the ship must be
    // put in its place before this is called.
    const Vec2 rest = position;
    stopActions();
    run(forever(sequence(moveTo(Beat, rest + Vec2{0, 4}), moveTo(Beat, rest), moveTo(Beat, rest - Vec2{0, 4}),
                         moveTo(Beat, rest))));
}

void MapShip::menuClicked(int) {
    loadMyInfo();
}
