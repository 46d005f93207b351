/*
 * Lets whales swim from square to square over the pictures until each is tapped off or all are
 * told to leave. Movement and the choice of squares run on a whale's body, while its looks run on
 * the picture inside, so the two can be stopped and restarted separately. The callbacks hold
 * references to entries of mWhales. Both ways out set mWhaleLeaving and end in
 * finAnimation_BlockWhaleFadeOut, which erases the whale and calls gone() after the last one.
 */
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "puzzle/GamePublic.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/obstacles/LifeBar.h"

#include <algorithm>

namespace {

constexpr int Taps = 5, RedFrom = 3;
constexpr float PicturesTop = 480, PicturesBottom = 80, PicturesRight = 800;
constexpr float Slack = 1;            // tiles may not fill the pictures quite
constexpr float TileOfFullSize = 200; // a whale in its own size fills it

const std::string calm = "ui/match_whale_01.webp", tailDown = "ui/match_whale_02.webp",
                  hurt = "ui/match_whale_03.webp";

struct Whale {
    Ptr<Node> body; // as large as a square; its position is the lower left corner
    Ptr<Sprite> picture;
    Ptr<LifeBar> life;
    // Set as soon as a goal is chosen, so it is reserved for this whale during the whole swim.
    Vec2 square; // where it is, or swims to
    int mWhaleHits = 0;
    bool mWhaleLeaving = false;
};

// They swim from square to square over the pictures and rest there, until each of them has been tapped often
// enough.
class Whales : public ObstaclePlay {
public:
    Whales(GamePublic &game, int count)
        : mGame(game)
        , mCount(count)
        , mWaters(game.waters()) {}

    bool grab(const Touch &touch) override;
    void leave() override { runAnimation_BlockWhaleScreenOut(); }

private:
    bool init() override;
    void loadBlockWhale();
    void swim(Whale &whale);
    void runAnimation_BlockWhale(Whale &whale);
    void hit(Whale &whale);
    void runAnimation_BlockWhaleFadeOut(Whale &whale);
    void runAnimation_BlockWhaleScreenOut();
    void finAnimation_BlockWhaleFadeOut(Whale &whale);

    std::vector<Vec2> squares() const;
    std::vector<Vec2> squaresAround() const;
    Vec2 drawFree(const std::vector<Vec2> &squares) const;
    void face(Whale &whale) const;

