/*
 * Shows the waiting mail on two tabs and lets the player take it row by row or, on the letters
 * tab, all together. A command goes out through request(), hasRuleFor() keeps its result code, and
 * answered() reads that code, so hasRuleFor() has to run first. Redraws pass through chooseTab()
 * and loadListView(), which build a new list from the shared Mail state. Once a letter is taken,
 * loadFeedPop() offers to send a potion back, and a second request goes out before the messenger
 * is used.
 */
#include "social/MailBoxScene.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Mail.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"

#include <algorithm>

namespace {

enum TakeResult { Gone = 208, TakenBefore = 209 };

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/pop_title_gift.webp", {359, 466}, -1000},
    {"menu/mailbox/gift_base.webp", {23, 356}, -900},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close},
    {Tag::LetterTab, "sprite/%s/gift_menu_m_on.webp", {34, 400}, Press::Stay},
    {Tag::GiftTab, "sprite/%s/gift_menu_g_off.webp", {195, 400}, Press::Stay},
    {Tag::TakeAllMail, "sprite/%s/bt_gift_allget.png", {34, 48}, Press::Ok, {0, 1}, true},
};

} // namespace

bool MailBoxScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Mailbox);
    addPictures(pictures);
    mNotice = addPicture({"sprite/%s/gift_m_notice.webp", {146, 48}, -1000});
    mNothing = addPicture({"sprite/%s/gift_g_nothing.webp", {400, 261}, -900, {0.5f, 1}, 1, 0, true});
    addButtons(MenuTag::Mailbox, buttons);
    const auto badgeAt = [this](float x) {
        return Badge{addPicture({"ui/num_aitem_base.webp", {x, 391}, 1}),
                     addNumber(0, {x + 15, 384},
                               {.digits = "numimg/num_new_%d.webp",
                                .pitch = 10,
                                .align = Align::Centre,
                                .most = 99,
                                .more = "numimg/num_new_99+.webp"},
                               2)};
    };
    mLetterBadge = badgeAt(139);
    mGiftBadge = badgeAt(300);
    chooseTab(false);
    return true;
}

void MailBoxScene::entered() {
    Screen::entered();
    request(Cmd::Mailbox);
    // init() has already run loadListView(), which shows this picture when the stored counts are
    // 0. It stays hidden until the answer brings the real counts.
    mNothing->visible = false; // nobody knows yet
}

void MailBoxScene::menuClicked(int tag) {
    switch (tag) {
    case Tag::Close:
        return toMap();
    case Tag::TakeAllMail:
        return request(Cmd::TakeAllMail);
    default:
        chooseTab(tag == Tag::GiftTab);
    }
}

void MailBoxScene::chooseTab(bool gifts) {
    // The distance from the least offset is kept, not the offset itself, because the new list may
    // have another length. With a least offset of -200 and an offset of -120, 80 is kept; if the
    // new least offset is -110, the list opens at -30, and if it is -50, the cap holds it at 0. A
    // change of tab keeps nothing.
    const float scrolled = mList && gifts == mGifts ? mList->offset().y - mList->leastOffset().y : 0;
    mGifts = gifts;
    changeButton(Tag::LetterTab, gifts ? "sprite/%s/gift_menu_m_off.webp" : "sprite/%s/gift_menu_m_on.webp");
    changeButton(Tag::GiftTab, gifts ? "sprite/%s/gift_menu_g_on.webp" : "sprite/%s/gift_menu_g_off.webp");
    mNotice->setPicture(inLanguage(gifts ? "sprite/%s/gift_g_notice.webp" : "sprite/%s/gift_m_notice.webp"));
    loadListView();
    if (mList && scrolled > 0) // where the player was
        mList->setOffset({0, std::min(mList->leastOffset().y + scrolled, 0.0f)});
}

