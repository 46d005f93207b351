#pragma once

#include <functional>

// How the server's answer came out.
struct Outcome {
    int command;
    int result; // 100 is yes; 0: the answer could not be read
    bool ok;    // yes, or what the command counts as one
};

// Screens ask the server here; the client in net/ stands behind it. What is asked is written down now, as it
// is now, and what an answer earns is booked before `answered` is called. A lost connection is dealt with
// above all scenes and asks again: it is never an answer.
void askServer(int command, std::function<void(const Outcome &)> answered = {});

using ServerClient = std::function<void(int command, std::function<void(const Outcome &)>)>;
void setServerClient(ServerClient client);
