/*
 * Sends the phone's reports of calls to the game in several states and checks which codes a
 * listening node hears. The codes are compared after runWaitingCalls(), which lets the waiting
 * reports through.
 */
#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/Restart.h"
#include "core/Steps.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "engine/Director.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"

#include <gtest/gtest.h>

TEST(Interruptions, AreToldOnceToWhomTheyConcern) {
    // Two begins in a row are told once, as are two ends. During play the end is told in step Wait
    // but not in step Ok, and the map hears nothing.
    const struct {
        int state, step;
        std::string calls; // < begins, > ends
        std::string codes;
    } cases[] = {
        {State::Play, Step::Wait, "<", "4501 "},     {State::Play, Step::Wait, "<<>", "4501 4500 "},
        {State::Play, Step::Wait, ">", ""}, // the window has opened
        {State::Play, Step::Ok, "<>", "4501 "},      {State::Map, Step::Wait, "<>", ""},
        {State::Review, Step::Wait, "<>>", "4400 "},
    };
    std::string codes;
    const NodePtr ear = create();
    ear->hear("notification", [&](const std::string &code) { codes += code + " "; });
    for (const auto &c : cases) {
        forgetSharedState();
        ClsPublic::showToPhone();
        ClsPublic &game = ClsPublic::get();
        game.setState(c.state);
        game.mFuncCase = c.step;
        // Emptied after the state is set, so that only the calls count.
        codes.clear();
        for (const char call : c.calls)
            phoneCalled(call == '<' ? "callPre" : "callNext", {});
        runWaitingCalls();
        EXPECT_EQ(codes, c.codes) << c.state << " " << c.calls;
    }
    // The ear writes to a local string, so it stops hearing before that string is gone.
    stopHearing(*ear);
    director().reset();
}
