#include "core/Server.h"

#include "core/ui/NetReconnect.h"
#include "engine/Log.h"

namespace {

ServerClient client;
std::function<void(std::function<void()>)> reconnectPopup = NetReconnect::ask;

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

void setReconnectPopup(std::function<void(std::function<void()> again)> popup) {
    reconnectPopup = std::move(popup);
}

bool showReconnectPopup(std::function<void()> again) {
    if (reconnectPopup)
        reconnectPopup(std::move(again));
    return bool(reconnectPopup);
}
