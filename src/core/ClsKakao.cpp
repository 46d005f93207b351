/*
 * Carries calls to the messenger through the phone's layer and sorts its later answers. Requests
 * leave by callPhone or askPhone; listen binds the names of the answers to the handlers above it,
 * which update ClsPublic, ClsProfile and the saved flags before they tell a waiting callback or
 * change the screen. A message is described in ClsMsg by KakaoMessageSetting before it is sent,
 * and its answer is judged by what stands there. So listen must run before an answer can arrive,
 * and ClsMsg must stay as it is until then.
 */
#include "core/ClsKakao.h"

#include "core/ClsAndroid.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Localized.h"
#include "core/Phone.h"
#include "core/Post.h"
#include "core/Steps.h"
#include "core/state/Friends.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "engine/MainThread.h"

#include <algorithm>

namespace {

// ---- what each kind of message says, in the messenger's own templates

struct Kind {
    int kind;
    const char *templateId; // none: who boasts names it
};

constexpr Kind kinds[] = {
    {MessageKind::SendShell, "2175"},    {MessageKind::Invite, "2173"},
    {MessageKind::AskShell, "2176"},     {MessageKind::AskCompass, "2174"},
    {MessageKind::AskInvite, "2173"},    {MessageKind::ThankShell, "2175"},
    {MessageKind::Boast, nullptr},       {MessageKind::BoastRankUp, "3364"},
    {MessageKind::BoastStageUp, "3365"}, {MessageKind::RubyGift, "3397"},
    {MessageKind::FeedShell, "2175"},    {MessageKind::WakeUp, "3405"},
    {MessageKind::ItemGift, "3440"},
};

// Gives nullptr for a number that isn't in the table, so the result must be tested before use.
const Kind *kindOf(int number) {
    const auto *const found = std::ranges::find(kinds, number, &Kind::kind);
    return found == std::end(kinds) ? nullptr : found;
}

// ---- how it went

void tellScreen(bool arrived) {
    // Emptied before the call: the callback hears one answer only, and may itself set the next one
    // without losing it.
    if (const auto answered = std::exchange(ClsKakao::get().mAnswered, nullptr))
        answered(arrived);
}

void messageArrived() {
    ClsPublic &state = ClsPublic::get();
    const ClsMsg &message = ClsMsg::get();
    if (message.msgKind == MessageKind::SendShell && state.mState == State::FriendInfo)
        if (message.msgFriend)
            message.msgFriend->setIsMsg(2);

    // Must be asked before tellScreen, which empties mAnswered. If nobody waits, no notice
    // appears.
    if (ClsKakao::get().mAnswered)
        // Before the answer may bring a reward, which tells it better.
        NoticeLayer::tellMessageSent();
    tellScreen(true);
}

// Takes the general text for the kind of message, then lets the messenger's reason replace it and
// mark the friend's row. The screen is told last, when text and row are settled.
void messageFailed(int reason) {
    constexpr int NoMessages = -16, TooManyToday = -31, InvitedBefore = -32, NoInvitations = -17;
    constexpr int Unlinked = 12, Unlinked2 = 22;

    ClsMsg &message = ClsMsg::get();
    const FriendRow row = message.msgFriend;
    message.msgPopupText = ClsKakao::whyNotSent();
    // An empty text, as for a RubyGift, means that nothing is to be said, and it stays empty
    // whatever the reason.
    if (reason == NoMessages && !message.msgPopupText.empty()) // to try again wouldn't help
        message.msgPopupText = localized("SEND_MESSAGE_ERR_MSG1");
    switch (message.msgKind) {
    case MessageKind::Invite:
        // The player's own link is gone, not the friend's: the login is marked as needed and the
        // row stays unblocked.
        if (reason == Unlinked || reason == Unlinked2) {
            message.msgPopupText = "與通訊軟體連動解除，請重新登入遊戲。";
            ClsProfile::get().mLoginNeeded = 1;
            break;
        }
        // Other reasons keep the text chosen above and leave the friend open to another
        // invitation. The three named here each get their own text and block the row.
        if (reason != TooManyToday && reason != InvitedBefore && reason != NoInvitations)
            break;
        message.msgPopupText = localized(reason == TooManyToday    ? "KAKAO_INVITE_ERR_MSG1"
                                         : reason == InvitedBefore ? "KAKAO_INVITE_ERR_MSG2"
                                                                   : "KAKAO_INVITE_ERR_MSG3");
        if (row)
            row->setMessageBlocked(true);
        break;
    case MessageKind::AskShell:
        if (row && reason == NoMessages)
            row->setMessageBlocked(true);
        break;
    case MessageKind::SendShell:
        // Undone just where a list ticks off the potion; from the screens that isFromList
        // excludes, the mail state stays.
        if (row && reason == NoMessages && ClsKakao::isFromList(ClsPublic::get().mState))
            row->setMailState(0);
        break;
    case MessageKind::WakeUp:
        if (row)
            row->setMailState(0);
        break;
    default:
        break;
    }
    tellScreen(false);
}

// ---- login

void forgetLogin() {
    // With mLoginDone at 0 wayIn::afterLogos leads to the login. The guest flag goes too, so
    // neither way past the login remains.
    ClsPublic::get().mLoginDone = ClsProfile::get().mGuestFlag = 0;
    ClsKakao::get().mLoginFlag = false;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setGCM(0);
    saved.setGuestLoginFlag(0);
    saved.setFirstLoginFlag(0);
    // The setters above come first, so that one save takes them all.
    saved.saveGameData();
}

// The messenger doesn't know the player any more. A guest never needed it.
void leaveForLogin() {
    if (ClsPublic::get().mState == State::Login) {
        ClsKakao::freeWebView_ForAndroid();
        ClsKakao::freeWebView_ForAndroid2();
    }
    // Clears less than forgetLogin: mLoginDone, the guest flag and the other saved flags stay.
    ClsSharedPreferences::get().setFirstLoginFlag(0);
    ClsSharedPreferences::get().saveGameData();
    toLogin();
}

// It may be telling that very thing.
bool messageIsOpen() {
    // The cast gives null, and so false, when another kind of screen is in front.
    return dynamic_cast<PopupMessageLayer *>(Screen::front());
}

// The phone looks at the login at every return to the game. Only the logos wait for a yes.
void loginChecked(int result) {
    // The numbers are the phone's: 0 no, 1 yes, 2 error.
    enum { No, Yes, Error };
    // Comes before the test for a guest, since the logos wait for this answer. A yes in any other
    // state changes nothing.
    if (result == Yes && ClsPublic::get().mState == State::Logo)
        return toTitle();
    // An open message holds back a no, but not an error. A guest is left alone by both.
    if (ClsProfile::get().mGuestFlag == 1 || (result == No && messageIsOpen()))
        return;
    if (result == No || result == Error)
        leaveForLogin();
    if (result == Error)
        post(Code::MessengerRefused);
}

// The one end of every login, good or bad. It writes the reason, the flags and the step first,
// because mLoggedIn may look at them. Unlike mAnswered, that callback stays set for the next
// login.
void loginEnded(bool yes, std::string why = {}) {
    ClsPublic &state = ClsPublic::get();
    ClsKakao &messenger = ClsKakao::get();
    state.mKakaoLoginFailMsg = std::move(why);
    if (yes) {
        messenger.mLoginFlag = true;
        ClsProfile::get().mLoginNeeded = 0;
    }
    // The text decides between the two bad ends: a cancelled login comes without one and becomes
    // Refused, while a login that failed with a message becomes Failed. On success the text is
    // empty as well, so an old reason doesn't linger.
    state.mFuncCase = yes                                ? int(Step::Ok)
                      : state.mKakaoLoginFailMsg.empty() ? int(Step::Refused)
                                                         : int(Step::Failed);
    if (messenger.mLoggedIn)
        messenger.mLoggedIn(yes);
}

// 0 is failed and 1 cancelled; any other number counts as a login.
void loginResult(int result) {
    enum { Failed, Cancelled };
    loginEnded(result != Failed && result != Cancelled,
               result == Failed ? localized("KAKAO_LOGIN_FAILED_MSG") : "");
}

// What a screen of friends or the map has asked for comes back like this.
void loginHolds(int result) {
    // Only 1 means that the login holds. FriendsReady is posted in either case, so whoever gets it
    // must look at mLoginNeeded; the delay lets the messenger's page go first.
    ClsProfile::get().mLoginNeeded = result != 1;
    runOnMain([] { post(Code::FriendsReady); }, MessengerPageSeconds);
}

// Without values, or with one of another type, the result is T(): 0 or an empty text. A missing
// number therefore reads as No in loginChecked and as Failed in loginResult.
template <class T>
T first(const PhoneValues &values) {
    const T *value = values.empty() ? nullptr : std::get_if<T>(&values.front());
    return value ? *value : T();
}

} // namespace

