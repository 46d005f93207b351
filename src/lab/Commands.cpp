/*
 * Turns words from the command line into a LabOrder and carries it out. takeLabOrder removes the
 * options it knows together with their values. carryOut checks the names in the order, tells
 * beginWith what to start with, and then saves a strip, lets the robot play or takes a picture; if
 * none of these is asked for it returns nothing, and the caller opens a window. The robot and the
 * picture need the beginning to be set before they start.
 */
#include "lab/Commands.h"

#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Application.h"
#include "engine/Director.h"
#include "host/GraphicsContext.h"
#include "lab/Board.h"
#include "lab/Exhibits.h"
#include "lab/Places.h"
#include "lab/Robot.h"
#include "lab/Rooms.h"
#include "lab/SceneStrip.h"
#include "lab/Showcase.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <sstream>

std::string labHelp() {
    return R"(To look around and try things out:
  --room NAME       opens there; the rooms are named below
  --scene NAME      shows an animated scene again and again: start, oops, ...
  --strip FILE      saves a film strip of each scene in --scene "start, ship_*", of --steps N moments
  --shot FILE       saves a picture, prints what stands where, and ends; after --press "確認, close, back"
                    and --steps N
  --robot SEED      plays at random without a window, for --frames N; with --shots FOLDER it saves a
                    picture of each new screen; with --replay FILE it repeats a way that it has written down

Rooms: )" + roomNames() +
           "\n";
}

// Each option has a pointer to a text or to a number, and the other one is null. Of "--room shop
// --other x" it takes the first two words and leaves the rest. An option at the very end, without
// a value, stays in the list, and so does the second of two equal options, so the caller can
// complain about them.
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
        {"--shots", &order.shots},   {"--strip", &order.strip},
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
        // This has to come last, because value refers to a string inside the list.
        arguments.erase(found, found + 2);
    }
    return order;
}

namespace {

void printNames(const char *what, const std::set<std::string> &names) {
    std::string all;
    for (const std::string &name : names)
        all += (all.empty() ? "" : ", ") + name;
    std::printf("%s: %s\n", what, all.c_str());
}

// Whoever has just changed a table looks at the game, not at the terminal.
class FaultPage : public Board {
public:
    explicit FaultPage(const std::string &fault)
        : mFault(fault) {}

private:
    bool init() override {
        if (!Board::init())
            return false;
        picture("popup/pop_b2.webp", {400, 240}, -10);
        title("伺服器還不能出海", {400, 446}, 28);
        write(mFault, {400, 250}, {.size = 26, .color = Ink, .box = {640, 200}});
        write("改好以後，再打開一次遊戲吧！", {400, 90}, {.size = 22, .color = Ink});
        return true;
    }

