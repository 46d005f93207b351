/*
 * Checks which stage comes after a given one in each kind of play. Each row fills a fresh shared
 * state with a count of stages and the current stage, then asks the course of that kind. None
 * means that nothing follows.
 */
#include "core/Course.h"
#include "core/ClsPublic.h"
#include "core/state/SpecialWorlds.h"

#include <gtest/gtest.h>

namespace {

// The last stage of the first section, counted from 0. A ship that has only come this far stops
// here, while one that is further skips it.
constexpr int Trap = StagesInSection - 1;

TEST(Course, LeadsToTheNextStage) {
    const struct {
        int playType, stage, now, count, next;
    } cases[] = {
        {PlayType::Map, 3, 9, 522, 4},
        {PlayType::Map, 8, 9, 522, 9},
        {PlayType::Map, Trap - 1, Trap, 522, Trap},         // the ship is caught there
        {PlayType::Map, Trap - 1, Trap + 5, 522, Trap + 1}, // and here it has long been free
        {PlayType::Map, 9, 9, 522, 9},                      // not won yet: the same again
        {PlayType::Map, 53, 54, 54, None},                  // the sea ends here for now
        {PlayType::Kelpy, 3, 9, 522, 4},
        {PlayType::Event, 15, 16, 18, 16},
        {PlayType::Event, 16, 17, 18, None},
        {PlayType::Event2, 16, 17, 18, 17},
        {PlayType::Event2, 17, 18, 18, None},
        {PlayType::Hollo, 2, 3, 8, 3},
        {PlayType::Mervala, 7, 8, 8, None},
    };
    for (const auto &c : cases) {
        ClsPublic::get() = ClsPublic();
        ClsPublic &game = ClsPublic::get();
        game.mMap->mStageRecords[Trap].main_Type = GameMode::Trap;
        // The same numbers go to all kinds of play, so a row needn't say which fields its course
        // reads.
        game.mMaxOpenStage = game.mMap->mEventStageCount = game.mSpecial->mSpecialStageCount = c.count;
        game.mReachedStage = game.mMap->mEventStageNow = c.now;
        game.mSpecial->mSpecialStageNow = c.now;
        EXPECT_EQ(courseOf(c.playType).after(c.stage), c.next) << c.playType << " " << c.stage;
    }
}

} // namespace
