/*
 * Turns a name into the function that builds a room, and can make a scene of the caller's choice
 * the first of the game. findRoom and roomNames read the same table, so a new row there makes a
 * room known to both. beginWith hands setApplication a factory rather than an application; the
 * Beginning that it makes asks for its scene when begin() runs.
 */
#include "lab/Rooms.h"

#include "boot/GameApplication.h"
#include "engine/Director.h"
#include "lab/Showcase.h"

namespace {

const struct {
    const char *name;
    Room open;
} rooms[] = {
    {"showcase", harbour},        {"popups", popupRoom},
    {"list", listRoom},           {"typing", typingRoom},
    {"scratch", scratchRoom},     {"gauges", gaugeRoom},
    {"scenes", sceneRoom},        {"sounds", soundRoom},
    {"texts", textRoom},          {"fingers", fingerRoom},
    {"phone", phoneRoom},         {"puzzle", puzzleRoom},
    {"foil", foilRoom},           {"whales", whaleRoom},
    {"crab", crabRoom},           {"candle", candleRoom},
    {"spotlight", spotlightRoom}, {"offers", offerRoom},
    {"week", weekRoom},           {"scroll", scrollRoom},
    {"first", firstRoom},         {"late", lateRoom},
    {"match", matchRoom},         {"rotate", rotateRoom},
    {"telescope", telescopeRoom}, {"same", sameRoom},
    {"speed", speedRoom},         {"series", seriesRoom},
    {"falling", fallingRoom},     {"start", startRoom},
    {"mappopups", mapPopupRoom},  {"stage", stageRoom},
    {"results", resultsRoom},     {"people", peopleRoom},
    {"shop", shopRoom},           {"ships", shipsRoom},
    {"gallery", galleryRoom},     {"map", mapRoom},
    {"candy", candyRoom},         {"pumpkins", pumpkinRoom},
    {"race", raceRoom},           {"book", bookRoom},
    {"chart", chartRoom},
};

// The game itself, but for where it begins.
class Beginning : public GameApplication {
public:
    explicit Beginning(const std::function<NodePtr()> &scene)
        : mScene(scene) {}

private:
    void begin() override { director().replaceScene(mScene()); }

    std::function<NodePtr()> mScene;
};

} // namespace

// Goes through the table in order and compares whole names, capitals included: "list" finds
// listRoom, "List" comes to null. The caller must test for null before calling the result.
Room findRoom(std::string_view name) {
    for (const auto &room : rooms)
        if (name == room.name)
            return room.open;
    return nullptr;
}

std::string roomNames() {
    std::string names;
    for (const auto &room : rooms)
        names += (names.empty() ? "" : ", ") + std::string(room.name);
    return names;
}

void beginWith(std::function<NodePtr()> scene) {
    // The factory keeps its own function and Beginning copies it, so that the factory can be
    // called again for another start.
    setApplication([scene = std::move(scene)] { return std::make_unique<Beginning>(scene); });
}
