/*
 * Shows a board whose words, buttons and consequences come from one row of a table, chosen by a
 * state number that is fixed when the popup is made. init builds from that row. Presses and taps
 * meet in menuClicked, which either posts a code and leaves the popup standing, or closes it;
 * after closing, moveScene posts the code or ends the game. Each step looks the row up again by
 * the stored number, so a change of the game's state in between doesn't switch notices. The word
 * that a message was sent comes by a delayed call instead, which first looks at what is in front.
 */
#include "core/ui/NoticeLayer.h"

#include "core/ClsKakao.h"
#include "core/ClsPublic.h"
#include "core/state/Notices.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/MainThread.h"
#include "engine/ScrollView.h"

#include <algorithm>

namespace {

constexpr int NoticeZ = 1000;
constexpr int MessageSent = -1; // no state of the game: the notice for all others

enum Way {
    Closes,
    Stays, // it can't be closed: every press and tap tells its code
    Quits, // the game ends with it
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 417}}};
// Press::Close makes this the back key's choice too; with the default press of the one above,
// mBackTag stays as it was.
const Button closeAndBack[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}}};
const Button highOkButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {400, 166}, Press::Ok, {0.5f, 1}}};
const Button exitButton[] = {{Tag::Ok, "sprite/%s/pop_bt_login_exit.png", {400, 166}, Press::Ok, {0.5f, 1}}};
const Button loginButtons[] = {
    {Tag::Messenger, "sprite/%s/pop_bt_login_line.png", {400, 206}, Press::Ok, {0.5f, 1}},
    {Tag::Ok, "sprite/%s/pop_bt_login_guest.png", {400, 126}, Press::Ok, {0.5f, 1}},
};

constexpr std::string_view Board = "popup/pop_small.webp", LoginBoard = "popup/pop_box_login.png";

// What is read through a window on the board: from its foot up.
constexpr Size Window{370, 180};
constexpr float WindowLeft = 221, TextWidth = 350;

struct Notice {
    int state;
    std::string Notices::*serverText; // or else
    const char *text;                 // a key, or the words themselves
    int close, ok;                    // codes; 0 none
    Way way = Closes;
    bool tapCloses = false; // anywhere
    bool scrolls = true;
    float foot = 145;
    // addWords keeps the text clear of the first one only, so a lower button in front would let
    // the words run over the higher one.
    std::span<const Button> buttons = okButton; // the highest first
    std::string_view board = Board;
};

// clang-format off
const Notice notices[] = {
    {State::Notice, &Notices::mNoticeMsg, "", Code::NoticeRead, Code::NoticeRead},
    {State::UpdateNeeded, &Notices::mNoticeMsg, "", Code::OpenStorePage, Code::OpenStorePage, Stays, true},
    {State::ClosedNotice, &Notices::mNoticeMsg, "", Code::QuitNow, Code::QuitNow},
    {State::Blocked, &Notices::mBlackMsg, "", Code::QuitNow, Code::QuitNow, Closes, true},
    {State::Maintenance, &Notices::mServerCheckMsg, "", Code::Quit, Code::Quit},
    {State::MapNotice1, nullptr, "NOTICE_CPP_TEXT5", Code::MapNoticeClosed, Code::MapNoticeClosed},
    {State::MapNotice2, nullptr, "NOTICE_CPP_TEXT6", Code::MapNoticeClosed, Code::MapNoticeClosed},
    {State::MapNotice3, nullptr, "NOTICE_CPP_TEXT7", Code::MapNoticeClosed, Code::MapNoticeClosed},
    {State::GuestWarning, nullptr, "NOTICE_CPP_TEXT4",
     Code::LoginNoticeClosed, Code::GuestWarningAccepted, Closes, false, false},
    {State::LoginChoice, nullptr,
     "以訪客身分登入。建議使用通訊軟體帳號進行遊戲，跟好友一起互動會更有趣喔!",
     Code::LoginNoticeClosed, Code::GuestChosen, Closes, false, false, 122, loginButtons, LoginBoard},
    {State::LoginNoNetwork, nullptr, "NETWORK_ERR_MSG2",
     0, 0, Quits, false, false, 110, highOkButton, LoginBoard},
    {State::LoggedInElsewhere, nullptr, "本帳號已經在其他裝置登入了遊戲。",
     0, 0, Quits, false, false, 110, exitButton, LoginBoard},
    {State::BindMessenger, nullptr,
     "訪客資料無法與通訊軟體帳號連動，若您綁定通訊軟體帳號，所有資料將會初始化，點擊確認即開始綁定流程。"
     "\n\n(我們建議您進行會員綁定，以體驗更豐富的遊戲內容)",
     0, Code::BindMessenger, Closes, false, false, 120},
};
// clang-format on

const Notice messageSent{MessageSent, nullptr, "成功發送訊息給好友。", 0, 0, Closes, false, false, 70};

// A state without a row gets messageSent, whose own state field lets init tell that it was the
// fallback.
const Notice &noticeOf(int state) {
    const auto *const found = std::ranges::find(notices, state, &Notice::state);
    return found == std::end(notices) ? messageSent : *found;
}

} // namespace

