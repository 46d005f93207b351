/*
 * Opens the daily reward with attendance set by hand and looks at the finished screen: where
 * today's stamp lies, how many days are marked, and which picture stands for a reward. The layer
 * reads the shared Rewards, so they are filled before it is created.
 */
#include "tests/Playing.h"

#include "core/ClsPublic.h"
#include "core/state/Rewards.h"
#include "core/words/Events.h"
#include "shop/DailyRewardLayer.h"

namespace {

TEST(DailyReward, StampsToday) {
    const struct {
        int month, attended, days;
        // Today's own mark comes on top: on day 12 of 30 there are 11 earlier ones and 12 in all.
        int marks; // of the days before
        Vec2 stamp;
    } cases[] = {
        {1, 12, 30, 11, {472, 276}}, {1, 1, 28, 0, {160, 338}}, {1, 31, 31, 30, {316, 90}},
        {0, 7, 0, 6, {543, 144}},    {0, 1, 0, 0, {183, 269}},
    };
    for (const auto &c : cases) {
        Game game;
        Rewards &rewards = *ClsPublic::get().mRewards;
        rewards.mNewAttend = c.month;
        rewards.mAttendCount = c.attended;
        rewards.mDayCount = c.days;
        rewards.mDays.fill({1, 150, None, 0});
        game.open(create<DailyRewardLayer>()).settle(2);

        int marks = 0;
        // Each mark overwrites the one before, so the last that lookAround() tells is compared;
        // today's stamp has to come last there.
        Vec2 stamp;
        for (const Sight &sight : lookAround()) {
            if (sight.words != "已領取")
                continue;
            ++marks;
            stamp = {sight.place.x + sight.place.width / 2, sight.place.y + sight.place.height / 2};
        }
        EXPECT_EQ(marks, c.marks + 1) << c.attended;
        EXPECT_NEAR(stamp.x, c.stamp.x, 1) << c.attended;
        EXPECT_NEAR(stamp.y, c.stamp.y, 1) << c.attended;
        game.press("back").settle(1);
        EXPECT_EQ(game.lastPosted(), Code::DailyRewardClosed);
    }
}

// All that the server may give on a day of the month.
TEST(DailyReward, HasAPictureForEach) {
    // A day gives either goods or an item, the other being None. The pictures don't follow the
    // numbers: goods 3 have daily_gift4 and goods 4 have daily_gift3.
    const struct {
        int goods, item;
        const char *picture;
    } cases[] = {{1, None, "daily_gift1"},  {2, None, "daily_gift2"},   {3, None, "daily_gift4"},
                 {4, None, "daily_gift3"},  {None, 101, "daily_gift6"}, {None, 102, "daily_gift5"},
                 {None, 106, "daily_gift7"}};
    for (const auto &c : cases) {
        Game game;
        Rewards &rewards = *ClsPublic::get().mRewards;
        rewards.mNewAttend = rewards.mAttendCount = 1;
        rewards.mDayCount = 31;
        rewards.mDays.fill({c.goods, 2, c.item, 2});
        game.open(create<DailyRewardLayer>()).settle(2);
        EXPECT_TRUE(game.sees(c.picture)) << c.picture;
    }
}

} // namespace
