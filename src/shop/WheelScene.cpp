/*
 * Builds a wheel that a derived scene fills with things, and turns it step by step until a Spin
 * comes to rest. The things and the lights are children of mWheel, so its rotation carries them
 * all. A derived scene calls fill() to ask thing() for each slot, then turn(), and gets the slot
 * under the pointer through stopped(). The blinking runs on its own timer from init() on.
 */
#include "shop/WheelScene.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

#include <cmath>
#include <numbers>

namespace {

constexpr Vec2 Middle{400, 37}; // only its upper half is seen
constexpr Size WheelSize{526, 526};
constexpr float ThingsFromMiddle = 168.5f, SlotDegrees = 45;
constexpr float RattleSteps = 2; // from click to click, at full speed
constexpr float BlinkSeconds = 0.3f;
constexpr int FirstThing = 1; // a tag

constexpr const char *walls[] = {"roulette/puzzle_in.webp", "roulette/puzzle_in2.webp",
                                 "roulette/puzzle_in3.webp"};
constexpr const char *lights[] = {"roulette/puzzle_base_ef1.webp", "roulette/puzzle_base_ef2.webp"};

} // namespace

bool WheelScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Roulette);

    // It begins with the first pictures of `walls` and `lights`; the rest are loaded ahead further
    // down, before blink() first needs them.
    mWall = addPicture({"roulette/puzzle_in.webp", {25, 364}, -1000});
    mWheel = create();
    mWheel->size = WheelSize;
    mWheel->position = Middle;
    add(mWheel, -900);
    const Vec2 hub{WheelSize.width / 2, WheelSize.height / 2};
    const auto lay = [&](std::string_view picture, Vec2 at, Vec2 anchor, float rotation) {
        const Ptr<Sprite> sprite = create<Sprite>(picture);
        sprite->anchor = anchor;
        sprite->position = at;
        sprite->rotation = rotation;
        mWheel->add(sprite, -900);
        return sprite;
    };
    lay("roulette/puzzle_base.webp", hub, {0.5f, 0.5f}, 0);
    // Each lights one half of the rim.
    mLights = {lay("roulette/puzzle_base_ef1.webp", hub + Vec2{0, -15}, {0.5f, 0}, 0),
               lay("roulette/puzzle_base_ef1.webp", hub + Vec2{0, 15}, {0.5f, 0}, 180)};
    addPicture({mBooth, {0, 480}, -700});
    addPicture({"roulette/puzzle_arrow.webp", {363, 335}, -600});
    const Button buttons[] = {{Tag::Spin, mPlay, {307, 130}},
                              {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close}};
    addButtons(MenuTag::Spin, buttons);
    loadAhead({walls[1], walls[2], lights[1]});
    schedule("lights", BlinkSeconds, [this] { blink(); });
    return true;
}

void WheelScene::blink() {
    // One counter drives both: the wall goes through three pictures and the lights through two, so
    // the whole repeats after six blinks.
    ++mBlinks;
    mWall->setPicture(walls[mBlinks % 3]);
    for (const Ptr<Sprite> &light : mLights)
        light->setPicture(lights[mBlinks % 2]);
}

void WheelScene::lightUp(bool lit) {
    for (const Ptr<Sprite> &light : mLights)
        light->visible = lit;
}

void WheelScene::fill() {
    for (int slot = 0; slot < WheelSlots; ++slot) {
        // The old thing goes first, so a slot for which thing() gives nothing ends up empty.
        mWheel->removeChild(FirstThing + slot);
        const NodePtr thing = this->thing(slot);
        if (!thing)
            continue;
        // Upright when it stands under the pointer.
        thing->rotation = SlotDegrees * (float(slot) + 0.5f);
        // Clockwise from the top, hence sine for x and cosine for y. Slot 0 lies at 22.5 degrees,
        // about 64 to the right of the hub and 156 above it. Spin::slot() counts the same way.
        const float angle = thing->rotation * std::numbers::pi_v<float> / 180;
        thing->anchor = {0.5f, 0.5f};
        thing->position = Vec2{WheelSize.width / 2, WheelSize.height / 2} +
                          Vec2{std::sin(angle), std::cos(angle)} * ThingsFromMiddle;
        mWheel->add(thing, -800, FirstThing + slot);
    }
}

void WheelScene::turn(const Spin &spin) {
    mWheel->rotation = spin.angle;
    // The timer works on its own copy of the spin, as the caller's may be gone before the wheel
    // rests.
    schedule("turn", 0, [this, spin = Spin(spin), steps = 0, settled = moving()]() mutable {
        if (spin.step()) {
            mWheel->rotation = spin.angle;
            // It rattles, then clicks, ever slower.
            if (float(++steps) * (1 - float(spin.elapsed) / float(spin.duration)) >= RattleSteps) {
                steps = 0;
                ClsSound::playSound(Sound::Wheel);
            }
            return;
        }
        // The timer is cancelled first, because stopped() may begin another turn under the same
        // name.
        cancel("turn");
        settled();
        stopped(spin.slot());
    });
}