void MailBoxScene::loadListView() {
    const Mail &mail = *ClsPublic::get().mMail;
    if (mList)
        mList->removeFromParent();
    // An empty tab has no list at all, and chooseTab() tests for this null before it scrolls.
    mList = nullptr;
    const int count = mGifts ? mail.mGiftCount : mail.mMailCount;
    if (count > 0) {
        mList = mGifts ? create<ListTableView>(ListKind::Gifts, mail.mGiftList)
                       : create<ListTableView>(ListKind::Letters, mail.mFeedShellList);
        mList->chosen = [this](int index, int) { take(index); };
        add(mList, -800);
    }
    mNothing->setPicture(
        inLanguage(mGifts ? "sprite/%s/gift_m_nothing.webp" : "sprite/%s/gift_g_nothing.webp"));
    mNothing->visible = count == 0;
    button(Tag::TakeAllMail)->visible = !mGifts && count > 0;

    const auto show = [](const Badge &badge, int number) {
        badge.base->visible = badge.count->visible = number > 0;
        badge.count->setNumber(number);
    };
    show(mLetterBadge, mail.mMailCount);
    show(mGiftBadge, mail.mGiftCount);
}

// ---- taking

void MailBoxScene::take(int index) {
    const Mail &mail = *ClsPublic::get().mMail;
    // The row itself is kept, since the index means nothing once the answer has changed the lists.
    // answered() hands it to loadFeedPop().
    mTaken = (mGifts ? mail.mGiftList : mail.mFeedShellList)[index];
    request(Cmd::TakeMail, {{"idx", mTaken->mail.idx}, {"mailboxflag", mGifts ? 2 : 1}});
}

bool MailBoxScene::hasRuleFor(int command, int result) {
    mResult = result;
    return command == Cmd::TakeMail || command == Cmd::SendShell;
}

void MailBoxScene::answered(int command, bool ok) {
    if (command == Cmd::SendShell)
        return ok ? sendMessage(mThanked, MessageKind::FeedShell)
                  : showMessage(localized("NETWORK_ERR_MSG3"), {}, [this] { loadFeedPop(mThanked); });
    if (ok) {
        const Mail &mail = *ClsPublic::get().mMail;
        // Has to be read before chooseTab(), which may turn mGifts over when the last letter is
        // gone.
        const bool letter = !mGifts;
        const int here = mGifts ? mail.mGiftCount : mail.mMailCount;
        const int there = mGifts ? mail.mMailCount : mail.mGiftCount;
        // An emptied tab gives way to the other if something lies there: 0 letters and 3 gifts
        // lead to the gifts. With both at 0 the tab stays.
        chooseTab(here == 0 && there > 0 ? !mGifts : mGifts);
        if (command == Cmd::TakeMail && letter)
            loadFeedPop(mTaken);
        return;
    }
    if (command != Cmd::TakeMail)
        return;
    // What is there now is told by the server.
    const auto look = [this] { request(Cmd::Mailbox); };
    // Mail that was taken before needs no message, just a fresh list. For the other failures the
    // list is fetched after the message.
    if (mResult == TakenBefore)
        return look();
    showMessage(localized(mResult == Gone ? "MAILBOX_CPP_TEXT1" : "NETWORK_ERR_MSG3"), {}, look);
}

// A friend's potion can be returned: by the server, and then the messenger tells him.
void MailBoxScene::loadFeedPop(const FriendRow &letter) {
    if (!letter || !findUser(ClsProfile::get().mFriendList, letter->getUserId()))
        return;
    // The letter is captured by value, because mTaken may hold another row by the time the player
    // replies. mThanked is set before the request, as answered() reads it to send the message or,
    // on failure, to ask again.
    askToSend(
        formatText(localized("MAILBOX_CPP_TEXT2"), letter->getNickname()),
        [this, letter] {
            mThanked = letter;
            ClsKakao::KakaoMessageSetting(letter, MessageKind::FeedShell); // the server hears for whom it is
            request(Cmd::SendShell);
        },
        potionAsks);
}
