/*
 * Shows how many friends were invited, as a gauge, a number and marks, placed by one of two Looks.
 * init builds the parts and ends with refresh, which reads the shared count and can be called
 * again whenever it may have changed.
 */
#include "social/InviteBoard.h"

#include "core/ClsKakaoPicture.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"

#include <algorithm>

namespace {
constexpr int MostInvitations = 40, ToAMark = 10;
}

// A board keeps only a reference to its Look, so a Look has to outlive it, as these two do.
const InviteBoard::Look pageBoard{
    {415, 350}, {642.5f, 379.5f}, {450, 397}, {{426, 149}, {540, 149}, {656, 149}, {580, 334}}};
const InviteBoard::Look popupBoard{
    {403, 366}, {263.5f, 341.5f}, {70, 359}, {{407, 164}, {526, 164}, {643, 164}, {560, 321}}};

bool showsInvitePrizes() {
    const Friends &friends = *ClsPublic::get().mFriends;
    if (!friends.mInviteEventFlag || !friends.mInviteRewardOpen || friends.mInviteRewardImage.empty() ||
        friends.mInviteRewardImage == "NO")
        return false;
    ClsKakaoPicture::get().add(friends.mInviteRewardImage); // next time, if it isn't there yet
    return !ClsKakaoPicture::find(friends.mInviteRewardImage).empty();
}

bool InviteBoard::init() {
    if (!Panel::init())
        return false;
    const bool prizes = showsInvitePrizes();
    addPicture(
        {prizes ? "sprite/tw/invite_event.webp" : "menu/invite/invite_together.webp", mLook.prizes, -800});
    mGauge = create<ProgressBar>("menu/invite/invite_guage.webp");
    mGauge->position = mLook.gauge;
    add(mGauge, -800);
    mCount = addNumber(0, mLook.count,
                       {.digits = "numimg/count_big%d.webp", .pitch = 22, .align = Align::Right}, -500);
    // Without prizes the marks stay null, and refresh skips them.
    for (size_t i = 0; prizes && i < std::size(mMarks); ++i)
        mMarks[i] = addPicture({"menu/invite/invite_base_check1.webp", mLook.marks[i], -500});
    refresh();
    return true;
}

void InviteBoard::refresh() {
    // The limit keeps the gauge within 100 percent: 10 friends give 25, and 55 count as 40. A
    // count of 25 shows the first two marks.
    const int count = std::min(ClsPublic::get().mFriends->mInviteCount, MostInvitations);
    mGauge->percent = 100 * float(count) / MostInvitations;
    mCount->setNumber(count);
    for (int i = 0; i < int(std::size(mMarks)); ++i)
        if (mMarks[i])
            mMarks[i]->visible = count >= ToAMark * (i + 1);
}
