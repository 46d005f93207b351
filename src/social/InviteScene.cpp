/*
 * Lists the friends who can be invited, on a full page and in a popup. Both request InviteList,
 * build their list from the shared mInviteList once the answer is there, and open an
 * InviteFriendLayer for the row touched. When that is gone, uncovered brings list and board up to
 * date. The page can also be sorted and has a board only while there are prizes; the popup always
 * has one.
 */
#include "social/InviteScene.h"

#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "social/InviteFriendLayer.h"

#include <algorithm>

namespace {

constexpr const char *Nobody = "sprite/tw/invite_g_nothing.png";

const Button pageButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close},
    {Tag::SortInvites, "sprite/%s/friend_list_menu2_2.png", {45, 440}, Press::Stay},
};
const Button popupButtons[] = {{Tag::Close, "effect/sprite/bt_x.png", {732, 440}, Press::Close}};

Ptr<ListTableView> inviteList(int kind, const FriendRows &rows) {
    const Ptr<ListTableView> list = create<ListTableView>(kind, rows);
    // The index is looked up in the captured rows, so they have to be in their final order when
    // they come here.
    list->chosen = [rows](int index, int) { showPopup(create<InviteFriendLayer>(rows[index])); };
    return list;
}

} // namespace

// ---- the page

bool InviteScene::init() {
    if (!FriendsPage::init())
        return false;
    ClsPublic::get().setState(State::Invite);
    addPicture({"popup/pop_b2.webp", {0, 480}, -1000});
    addPicture({"sprite/%s/pop_title_invite.webp", {294, 466}, -1000});
    // Decided once, here. Later code takes a null mBoard as the sign that there are no prizes and
    // uses the wide layout.
    if (showsInvitePrizes()) {
        addPicture({"menu/invite/invite_base.webp", {23, 404}, -900});
        addPicture({"sprite/%s/invite_base2.webp", {414, 404}, -850});
        mBoard = create<InviteBoard>(pageBoard);
        add(mBoard, -700);
    } else {
        addPicture({"quest/pop_story_base.webp", {23, 404}, -900});
    }
    addButtons(MenuTag::Invite, pageButtons);
    return true;
}

const MessageLook &InviteScene::messageLook() const {
    return gullTellsInviters;
}

void InviteScene::loadFriends() {
    request(Cmd::InviteList);
}

void InviteScene::clearFriends() {
    ClsPublic::get().mFriends->mInviteList.clear();
    if (mList)
        mList->removeFromParent();
    // Null marks that there is no list: sorting, uncovered and loadListView all test for it.
    mList = nullptr;
}

void InviteScene::answered(int, bool ok) {
    if (!ok)
        return;
    loadListView();
    ClsKakao::KakaoLoginCheck_ForAndroid();
}

void InviteScene::loadListView() {
    FriendRows rows = ClsPublic::get().mFriends->mInviteList;
    // Leaves mList unset, so the sort button does nothing on an empty page.
    if (rows.empty()) {
        addPicture({Nobody, {mBoard ? 210.0f : 400.0f, 240}, 0, {0.5f, 0.5f}});
        return;
    }
    // Names are put in ascending order first and then turned round, so the downward list is the
    // exact mirror of the upward one, equal names included.
    std::ranges::stable_sort(rows, ClsList::sortByNameAsc);
    if (mDownwards)
        std::ranges::reverse(rows);
    // Sorting comes through here again, and the old list would otherwise stay beneath the new one.
    if (mList)
        mList->removeFromParent();
    mList = inviteList(mBoard ? ListKind::Invite : ListKind::InviteWide, rows);
    add(mList, -800);
}

void InviteScene::menuClicked(int tag) {
    if (tag == Tag::Close) {
        Friends &friends = *ClsPublic::get().mFriends;
        // showsInvitePrizes reads this flag, so the saved value decides about prizes the next
        // time.
        friends.mInviteEventFlag = friends.mInviteEventFlagSaved;
        return toMap();
    }
    // Before the list has come, a click changes neither direction nor picture, which keeps the two
    // in step.
    if (!mList)
        return;
    mDownwards = !mDownwards;
    changeButton(tag, mDownwards ? "sprite/%s/friend_list_menu2_1.png" : "sprite/%s/friend_list_menu2_2.png");
    loadListView();
}

void InviteScene::uncovered() {
    if (mList)
        mList->updateData();
    if (mBoard)
        mBoard->refresh();
}

// ---- the popup

bool InviteScenePopup::init() {
    if (!Popup::init())
        return false;
    enterState(State::InvitePopup);
    addPicture({"sprite/%s/invite_base3.webp", {19, 444}, -1000});
    addPicture({"sprite/%s/invite_base2.webp", {34, 366}, -900});
    mBoard = create<InviteBoard>(popupBoard);
    board().add(mBoard, -800);
    addButtons(MenuTag::Invite, popupButtons);
    return true;
}

void InviteScenePopup::opened() {
    request(Cmd::InviteList);
}

void InviteScenePopup::answered(int, bool ok) {
    if (!ok)
        return;
    const FriendRows &rows = ClsPublic::get().mFriends->mInviteList;
    // No return here, unlike on the page: an empty list is still created, because uncovered takes
    // a null mList for a failed request and would close the popup.
    if (rows.empty())
        addPicture({Nobody, {220, 171}, 0, {0.5f, 0.5f}});
    mList = inviteList(ListKind::InvitePopup, rows);
    board().add(mList, -800);
}

void InviteScenePopup::uncovered() {
    if (!mList)
        return close(); // the friends couldn't be had, and that has been told
    mList->updateData();
    // Needs no test, as init creates this board with or without prizes.
    mBoard->refresh();
}

void InviteScenePopup::moveScene(int) {
    post(Code::InvitePopupClosed);
}
