/*
 * Makes a game harder by changing its StageBlock between pictures: the number of differences, how
 * hard they are, and the number of tiles and turning tiles. Counters hold the pictures since the
 * last change of each kind, and a change is due when its counter exceeds the gap given in the
 * block. The two calcSetPiece() functions serve different kinds of games but both use
 * mSetDiffCount, each for its own purpose, so one Difficulty should follow one kind of game.
 */
#include "puzzle/rules/Difficulty.h"

#include "core/state/StageBlock.h"

#include <algorithm>

namespace {

enum Level { Easy, Hard, VeryHard };

// By how much the number of differences changes when it is time to.
int step(StageBlock &stage) {
    const int before = stage.mDiffCountStart;
    if (stage.mDiffCountInc == None || stage.mDiffCountInc == 0)
        return 0;
    if (stage.mDiffCountInc > 0 ? before >= stage.mDiffCountMax : before <= 1)
        return 0;
    // Returns what really changed, not what was asked for: from 4 with a step of 3 and a maximum
    // of 6, the result is 2.
    stage.mDiffCountStart = stage.mDiffCountInc > 0
                                ? std::min(before + stage.mDiffCountInc, stage.mDiffCountMax)
                                : std::max(before + stage.mDiffCountInc, 1);
    return stage.mDiffCountStart - before;
}

// One difference comes from the next harder list.
void shift(StageBlock &stage, int hard, int veryHard) {
    Slots<int, 3> &count = stage.mDifficultyCount;
    // `hard` and `veryHard` limit the counts to what the next picture can supply. If it has too
    // few hard spots, nothing moves; the very hard list gets its turn when no easy ones are left
    // or the hard ones have reached their maximum.
    if (count[Easy] > 0 && count[Hard] < stage.mHardCountMax) {
        if (count[Hard] < hard) {
            --count[Easy];
            ++count[Hard];
        }
    } else if (count[Hard] > 0 && count[VeryHard] < stage.mVeryHardCountMax && count[VeryHard] < veryHard) {
        --count[Hard];
        ++count[VeryHard];
    }
}

// Fewer differences: the easy ones go first.
void takeAway(Slots<int, 3> &count, int few) {
    // Taking 4 from counts of 2, 3 and 1 leaves 0, 1 and 1.
    for (int level = Easy; level <= VeryHard && few > 0; ++level) {
        const int taken = std::min(count[level], few);
        count[level] -= taken;
        few -= taken;
    }
}

} // namespace

void Difficulty::calcSetPiece(StageBlock &stage, int hard, int veryHard) {
    ++mSetDiffCount;
    ++mSetPieceGap;
    int change = 0;
    if (stage.mDiffCountChangeGap > 0 && mSetDiffCount > stage.mDiffCountChangeGap)
        change = step(stage);
    // Back to 1, where it also started: a gap of 3 means a change after every third picture.
    if (change)
        mSetDiffCount = 1;

    // With a gap of 0 the difficulty shifts just when the number of differences changes.
    const bool shifts = stage.mDifficultyChangeGap > 0 || change;
    if (shifts && mSetPieceGap > stage.mDifficultyChangeGap) {
        shift(stage, hard, veryHard);
        mSetPieceGap = 0;
    }
    if (change > 0)
        stage.mDifficultyCount[std::clamp<int>(stage.mDifficultyMin, Easy, VeryHard)] += change;
    else
        takeAway(stage.mDifficultyCount, -change);
}

void Difficulty::calcSetPiece(StageBlock &stage, bool grow) {
    ++mSetPieceCount;
    ++mSetDiffCount;
    if (++mSetFlipCount >= stage.mFlipStartImgCount)
        ++mSetBlockCount;

    // A shrinking game changes one picture earlier than a growing one.
    const int due = mSetPieceCount + (stage.mDiffCountInc < 0);
    // step() stands last because it alters the stage, which must not happen before the change is
    // due.
    if (grow && stage.mDiffCountChangeGap > 0 && due > stage.mDiffCountChangeGap && step(stage))
        mSetPieceCount = 1;

    if (stage.mPieceCountGap > 0 && mSetDiffCount > stage.mPieceCountGap &&
        stage.mPieceCountStart < stage.mPieceCountMax) {
        // Four tiles become 9 and then 16; an increment of 2 or more goes straight to 16.
        const int next = stage.mPieceCountStart < 9 && stage.mPieceCountInc < 2 ? 9 : 16;
        stage.mPieceCountStart = std::min(next, stage.mPieceCountMax);
        mSetDiffCount = 1;
    }
    if (stage.mFlipPieceChangeGap > 0 && mSetBlockCount > stage.mFlipPieceChangeGap &&
        stage.mFlipPieceCount < stage.mFlipPieceCountMax) {
        ++stage.mFlipPieceCount;
        mSetBlockCount = 1;
    }
}
