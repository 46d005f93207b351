/*
 * Puts one static object in the place of the game's server client: each request is noted at once
 * and answered from a timer on the director's overlay.
 */
#include "lab/StandInServer.h"

#include "core/ClsSharedPreferences.h"
#include "core/Server.h"
#include "core/words/Everywhere.h"
#include "engine/Director.h"

#include <string>

namespace {

constexpr float AnswerSeconds = 0.1f;

void answer(int command, bool yes, const std::function<void(const Outcome &)> &answered) {
    if (yes)
        ClsSharedPreferences::get().forgetItemsInUse(); // or a real account would pay for them later
    if (answered)
        answered({command, yes ? 100 : 0, yes});
}

} // namespace

StandInServer &useStandInServer() {
    static StandInServer server;
    server = {Cmd::None, {}, {}};
    setServerClient([question = 0](int command, const std::function<void(const Outcome &)> &answered,
                                   const About &about) mutable {
        server.lastRequest = command;
        server.lastAbout = about;
        // The running number gives each timer a name of its own. Whether the command is refused is
        // looked up when the timer fires, so a change to `refuses` during the wait still counts.
        director().overlay().after("answer " + std::to_string(++question), AnswerSeconds,
                                   [=] { answer(command, !server.refuses.contains(command), answered); });
    });
    return server;
}
