#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Slots.h"

// What a stage asks of its game. The server fills one when a stage is looked at (ClsPublic::mStageEntry); the
// launch copies it to ClsPublic::mStageGame, which the puzzle reads and changes. None: the stage has no such
// rule. The server's word stands beside each.
struct StageBlock {
    // The stage itself
    int mSubType = None;     // 1: scratch first; "sub_type"
    int mImageSetId = None;  // "Img_set_id"
    int mHiddenLink = None;  // the hidden stage that it opens
    int mSpecialLink = None; // and the chapter of a special world: 101 and up Hollo, 201 and up Mervala

    // The mission
    int mMissionType = None; // 0 to 8; "Goal_type"
    Encoded mMissionGoal;    // "Goal_count"
    Encoded mLimitTime;      // seconds; "Limit_time_value"
    Slots<int, 4> mStarCutLine;
    float mExpBonus = None; // of a weekly game; "exp_bonus"

    // Pictures and their differences. The adaptation changes these from picture to picture.
    int mImgCount = None;
    int mDiffCountStart = None, mDiffCountMax = None;
    int mDiffCountInc = None; // may be negative
    int mDiffCountChangeGap = None;
    int mDiffRangeMin = None, mDiffRangeMax = None;
    Slots<int, 3> mDifficultyCount; // spots from the easy, the hard and the very hard list
    int mDifficultyMin = None;      // the list that grows first
    int mHardCountMax = None, mVeryHardCountMax = None;
    int mDifficultyChangeGap = None;
    float mMirrorRatio = None; // 0 to 1: mirrored left to right
    float mKeyRatio = None;    // 0 to 1: hides a key
    float mDiffRatio = None;   // falling tiles: the share of pieces of the picture

    // Tiles
    int mPieceCountStart = None, mPieceCountMax = None; // 4, 9 or 16
    int mPieceCountGap = None, mPieceCountInc = None;
    int mFlipPieceCount = None, mFlipPieceCountMax = None; // face down; "flip_piece_count_min"
    int mFlipStartImgCount = None, mFlipPieceChangeGap = None;

    // Single modes
    int mSpeedCount = None;     // seconds for each picture
    float mZoomOutRange = None; // how much the detail is enlarged
    int mScrollStartSpeed = None;
    int mHiddenImgCount = None; // falling tiles
    int mHiddenCompleteCount = None;
    Slots<int, 3> mHiddenCutLine;

    // What comes in the way: "cumber1_id" ...
    struct Obstacle {
        int id = None;
        float ratio = None; // 0 to 1
    };
    Slots<Obstacle, 3> mObstacles;
    int mObstacleStart = None, mObstacleInterval = None; // seconds
};