void ClsKakao::listen() {
    onPhone("isAuthResult", [](const PhoneValues &values) { loginChecked(first<int>(values)); });
    onPhone("loginResult", [](const PhoneValues &values) { loginResult(first<int>(values)); });
    // The phone sends the reason as text here. If that is empty, loginEnded takes it for a
    // refusal.
    onPhone("loginResult2", [](const PhoneValues &values) { loginEnded(false, first<std::string>(values)); });
    onPhone("KakaoLoginOK", [](const PhoneValues &) { loginEnded(true); });
    onPhone("KakaoLoginFailed", [](const PhoneValues &) { loginEnded(false); });
    for (const char *const news : {"KakaoLogoutOK", "KakaoUnregisterOK"})
        onPhone(news, [](const PhoneValues &) {
            if (ClsProfile::get().mGuestFlag != 1) // told late: a guest may play by now
                forgetLogin();
        });
    listenToPeople();
    // Three names for the same question, all treated alike by loginHolds.
    for (const char *const news : {"isAuthResult2", "isAuthResult3", "isAuthResult4"})
        onPhone(news, [](const PhoneValues &values) { loginHolds(first<int>(values)); });
    onPhone("KakaoSendMessageOK", [](const PhoneValues &) { messageArrived(); });
    onPhone("KakaoSendMessageFailed", [](const PhoneValues &values) { messageFailed(first<int>(values)); });
}

