/*
 * Checks the robot player against small applications whose behaviour is known beforehand. Each
 * test sets a first scene with beginWith, lets the robot play with a fixed seed and judges what it
 * reports or, for a crash, what it prints while dying. The application outlasts a test, so each
 * one puts an empty one back at its end.
 */
#include "lab/Robot.h"

#include "core/ui/Screen.h"
#include "engine/Action.h"
#include "engine/Application.h"
#include "engine/Log.h"
#include "engine/Menu.h"
#include "lab/Rooms.h"
#include "tests/Playing.h"

#include <csignal>
#include <filesystem>
#include <gmock/gmock.h>
#include <unistd.h>

using testing::AllOf;
using testing::HasSubstr;

namespace {

// One big button on an otherwise empty screen. Its name is what the robot's list of moves has to
// quote.
NodePtr screenWith(std::function<void(MenuItem &)> task) {
    const Ptr<Layer> screen = create<Layer>();
    const Ptr<Menu> menu = create<Menu>();
    const Ptr<MenuItem> item = create<MenuItem>(Size{200, 100}, std::move(task));
    item->name = "the button";
    item->position = {400, 240};
    menu->add(item);
    screen->add(menu);
    return screen;
}

} // namespace

TEST(Robot, TellsWhatIsWrongAndWhatLedThere) {
    // Lives outside the cases, so it still owns the screen after another scene has taken its
    // place. That is just what the robot has to notice.
    NodePtr held;
    const struct {
        const char *name;
        std::function<NodePtr()> scene;
        const char *trouble, *moves;
    } cases[] = {
        {"fine", [] { return screenWith([](MenuItem &) {}); }, "", ""},
        {"dead", [] { return create(); }, "dead screen", "tap"},
        {"logs an error", [] { return screenWith([](MenuItem &) { logError("the mast is gone"); }); },
         "the mast is gone", "'the button'"},
        {"waits for an animation's end",
         [] {
             // Nothing can be tapped until the delay is over, yet this mustn't pass for a dead
             // screen, as an action is still running.
             const Ptr<Layer> screen = create<Layer>();
             screen->run(
                 sequence(delay(15), call([] { director().replaceScene(screenWith([](MenuItem &) {})); })));
             return screen;
         },
         "", ""},
        {"holds a screen that has gone",
         [&held] {
             held = create<Screen>();
             held->after("goes", 1, [] { director().replaceScene(screenWith([](MenuItem &) {})); });
             return held;
         },
         "Screen has gone", "'the button'"},
    };
    for (const auto &c : cases) {
        beginWith(c.scene);
        const RobotReport report = letRobotPlay({.game = {.seed = 3}, .frames = 3000});
        EXPECT_THAT(report.trouble, HasSubstr(c.trouble)) << c.name;
        // Every text contains an empty one, so the check above passes whatever happens in the
        // cases that expect no trouble. This one makes sure that their report is empty.
        EXPECT_EQ(report.trouble.empty(), *c.trouble == 0) << c.name << ": " << report.trouble;
        EXPECT_THAT(report.lastMoves, HasSubstr(c.moves)) << c.name;
    }
    setApplication({});
}

TEST(Robot, StartsAgainWhenTheGameEndsItself) {
    beginWith([] { return screenWith([](MenuItem &) { director().end(); }); });
    const RobotReport report = letRobotPlay({.game = {.seed = 3}, .frames = 2000});
    EXPECT_EQ(report.trouble, "");
    EXPECT_GT(report.starts, 5);
    setApplication({});
}

TEST(RobotDeathTest, TellsWhatLedToACrash) {
    // The signal goes off in the child process of the death test, so the test program itself lives
    // on and can still reset the application.
    beginWith([] { return screenWith([](MenuItem &) { std::raise(SIGABRT); }); });
    EXPECT_DEATH(letRobotPlay({.game = {.seed = 3}}),
                 AllOf(HasSubstr("CRASHED after these moves"), HasSubstr("the button")));
    setApplication({});
}

TEST(Robot, GoesThroughTheShowcaseAndTheSameWayAgain) {
    const std::string way =
        (std::filesystem::temp_directory_path() / ("way-" + std::to_string(getpid()) + ".txt")).string();
    beginWith(findRoom("showcase"));
    // The first run writes its moves to the file and the second plays them back, so frames,
    // screens and last moves must be equal.
    const RobotReport first = letRobotPlay({.game = {.seed = 11}, .frames = 8000, .way = way});
    EXPECT_EQ(first.trouble, "") << first.lastMoves;
    EXPECT_GT(first.screens, 10);
    const RobotReport again = letRobotPlay({.game = {.seed = 11}, .frames = 8000, .replay = way});
    EXPECT_EQ(again.frames, first.frames);
    EXPECT_EQ(again.screens, first.screens);
    EXPECT_EQ(again.lastMoves, first.lastMoves);
    std::filesystem::remove(way);
    setApplication({});
}
