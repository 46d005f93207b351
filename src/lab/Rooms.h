#pragma once

#include "engine/Node.h"

#include <functional>
#include <string>
#include <string_view>

// Places that can be opened by name: `--room list`.
using Room = NodePtr (*)();
Room findRoom(std::string_view name); // or nothing
std::string roomNames();

// The game begins there from its next start on.
void beginWith(std::function<NodePtr()> scene);
