/*
 * Holds the sizes and windows of the lists, where their rows come from and what a tap on a row
 * does. listLook finds the entry for a kind and hands out a copy, fitted to the state. The
 * functions for count and players read ClsPublic at each call, so they follow its changes. The
 * taps first write their choice into the shared state and then post a code, so that its receiver
 * finds the choice there.
 */
#include "core/ui/ListKinds.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Post.h"
#include "core/States.h"
#include "core/Steps.h"
#include "core/state/Friends.h"
#include "core/state/Quests.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/Week.h"

#include <algorithm>

namespace {

constexpr int PremiumRows = 5, CollectionPages = 3;

// ---- taps

constexpr int FreeShipTutorial = 9, FreeShip = 1; // the only one that can be chosen in it

// Outside a menu tutorial any ship can be touched. In one, step 0 takes no touch at all, and in
// number 9 only index 1 counts.
void touchShip(int index) {
    const ClsProfile &player = ClsProfile::get();
    const bool freeShipOnly = player.mTutorialNo == FreeShipTutorial && index != FreeShip;
    if (player.mMenuTutorialActive && (player.mMenuTutorialStep == 0 || freeShipOnly))
        return;
    ClsPublic::get().mShips->mSelectedShipIndex = index;
    post(Code::ShipTouched);
}

// The rubies of the day, ships, and then what can be bought again and again.
bool canBuyPremium(int row) {
    static constexpr int ships[] = {31, 33, 41, 51};
    if (row == 0)
        return !ClsProfile::get().mDailyRubyPackageOn;
    // Keeps ships[row - 1] within its four entries: row 2 stands for ship 33, and a row past 4 has
    // no ship to look for.
    if (row > int(std::size(ships)))
        return true;
    return std::ranges::none_of(ClsPublic::get().mShips->mShipList, [row](const TableShip &ship) {
        return ship.ship_id == ships[row - 1] && ship.is_have;
    });
}

void touchPremium(int row) {
    constexpr int Premium = 103, FirstPremium = 28; // a mBuyResult, a row of the shop's table
    ClsPublic &game = ClsPublic::get();
    // A tap counts only in the shop and at its waiting step; otherwise the product chosen before
    // stays as it is.
    if (game.getState() != State::Shop || game.mFuncCase != Step::Wait || !canBuyPremium(row))
        return;
    game.mBuyResult = Premium;
    // Row 2 of the list takes row 30 of the table.
    game.mBuyProductCode = int(game.mShop->mShopTable[FirstPremium + row].shop_id);
    ClsMsg::get().msgIndex = row;
    post(Code::PremiumChosen);
}

// ---- looks

constexpr Size Person{120, 159}, AskedPerson{129, 164};
// Exactly five of AskedPerson fit side by side: 5 * 129 = 645.
constexpr Rect AskedPeople{89, 42, 645, 269};
constexpr auto Across = ScrollView::Horizontal, Down = ScrollView::Vertical;

// Friends must stay first, as listLook falls back on that entry. Those with neither count nor
// players show the people that the list is given.
const ListLook looks[] = {
    {ListKind::Friends, {725, 90}, {38, 19, 725, 340}},
    {ListKind::Letters, {725, 90}, {38, 53, 725, 295}},
    {ListKind::Gifts, {725, 90}, {38, 53, 725, 295}},
    {.kind = ListKind::Ships,
     .row = {202, 274},
     .window = {71, 72, 662, 274},
     .way = Across,
     .count = [] { return ClsPublic::get().mShips->mShipList.count(); },
     .touched = touchShip},
    {.kind = ListKind::Quests,
     .row = {723, 91},
     .window = {38, 24, 723, 366},
     .count = [] { return ClsPublic::get().mQuests->mQuestList.count(); }},
    {.kind = ListKind::Premium,
     .row = {243, 265},
     .window = {72, 48, 655, 265},
     .way = Across,
     .count = [] { return PremiumRows; },
     .touched = touchPremium},
    {.kind = ListKind::WeekRanks,
     .row = {330, 62},
     .window = {68, 111, 333, 208},
     .players = []() -> const FriendRows & { return ClsPublic::get().mWeek->mWeekRankList; }},
    {.kind = ListKind::Fame,
     .row = {741, 80},
     .window = {30, 58, 741, 289},
     .players = []() -> const FriendRows & { return ClsPublic::get().mWeek->mFameList; }},
    {.kind = ListKind::Collection,
     .row = {601, 471},
     .window = {0, 2, 800, 471},
     .way = Across,
     .count = [] { return CollectionPages; }},

    {ListKind::Invite, Person, {43, 24, 723, 378}},
    {ListKind::AskShells, AskedPerson, AskedPeople},
    {ListKind::AskInvite, AskedPerson, AskedPeople},
    {ListKind::RubyGift, Person, {43, 24, 723, 378}},
    {ListKind::ItemGift, {129, 159}, {88, 53, 650, 260}},
    {ListKind::InvitePopup, {116, 159}, {45, 38, 350, 266}},
};

} // namespace

ListLook listLook(int kind) {
    const auto *const found = std::ranges::find(looks, kind, &ListLook::kind);
    ListLook look = found == std::end(looks) ? looks[0] : *found;

    // What can be won by inviting stands beside the friends.
    const Friends &friends = *ClsPublic::get().mFriends;
    // Both flags have to be 1. The width then shrinks from 723 to 360, so that three people of 120
    // fit side by side instead of six. Only the copy changes, not the table.
    if (kind == ListKind::Invite && friends.mInviteEventFlag == 1 && friends.mInviteRewardOpen == 1)
        look.window = {37, 24, 360, 378};
    return look;
}
