#include "core/Server.h"

#include "engine/Log.h"

namespace {

ServerClient client;

} // namespace

void setServerClient(ServerClient newClient) {
    client = std::move(newClient);
}

void askServer(int command, const Track &track, std::function<void(const Outcome &)> answered) {
    if (client)
        client(command, track, std::move(answered));
    else
        logNote("nobody asks the server yet: command %d", command);
}
