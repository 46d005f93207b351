#include "lab/StandInServer.h"

#include "core/ClsKakao.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/Commands.h"
#include "core/Server.h"
#include "engine/Director.h"

#include <algorithm>
#include <string>

namespace {

constexpr float AnswerSeconds = 0.1f;

// What is sent to a friend then goes on to the messenger.
constexpr int messages[] = {Cmd::SendShell, Cmd::InviteForBlock, Cmd::AskCompass, Cmd::AskShell,
                            Cmd::SendItem};

void answer(int command, bool yes, const std::function<void(const Outcome &)> &answered) {
    if (yes && std::ranges::count(messages, command))
        ClsKakao::KakaoSendLinkMessage_Android(ClsMsg::get().msgLineId, ClsMsg::get().msgTemplateId,
                                               ClsProfile::get().mNickname);
    if (answered)
        answered({command, yes ? 100 : 0, yes, -1});
}

} // namespace

StandInServer &useStandInServer() {
    static StandInServer server;
    server = {Cmd::None, {}};
    setServerClient([question = 0](int command, const Track &,
                                   const std::function<void(const Outcome &)> &answered) mutable {
        server.lastRequest = command;
        director().overlay().after("answer " + std::to_string(++question), AnswerSeconds,
                                   [=] { answer(command, !server.refuses.contains(command), answered); });
    });
    return server;
}
