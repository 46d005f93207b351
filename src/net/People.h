#pragma once

#include "core/ClsList.h"
#include "net/Command.h"

#include <string_view>

// Friends and the player as rows of a list.

FriendRow friendRow(std::string_view userId); // a row of its own for a friend who plays; nothing for others
FriendRow playerRow();
FriendRow playerOrFriend(std::string_view userId);
bool isPlayer(std::string_view userId);
