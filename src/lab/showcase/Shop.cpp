#include "core/ClsPublic.h"
#include "core/state/Rewards.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "shop/DailyRewardLayer.h"

namespace {

NodePtr dailyReward(int month) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mNewAttend = month;
    rewards.mAttendCount = 5;
    rewards.mDayCount = 30;
    for (int day = 0; day < rewards.mDayCount; ++day)
        rewards.mDays[day] = day % 7 == 6 ? Rewards::Day{None, 0, 101 + day % 2, 1}
                                          : Rewards::Day{1 + day % 3, day % 3 ? 2 : 150, None, 0};
    return create<DailyRewardLayer>();
}

const Exhibit exhibits[] = {
    {"每月登船禮", [] { return dailyReward(1); }},
    {"每日登船禮", [] { return dailyReward(0); }},
};

} // namespace

NodePtr shopRoom() {
    return create<ExhibitRoom>("商店", exhibits);
}
