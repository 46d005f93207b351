/*
 * Interrupts games by calls, other apps, a lost connection and the pause button, and checks that
 * they can go on. One table pairs a moment in the game with an interruption, each a small function
 * that works on the running puzzle. The last two tests take moments of their own: the seconds
 * before the start, and a continue that leads through the shop.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "engine/Sound.h"

namespace {

void call(PlayedPuzzle &puzzle) {
    phoneCalled("callPre", {});
    puzzle.game.steps(3);
    phoneCalled("callNext", {});
}
void leaveFor10Seconds(PlayedPuzzle &puzzle) {
    puzzle.game.away(10);
}
void leaveForTheNight(PlayedPuzzle &puzzle) {
    puzzle.game.away(30000);
}
void loseConnection(PlayedPuzzle &puzzle) {
    NetReconnect::ask([] {});
    puzzle.game.seconds(10).press("reconnect");
}

// Stands for the plain moment of play, with nothing to be done to reach it.
void play(PlayedPuzzle &) {}
void pause(PlayedPuzzle &puzzle) {
    puzzle.game.press("pause").seconds(1);
}
void changePicture(PlayedPuzzle &puzzle) {
    // Stops as soon as the second picture is counted, while it is still on its way.
    while (puzzle.scene->values.mRoundCount == 1)
        puzzle.findOne();
}
void countDown(PlayedPuzzle &puzzle) {
    // The clock has to run out to bring the offer. One second after the purchase the count is
    // still going on.
    puzzle.scene->values.mTime.mGameTime = 0;
    puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); });
    puzzle.game.press("bt_buy2").seconds(1);
}

} // namespace

// The player finds the game as he left it, behind the curtain, and only the time in other apps has passed.
TEST(Interruptions, NeverCostAGame) {
    const struct {
        const char *what;
        void (*reach)(PlayedPuzzle &);
        void (*interrupt)(PlayedPuzzle &);
        bool pauses;
        // Ten seconds away cost ten of the 60, paused or not. A night would cost more than there
        // is, but one second is kept. In the count after a continue the absence costs nothing and
        // the 30 seconds stay whole.
        float secondsLeft;
    } cases[] = {
        {"a call", play, call, true, 60},
        {"another app", play, leaveFor10Seconds, true, 50},
        {"another app, paused", pause, leaveFor10Seconds, true, 50},
        {"a night", play, leaveForTheNight, true, 1},
        {"no connection", play, loseConnection, false, 60},
        {"no connection, paused", pause, loseConnection, true, 60},
        {"a call while pictures change", changePicture, call, true, 60},
        {"the pause button while pictures change", changePicture, pause, true, 60},
        {"a call in the count after a continue", countDown, call, true, 30},
        {"another app in the count", countDown, leaveFor10Seconds, true, 30},
        {"no connection in the count", countDown, loseConnection, false, 30},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.what);
        PlayedPuzzle puzzle;
        float &left = puzzle.scene->values.mTime.mGameTime;
        left = 60;
        c.reach(puzzle);
        // Takes back the time that was needed to reach the moment. After a continue the clock
        // stands at its 30 seconds and is left alone.
        if (left > 30)
            left = 60;
        c.interrupt(puzzle);
        puzzle.game.seconds(1);
        EXPECT_EQ(puzzle.game.sees("bt_pause_1"), c.pauses);
        // Music and curtain go together: it is silent exactly while the pause is shown, and plays
        // again when the game goes on.
        EXPECT_EQ(isMusicPlaying(), !c.pauses);
        if (c.pauses)
            puzzle.game.press("bt_pause_1");
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
        // The reference follows the clock itself. A second of play has passed before the check,
        // hence the tolerance.
        EXPECT_NEAR(left, c.secondsLeft, 1.1f);
        EXPECT_TRUE(isMusicPlaying());
    }
}

TEST(Interruptions, BeforeTheGameLetItBeginWhenThePlayerIsBack) {
    PlayedPuzzle puzzle(puzzleRoom, "pause");
    puzzle.waitFor([] { return ClsPublic::get().getState() == State::Ready; });
    puzzle.game.seconds(1).away(100).seconds(5);
    EXPECT_TRUE(puzzle.game.sees("bt_pause_1"));
    puzzle.game.press("bt_pause_1");
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    // The clock hasn't started yet, so the 100 seconds away take nothing from the 90.
    EXPECT_NEAR(puzzle.scene->values.mTime.mGameTime, 90, 0.1f);
}

TEST(Continue, WaitsForThePlayerToComeBackFromTheShop) {
    PlayedPuzzle puzzle;
    ClsPublic &state = ClsPublic::get();
    // One ruby short of the price: the first press opens the shop instead of buying, and no
    // request may be sent.
    state.mRubyCount = 9;
    int tab = 0;
    showShop = [&](int shown) {
        tab = shown;
        // The message stands in for the shop. Closing it brings the tenth ruby, after which the
        // offer has to be there again for a second press.
        showMessage("shop", [&] { state.mRubyCount = 10; });
    };
    puzzle.scene->values.mTime.mGameTime = 0;
    puzzle.waitFor([&] { return puzzle.game.sees("bt_buy2"); });
    puzzle.game.press("bt_buy2").seconds(1);
    EXPECT_EQ(tab, ShopTab::Rubies);
    EXPECT_TRUE(puzzle.game.sees("shop"));
    EXPECT_TRUE(puzzle.asked.empty());
    puzzle.game.press("bt_ok").seconds(1).press("bt_buy2");
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    EXPECT_EQ(puzzle.asked, std::vector<int>{Cmd::BuyContinue});
    // The function refers to `tab`, which ends with this test, so it must not stay behind.
    showShop = {};
}