    GamePublic &mGame;
    int mCount;
    Waters mWaters;
    // Held by pointer because callbacks keep a Whale & across frames: the whales must not move in
    // memory when the vector grows or another one is erased.
    std::vector<std::unique_ptr<Whale>> mWhales;
};

bool Whales::init() {
    for (int i = 0; i < mCount; ++i)
        loadBlockWhale();
    ClsSound::playSound(Sound::Whales);
    return Node::init();
}

void Whales::loadBlockWhale() {
    const float tile = mWaters.tile;
    Whale &whale = *mWhales.emplace_back(std::make_unique<Whale>());
    // Whales already in the list keep their squares, so no two start in the same place.
    whale.square = drawFree(squaresAround());
    whale.body = create();
    whale.body->name = "whale";
    whale.body->anchor = {0, 0};
    whale.body->size = {tile, tile};
    whale.body->position = whale.square;
    add(whale.body);

    whale.picture = create<Sprite>(calm);
    whale.picture->position = {tile / 2, tile / 2};
    whale.body->add(whale.picture);
    whale.life = create<LifeBar>(Taps, RedFrom);
    // Above the middle by 30 plus a share that grows with the square: 175 up in a square of 200,
    // 102.5 in one of 100.
    whale.life->position = {tile / 2, tile / 2 + 30 + 0.225f * tile};
    whale.body->add(whale.life, 1);

    swim(whale);
    // Until this fires, the whale waits outside the pictures. The name belongs to a timer on the
    // body, which hit cancels.
    whale.body->after("swim", 0.5f, [this, &whale] { runAnimation_BlockWhale(whale); });
}

// ---- where they swim

std::vector<Vec2> Whales::squares() const {
    std::vector<Vec2> all;
    // Rows go down from the top. With tiles of 200 they start at y = 280 and 80, and with left at
    // 0 the columns at 0, 200, 400 and 600, which makes 8 squares. Slack keeps the last row and
    // column when the sums are slightly off.
    for (float y = PicturesTop - mWaters.tile; y >= PicturesBottom - Slack; y -= mWaters.tile)
        for (float x = mWaters.left; x + mWaters.tile <= PicturesRight + Slack; x += mWaters.tile)
            all.push_back({x, y});
    return all;
}

// Out of view: above the pictures and on both sides.
std::vector<Vec2> Whales::squaresAround() const {
    std::vector<Vec2> all;
    // Begins one tile outside on the left. With tiles of 200 this gives 5 squares above the
    // pictures, and the loop below adds 2 on each side.
    for (float x = -mWaters.tile; x < PicturesRight - Slack; x += mWaters.tile)
        all.push_back({x, PicturesTop});
    for (float y = PicturesTop - mWaters.tile; y >= PicturesBottom - Slack; y -= mWaters.tile)
        for (const float x : {-mWaters.tile, PicturesRight})
            all.push_back({x, y});
    return all;
}

Vec2 Whales::drawFree(const std::vector<Vec2> &squares) const {
    std::vector<Vec2> free;
    std::ranges::copy_if(squares, std::back_inserter(free), [this](Vec2 square) {
        // The whale that is choosing is in mWhales too, so its own square is ruled out and it
        // always moves on. Exact comparison works because squares come from the same sums each
        // time.
        return std::ranges::none_of(mWhales, [&](const auto &whale) { return whale->square == square; });
    });
    // There must be more squares than whales, or nothing is left to draw from; the index also
    // relies on getRandValue staying below its upper bound.
    return free[size_t(ClsPublic::getRandValue(0, int(free.size())))];
}

// The picture looks to the left.
void Whales::face(Whale &whale) const {
    // When it swims straight up or down, it keeps looking the way it did.
    if (whale.square.x != whale.body->position.x)
        whale.picture->flipX = whale.square.x > whale.body->position.x;
}

// ---- what they do

void Whales::swim(Whale &whale) {
    // A square of 100 gives a scale of 0.5.
    const float full = mWaters.tile / TileOfFullSize;
    // Clears what a hit may have left in size, tilt and running actions before the two endless
    // ones start side by side: the tail beats and the body rocks. This only animates the picture;
    // runAnimation_BlockWhale does the travelling.
    whale.picture->stopActions();
    whale.picture->scale = {full, full};
    whale.picture->rotation = 0;
    whale.picture->run(forever(frames(0.2f, {calm, tailDown})));
    whale.picture->run(forever(sequence(easeOut(rotateTo(0.6f, 4)), easeOut(rotateTo(0.6f, -4)))));
}

void Whales::runAnimation_BlockWhale(Whale &whale) {
    whale.square = drawFree(squares());
    face(whale);
    // 1.5 seconds to swim, 1.5 to rest, then a new square, until a hit or an exit stops the body's
    // actions.
    whale.body->run(sequence(easeOut(moveTo(1.5f, whale.square)), delay(1.5f),
                             call([this, &whale] { runAnimation_BlockWhale(whale); })));
}

bool Whales::grab(const Touch &touch) {
    Whale *touched = nullptr; // the foremost, but rather one that is still to be driven off
    // Later whales lie in front, so a later match replaces an earlier one, unless the later one is
    // leaving. A leaving whale is kept only if nothing before it was touched; the touch is then
    // claimed without a hit.
    for (const auto &whale : mWhales)
        if (whale->body->covers(touch.position) && (!touched || !whale->mWhaleLeaving))
            touched = whale.get();
    if (touched && !touched->mWhaleLeaving)
        hit(*touched);
    return touched;
}

void Whales::hit(Whale &whale) {
    whale.body->stopActions();
    // A tap in the first half second comes before the "swim" timer has fired. Left running, it
    // would start a second chain of movements beside the one below.
    whale.body->cancelAll();
    whale.picture->stopActions();
    whale.picture->setPicture(hurt);
    whale.life->hit(++whale.mWhaleHits);
    ClsSound::playSound(Sound::Smack);
    // The last hit skips the recoil, so the hurt picture stays on through the fade.
    if (whale.mWhaleHits >= Taps)
        return runAnimation_BlockWhaleFadeOut(whale);

    const float full = mWaters.tile / TileOfFullSize;
    whale.picture->rotation = 0;
    // Squashed flat, stretched tall, then back to its proper size, each as a factor of full.
    whale.picture->run(sequence(scaleTo(0.05f, {full * 1.2f, full * 0.75f}),
                                scaleTo(0.08f, {full * 0.9f, full * 1.12f}), scaleTo(0.1f, full)));
    whale.picture->run(
        sequence(repeat(3, frames(0.15f, {hurt, calm})), call([this, &whale] { swim(whale); })));
    // It goes on from wherever the tap stopped it, which may be between two squares.
    whale.body->run(sequence(delay(1.1f), call([this, &whale] { runAnimation_BlockWhale(whale); })));
}

void Whales::runAnimation_BlockWhaleFadeOut(Whale &whale) {
    whale.mWhaleLeaving = true;
    // The tilt follows the way it faces, so that the nose dips and not the tail.
    const float noseDown = whale.picture->flipX ? 40 : -40;
    whale.picture->run(together(easeIn(moveBy(0.5f, {0, -60})), easeOut(rotateTo(0.4f, noseDown))));
    whale.body->run(sequence(fadeOut(0.5f), call([this, &whale] { finAnimation_BlockWhaleFadeOut(whale); })));
    // Count and points come with the last tap, not when the fade ends.
    ++mGame.values.mWhaleTouchCount;
    mGame.gain(DrivenOffPoints, whale.body->position + Vec2{mWaters.tile / 2, 60});
}

void Whales::runAnimation_BlockWhaleScreenOut() {
    for (const auto &each : mWhales) {
        Whale &whale = *each;
        // Those already leaving are skipped, since their own exit will remove them.
        if (std::exchange(whale.mWhaleLeaving, true))
            continue;
        whale.square = drawFree(squaresAround());
        face(whale);
        whale.body->stopActions();
        // The whale is erased from a callback after the move, not here, so the loop over mWhales
        // stays valid.
        whale.body->run(sequence(moveTo(0.3f, whale.square),
                                 call([this, &whale] { finAnimation_BlockWhaleFadeOut(whale); })));
    }
}

void Whales::finAnimation_BlockWhaleFadeOut(Whale &whale) {
    whale.body->removeFromParent();
    // This destroys the whale, so the reference must not be used any more below.
    std::erase_if(mWhales, [&whale](const auto &each) { return each.get() == &whale; });
    if (mWhales.empty())
        gone();
}

} // namespace

Ptr<ObstaclePlay> whales(GamePublic &game, int strength) {
    return create<Whales>(game, strength);
}