void NoticeLayer::tellMessageSent() {
    // Held by Ptr over the wait: were one of them freed, a new popup could get its address and
    // pass for one that was there before.
    std::vector<Ptr<Screen>> there;
    for (Screen *screen : all())
        there.emplace_back(screen);
    runOnMain([there = std::move(there)] { tellMessageSent(there); }, MessengerPageSeconds);
}

void NoticeLayer::tellMessageSent(const std::vector<Ptr<Screen>> &there) {
    Screen *const front = Screen::front();
    if (front && front->parent() == &director().overlay()) // the game stands still beneath it
        return runOnMain([there] { tellMessageSent(there); }, 1);
    // What a message has brought, such as a reward, tells it too.
    const bool isTold = dynamic_cast<Popup *>(front) && !std::ranges::count(there, front, &Ptr<Screen>::get);
    // If the first notice was still up when a second message was sent, it is among the screens in
    // there and isTold is false. This check then keeps a second notice from being laid on it.
    const auto *shown = dynamic_cast<NoticeLayer *>(front);
    if (front && !isTold && !(shown && shown->mNoticeState == MessageSent)) // once is enough for several
        front->add(create<NoticeLayer>(MessageSent), NoticeZ, Tag::SentPopup);
}

void NoticeLayer::tellLoggedInElsewhere() {
    director().overlay().add(create<NoticeLayer>(State::LoggedInElsewhere), NoticeZ, Tag::ElsewherePopup);
}

NoticeLayer::NoticeLayer()
    : NoticeLayer(ClsPublic::get().getState()) {}

bool NoticeLayer::init() {
    if (!Popup::init())
        return false;
    const Notice &notice = noticeOf(mNoticeState);
    // MessageSent is no state that the game could be put in, and a notice for the present state
    // has nothing to enter or bring back. Others, such as LoggedInElsewhere, enter theirs here.
    if (notice.state != MessageSent && notice.state != ClsPublic::get().getState())
        enterState(notice.state);
    addPicture({notice.board, {191, 421}, -1000});
    addPicture({"sprite/%s/pop_title_notice.webp", {366, 402}, -900});
    addWords(notice.serverText ? (*ClsPublic::get().mNotices).*notice.serverText : localized(notice.text));
    // Where closing has consequences, the back key doesn't do it.
    const bool harmless = notice.way == Closes && !notice.close;
    // By this the back key closes BindMessenger, the sent message and Notice, the last although
    // its closing posts NoticeRead.
    addButtons(MenuTag::Notice, harmless || mNoticeState == State::Notice ? closeAndBack : closeButton);
    addButtons(MenuTag::Notice, notice.buttons);
    return true;
}

// From the window's top down, and clear of the buttons.
void NoticeLayer::addWords(const std::string &text) {
    constexpr float gap = 14;
    const Notice &notice = noticeOf(mNoticeState);
    // All these buttons are anchored at their top, so at.y is the upper edge. LoginChoice: 206 +
    // 14 = 220 lies above its foot of 122, which leaves 122 + 180 - 220 = 82 for the words. With
    // the usual foot of 145 and a button at 126, 140 is lower, and the whole 180 remains.
    const float foot = std::max(notice.foot, notice.buttons.front().at.y + gap);
    const float room = notice.foot + Window.height - foot;
    TextStyle style{.size = 18, .most = 26, .color = Brown, .box = {TextWidth, room}, .valign = VAlign::Top};
    // This label is made only to be measured. A text taller than the room gets a box of its own
    // height to scroll through; a shorter one keeps the room's height, so that it starts at the
    // top.
    style.box.height = std::max(room, create<Label>(text, style)->textSize().height);
    const Ptr<ScrollView> view = create<ScrollView>(Window);
    view->position = {WindowLeft, notice.foot};
    view->touchable = notice.scrolls;
    view->setContent(create<Label>(text, style));
    view->setOffset(view->leastOffset()); // its beginning
    board().add(view, -900);
}

void NoticeLayer::menuClicked(int tag) {
    const Notice &notice = noticeOf(mNoticeState);
    if (notice.way == Stays)
        post(notice.ok);
    else
        close(tag);
}

void NoticeLayer::tapped(Vec2) {
    // As if the close button were pressed: UpdateNeeded posts its code and stays, Blocked closes
    // and then posts QuitNow.
    if (noticeOf(mNoticeState).tapCloses)
        menuClicked(Tag::Close);
}

// Called when the popup has been removed and leaveState has run, so the code is posted after any
// state entered in init has been given up.
void NoticeLayer::moveScene(int tag) {
    const Notice &notice = noticeOf(mNoticeState);
    if (notice.way == Quits) {
        ClsKakao::KakaoLogout_ForAndroid();
        return ClsPublic::endGame();
    }
    // In LoginChoice the messenger button posts MessengerChosen, Ok posts GuestChosen and the
    // cross LoginNoticeClosed. The cross of BindMessenger has 0 and posts nothing.
    const int code = tag == Tag::Messenger ? int(Code::MessengerChosen)
                     : tag == Tag::Ok      ? notice.ok
                                           : notice.close;
    if (code)
        post(code);
}
