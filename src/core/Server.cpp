/*
 * Passes questions on to the one client that is set. Without a client the answer is a failure with
 * result 0, queued for the main thread and not given inside the call.
 */
#include "core/Server.h"

#include "engine/Log.h"
#include "engine/MainThread.h"

namespace {

ServerClient client;

} // namespace

void setServerClient(ServerClient newClient) {
    client = std::move(newClient);
}

void askServer(int command, std::function<void(const Outcome &)> answered, const About &about) {
    if (client)
        return client(command, std::move(answered), about);
    logNote("nobody is there to ask the server: command %d", command);
    if (answered)
        runOnMain([command, answered = std::move(answered)] { answered({command, 0, false}); });
}
