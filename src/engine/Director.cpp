#include "engine/Director.h"

#include "engine/Action.h"
#include "engine/Input.h"
#include "engine/Layer.h"
#include "engine/MainThread.h"

#include <algorithm>

namespace {
constexpr int FadeZ = 1000, OverlayZ = 2000;
}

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
    mNext = scene;
}

void Director::fadeToScene(const NodePtr &scene, float seconds) {
    if (mFade)
        mFade->removeFromParent();
    const Ptr<ColorLayer> dark = create<ColorLayer>();
    dark->opacity = 0;
    mFade = dark;
    root().add(dark, FadeZ);
    dark->run(sequence(fadeIn(seconds / 2), call([this, scene] { mNext = scene; }), fadeOut(seconds / 2),
                       call([this] { std::exchange(mFade, nullptr)->removeFromParent(); })));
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
    followFingers();
    runWaitingCalls();

    // What starts meanwhile waits for the next step; what ends meanwhile still lives to the end of this one.
    const size_t count = mBusy.size();
    for (size_t i = 0; i < count; ++i) {
        Node &node = *mBusy[i];
        if (node.mRunning && !node.isHeld())
            node.step(StepSeconds);
    }
    std::erase_if(mBusy, [](Node *node) {
        node->mListed = !node->mActivities.empty();
        return !node->mListed;
    });

    if (mNext)
        changeScene();
    bury();
}

void Director::changeScene() {
    const NodePtr next = std::exchange(mNext, nullptr);
    const NodePtr old = std::exchange(mScene, next);
    if (old)
        old->removeFromParent();
    root().add(next);
}

void Director::bury() {
    // Ending one may abandon others.
    while (!mAbandoned.empty()) {
        const std::vector<Node *> ending = std::exchange(mAbandoned, {});
        for (Node *node : ending) {
            node->mWaitsForEnd = false;
            if (node->references() == 0)
                delete node;
        }
    }
}

void Director::reset() {
    for (NodePtr *held : {&mNext, &mFade, &mScene, &mOverlay, &mRoot})
        if (const NodePtr node = std::exchange(*held, nullptr))
            node->removeFromParent();
    dropWaitingCalls();
    bury();
    mEnded = false;
    mSteps = 0;
}
