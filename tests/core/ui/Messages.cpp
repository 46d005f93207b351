#include "tests/Playing.h"

#include "core/ClsMsg.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"

namespace {

TEST(MessagePopup, PostsWhatStateStepAndButtonSay) {
    const struct {
        int state, step;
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

// Where there is nothing to choose, a tap beside it is enough.
TEST(MessagePopup, ClosesByATapUnlessItAsks) {
    for (const bool asks : {false, true}) {
        Game game;
        int closed = 0, agreed = 0;
        game.open(create<Screen>());
        showMessage("藥水用完囉", asks ? [&agreed] { ++agreed; } : std::function<void()>(),
                    [&closed] { ++closed; });
        game.settle(1).tap({60, 60}).settle(1);
        EXPECT_EQ(closed, !asks);
        EXPECT_EQ(game.sees("藥水用完囉"), asks);
        EXPECT_EQ(agreed, 0);
    }
}

} // namespace
