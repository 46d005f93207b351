/*
 * These tests play the phone. phoneCalled says what the messenger would report, and the checks
 * look at the shared state afterwards. A message goes from KakaoMessageSetting, which notes the
 * receiver in ClsMsg, to an answer that reaches mAnswered; a login answer leads to toTitle,
 * toLogin or another step. ClsKakao, ClsPublic, ClsProfile and ClsMsg are shared, so a test starts
 * with forgetSharedState or with a Game of its own. Where an answer is expected without a Game,
 * ClsKakao::listen has to come first and runWaitingCalls after the phone's call.
 */
#include "core/ClsKakao.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Phone.h"
#include "core/Restart.h"
#include "core/Steps.h"
#include "core/state/Friends.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "engine/MainThread.h"
#include "engine/Node.h"
#include "engine/Notifications.h"
#include "tests/Playing.h"

#include <gtest/gtest.h>

TEST(Messages, TellTheScreenThatWaits) {
    // Being 0, this serves as a reason and as a flag: a row with it makes the phone report
    // success, and a row with another number makes it report a failure with that number.
    constexpr int Arrived = 0;
    const struct {
        int kind, state, reason; // Arrived, or why not
        bool blocked = false;
        // The friend starts with mail state 1, so a 0 in a row means that the answer itself has
        // changed it.
        int mailState = 1;
        const char *says = "";
    } cases[] = {
        {MessageKind::SendShell, State::FriendInfo, Arrived},
        {MessageKind::SendShell, State::StageInfo, Arrived},
        {MessageKind::SendShell, State::ItemChoice, Arrived},
        {MessageKind::SendShell, State::FriendList, Arrived},
        {MessageKind::SendShell, State::FriendInfo, -16, false, 1, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::SendShell, State::FriendList, -16, false, 0, "SEND_MESSAGE_ERR_MSG1"},
        // No screen waits for ever.
        {MessageKind::SendShell, State::FriendList, -500, false, 1, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::Invite, State::Invite, Arrived},
        {MessageKind::Invite, State::Invite, -31, true, 1, "KAKAO_INVITE_ERR_MSG1"},
        {MessageKind::Invite, State::Invite, 22, false, 1, "與通訊軟體連動解除，請重新登入遊戲。"},
        {MessageKind::AskShell, State::AskShells, -16, true, 1, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::AskShell, State::Shop, -1, false, 1, "SEND_MESSAGE_ERR_MSG2"},
        {MessageKind::BoastRankUp, State::RankUp, -16, false, 1, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::BoastRankUp, State::RankUp, -1, false, 1, "SEND_MESSAGE_ERR_MSG2"},
        {MessageKind::RubyGift, State::RubyGift, -16}, // it has been paid and given
        {MessageKind::AskInvite, State::Compass, Arrived},
        {MessageKind::FeedShell, State::Mailbox, Arrived},
        {MessageKind::WakeUp, State::FriendList, -1, false, 0, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::ItemGift, State::ItemGift, Arrived},
        {MessageKind::ItemGift, State::Mailbox, -1, false, 1, "SEND_MESSAGE_ERR_MSG1"},
        {MessageKind::ItemGift, State::Map, Arrived},
    };
    files::setPackage(packageFolder);
    for (const auto &c : cases) {
        forgetSharedState();
        ClsKakao::listen();
        ClsPublic &state = ClsPublic::get();
        const FriendRow to = new ClsList("1", "阿寶", "", false, true, "a");
        to->setMailState(1);
        // Rows that differ only in their reason share this name: SendShell in FriendList stands
        // here with success, -16 and -500, so look at the other values too when one of them fails.
        const std::string name = std::to_string(c.kind) + " in " + std::to_string(c.state);

        // The state has to be set before the answer comes, because the same answer works
        // differently in different places: -16 for a SendShell leaves the mail state at 1 in
        // FriendInfo but brings it to 0 in FriendList.
        state.setState(c.state);
        std::string heard;
        // Words are added and not assigned, so a second answer to one message would show up as
        // "arrivedarrived".
        ClsKakao::get().mAnswered = [&](bool arrived) { heard += arrived ? "arrived" : "failed"; };
        ClsKakao::KakaoMessageSetting(to, c.kind);
        EXPECT_EQ(ClsMsg::get().msgUserId, "1") << name;
        c.reason == Arrived ? phoneCalled("KakaoSendMessageOK", {})
                            : phoneCalled("KakaoSendMessageFailed", {c.reason});
        // No Game runs in this test, so the calls that wait for the main thread are run by hand
        // before anything is checked.
        runWaitingCalls();
        EXPECT_EQ(heard, c.reason == Arrived ? "arrived" : "failed") << name;
        // The same number doesn't block for every kind: -16 blocks the friend after an AskShell
        // but not after a SendShell.
        EXPECT_EQ(to->getMessageBlocked(), c.blocked) << name;
        EXPECT_EQ(to->getMailState(), c.mailState) << name;
        EXPECT_EQ(ClsMsg::get().msgPopupText, localized(c.says)) << name;
    }
    // Whatever still waits is thrown away, or it would run in the middle of a later test.
    dropWaitingCalls();
}

