/*
 * Darkens the screen except for a window that follows a candle under the player's finger. Night
 * paints the dark around its window sprite, and Candle owns Night and the flame. After the
 * flicker, finloadBlockCandle opens the window and creates the flame; from then on grab can claim
 * a finger and drag moves flame and window together. blink ends the dragging and lifts the dark,
 * and leave plays the closing scene.
 */
#include "core/ClsSound.h"
#include "engine/SceneFile.h"
#include "engine/Sprite.h"
#include "puzzle/GamePublic.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/obstacles/Flicker.h"

#include <algorithm>

namespace {

// Indexed by strength - 1, so strength must be 1 to 3; the higher it is, the smaller the window.
constexpr float windowScales[] = {2, 1.7f, 1.4f}; // by strength
constexpr float Lowest = 80;                      // the pictures end there
constexpr float Slop = 20;                        // a finger that goes no further only touches the candle
constexpr Vec2 Middle{400, 280}, Reach{60, 40};

// The whole screen but for one window.
class Night : public Node {
public:
    Ptr<Sprite> mWindow = create<Sprite>("ui/ob_candle_dark3.webp");

private:
    bool init() override {
        anchor = {0, 0};
        mWindow->position = Middle;
        // At scale 0 the window has no area, so the dark is complete until finloadBlockCandle
        // scales it up.
        mWindow->scale = {0, 0};
        add(mWindow);
        return Node::init();
    }

    void draw(Renderer &renderer, const Affine &place, float opacity) override {
        const Rect hole = boundsOf(mWindow->size, mWindow->toParent());
        const float right = hole.x + hole.width, top = hole.y + hole.height;
        // Above, below, left and right of the window, without overlap, so that no strip is
        // darkened twice. For an empty window at {400, 280} the upper and lower bands meet at 280
        // and cover everything, and the side bands have height 0.
        const Rect bands[] = {{0, top, ScreenSize.width, ScreenSize.height - top},
                              {0, 0, ScreenSize.width, hole.y},
                              {0, hole.y, hole.x, hole.height},
                              {right, hole.y, ScreenSize.width - right, hole.height}};
        for (const Rect &band : bands) {
            // Side bands are empty while the window has no height, and a band also vanishes when
            // the window is dragged over that edge of the screen.
            if (band.width <= 0 || band.height <= 0)
                continue;
            Frame plain = mPlain;
            plain.size = {band.width, band.height};
            renderer.draw(plain, place * Affine{1, 0, 0, 1, band.x, band.y}, {.opacity = opacity});
        }
    }

    Frame mPlain = findFrame("ui/ob_candle_dark2.webp");
};

// The lights go out, and all one sees is what a candle shines on. The player drags it about.
class Candle : public ObstaclePlay {
public:
    Candle(GamePublic &game, int strength)
        : mGame(game)
        , mWindowScale(windowScales[strength - 1]) {}

    bool grab(const Touch &touch) override;
    void drag(const Touch &touch) override;
    void blink() override;
    void leave() override;

private:
    bool init() override;
    void finloadBlockCandle();
    void moveBlockCandle(Vec2 place);

    GamePublic &mGame;
    float mWindowScale;
    Ptr<Night> mNight = create<Night>();
    NodePtr mCandleFlame;
    int mFinger = None; // that took it last
    bool mCandleMoved = false;
    bool mCandleBlown = false;
};

bool Candle::init() {
    add(mNight);
    // The flame doesn't exist until the flicker is over, and grab refuses touches as long as
    // mCandleFlame is null.
    mNight->run(sequence(flicker(true), call([this] { finloadBlockCandle(); })));
    return Node::init();
}

void Candle::finloadBlockCandle() {
    ClsSound::playSound(Sound::Candle);
    mNight->mWindow->run(easeOut(scaleTo(0.5f, mWindowScale)));
    mCandleFlame = create();
    mCandleFlame->name = "candle";
    mCandleFlame->position = Middle;
    add(mCandleFlame, 1);
    playScene(*mCandleFlame, "ccbi/ob_candle_1.ccbi", "open", {},
              {.onEnd = [this] { playScene(*mCandleFlame, "ccbi/ob_candle_2.ccbi", "on", {}); }});
}

bool Candle::grab(const Touch &touch) {
    if (!mCandleFlame)
        return false;
    // A box of 120 by 80 around the flame: at its first place it runs from 340 to 460 across and
    // from 240 to 320 up.
    const Vec2 corner = mCandleFlame->position - Reach;
    if (!Rect{corner.x, corner.y, 2 * Reach.x, 2 * Reach.y}.contains(touch.position))
        return false;
    mFinger = touch.finger;
    mCandleMoved = false;
    return true;
}

void Candle::drag(const Touch &touch) {
    if (touch.finger != mFinger)
        return;
    const Vec2 way = touch.position - touch.start;
    // Measured from where the finger came down, on each axis alone: 15 across and 15 up is still a
    // touch, 21 across is a drag. Once set, it holds until the next grab, so the candle also
    // follows the finger back to its start.
    mCandleMoved |= std::abs(way.x) > Slop || std::abs(way.y) > Slop;
    if (mCandleMoved && !mCandleBlown)
        moveBlockCandle(touch.position);
}

void Candle::moveBlockCandle(Vec2 place) {
    place.y = std::max(place.y, Lowest);
    // Both get the same place, or the light would part from the flame.
    mCandleFlame->position = mNight->mWindow->position = place;
}

void Candle::blink() {
    mCandleBlown = true;
    mNight->run(flicker(false));
}

void Candle::leave() {
    // Played on the game's field and not on this node, so it doesn't depend on the candle once
    // gone() has been called.
    playScene(mGame.field(), "ccbi/ob_candle_3.ccbi", "end", mCandleFlame->position,
              {.z = GamePublic::Darkness});
    gone();
}

} // namespace

Ptr<ObstaclePlay> candle(GamePublic &game, int strength) {
    return create<Candle>(game, strength);
}
