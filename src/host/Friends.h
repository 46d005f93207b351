#pragma once

#include <string>
#include <vector>

// Who the messenger knows.
struct Friend {
    std::string id, nickname;
    bool plays = false; // this game, too
    int refuses = 0;    // what sending him a message ends with; 0: it arrives

    // Where the face can be had. The game adds an ending, which it takes off again when it asks.
    std::string picture() const;
};

const Friend &messengerPlayer();
const std::vector<Friend> &messengerFriends();