void ClsKakao::logOut() {
    KakaoLogout_ForAndroid();
    // Done at once, without waiting for KakaoLogoutOK. When that comes, it forgets once more,
    // unless a guest has begun to play.
    forgetLogin();
    ClsPublic &state = ClsPublic::get();
    state.mPlayType = PlayType::Map;
    state.mFriends->mInviteEventFlag = state.mFriends->mInviteEventFlagSaved;
    toLogin();
}

void ClsKakao::KakaoLogin_ForAndroid() {
    // The second argument is the JNI signature, "()V" for no arguments and no result. It must
    // match the Java method exactly, or the method isn't found.
    callPhone("KakaoLogin", "()V");
}

void ClsKakao::KakaoLoginG_ForAndroid(std::string_view guestId) {
    // The signature names Object, not String, though a string is handed over; the two must not be
    // evened out on this side alone.
    callPhone("KakaoLoginG", "(Ljava/lang/Object;)V", {std::string(guestId)});
}

void ClsKakao::KakaoLogout_ForAndroid() {
    callPhone("KakaoLogout", "()V");
}

void ClsKakao::KakaoUnregister_ForAndroid() {
    callPhone("KakaoUnregister", "()V");
}

void ClsKakao::KakaoLocaluser_ForAndroid() {
    callPhone("KakaoLocaluser", "()V");
}

void ClsKakao::KakaoFriends_ForAndroid() {
    callPhone("KakaoFriends", "()V");
}

