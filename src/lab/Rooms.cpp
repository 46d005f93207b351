#include "lab/Rooms.h"

#include "engine/Log.h"

#include <algorithm>

const std::vector<Room> &rooms() {
    static const std::vector<Room> all{};
    return all;
}

NodePtr openRoom(std::string_view name) {
    const auto &all = rooms();
    const auto found =
        std::find_if(all.begin(), all.end(), [name](const Room &room) { return name == room.name; });
    if (found != all.end())
        return found->open();
    std::string names;
    for (const Room &room : all)
        names += std::string(names.empty() ? "" : ", ") + room.name;
    logError("no room \"%.*s\"; there are: %s", int(name.size()), name.data(), names.c_str());
    return {};
}
