#include "lab/Commands.h"

#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "lab/Rooms.h"

#include <algorithm>
#include <charconv>

const char *const labHelp = R"(To look around and try things out:
  --room NAME       opens there: showcase, popups, list, ...
  --scene NAME      shows an animated scene again and again: start, btn_x, ...
  --shot FILE       saves a picture and ends; after --press "確認, close, back" and --steps N
  --robot SEED      plays at random without a window, for --frames N; with --shots FOLDER it saves a
                    picture of each new screen; with --replay FILE it repeats what it has written
)";

LabOrder takeLabOrder(std::vector<std::string> &arguments) {
    LabOrder order;
    const struct {
        const char *name;
        std::string *text;
        int *number;
    } known[] = {
        {"--room", &order.room},     {"--scene", &order.scene},
        {"--press", &order.press},   {"--steps", nullptr, &order.steps},
        {"--shot", &order.shot},     {"--robot", &order.robot},
        {"--replay", &order.replay}, {"--frames", nullptr, &order.frames},
        {"--shots", &order.shots},
    };
    for (const auto &argument : known) {
        const auto found = std::find(arguments.begin(), arguments.end(), argument.name);
        if (found == arguments.end() || found + 1 == arguments.end())
            continue;
        const std::string &value = found[1];
        if (argument.text)
            *argument.text = value;
        else
            std::from_chars(value.data(), value.data() + value.size(), *argument.number);
        arguments.erase(found, found + 2);
    }
    return order;
}

namespace {

class RoomApplication : public Application {
public:
    explicit RoomApplication(std::string room)
        : mRoom(std::move(room)) {}

    bool launched() override {
        const NodePtr scene = openRoom(mRoom);
        director().replaceScene(scene);
        return bool(scene);
    }
    void background() override {}
    void foreground() override {}

private:
    std::string mRoom;
};

} // namespace

std::optional<int> carryOut(const LabOrder &order) {
    const std::string room = order.room.empty() ? "showcase" : order.room;
    setApplication([room] { return std::make_unique<RoomApplication>(room); });
    return {};
}
