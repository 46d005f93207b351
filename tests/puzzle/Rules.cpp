/*
 * Runs the rules of a game one at a time, on plain values and without a scene: clock, score,
 * mission, fever, stars, obstacles, taps and the bonuses at the end. Tables list inputs beside
 * results, mostly right at a limit, where an off-by-one or a different rounding would show. Rules
 * that remember something, such as a chain, a gauge or a timer, get a fresh object for each case
 * and are then fed step by step.
 */
#include "core/state/StageBlock.h"
#include "puzzle/rules/GameValues.h"
#include "puzzle/rules/ObstacleTimer.h"
#include "puzzle/rules/PictureSets.h"
#include "puzzle/rules/Spots.h"

#include <gtest/gtest.h>

TEST(GameTime, TakesFromThePoolFirst) {
    const struct {
        float pool;
        int change;
        float poolAfter, timeAfter;
        // A loss is what reaches the clock itself. With 3 in the pool, -15 takes those 3 and then
        // 12 from the clock, 60 to 48; with 15 in the pool the clock is untouched and no loss is
        // flagged. A gain goes into the pool here, as the clock is already at its maximum.
        bool loss;
    } cases[] = {
        {0, -15, 0, 45, true},   {3, -15, 0, 48, true},  {15, -15, 0, 60, false},
        {20, -15, 5, 60, false}, {5, 10, 15, 60, false}, {0, -60, 0, 0, true},
    };
    for (const auto &c : cases) {
        GameTime time;
        time.mGameTimeMax = time.mGameTime = 60;
        time.mBonusTime = c.pool;
        time.mIceTime = 20;
        time.calcGameTime(c.change);
        // Frozen time is dropped when the clock reaches zero and kept otherwise.
        EXPECT_EQ(time.mIceTime > 0, c.timeAfter > 0) << "nothing is left to freeze";
        EXPECT_FLOAT_EQ(time.mBonusTime, c.poolAfter) << c.pool << " " << c.change;
        EXPECT_FLOAT_EQ(time.mGameTime, c.timeAfter) << c.pool << " " << c.change;
        EXPECT_EQ(time.mDamageOn, c.loss) << c.pool << " " << c.change;
    }
}

TEST(GameTime, IsBookedOnceTheGameIsDecided) {
    const struct {
        float left;
        int continued, used, remaining;
    } cases[] = {{20.5f, 0, 39, 20}, {0, 0, 60, 0}, {-7, 0, 60, 0}, {10, 30, 80, 10}};
    // Both sums are cut to whole seconds: 60 - 20.5 is booked as 39 used and 20 left. Time bought
    // later counts as well, 60 + 30 - 10 = 80, and a clock below zero is booked as zero.
    for (const auto &c : cases) {
        GameTime time;
        time.begin(60);
        if (c.continued)
            time.goOn(c.continued);
        // Set after goOn, so that the case's own value is the one booked.
        time.mGameTime = c.left;
        time.decide();
        EXPECT_EQ(time.mUsedTimeSum, c.used) << c.left;
        EXPECT_EQ(time.mLeftTimeSum, c.remaining) << c.left;
    }
}

TEST(Score, GrowsAlongAChain) {
    const struct {
        std::vector<int> times; // milliseconds
        bool weekly;
        std::vector<int> points;
        // Three per cent are added per link and fractions cut: 500, 515, 530, 546. The extras 15 +
        // 30 + 46 make a combo score of 91. A weekly game adds one per cent, so 5 + 10 + 15 = 30.
        // A gap of 3000 milliseconds still holds the chain, 3001 breaks it.
        int comboScore;
    } cases[] = {
        {{1000, 3999, 7000}, false, {500, 515, 500}, 15}, // the third comes too late
        {{1000, 4000}, false, {500, 515}, 15},            // just in time
        {{0, 0, 900}, false, {500, 515, 530}, 45},        // the clock may start after the first find
        {{1000, 2000, 3000, 4000}, false, {500, 515, 530, 546}, 91},
        {{1000, 2000, 3000, 4000}, true, {500, 505, 510, 515}, 30},
        {{100, 200, 300, 400, 500, 600, 700}, false, {500, 515, 530, 546, 562, 579, 614}, 114},
    };
    for (const auto &c : cases) {
        GameScore score;
        Combo combo;
        int sum = 0;
        for (size_t i = 0; i < c.times.size(); ++i) {
            // The chain has to know of the find before it is scored, since its length sets the
            // points.
            combo.find(c.times[i]);
            const int points = score.calcGameScore(500, combo, {.weekly = c.weekly}, false);
            EXPECT_EQ(points, c.points[i]) << i;
            sum += points;
        }
        EXPECT_EQ(int(score.mGameScore), sum);
        EXPECT_EQ(int(score.mComboScore), c.comboScore);
    }
}

