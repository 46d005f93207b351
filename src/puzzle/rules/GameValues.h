#pragma once

#include "puzzle/rules/ActiveItems.h"
#include "puzzle/rules/Bonus.h"
#include "puzzle/rules/Fever.h"
#include "puzzle/rules/GameTime.h"
#include "puzzle/rules/Mission.h"
#include "puzzle/rules/PictureCountdown.h"
#include "puzzle/rules/Score.h"

// What became of the game so far.
enum class GameEnd {
    Playing,
    Met,      // the mission is met, the last find is still being shown
    TimeOver, // a continue may be bought
    Decided,
};

// All that a game counts with. The display reads it in every step: whoever changes something here need not
// tell anybody.
struct GameValues {
    int gameType = 0, playType = 0;
    GameEnd mGameEndState = GameEnd::Playing;
    bool mReadyGo = false;          // it is about to begin: the time gauge fills
    bool mTimeBonusStarted = false; // it is won, and the time that is left turns into points

    GameTime mTime;
    GameScore mScore;
    Combo mCombo;
    GameCounts mCounts;
    Mission mMission;
    ActiveItems mItems;
    int64_t played = 0; // milliseconds; what stops the game stops it

    // Of the picture in play
    int mRoundCount = 0; // the how many-th of this game
    int mPictureFound = 0, mPictureTotal = 0;
    PictureCountdown mCountdown;

    // What ship, items and compass card may change before the game
    int mMissPenalty = MissPenalty; // seconds
    int mShieldCount = 0;           // misses that cost nothing
    bool mEasyComboOn = false;      // combos show the help they have
    int mScratchLimit = 36;         // of the eraser: 36, 70 or 116
    float mAutoHintInterval = 0;    // seconds between hints that come by themselves; 0 none
    float mAutoHintLeft = 0;
    int mPictureTimeLimit = 0; // seconds more for each picture, where a mode counts them
    int mChanceSeconds = 0;    // a free continue
    ShipOption shipOption;
    int cardPoints = 0; // the compass card's bonus, per cent

    bool mPerfectOn = true; // no miss yet
    Fever mFever;
    int mContinueCount = 0;
    int mWhaleTouchCount = 0, mCrabTouchCount = 0; // driven off

    int missionLeft() const { return mMission.left(mCounts, mCombo.mComboCount, mScore.mGameScore); }
    PointBonus pointBonus() const {
        return {shipOption.factorFor(1), cardPoints, playType == PlayType::Week};
    }
};
