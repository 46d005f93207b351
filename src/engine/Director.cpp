#include "engine/Director.h"

#include "engine/Action.h"
#include "engine/Application.h"
#include "engine/Input.h"
#include "engine/Layer.h"
#include "engine/MainThread.h"
#include "engine/PictureCosts.h"
#include "engine/Pictures.h"

#include <algorithm>

namespace {

constexpr int FadeZ = 1000, OverlayZ = 2000;
constexpr int MostWaiting = 53; // steps: with the way into the dark a second

float fadeSeconds = 0; // of a fade that a screen has asked for: into the dark, and out again

} // namespace

Director &director() {
    // Never destroyed: nodes in static storage may end after everything else.
    static Director *const one = new Director;
    return *one;
}

Director::Director() = default;

void Director::start() {
    mRoot = create<Layer>();
    mOverlay = create<Layer>();
    mOverlay->name = "overlay";
    mRoot->add(mOverlay, OverlayZ);
    mRoot->enterTree();
}

void Director::replaceScene(const NodePtr &scene) {
    endFade();
    mNext = scene;
}

void Director::endFade() {
    if (const NodePtr fade = std::exchange(mFade, nullptr))
        fade->removeFromParent();
}

void Director::fadeToScene(const NodePtr &scene, float seconds) {
    endFade();
    const Ptr<ColorLayer> dark = create<ColorLayer>();
    mFade = dark;
    root().add(dark, FadeZ);
    fadeSeconds = seconds / 2;
    dark->run(sequence(fadeIn(fadeSeconds), call([this, scene] { mNext = scene; })));
}

Node &Director::root() {
    if (!mRoot)
        start();
    return *mRoot;
}

Node &Director::overlay() {
    root();
    return *mOverlay;
}

void Director::step() {
    ++mSteps;
    followHands();
    runWaitingCalls();

    // There may be more of them while they go on. None ends before `bury`.
    for (size_t i = 0; i < mBusy.size(); ++i) {
        Node &node = *mBusy[i];
        if (node.mRunning && !node.isHeld())
            node.step(StepSeconds);
    }
    std::erase_if(mBusy, [](Node *node) {
        node->mListed = !node->mActivities.empty();
        return !node->mListed;
    });

    const bool changes = mNext && leaveScene();
    if (changes)
        changeScene();
    bury();
    if (changes)
        dropUnusedTextures();
}

// Takes the old scene a step further: it stands still until the new one's pictures are there, for a second at
// most, and goes into the dark, out of which the new one comes. True when it has gone.
bool Director::leaveScene() {
    if (!mScene || !app::inRealTime())
        return true;
    if (mStepsWaited++ == 0)
        mScene->hold();
    if (!mDusk && mStepsWaited <= MostWaiting && hurryPictures())
        return false;
    if (mFade)
        return true;
    if (!mDusk) {
        mDusk = create<ColorLayer>(Color{8, 24, 52});
        mDusk->opacity = 0;
        mDusk->run(fadeIn(0.1f));
        root().add(mDusk, FadeZ);
    }
    return mDusk->opacity >= 1;
}

void Director::changeScene() {
    const NodePtr next = std::exchange(mNext, nullptr);
    const NodePtr old = std::exchange(mScene, next);
    if (old)
        old->removeFromParent();
    root().add(next);
    mStepsWaited = 0;
    if (const NodePtr dark = std::exchange(mDusk, nullptr))
        dark->run(sequence(fadeOut(0.2f), removeSelf()));
    if (mFade)
        mFade->run(sequence(fadeOut(fadeSeconds), call([this] { endFade(); })));
}

void Director::bury() {
    // Ending one may abandon others.
    while (!mAbandoned.empty()) {
        const std::vector<Node *> ending = std::exchange(mAbandoned, {});
        for (Node *node : ending) {
            node->mWaitsForEnd = node->references() == 0;
            if (node->mWaitsForEnd)
                delete node;
        }
    }
}

void Director::reset() {
    touchesLost();
    endFade();
    root().removeAllChildren();
    for (NodePtr *held : {&mNext, &mScene, &mOverlay, &mRoot, &mDusk})
        *held = nullptr;
    dropWaitingCalls();
    bury();
    mEnded = false;
    mSteps = mActs = 0;
    mStepsWaited = 0;
}
