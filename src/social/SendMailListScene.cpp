/*
 * Lists the friends who can be sent a potion or a wake-up message, sorted by rank or by name. The
 * answer to the friend list request fills the shared Friends state, from which loadListView()
 * makes a sorted list of its own in mRows. A touched row leads through askToSendTo() to a question
 * and then to the messenger, and messageAnswered() brings the event cover and the rows up to date.
 */
#include "social/SendMailListScene.h"

#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "social/FriendCells.h"
#include "social/FriendListCell.h"

#include <algorithm>

namespace {

constexpr float CheckSeconds = 2;

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/pop_title_friend_.webp", {367, 466}, -1000},
    {"sprite/%s/friend_base.webp", {23, 412}, -900},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close},
    {Tag::SortByStage, "sprite/%s/friend_list_menu1.png", {38, 407}, Press::Stay},
};

} // namespace

bool SendMailListScene::init() {
    if (!FriendsPage::init())
        return false;
    schedule("login", CheckSeconds, [] { ClsKakao::KakaoLoginCheck_ForAndroid(); });
    ClsPublic::get().setState(State::FriendList);
    addPictures(pictures);
    mWakeUp = addPicture({"sprite/%s/friend_base_cover.webp", {177, 404}, -800, {0, 1}, 1, 0, true});
    addButtons(MenuTag::FriendList, buttons);
    return true;
}

const MessageLook &SendMailListScene::messageLook() const {
    return wordsAlone;
}

void SendMailListScene::loadFriends() {
    request(Cmd::FriendList);
}

void SendMailListScene::clearFriends() {
    ClsPublic::get().mFriends->mSendFriendList.clear();
    loadListView();
}

void SendMailListScene::answered(int, bool ok) {
    if (!ok)
        return;
    if (ClsPublic::get().mFriends->mSendFriendList.empty())
        addText(noFriendsYet, {400, 210}, {500, 60}, 21);
    // messageAnswered() copies mWakeUpNew over the flag, so it has to start out equal. Otherwise a
    // value from before this answer could replace the fresh flag.
    ClsPublic::get().mFriends->mWakeUpNew = ClsPublic::get().mFriends->mWakeUpFlag;
    showWakeUp();
    loadListView();
}

void SendMailListScene::showWakeUp() {
    mWakeUp->visible = ClsPublic::get().mFriends->mWakeUpFlag == 1;
}

void SendMailListScene::loadListView() {
    if (mList)
        mList->removeFromParent();
    mRows = ClsPublic::get().mFriends->mSendFriendList;
    // The sort is stable, so friends of equal rank or name keep the order in which they came. It
    // has to be done before the list is made, because a touched index is looked up in mRows and
    // must mean the row on the screen.
    std::ranges::stable_sort(mRows, mByName ? ClsList::sortByNameAsc : ClsList::sortByRankAsc);
    mList = create<ListTableView>(ListKind::Friends, mRows);
    mList->chosen = [this](int index, int) { askToSendTo(mRows[index]); };
    add(mList, -800);
}

void SendMailListScene::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toMap();
    mByName = !mByName;
    changeButton(tag, mByName ? "sprite/%s/friend_list_menu2.png" : "sprite/%s/friend_list_menu1.png");
    loadListView();
}

void SendMailListScene::askToSendTo(const FriendRow &player) {
    const bool wakes = wantsWaking(*player);
    const std::string question = wakes ? player->getNickname() + localized("SEND_MESSAGE4")
                                       : formatText(localized("SEND_MESSAGE2"), player->getNickname());
    // The friend and the kind of message are fixed when the question is asked, so what is sent
    // fits what the player has read.
    askToSend(question, [this, player, wakes] {
        sendMessage(player, wakes ? MessageKind::WakeUp : MessageKind::SendShell);
    });
}

// The event may have begun or ended with the message.
void SendMailListScene::messageAnswered(int, bool) {
    Friends &friends = *ClsPublic::get().mFriends;
    friends.mWakeUpFlag = friends.mWakeUpNew;
    showWakeUp();
    // The list stays in its order and isn't built anew. It exists by now, since a message starts
    // from one of its rows.
    mList->updateData();
}