    const std::string mFault;
};

// It stays there: game and map it knows from the whole game.
void beginWithRobotIn(Room room) {
    // The beginning is a function and not a finished scene, so the ways out are set anew whenever
    // the scene is made. They are set after room() has run, so that they win over what it may have
    // set itself.
    stayIn(room);
    beginWith([room] {
        NodePtr scene = room();
        toGame = [] { director().replaceScene(backToHarbour()); };
        // An exhibit room also gets its way to the map turned back to the harbour. Other rooms
        // keep the toMap they have.
        if (dynamic_cast<ExhibitRoom *>(scene.get()))
            toMap = toGame;
        return scene;
    });
}

// Plays one robot game and prints what it has met; the exit code is 1 if there was trouble. The
// robot travels only when neither a room nor a scene is asked for.
int reportRobot(const LabOrder &order) {
    RobotOptions options{.game = order.game,
                         .frames = order.frames,
                         .shots = order.shots,
                         .replay = order.replay,
                         .travels = order.room.empty() && order.scene.empty(),
                         .server = order.server};
    // A seed that isn't a number becomes 0.
    options.game.seed = std::strtoull(order.robot.c_str(), nullptr, 10);
    // Seed 7 gets the file robot-7.txt in the temporary folder, so another run with the same seed
    // uses the same file. A replay gets no such file, and for that reason prints no "Again" line
    // below.
    if (options.replay.empty())
        options.way = (std::filesystem::temp_directory_path() / ("robot-" + order.robot + ".txt")).string();

    const RobotReport report = letRobotPlay(options);
    std::printf("%d frames, %d moves, %d screens, begun %d times\n", report.frames, report.moves,
                report.screens, report.starts);
    printNames("met", report.met);
    printNames("not met", report.notMet);
    printNames("requests", report.requests);
    if (report.trouble.empty())
        return 0;
    std::printf("TROUBLE: %s\nafter these moves:\n%s", report.trouble.c_str(), report.lastMoves.c_str());
    if (!options.way.empty())
        std::printf("Again: %s --replay %s\n", order.command.c_str(), options.way.c_str());
    return 1;
}

int takeShot(const LabOrder &order) {
    // A picture with something missing is better than none.
    int failures = 0;
    // The usual handler ends the program at the first failure. This one prints and counts, so the
    // picture still gets saved, and the exit code becomes 1 afterwards.
    onGameFailure = [&failures](const std::string &what) {
        std::fprintf(stderr, "%s\n", what.c_str());
        ++failures;
    };
    Game game(order.game);
    const GraphicsContext screen(order.width, order.height);
    // Game's constructor has opened the surface in ScreenSize, so the picture's own size can only
    // be set after it.
    app::surface(order.width, order.height, true);
    game.settle(); // the logos take their time
    std::istringstream names(order.press);
    // Spaces after a comma are skipped: "確認, close, back" gives three names. Each press gets up to
    // three seconds to settle before the next one.
    for (std::string name; std::getline(names >> std::ws, name, ',');)
        game.press(name).settle(3);
    game.steps(order.steps).save(order.shot);
    // With the next step come the smaller versions of pictures that this one has asked for.
    game.steps(1).save(order.shot);
    printPlaces(director().root());
    return failures > 0;
}

} // namespace

// The order of the questions matters: a strip is finished before the room's name is even looked
// at, and a robot goes before a picture, so with both no picture is taken. Unknown names give 2,
// as wrong arguments do in main.
std::optional<int> carryOut(const LabOrder &order) {
    const std::vector<std::string> scenes = scenesNamed(order.scene);
    // Finding no scene is fine only if neither --scene nor --strip was given.
    if (scenes.empty() && !(order.scene.empty() && order.strip.empty())) {
        std::fprintf(stderr, "There is no scene %s\n", order.scene.c_str());
        return 2;
    }
    // For a strip, steps means the number of moments, and 0 stands for 12. The result is turned
    // round, because success has to become exit code 0.
    if (!order.strip.empty())
        return !saveSceneStrips(scenes, order.strip, {.moments = order.steps ? order.steps : 12});
    const Room room = findRoom(order.room);
    if (!room && !order.room.empty()) {
        std::fprintf(stderr, "There is no room %s, but there are: %s\n", order.room.c_str(),
                     roomNames().c_str());
        return 2;
    }
    if (room && order.robot.empty())
        beginWith(room);
    else if (room)
        beginWithRobotIn(room);
    // A fault matters only to the plain game; whoever asks for a room or a scene gets it all the
    // same. A robot can't do anything with the page, so it ends with 1.
    if (order.room.empty() && order.scene.empty() && !order.fault.empty()) {
        if (!order.robot.empty())
            return 1;
        beginWith([fault = order.fault] { return create<FaultPage>(fault); });
    }
    // A pattern such as "ship_*" can match several scenes, but only the first is shown.
    if (!scenes.empty())
        beginWith([scene = scenes.front()] { return sceneRoomWith(scene); });

    if (!order.robot.empty())
        return reportRobot(order);
    if (!order.shot.empty())
        return takeShot(order);
    return {};
}
