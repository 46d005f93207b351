#pragma once

#include "puzzle/PairScene.h"
#include "puzzle/rules/ScrollSpeed.h"

#include <deque>

// Pairs of pictures move down without end. What differs has to be found before it sinks, and finds without a
// miss lead into a fever.
class GameSceneScroll : public PairScene {
public:
    explicit GameSceneScroll(int stage)
        : PairScene(GameMode::Scroll, stage) {}

    std::vector<std::vector<Vec2>> hints() const override; // above the screen, when nothing is left on it
    std::vector<Vec2> hotSpots() const override;

private:
    Ptr<Node> loadImage(const std::string &picture) override;
    void loadNextAhead() override {} // it stands above the screen
    void checkPiece(Vec2 point) override;
    void finAnimation_correctMark() override;
    bool checkPieceFlag() const override { return false; } // they go by
    Node &marks() const override { return *mMarks; }
    void reveal(const std::function<void()> &done) override;
    void showHint() override;
    void slowDown() override { mSpeed.slowDown(); }
    void skipPicture() override {}
    bool hasCover() const override { return false; }

    // The strip
    enum class Hidden { Differences, Nothing, Blinking };
    Ptr<PairBoard> makePair(const std::string &picture, Hidden hidden, bool keys = true);
    void addPair();
    void reloadImage(Hidden hidden); // all pairs where they stand
    void movePuzzle(float points);
    void onProcess(); // one step
    float heightOf(const PairBoard &pair) const { return mStrip->position.y + pair.position.y; }
    std::vector<PairBoard::Hit> unfound() const; // on the screen or above it, from below
    void startClock(float seconds);              // in so many

    // ScrollFever.cpp: between a full gauge and the next game as usual
    void runAnimation_Fever();
    void finAnimation_Fever();
    void feverTimeFunc();
    void stopFeverMode();
    void restartGameScroll();
    bool takesTaps() const { return !values.mFever.mFeverOn || values.mFever.mFeverLeft > 0; }

    ScrollSpeed mSpeed;
    Ptr<Node> mStrip, mMarks;          // both move down
    std::deque<Ptr<PairBoard>> mPairs; // from the lowest
    Hidden mHidden = Hidden::Differences;
};
