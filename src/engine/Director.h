#pragma once

#include "engine/Node.h"

#include <vector>

// The game takes 60 equal steps a second on any screen.
constexpr int StepsPerSecond = 60;
constexpr float StepSeconds = 1.0f / StepsPerSecond;
constexpr Size ScreenSize{800, 480};

// Shows one scene at a time and lets everything in it go on, step by step.
class Director {
public:
    // Any node can be a scene. The change takes effect at the end of the frame: the code that asked for it
    // runs on in the old scene.
    void replaceScene(const NodePtr &scene);
    void fadeToScene(const NodePtr &scene, float seconds); // through black
    Node *runningScene() const { return mScene.get(); }
    bool isChanging() const { return mNext || mFade; }

    // A layer above all scenes, which outlives their changes.
    Node &overlay();

    // The game wants to be closed; whoever runs the frames asks for it.
    void end() { mEnded = true; }
    bool hasEnded() const { return mEnded; }

    // Counts what the player's hands have set going: a button chosen, a list moved, a field opened, the back
    // key taken. A layer whose own touches do something says so too; a screen on which nothing counts is
    // dead.
    void acted() { ++mActs; }
    uint64_t acts() const { return mActs; }

    // Frames. The root holds the scene and the overlay.
    void step();
    Node &root();
    uint64_t steps() const { return mSteps; }

    // Drops everything, as at the end of the process or of a test. Nodes still living then are held by
    // somebody who forgot them.
    void reset();
    const std::vector<Node *> &livingNodes() const { return mLiving; }

private:
    friend class Node;
    friend Director &director();
    Director();

    void start();
    void endFade();
    bool leaveScene();
    void changeScene();
    void bury();

    NodePtr mRoot, mOverlay, mScene, mNext, mFade, mDusk;
    int mStepsWaited = 0; // for the pictures of the next scene
    std::vector<Node *> mLiving;
    std::vector<Node *> mBusy;      // nodes with something going on
    std::vector<Node *> mAbandoned; // nobody holds them: they end with the frame
    uint64_t mSteps = 0, mActs = 0;
    bool mEnded = false;
};

Director &director();
