/*
 * Tests the notice, whose state decides which buttons it has, what they post and whether it stays
 * open afterwards. Each case sets the state, opens the layer, presses and then looks at the last
 * code posted and at the topmost popup. The last test follows a messenger's answer that arrives
 * while the lost connection is being shown.
 */
#include "tests/Playing.h"

#include "core/ClsKakao.h"
#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/ui/EventNotices.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/NoticeLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Director.h"

namespace {

TEST(Notice, SaysWhatStateAndButtonMean) {
    constexpr bool Closes = false, Stays = true;
    const struct {
        int state;
        // Mostly a button; "通知" is a text of the notice itself, so pressing it stands for a tap
        // beside the buttons.
        const char *way;
        // A 0 means that nothing is posted, whether the notice closes or not.
        int posted;
        bool stays;
    } cases[] = {
        {State::Notice, "ok", Code::NoticeRead, Closes},
        {State::Notice, "back", Code::NoticeRead, Closes},
        {State::MapNotice1, "close", Code::MapNoticeClosed, Closes},
        {State::MapNotice1, "back", 0, Stays},
        {State::UpdateNeeded, "close", Code::OpenStorePage, Stays},
        {State::UpdateNeeded, "通知", Code::OpenStorePage, Stays}, // a tap anywhere
        {State::Blocked, "通知", Code::QuitNow, Closes},
        {State::Maintenance, "通知", 0, Stays},
        {State::GuestWarning, "ok", Code::GuestWarningAccepted, Closes},
        {State::GuestWarning, "close", Code::LoginNoticeClosed, Closes},
        {State::LoginChoice, "訪客登入", Code::GuestChosen, Closes},
        {State::LoginChoice, "通訊軟體登入, 訪客登入", Code::MessengerChosen,
         Closes}, // the second comes too late
        {State::BindMessenger, "ok", Code::BindMessenger, Closes},
        {State::BindMessenger, "close", 0, Closes}, // the guest stays a guest
        {State::Map, "ok", 0, Closes},
        {State::Map, "back", 0, Closes}, // a message has been sent
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic::get().setState(c.state);
        game.open(create<NoticeLayer>()).settle().press(c.way).settle();
        EXPECT_EQ(game.lastPosted(), c.posted) << c.state << ' ' << c.way;
        EXPECT_EQ(Popup::topmost() != nullptr, c.stays) << c.state << ' ' << c.way;
    }
}

TEST(Notice, EndsTheGameWhereItCannotGoOn) {
    for (const int state : std::initializer_list<int>{State::LoginNoNetwork, State::LoggedInElsewhere}) {
        Game game;
        // Here the state is handed to the layer, which has to enter it by itself, as the next line
        // checks.
        game.open(create<NoticeLayer>(state)).settle();
        EXPECT_EQ(ClsPublic::get().getState(), state);
        game.press("ok").settle();
        EXPECT_TRUE(director().hasEnded()) << state;
    }
}

TEST(Notice, OfAMessageComesToWhoHasSentOne) {
    Game game;
    game.open(create<Screen>()).settle();
    // Lets the phone report success and looks for the notice two seconds later.
    const auto arrives = [&] {
        phoneCalled("KakaoSendMessageOK", {});
        game.seconds(2);
        return game.sees("成功發送訊息給好友。");
    };
    EXPECT_FALSE(arrives());
    // The function does nothing; that there is one shows that somebody waits for an answer.
    // Without it the first call had to stay silent.
    ClsKakao::get().mAnswered = [](bool) {};
    NetReconnect::ask([] {});
    EXPECT_FALSE(arrives()); // not over the lost connection
    game.press("重新連線").seconds(2);
    // The phone hasn't called again, so the answer that came during the lost connection must have
    // been kept until now.
    EXPECT_TRUE(game.sees("成功發送訊息給好友。"));
}

} // namespace
