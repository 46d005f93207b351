/*
 * Runs a crab through a cycle of walking, blowing bubbles and walking on, which taps interrupt.
 * Each step starts the next from a callback: go moves the body and show swaps the picture on it,
 * and either can carry the continuation. grab counts the taps; all but the last hurt the crab and
 * make it run, and the last sends it falling off the screen. mCrabHit marks that it is on its way
 * out, whether driven off or told to leave, and keeps a second exit from starting.
 */
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "puzzle/GamePublic.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/obstacles/LifeBar.h"

namespace {

constexpr int Taps = 10, RedFrom = 7;
constexpr Size Body{150, 100};
// Heights of the body's lower edge: where it walks, and where it is after its fall, 80 under the
// screen's foot.
constexpr float Ground = 40, Below = -80;
constexpr float Left = -100, Right = 900, MostRight = ScreenSize.width - Body.width;
constexpr int Bubbles = 2;                          // blown one after the other
constexpr int BubblesZ = GamePublic::Creatures - 1; // what is found behind them is marked over them

// It walks along the foot of the pictures and blows bubbles that hide them, until it has been tapped often
// enough.
class Crab : public ObstaclePlay {
public:
    Crab(GamePublic &game, int strength)
        : mGame(game)
        , mStrength(strength) {}

    bool grab(const Touch &touch) override;
    void leave() override { runAnimation_BlockCrabScreenOut(); }

private:
    bool init() override;
    void show(const char *file, const char *sequence, std::function<void()> onEnd = {});
    void walk() { show("ccbi/ob_crab_2.ccbi", "walk"); }
    void go(Action way, std::function<void()> then);
    void moveAnimation_BlockCrab();
    void runAnimation_BlockCrabBubble(int left);
    void runAnimation_BlockCrabTouch();
    void runAnimation_BlockCrabRun();
    void runAnimation_BlockCrabFadeOut();
    void runAnimation_BlockCrabScreenOut();

    GamePublic &mGame;
    int mStrength;
    Ptr<Node> mBody, mShown;
    Ptr<LifeBar> mLife;
    int mCrabTouches = 0;
    bool mCrabHit = false; // it is leaving
};

bool Crab::init() {
    mBody = create();
    mBody->name = "crab";
    mBody->anchor = {0, 0};
    mBody->size = Body;
    // Starts out of view on either side, at about even odds.
    mBody->position = {ClsPublic::getRandValue(0, 100) <= 49 ? Left : Right, Ground};
    add(mBody);
    mLife = create<LifeBar>(Taps, RedFrom);
    mLife->position = {Body.width / 2, 120};
    mBody->add(mLife, 1);
    ClsSound::playSound(Sound::Crab);
    walk();
    moveAnimation_BlockCrab();
    return Node::init();
}

void Crab::show(const char *file, const char *sequence, std::function<void()> onEnd) {
    // One scene at a time hangs on the body, so the old one has to go before the next is played.
    if (mShown)
        mShown->removeFromParent();
    mShown = playScene(*mBody, file, sequence, {Body.width / 2, Body.height / 2},
                       {.onEnd = std::move(onEnd), .stays = true});
}

void Crab::go(Action way, std::function<void()> then) {
    // Drops the movement under way together with its continuation, so two chains of steps never
    // pull at the body at once.
    mBody->stopActions();
    mBody->run(sequence(std::move(way), call(std::move(then))));
}

void Crab::moveAnimation_BlockCrab() {
    const float x = float(ClsPublic::getRandValue(0, int(MostRight)));
    // The walk takes 3 seconds however far it is, so a distant goal makes for a faster crab.
    go(moveTo(3, {x, Ground}), [this] { runAnimation_BlockCrabBubble(Bubbles); });
}

void Crab::runAnimation_BlockCrabBubble(int left) {
    if (left == 0) {
        walk();
        return go(delay(0.1f), [this] { moveAnimation_BlockCrab(); });
    }
    // Counts down through the end of each scene: 2 blows and calls 1, 1 blows and calls 0, and 0
    // walks on.
    show("ccbi/ob_crab_3.ccbi", "bubble", [this, left] { runAnimation_BlockCrabBubble(left - 1); });
    const bool many = mStrength == 3;
    // The bubbles belong to the field, not to the body, so they stay where they were blown when
    // the crab moves away.
    playScene(mGame.field(), many ? "ccbi/ob_crab_bubble2.ccbi" : "ccbi/ob_crab_bubble.ccbi",
              many ? "bubble2" : "bubble", mBody->position + Vec2{78, 100},
              {.tag = Tag::CrabBubble, .z = BubblesZ});
    ClsSound::playSound(Sound::Bubbles);
}

bool Crab::grab(const Touch &touch) {
    if (!mBody->covers(touch.position))
        return false;
    // A crab that is leaving still takes the touch, but the tap isn't counted and nothing
    // restarts.
    if (mCrabHit)
        return true;
    mLife->hit(++mCrabTouches);
    if (mCrabTouches < Taps)
        runAnimation_BlockCrabTouch();
    else
        runAnimation_BlockCrabFadeOut();
    return true;
}

void Crab::runAnimation_BlockCrabTouch() {
    // It stands still while hurt; the run begins when that scene ends.
    mBody->stopActions();
    ClsSound::playSound(Sound::Smack);
    show("ccbi/ob_crab_4.ccbi", "hurt", [this] { runAnimation_BlockCrabRun(); });
}

// Away from the finger, to where there is room.
void Crab::runAnimation_BlockCrabRun() {
    show("ccbi/ob_crab_5.ccbi", "end");
    const float way = float(ClsPublic::getRandValue(200, 350)), x = mBody->position.x;
    const bool left = x - way >= 0, right = x + way <= MostRight;
    // Room and chance decide the side. From x = 100 with way = 250, the left would end at -150, so
    // it goes right; if both sides have room, chance picks one. If neither has, it goes right as
    // well.
    const bool goesLeft = left && (!right || ClsPublic::getRandValue(0, 100) <= 50);
    go(easeOut(moveBy(0.3f, {goesLeft ? -way : way, 0})), [this] {
        walk();
        go(delay(1), [this] { moveAnimation_BlockCrab(); });
    });
}

void Crab::runAnimation_BlockCrabFadeOut() {
    // Set before anything else, so that further taps and a later leave() don't disturb the fall.
    mCrabHit = true;
    show("ccbi/ob_crab_5.ccbi", "end");
    go(sequence(easeOut(moveBy(0.2f, {0, 30})), easeIn(moveTo(0.3f, {mBody->position.x, Below}))),
       [this] { gone(); });
    // Counted and paid at the tenth tap, while the fall is still to come.
    ++mGame.values.mCrabTouchCount;
    mGame.gain(DrivenOffPoints, mBody->position + Vec2{Body.width / 2, 60});
}

void Crab::runAnimation_BlockCrabScreenOut() {
    // The exit already running calls gone() at its end; a second one would stop it and start over.
    if (std::exchange(mCrabHit, true))
        return; // it falls already
    walk();
    // Off to the side whose half it is in, judged by the body's left edge. This way out earns no
    // points.
    go(moveTo(0.3f, {mBody->position.x >= 400 ? Right : Left, Ground}), [this] { gone(); });
}

} // namespace

Ptr<ObstaclePlay> crab(GamePublic &game, int strength) {
    return create<Crab>(game, strength);
}