TEST(Mission, CountsWhatItAsksFor) {
    const GameCounts counts{3, 8, 9};
    const struct {
        int type, goal, left;
        // Two left is almost done, three is not. The counts above are subtracted from the goal, as
        // in 10 - 8 = 2 for keys; combo and score missions use the 4 and the 600 passed to left().
        bool almostDone;
    } cases[] = {
        {MissionType::Found, 10, 7, false}, {MissionType::Answers, 3, 0, true},
        {MissionType::Keys, 10, 2, true},   {MissionType::Keys, 11, 3, false},
        {MissionType::Combo, 5, 1, true},   {MissionType::Score, 1000, 400, false},
        {MissionType::Pieces, 8, 0, true},  {MissionType::Pairs, 12, 3, false},
    };
    for (const auto &c : cases) {
        const Mission mission{c.type, c.goal};
        EXPECT_EQ(mission.left(counts, 4, 600), c.left) << c.type;
        EXPECT_EQ(mission.isAlmostDone(c.left), c.almostDone) << c.type;
    }
}

TEST(Fever, FillsWithFinds) {
    const struct {
        std::vector<int> kinds;
        // Kinds 1, 2 and 3 add 10, 20 and 15, and kind 0 adds nothing. In the last case -1 takes
        // away the 40 gathered so far, so just the final 10 remains.
        int gauge;
        bool full;
    } cases[] = {
        {{1, 1, 3}, 35, false}, {{0, 0}, 0, false}, {{2, 2, 2, 2, 2}, 100, true}, {{2, 2, -1, 1}, 10, false}};
    for (const auto &c : cases) {
        Fever fever;
        for (const int kind : c.kinds)
            fever.calcGameFeverGauge(kind);
        EXPECT_EQ(fever.mFeverGauge, c.gauge);
        EXPECT_EQ(fever.isFull(), c.full);
    }
}

TEST(Stars, AreWonAtTheirCutLine) {
    Slots<int, 4> cut;
    for (int i = 0; i < 4; ++i)
        cut[i] = (i + 1) * 1000;
    const struct {
        int score;
        Stars kind;
        int stars;
        // The share is measured against the highest cut line in use, 3999 / 4000 = 0.99975, and
        // stops at 1.
        float share;
    } cases[] = {
        {999, Stars::Four, 0, 0.24975f}, {1000, Stars::Four, 1, 0.25f}, {3999, Stars::Four, 3, 0.99975f},
        {9000, Stars::Four, 4, 1},       {9000, Stars::Three, 3, 1},    {9000, Stars::None, 0, 0},
    };
    for (const auto &c : cases) {
        EXPECT_EQ(starsFor(c.score, cut, c.kind), c.stars) << c.score;
        EXPECT_FLOAT_EQ(scoreShare(c.score, cut, c.kind), c.share) << c.score;
    }
    EXPECT_EQ(starsFor(100, {}, Stars::Three), 0); // a stage without cut lines
}

TEST(Obstacles, AreDrawnByTheirShares) {
    const struct {
        float ratio[3];
        // The draw runs from 0 to 99 and walks along the added shares: with 0.3 and 0.7, 29 still
        // falls to the first slot and 30 to the second. A share that stands alone is drawn even
        // beyond its size, as 0.2 with a draw of 99 shows.
        int draw, id;
    } cases[] = {
        {{0.3f, 0.7f, None}, 29, 1}, {{0.3f, 0.7f, None}, 30, 4},  {{None, 0.4f, 0.6f}, 39, 4},
        {{None, 0.4f, 0.6f}, 40, 7}, {{0.5f, 0.49f, None}, 99, 7}, {{0.3f, None, 0.3f}, 59, 7},
        {{1, None, None}, 99, 1},    {{None, 0.2f, None}, 99, 4},  {{None, None, 1}, 0, 7},
    };
    for (const auto &c : cases) {
        Slots<StageBlock::Obstacle, 3> slots;
        for (int i = 0; i < 3; ++i)
            slots[i] = {1 + 3 * i, c.ratio[i]};
        EXPECT_EQ(drawObstacle(slots, c.draw), c.id) << c.draw;
    }
}

