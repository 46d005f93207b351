#include "core/ClsKakao.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Phone.h"
#include "core/Restart.h"
#include "core/Screens.h"
#include "core/States.h"
#include "core/Steps.h"
#include "core/state/Friends.h"
#include "core/state/Mail.h"
#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Node.h"
#include "engine/Notifications.h"

#include <gtest/gtest.h>

namespace {

FriendRows rowsOf(const char *list) {
    FriendRows rows;
    for (const char *name : {"0", "1"})
        rows.push_back(new ClsList(std::string(list) + name, name, "", false, true, name));
    return rows;
}

} // namespace

TEST(Messages, TellTheScreenThatWaits) {
    constexpr int Arrived = 0, Stays = Step::Answer;
    const struct {
        int kind, state, reason; // Arrived, or why not
        int step;
        const char *list; // whose second row is meant
        bool blocked = false;
        int mailState = 1;
        const char *says = "";
    } cases[] = {
        {MessageKind::SendShell, State::FriendInfo, Arrived, 2, "friends"},
        {MessageKind::SendShell, State::StageInfo, Arrived, 4, "send"},
        {MessageKind::SendShell, State::ItemChoice, Arrived, 5, "send"},
        {MessageKind::SendShell, State::FriendList, Arrived, 3, "send"},
        {MessageKind::SendShell, State::FriendInfo, -16, 4, "friends"},
        {MessageKind::SendShell, State::FriendList, -16, 6, "send", false, 0},
        {MessageKind::SendShell, State::FriendList, -500, 6, "send"}, // no screen waits for ever
        {MessageKind::Invite, State::Invite, Arrived, 7, "invite"},
        {MessageKind::Invite, State::Invite, -31, 8, "invite", true, 1, "KAKAO_INVITE_ERR_MSG1"},
        {MessageKind::Invite, State::Invite, 22, 9, "invite", false, 1,
         "與通訊軟體連動解除，請重新登入遊戲。"},
        {MessageKind::AskShell, State::AskShells, -16, 8, "ask", true},
        {MessageKind::AskShell, State::Shop, -1, 8, "ask"},
        {MessageKind::AskInvite, State::Compass, Arrived, 15, "invite"},
        {MessageKind::FeedShell, State::Mailbox, Arrived, 11, "letters"},
        {MessageKind::WakeUp, State::FriendList, -1, 6, "send", false, 0},
        {MessageKind::ItemGift, State::ItemGift, Arrived, 4, "friends"},
        {MessageKind::ItemGift, State::Mailbox, -1, 13, "friends"},
        {MessageKind::ItemGift, State::Map, Arrived, Stays, "friends"},
    };
    files::setPackage(GAME_PACKAGE_FOLDER);
    for (const auto &c : cases) {
        forgetSharedState();
        ClsKakao::listen();
        ClsPublic &state = ClsPublic::get();
        ClsProfile::get().mFriendList = rowsOf("friends");
        state.mFriends->mSendFriendList = rowsOf("send");
        state.mFriends->mAskFriendList = rowsOf("ask");
        state.mFriends->mInviteList = rowsOf("invite");
        state.mMail->mFeedShellList = rowsOf("letters");
        const std::string name = std::to_string(c.kind) + " in " + std::to_string(c.state);

        state.setState(c.state);
        state.mFuncCase = Step::Answer;
        ClsKakao::KakaoMessageSetting(1, c.kind);
        EXPECT_EQ(ClsMsg::get().msgUserId, std::string(c.list) + "1") << name;

        bool told = false;
        ClsKakao::get().mAnswered = [&](bool arrived) { told = arrived == (c.reason == Arrived); };
        c.reason == Arrived ? phoneCalled("KakaoSendMessageOK", {})
                            : phoneCalled("KakaoSendMessageFailed", {c.reason});
        runWaitingCalls();
        EXPECT_EQ(state.mFuncCase, c.step) << name;
        EXPECT_TRUE(told) << name;
        EXPECT_EQ(ClsMsg::get().msgPopupText, localized(c.says)) << name;
    }
    dropWaitingCalls();
}

TEST(Messages, ThatAreAnsweredTooLateMoveNoStep) {
    forgetSharedState();
    ClsKakao::listen();
    ClsPublic::get().setState(State::FriendInfo);
    ClsPublic::get().mFuncCase = Step::Wait; // nobody waits any more
    for (const char *answer : {"KakaoSendMessageOK", "KakaoSendMessageFailed"}) {
        phoneCalled(answer, {});
        runWaitingCalls();
        EXPECT_EQ(ClsPublic::get().mFuncCase, Step::Wait) << answer;
    }
    dropWaitingCalls();
}

TEST(Messages, NeverGoToTheFriendBefore) {
    forgetSharedState();
    ClsPublic::get().mFriends->mSendFriendList = {new ClsList("a", "a", "", false, true, "a"),
                                                  new ClsList("b", "b", "", false, true, "")};
    for (const int row : {1, 2}) { // one without a messenger, one who isn't there
        ClsKakao::KakaoMessageSetting(0, MessageKind::SendShell);
        EXPECT_EQ(ClsMsg::get().msgLineId, "a");
        ClsKakao::KakaoMessageSetting(row, MessageKind::SendShell);
        EXPECT_EQ(ClsMsg::get().msgLineId, "") << row;
    }
}

TEST(Login, LeadsWhereTheMessengerSays) {
    constexpr int Stays = Step::Answer;
    const struct {
        const char *call;
        PhoneValue value;
        int stepBefore, step;
        const char *way; // taken, with the code that follows
        bool loggedIn = false;
        const char *says = "";
    } cases[] = {
        {"isAuthResult", 1, Stays, Stays, "title"},
        {"isAuthResult", 0, Stays, Stays, "login"},
        {"isAuthResult", 0, Step::Message, Step::Message, ""}, // a message about it is open
        {"isAuthResult", 2, Step::Message, Step::Message, "login 2907"},
        {"isAuthResult", 3, Stays, Stays, ""},
        {"loginResult", 0, Stays, 4, "", false, "KAKAO_LOGIN_FAILED_MSG"},
        {"loginResult", 1, Stays, Step::Refused, ""},
        {"loginResult", 2, Stays, Step::Ok, "", true},
        {"loginResult2", "不行", Stays, 4, "", false, "不行"},
    };
    files::setPackage(GAME_PACKAGE_FOLDER);
    std::string way;
    toTitle = [&] { way += "title"; };
    toLogin = [&] { way += "login"; };
    const NodePtr ear = create();
    ear->hear("notification", [&](const std::string &code) { way += " " + code; });
    for (const auto &c : cases) {
        forgetSharedState();
        ClsKakao::listen();
        way.clear();
        ClsPublic::get().mFuncCase = c.stepBefore;
        phoneCalled(c.call, {c.value});
        runWaitingCalls();
        EXPECT_EQ(way, c.way) << c.call;
        EXPECT_EQ(ClsPublic::get().mFuncCase, c.step) << c.call;
        EXPECT_EQ(ClsKakao::get().mLoginFlag, c.loggedIn) << c.call;
        EXPECT_EQ(ClsPublic::get().mKakaoLoginFailMsg, localized(c.says)) << c.call;
    }
    stopHearing(*ear);
    toTitle = nullptr;
    toLogin = nullptr;
}