bool ClsKakao::KakaoLoginCheck_ForAndroid() {
    // Starts the wait for the push registration on the side, with nothing to do afterwards. The
    // login check below doesn't wait for it.
    if (ClsPublic::get().mRegistationFlag <= 0)
        ClsAndroid::whenRegistered([] {});
    return askPhone<bool>("KakaoLoginCheck", "()Z");
}

// Goes by msgKind and the present screen, so it must be called while ClsMsg still holds the
// message in question.
std::string ClsKakao::whyNotSent() {
    constexpr const char *NotNow = "SEND_MESSAGE_ERR_MSG1", *NotSent = "SEND_MESSAGE_ERR_MSG2";
    switch (ClsMsg::get().msgKind) {
    case MessageKind::RubyGift:
        return ""; // what matters has been done by then
    case MessageKind::Invite:
        return localized("NETWORK_ERR_MSG3");
    case MessageKind::FeedShell:
    case MessageKind::WakeUp:
        return localized(NotNow);
    case MessageKind::SendShell:
        // The same potion gets a different text on a list than on a screen about one friend or
        // stage.
        return localized(ClsKakao::isFromList(ClsPublic::get().mState) ? NotNow : NotSent);
    case MessageKind::ItemGift:
        return localized(ClsPublic::get().mState == State::Mailbox ? NotNow : NotSent);
    default:
        return localized(NotSent);
    }
}

// Names the screens that are not lists, so a new state counts as a list until it is added here.
// Both the text in whyNotSent and the reset of the mail state in messageFailed hang on it.
bool ClsKakao::isFromList(int state) {
    switch (state) {
    case State::Mailbox:
    case State::FriendInfo:
    case State::StageInfo:
    case State::ItemChoice:
    case State::Won:
    case State::Failed:
        return false;
    default:
        return true;
    }
}

void ClsKakao::KakaoMessageSetting(const FriendRow &to, int number) {
    ClsMsg &message = ClsMsg::get();
    message.msgFriend = to;
    message.msgKind = number;
    const Kind *kind = kindOf(number);
    if (!kind)
        return;
    // A Boast has no template of its own and leaves the id in ClsMsg untouched, for whoever boasts
    // to set.
    if (kind->templateId)
        message.msgTemplateId = kind->templateId;
    // Also for nobody, or a friend without the messenger: nothing may go to whoever the message before was
    // for.
    const FriendRow row = to ? to : new ClsList;
    message.msgLineId = row->getLineId();
    message.msgUserId = row->getUserId();
}

// Sends just what it is given and doesn't read ClsMsg, but the handlers of the answer do: setting
// another message before this one is answered would credit the result to the wrong friend and
// kind.
void ClsKakao::KakaoSendLinkMessage_Android(const std::string &lineId, const std::string &templateId,
                                            const std::string &sender, const std::string &title,
                                            const std::string &extra) {
    callPhone("KakaoSendLinkMessage",
              "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
              {lineId, templateId, sender, title, extra});
}

void ClsKakao::KakaoSendMessage_Android(const std::string &lineId, const std::string &text) {
    callPhone("KakaoSendMessage", "(Ljava/lang/String;Ljava/lang/String;)V", {lineId, text});
}

void ClsKakao::facebookEventNor(const std::string &name, int a, int b, int c, int d, int e) {
    callPhone("facebookEventNor", "(Ljava/lang/String;IIIII)V", {name, a, b, c, d, e});
}

// The J in the signature is Java's 64-bit long and matches int64_t; the I's of facebookEventNor
// are 32-bit ints. A change of type here needs the same change in the signature.
void ClsKakao::facebookEventPur(const std::string &name, const std::string &product, int64_t price) {
    callPhone("facebookEventPur", "(Ljava/lang/String;Ljava/lang/String;J)V", {name, product, price});
}

void ClsKakao::freeWebView_ForAndroid() {
    callPhone("removeWebView", "()V");
}

void ClsKakao::freeWebView_ForAndroid2() {
    callPhone("removeWebView2", "()V");
}
