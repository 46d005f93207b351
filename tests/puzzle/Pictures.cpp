/*
 * Steps a StageBlock through several pictures and compares what Difficulty has written back into
 * it, then looks at the pictures picked for a stage and the pieces hidden on one of them. Stage
 * and Difficulty are made anew for each case but shared by its pictures, so an expected step
 * builds on the one before. The rules are called directly, without a scene.
 */
#include "tests/Playing.h"

#include "core/state/StageBlock.h"
#include "puzzle/rules/Difficulty.h"
#include "puzzle/rules/PictureSets.h"
#include "puzzle/rules/Spots.h"

#include <set>

TEST(Difficulty, GrowsFromPictureToPicture) {
    struct Step {
        int differences, easy, hard, veryHard;
        bool operator==(const Step &) const = default;
    };
    const struct {
        const char *what;
        int inc, gap, shiftGap, hardMax, veryHardMax;
        // The stage starts with 5 differences, 3 easy and 2 hard, and allows 7 at most. So an
        // increase of 1 gives 6, 7 and 7 again, while -2 gives 3, 1 and then stays at 1. The last
        // two cases keep the sum at 5 and turn easy into hard, then hard into very hard.
        std::vector<Step> steps; // after each picture
    } cases[] = {
        {"one more after every second", 1, 1, 0, 0, 0, {{6, 4, 2, 0}, {7, 5, 2, 0}, {7, 5, 2, 0}}},
        {"fewer, but never none", -2, 1, 0, 0, 0, {{3, 1, 2, 0}, {1, 0, 1, 0}, {1, 0, 1, 0}}},
        {"harder ones", None, 0, 1, 3, 0, {{5, 2, 3, 0}, {5, 2, 3, 0}, {5, 2, 3, 0}}},
        {"very hard ones at last", None, 0, 1, 3, 1, {{5, 2, 3, 0}, {5, 2, 3, 0}, {5, 2, 2, 1}}},
    };
    for (const auto &c : cases) {
        StageBlock stage;
        stage.mDiffCountStart = 5;
        stage.mDiffCountMax = 7;
        stage.mDiffCountInc = c.inc;
        stage.mDiffCountChangeGap = c.gap;
        stage.mDifficultyChangeGap = c.shiftGap;
        stage.mDifficultyMin = 0;
        stage.mHardCountMax = c.hardMax;
        stage.mVeryHardCountMax = c.veryHardMax;
        stage.mDifficultyCount[0] = 3;
        stage.mDifficultyCount[1] = 2;
        Difficulty difficulty;
        for (size_t i = 0; i < c.steps.size(); ++i) {
            difficulty.calcSetPiece(stage, 6, 4);
            const Slots<int, 3> &count = stage.mDifficultyCount;
            EXPECT_EQ((Step{stage.mDiffCountStart, count[0], count[1], count[2]}), c.steps[i])
                << c.what << " " << i << ": " << stage.mDiffCountStart << " " << count[0] << count[1]
                << count[2];
        }
    }
}

TEST(Difficulty, BringsMoreTiles) {
    const struct {
        int inc, most;
        // The side of the square grows, not the number itself: 4 tiles are 2 by 2, so an increase
        // of 1 gives 3 by 3 = 9, then 16, and an increase of 2 goes straight to 16.
        std::vector<int> tiles;
    } cases[] = {{1, 16, {9, 16, 16}}, {2, 16, {16, 16}}, {1, 9, {9, 9}}};
    for (const auto &c : cases) {
        StageBlock stage;
        stage.mPieceCountStart = 4;
        stage.mPieceCountMax = c.most;
        stage.mPieceCountGap = 1;
        stage.mPieceCountInc = c.inc;
        Difficulty difficulty;
        for (const int tiles : c.tiles) {
            difficulty.calcSetPiece(stage, false);
            EXPECT_EQ(stage.mPieceCountStart, tiles) << c.inc << " " << c.most;
        }
    }
}

TEST(PictureSets, PlayEachPictureOnce) {
    const struct {
        int wanted, played;
    } cases[] = {{4, 4}, {10, 10}, {30, 10}};
    for (const auto &c : cases) {
        StageBlock stage;
        stage.mImageSetId = 201;
        stage.mImgCount = c.wanted;
        const TableImage images = loadImageData(stage, PlayType::Map);
        EXPECT_EQ(int(images.mPlayName.size()), c.played);
        // The stage is written to as well: 30 wanted from a set that yields 10 leaves 10 in
        // mImgCount.
        EXPECT_EQ(stage.mImgCount, c.played);
        EXPECT_EQ(std::set<std::string>(images.mPlayName.begin(), images.mPlayName.end()).size(),
                  images.mPlayName.size());
    }
}

TEST(Spots, HideNothingBehindAnother) {
    const PictureSpots spots = loadPieceImageData("02_001");
    for (const ClsPuzzle::Mirror mirror : {ClsPuzzle::Plain, ClsPuzzle::TopBottom, ClsPuzzle::LeftRight})
        for (const int wanted : {1, 5, 20, 99}) {
            Hiding hiding{.differences = wanted, .key = true};
            hiding.count[0] = wanted; // more than there are
            const ClsPuzzle puzzle = hide("02_001", spots, mirror, hiding);
            EXPECT_LE(int(puzzle.mPieces.size()), std::min(wanted, MostSpots));
            // Five can be had in each orientation, so a wish for 20 or 99 may end anywhere from 5
            // up to MostSpots.
            EXPECT_GE(int(puzzle.mPieces.size()), std::min(wanted, 5));
            std::vector<Piece> all = puzzle.mPieces;
            all.insert(all.end(), puzzle.mKeyPiece.begin(), puzzle.mKeyPiece.end());
            // The key was asked for once, so exactly one piece joins the list and is held to the
            // same distance.
            EXPECT_EQ(all.size(), puzzle.mPieces.size() + 1);
            // With j below i each pair is compared once and no piece with itself, which would
            // touch.
            for (size_t i = 0; i < all.size(); ++i)
                for (size_t j = 0; j < i; ++j)
                    EXPECT_FALSE(all[i].place.touches(all[j].place)) << all[i].picture << all[j].picture;
        }
}
