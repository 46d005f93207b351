// Small rewards, coupons and the wheel of rubies.

#include "core/state/Rewards.h"
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Shop.h"
#include "core/words/Events.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

// Sends both the timer's start and the number of shells, as the server needs the two together to
// go on counting from the same point.
void askShells(Body &body) {
    body.secret("sora_time", ClsPublic::get().mConchTimerStart);
    body.secret("sora", ClsPublic::get().mConchCount);
}

void askKey(Body &body) {
    body.secret("gain_hkey", 1);
    body.secret("hidden_stage", ClsGameRecord::get().recordHiddenStage);
}

void askBonusMission(Body &body) {
    // Here the current stage itself is the block's number, whereas askResult works out the last
    // stage of the section.
    body.secret("block_id", ClsPublic::get().mStage);
    addStageKind(body);
}

// The phone has enciphered the code.
void askCoupon(Body &body) {
    // Goes in with plain, being enciphered already.
    body.plain("coupon_id", ClsPublic::get().mRewards->mCouponInput);
}

// The server says in words what is wrong with a code.
void readCouponMessage(const Answer &answer) {
    ClsPublic::get().mRewards->mCouponMessage = answer["msg"].text();
}

// The message is read for a good code too; in the table below readCouponMessage also stands by
// itself, for an answer with words only.
void readCoupon(const Answer &answer) {
    readCouponMessage(answer);
    Rewards &rewards = *ClsPublic::get().mRewards;
    const std::vector<Json> list = answer["reward_list"].list();
    // The count is held to the places in mCouponRewards, and the loop also stops at the end of the
    // list. A count of 5 with three rows in the answer reads three, never past the list.
    rewards.mRewardCount = std::clamp(answer["reward_cnt"].integer(), 0, rewards.mCouponRewards.size());
    for (int i = 0; i < rewards.mRewardCount && i < int(list.size()); ++i)
        rewards.mCouponRewards[i] = {list[size_t(i)]["goods_id"].number(),
                                     list[size_t(i)]["item_id"].number(), list[size_t(i)]["count"].number()};
}

// Says whether this turn is a free one, by the flag that the shop holds.
void askWheel(Body &body) {
    body.secret("is_free", ClsPublic::get().mShop->mRouletteFree);
}

void readWheel(const Answer &answer) {
    Shop &shop = *ClsPublic::get().mShop;
    jsonValueToInt(answer["is_rouletteopenflag"], shop.mRouletteOpen);
    // A closed wheel ends the reading here: the mailbox count, the row won and the wheel's table
    // keep what they had.
    if (shop.mRouletteOpen < 1)
        return;
    jsonValueToInt(answer["mailbox_cnt"], ClsProfile::get().mMailboxCount);
    const int row = placeOf(answer["gacha_id"]);
    // The prize is kept as a row of the table, checked against the table as it stands before
    // readRoulette runs. A row outside it becomes None, so whoever shows the prize has to allow
    // for that.
    shop.mRouletteRow = row >= 0 && row < shop.mRouletteTable.size() ? row : None;
    readRoulette(answer);
}

// Those with addStageKind alone need no more than the stage's kind. Commands without a reader take
// nothing from the answer here.
constexpr Command commands[] = {
    {Cmd::ReviewReward, Script::Etc, addStageKind},
    {Cmd::SyncShells, Script::Etc, askShells},
    {Cmd::MessageCoins, Script::Etc, addStageKind},
    {Cmd::CoinBox, Script::Etc, addStageKind},
    {Cmd::RubyBox, Script::Etc, addStageKind},
    {Cmd::KeyReward, Script::Etc, askKey},
    {Cmd::Coupon, Script::Etc, askCoupon, readCoupon, 0, readCouponMessage},
    {Cmd::BonusMission, Script::Etc, askBonusMission},
    {Cmd::RubyRoulette, Script::Etc, askWheel, readWheel},
};

} // namespace

const std::span<const Command> rewardCommands = commands;