TEST(Obstacles, ComeOneAfterAnother) {
    const struct {
        int start, interval;
        // The interval counts from the end of an obstacle, not from its start: it comes at 10,
        // stays for 30 seconds, and 20 later it is 60. Without an interval it comes once, without
        // a start not at all.
        std::vector<int> come; // seconds
    } cases[] = {{None, 20, {}}, {10, 20, {10, 60, 110}}, {10, None, {10}}};
    for (const auto &c : cases) {
        StageBlock stage;
        stage.mObstacleStart = c.start;
        stage.mObstacleInterval = c.interval;
        ObstacleTimer timer;
        timer.begin(stage);
        std::vector<int> come;
        // Just under 150 seconds, so the one due at 160 is not reached.
        for (int tenth = 1; tenth < 1500; ++tenth) {
            const ObstacleTimer::Event event = timer.run(0.1f);
            if (event == ObstacleTimer::Comes) {
                come.push_back(tenth / 10);
                // The timer reports that an obstacle is due but has to be told that it has
                // started, and likewise that it has ended.
                timer.started();
            } else if (event == ObstacleTimer::Goes) {
                timer.ended();
            }
        }
        EXPECT_EQ(come, c.come) << c.start << " " << c.interval;
    }
}

TEST(Piece, HasRoomForAFinger) {
    const struct {
        // Small pieces are widened to about 64: a side of 40 gets 12 more at both ends, from 88 to
        // 152. For 51 the margin of 6.5 is cut to 6. From 64 on the piece itself is the area, and
        // its edges don't count.
        float side, from, to; // of the area in which a tap counts
    } cases[] = {{40, 88, 152}, {51, 94, 157}, {64, 100, 164}, {90, 100, 190}};
    for (const auto &c : cases) {
        const Piece piece{.picture = {}, .place = {100, 100, c.side, c.side}};
        EXPECT_FALSE(piece.hit({c.from, 120})) << c.side;
        EXPECT_TRUE(piece.hit({c.from + 0.5f, 120})) << c.side;
        EXPECT_TRUE(piece.hit({c.to - 0.5f, 120})) << c.side;
        EXPECT_FALSE(piece.hit({c.to, 120})) << c.side;
    }
}

// Each second that is left brings 120 points, and who can't wait loses none.
TEST(Bonus, PaysForTheTimeThatIsLeft) {
    const struct {
        float time, pool;
        int skipAt; // the step; -1 never
        int about;
    } cases[] = {
        {60, 0, -1, 7200}, {60, 0, 0, 7200}, {60, 0, 30, 7200}, {0.5f, 0, 0, 60}, {30, 10, -1, 4800}};
    for (const auto &c : cases) {
        TimeBonus bonus;
        float time = c.time, pool = c.pool;
        int points = 0;
        for (int step = 0; time > 0; ++step) {
            // The wish to skip is set for a single step. It must pay out the same total, not cut
            // it short.
            bonus.mSkipTimeBonus = step == c.skipAt;
            // Time and pool are handed over to be used up. The loop watches the time alone, so the
            // pool of 10 must be paid before it ends: (30 + 10) * 120 = 4800.
            const int gained = bonus.step(time, pool, {}, 0);
            EXPECT_GT(gained, 0);
            points += gained;
        }
        EXPECT_NEAR(points, c.about, 120) << c.time << " " << c.skipAt;
    }
}

TEST(Bonus, CountsAtTheEnd) {
    // A tenth of the score, with the fraction cut: 1234.5 becomes 1234.
    EXPECT_EQ(calcPerfectBonus(12345, {}, 0), 1234);
    EXPECT_EQ(calcPerfectBonus(10000, {1, 1.2}, 0), 1020); // per cent count as points
    EXPECT_EQ(calcPerfectBonus(10000, {3, 1.5}, 10), 1650);
    EXPECT_EQ(calcLevelBonus(1000, 1), 1000);
    // Level 1 adds nothing, and 500 levels above it double the bonus.
    EXPECT_EQ(calcLevelBonus(1000, 501), 2000);

    // The row is indexed by level, so level 2 costs 100. A score of 1000 brings just that; whoever
    // had 50 before keeps 50 after rising.
    const Rows<int> levels{0, 0, 100, 300, 600};
    const struct {
        int exp, score, expAfter, level;
    } cases[] = {{0, 0, 0, 1}, {0, 1000, 0, 2}, {50, 1000, 50, 2}};
    for (const auto &c : cases) {
        const WeekLevel after = calcLevelExp({1, c.exp}, c.score, 1, levels);
        EXPECT_EQ(after.exp, c.expAfter) << c.score;
        EXPECT_EQ(after.level, c.level) << c.score;
    }
}
