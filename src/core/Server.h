#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// How the server's answer came out.
struct Outcome {
    int command;
    int result; // 100 is yes; 0: the answer could not be read
    bool ok;    // yes, or what the command counts as one
};

// What a command is about, in the server's words: {{"ship_id", 7}}. All else that it tells stands in its row.
struct AboutWord {
    AboutWord(std::string name, int64_t number)
        : AboutWord(std::move(name), std::to_string(number)) {}
    AboutWord(std::string name, std::string text)
        : name(std::move(name))
        , text(std::move(text)) {}
    std::string name, text;
};
using About = std::vector<AboutWord>;

// Screens ask the server here; the client in net/ stands behind it. What is asked is written down now, as it
// is now, and what an answer earns is booked before `answered` is called. A lost connection is dealt with
// above all scenes and asks again: it is never an answer.
void askServer(int command, std::function<void(const Outcome &)> answered = {}, const About &about = {});

using ServerClient = std::function<void(int command, std::function<void(const Outcome &)>, const About &)>;
void setServerClient(ServerClient client);