TEST(Messages, ThatAreAnsweredTooLateMoveNoStep) {
    forgetSharedState();
    ClsKakao::listen();
    ClsPublic::get().setState(State::FriendInfo);
    // Only a step that expects an answer may be moved by one, so Wait has to survive both calls.
    ClsPublic::get().mFuncCase = Step::Wait; // nobody waits any more
    for (const char *answer : {"KakaoSendMessageOK", "KakaoSendMessageFailed"}) {
        // The failure comes without a reason here, so the listener also has to cope with a value
        // that isn't there.
        phoneCalled(answer, {});
        runWaitingCalls();
        EXPECT_EQ(ClsPublic::get().mFuncCase, Step::Wait) << answer;
    }
    dropWaitingCalls();
}

TEST(Messages, NeverGoToTheFriendBefore) {
    forgetSharedState();
    // One receiver has an empty last value, the other row is no friend at all. Each time "a" is
    // set first, so msgLineId can only end up empty if the second call clears it.
    for (const FriendRow &to : {FriendRow(new ClsList("b", "b", "", false, true, "")), FriendRow()}) {
        ClsKakao::KakaoMessageSetting(new ClsList("a", "a", "", false, true, "a"), MessageKind::SendShell);
        EXPECT_EQ(ClsMsg::get().msgLineId, "a");
        ClsKakao::KakaoMessageSetting(to, MessageKind::SendShell); // without a messenger, or nobody
        EXPECT_EQ(ClsMsg::get().msgLineId, "");
    }
}

TEST(Login, LeadsWhereTheMessengerSays) {
    // This is also the step set before each call, so a row that names it twice says that the
    // answer moves nothing.
    constexpr int Stays = Step::Answer;
    const struct {
        const char *call;
        PhoneValue value;
        int stepBefore, step;
        // The hooks add "title" or "login" and the listener adds a blank and the code, so "login
        // 2907" also fixes the order: first the way, then the notification.
        const char *way; // taken, with the code that follows
        bool loggedIn = false;
        const char *says = "";
    } cases[] = {
        {"isAuthResult", 1, Stays, Stays, "title"},
        {"isAuthResult", 0, Stays, Stays, "login"},
        {"isAuthResult", 2, Stays, Stays, "login 2907"},
        {"isAuthResult", 3, Stays, Stays, ""},
        {"loginResult", 0, Stays, 4, "", false, "KAKAO_LOGIN_FAILED_MSG"},
        {"loginResult", 1, Stays, Step::Refused, ""},
        {"loginResult", 2, Stays, Step::Ok, "", true},
        {"loginResult2", "不行", Stays, 4, "", false, "不行"},
    };
    files::setPackage(packageFolder);
    std::string way;
    toTitle = [&] { way += "title"; };
    toLogin = [&] { way += "login"; };
    const NodePtr ear = create();
    ear->hear("notification", [&](const std::string &code) { way += " " + code; });
    for (const auto &c : cases) {
        // Sharing is undone for each row, and listen comes after it, so that no row profits from
        // what the one before has set.
        forgetSharedState();
        ClsKakao::listen();
        way.clear();
        ClsPublic::get().setState(State::Logo); // where a yes is waited for
        ClsPublic::get().mFuncCase = c.stepBefore;
        // It starts at 1, so only a login that has worked may bring it to 0; the rows that fail or
        // merely lead elsewhere must leave it alone.
        ClsProfile::get().mLoginNeeded = 1;
        phoneCalled(c.call, {c.value});
        runWaitingCalls();
        EXPECT_EQ(way, c.way) << c.call;
        EXPECT_EQ(ClsPublic::get().mFuncCase, c.step) << c.call;
        EXPECT_EQ(ClsKakao::get().mLoginFlag, c.loggedIn) << c.call;
        EXPECT_EQ(ClsProfile::get().mLoginNeeded, !c.loggedIn) << c.call; // else friends stay locked
        EXPECT_EQ(ClsPublic::get().mKakaoLoginFailMsg, localized(c.says)) << c.call;
    }
    // The listener and both hooks hold a reference to way, which ends with this function, while
    // toTitle and toLogin live on. All three have to be let go before the test returns.
    stopHearing(*ear);
    toTitle = nullptr;
    toLogin = nullptr;
}

TEST(Login, WaitsUntilTheMessageAboutItIsRead) {
    Game game;
    int logins = 0;
    // The count isn't set back between the two rounds, so it tells about both answers together.
    toLogin = [&] { ++logins; };
    game.open(create<Screen>());
    for (const bool told : {true, false}) {
        if (told)
            showMessage("KAKAO_LOGIN_FAILED_MSG");
        game.settle();
        phoneCalled("isAuthResult", {0});
        game.settle();
        // This is 0 while the message is open and 1 after the second answer. Two answers therefore
        // lead to one login in all: the first must not be added on top once the message is read.
        EXPECT_EQ(logins, !told);
        if (told)
            game.press("確認").settle();
    }
    toLogin = nullptr;
}
