#pragma once

#include "engine/Node.h"

#include <string>
#include <string_view>
#include <vector>

// A place that can be opened from the command line: `--room texts`.
struct Room {
    const char *name;
    const char *title;
    NodePtr (*open)();
};

const std::vector<Room> &rooms();

// Or none, with an error that names those that exist.
NodePtr openRoom(std::string_view name);
