/*
 * Tests the message popup by what it posts and by when it goes away. It takes its text from
 * ClsMsg, and the state and step in ClsPublic decide which code a button posts, so these are set
 * before the popup is created. The second test opens it by showMessage, with functions for yes and
 * for closing, and taps beside its buttons.
 */
#include "tests/Playing.h"

#include "core/ClsMsg.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"

namespace {

TEST(MessagePopup, PostsWhatStateStepAndButtonSay) {
    const struct {
        int state, step;
        // Names what is pressed, one after the other where there are commas; "back" is the phone's
        // own button.
        const char *way;
        int posted;
    } cases[] = {
        {State::Map, 56, "確認", Code::BackToTitle},
        {State::Map, 56, "back", Code::BackToTitle},
        {State::Shop, 44, "確認", 1054},
        {State::Shop, 44, "bt_x", 1053},
        {State::Shop, 44, "確認, bt_x", 1054}, // the second comes too late
        {State::StageInfo, 0, "bt_x", Code::MessageClosed},
        {State::RankUp, 22, "確認", 2001},
    };
    for (const auto &c : cases) {
        Game game;
        ClsPublic::get().setState(c.state);
        ClsPublic::get().mFuncCase = c.step;
        ClsMsg::get().msgPopupText = "藥水用完囉，拜託好友送一個吧！";
        game.open(create<PopupMessageLayer>()).seconds(0.5f);
        EXPECT_TRUE(game.sees("藥水用完囉"));
        game.press(c.way).settle();
        EXPECT_EQ(game.lastPosted(), c.posted) << c.state << ' ' << c.way;
    }
}

TEST(MessagePopup, ClosesByATapWhereThatSaysNoMoreThanClosing) {
    const struct {
        int state;
        // Whether there is something to agree to, and whether a tap beside the buttons then closes
        // the message.
        bool asks, closes;
    } cases[] = {
        {State::Map, false, true},           {State::Map, true, false},
        {State::Shop, false, true},          {State::Shop, true, false},
        {State::Continue, false, false},     {State::Continue, true, false},
        {State::PackageOffer, false, false}, {State::DownloadWeek, false, true},
        {State::ItemGift, true, true},       {State::GachaBox, true, true},
        {State::RubyGift, true, false}, // it would buy the gift
        {State::Quests, false, false},
    };
    for (const auto &c : cases) {
        Game game;
        int closed = 0, agreed = 0;
        game.open(create<Screen>());
        ClsPublic::get().setState(c.state);
        // An empty function means that nothing is asked. It is spelled out because both sides of
        // the choice need one type.
        showMessage("藥水用完囉", c.asks ? [&agreed] { ++agreed; } : std::function<void()>(),
                    [&closed] { ++closed; });
        game.settle(1).tap({60, 60}).settle(1);
        // The count is compared with a yes or no, so closing twice would fail as well.
        EXPECT_EQ(closed, c.closes) << c.state << c.asks;
        EXPECT_EQ(game.sees("藥水用完囉"), !c.closes) << c.state << c.asks;
        // Whether the tap closes the message or not, it must not pass for a yes.
        EXPECT_EQ(agreed, 0) << c.state;
    }
}

} // namespace
