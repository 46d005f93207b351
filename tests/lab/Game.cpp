/*
 * Tests the driver that other tests play the game with: pressing, reading the screen, time,
 * chance, late answers, complaints and leftovers. Small screens are built by hand, so that what
 * can be reached or read is known exactly. The driver reports trouble through onGameFailure, which
 * is exchanged here where a complaint is the expected result.
 */
#include "tests/Playing.h"

#include "engine/Action.h"
#include "engine/Chance.h"
#include "engine/Clip.h"
#include "engine/Clock.h"
#include "engine/Http.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"

#include <thread>

namespace {

// A screen with two buttons and a label, and what lies over it.
class Harbour : public Layer {
public:
    std::string chosen;

    // Each button gets a menu of its own. Its name is added to `chosen` before the task runs, so
    // the order of the presses can be read there, even for buttons that lie on a popup.
    Ptr<MenuItem> addButton(Layer &on, const char *name, Vec2 place, std::function<void()> task = {}) {
        const Ptr<Menu> menu = create<Menu>();
        const Ptr<MenuItem> item = create<MenuItem>(Size{100, 40}, [this, name, task](MenuItem &) {
            chosen += name;
            if (task)
                task();
        });
        item->name = name;
        item->position = place;
        menu->add(item);
        on.add(menu);
        return item;
    }

    // The popup starts at size zero and grows for 0.2 seconds, so its button can't be hit at once.
    // It also swallows touches, which puts the buttons below it out of reach.
    Ptr<Layer> cover(float x) {
        const Ptr<Layer> popup = create<Layer>();
        popup->touchable = popup->swallows = popup->covering = true;
        popup->scale = {0, 0};
        popup->run(scaleTo(0.2f, 1));
        addButton(*popup, "c", {x, 100});
        add(popup, 10);
        return popup;
    }
};

// What the driver complains about while `walk` runs.
template <class Walk>
std::vector<std::string> complaints(Walk walk) {
    std::vector<std::string> all;
    // The usual handler is put back after the walk. A Game that is created inside the walk also
    // ends there, so complaints from its end are collected, too.
    const auto usual = std::exchange(onGameFailure, [&all](const std::string &what) { all.push_back(what); });
    walk();
    onGameFailure = usual;
    return all;
}

} // namespace

TEST(Driver, PressesWhatAFingerCouldReach) {
    // The walk is a list of names to press in turn, and "back" stands for the back key. A name
    // that can't be pressed adds one complaint and nothing to `chosen`.
    const struct {
        const char *walk, *chosen;
        int complaints;
    } cases[] = {
        {"a", "a", 0},
        {"a, b, a", "aba", 0},
        {"open, c", "openc", 0}, // waits until the popup has sprung open
        {"open, a", "open", 1},  // lies under the popup now
        {"open, c, gone", "openc", 1},
        {"hidden", "", 1},
        {"half", "half", 0}, // its middle lies under another button
        {"back", "back", 0},
    };
    for (const auto &c : cases) {
        const auto complained = complaints([&] {
            Game game;
            struct Screen : Harbour {
                bool backPressed() override {
                    chosen += "back";
                    return true;
                }
            };
            const Ptr<Screen> screen = create<Screen>();
            screen->addButton(*screen, "a", {100, 100});
            screen->addButton(*screen, "b", {250, 100});
            screen->addButton(*screen, "open", {400, 100}, [&] { screen->cover(700); });
            screen->addButton(*screen, "hidden", {550, 100})->visible = false;
            screen->addButton(*screen, "half", {100, 300});
            // Only 30 to the right of "half" and of the same size: a strip 30 wide stays free, and
            // the driver has to find it instead of pressing the middle.
            screen->addButton(*screen, "over it", {130, 300});
            game.open(screen).press(c.walk);
            EXPECT_EQ(screen->chosen, c.chosen) << c.walk;
        });
        EXPECT_EQ(int(complained.size()), c.complaints) << c.walk;
    }
}

TEST(Driver, ReadsWhatAPlayerReads) {
    Game game;
    const NodePtr screen = create();
    const auto show = [&](const NodePtr &parent, const NodePtr &node, Vec2 place) {
        node->position = place;
        parent->add(node);
        return node;
    };
    const auto digits = [&](int tag, Vec2 place, std::vector<const char *> names) {
        const NodePtr row = create();
        for (const char *name : names)
            show(row, create<Sprite>(std::string("numimg/num_main_money") + name + ".webp"),
                 {row->children().size() * 12.0f, 0});
        show(screen, row, place)->tag = tag;
    };
    // Digits that are pictures are read as text: "_r" is left out, which gives 12480, and "s" is
    // read as a slash, which gives 3/5.
    digits(1, {100, 400}, {"1", "2", "_r", "4", "8", "0"});
    digits(2, {300, 400}, {"3", "s", "5"});
    show(screen, create<Label>("要購買18顆\n紅寶石嗎？"), {400, 240});
    show(screen, create<Label>("看不見"), {400, 200})->opacity = 0;
    show(screen, create<Label>("在外面"), {1000, 200});
    // The clip shows only 200 x 100, so a label at height 300 inside it is cut away although it
    // would fit on the screen.
    const NodePtr window = show(screen, create<Clip>(Size{200, 100}), {150, 100});
    show(window, create<Label>("窗內"), {100, 50});
    show(window, create<Label>("窗外"), {100, 300});
    game.open(screen);

    EXPECT_EQ(game.text(1), "12480");
    EXPECT_EQ(game.text(2), "3/5");
    // sees finds parts of a text, ignores line breaks and also knows pictures by their file names.
    // Transparent, clipped and off-screen labels don't count.
    const struct {
        const char *what;
        bool seen;
    } cases[] = {{"12480", true},   {"要購買18顆紅寶石嗎？", true},
                 {"紅寶石", true},  {"num_main_money3", true},
                 {"看不見", false}, {"在外面", false},
                 {"窗內", true},    {"窗外", false}};
    for (const auto &c : cases)
        EXPECT_EQ(game.sees(c.what), c.seen) << c.what;
    // Unlike sees, text keeps the line break of the label.
    EXPECT_EQ(game.text(), "12480 3/5 要購買18顆\n紅寶石嗎？ 窗內");
}

TEST(Driver, TimeAndChanceAreTheGamesOwn) {
    const auto play = [] {
        Game game({.seed = 7});
        const int64_t begin = wallClock();
        // What is under way outside the steps arrives before the next one, however long it takes, and in the
        // order in which it set out.
        std::string order;
        for (const auto &[answer, milliseconds] : {std::pair("slow ", 30), std::pair("quick ", 0)})
            std::thread([errand = Errand(), &order, answer, milliseconds] {
                // The Errand is made in the capture, still on the calling thread, and that fixes
                // its place in the order. "slow" therefore arrives first although it sleeps 30
                // milliseconds longer.
                std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
                errand.run([&] { runOnMain([&order, answer] { order += answer; }); });
            }).detach();
        director().overlay().after("step", 0, [&order] { order += "step "; });
        game.steps(60);
        return std::tuple(wallClock() - begin, order, chance(0, 1'000'000));
    };
    const auto first = play();
    // 60 steps are exactly one second of the game's clock, no matter how long the threads really
    // slept.
    EXPECT_EQ(std::get<0>(first), 1000);
    EXPECT_EQ(std::get<1>(first), "slow quick step ");
    // The same seed has to give the same time, order and random number in a second game.
    EXPECT_EQ(first, play());
}

TEST(Driver, LetsAnswersComeLate) {
    for (const int late : {0, 1, 25}) {
        Game game;
        game.answersAfter(late);
        bool answered = false;
        // Nobody listens there: that is an answer, too.
        const HttpCall call =
            askHttp({.url = "http://127.0.0.1:9/"}, [&](const HttpAnswer &) { answered = true; });
        // With a delay of 25 the answer may not be there after 25 steps and must be there after
        // the 26th. With 0 it comes in the very first step.
        game.steps(late);
        EXPECT_FALSE(answered) << late;
        game.steps(1);
        EXPECT_TRUE(answered) << late;
    }
}

TEST(Driver, ComplainsAboutWhatOnlyWeCanHaveCaused) {
    // Exactly one complaint: a missing picture is our own mistake, while a note about the network
    // can have causes outside the game.
    EXPECT_EQ(complaints([] {
                  Game game;
                  create<Sprite>("no/such/picture.png");
                  logNote("the network is gone");
                  game.steps();
              }).size(),
              1u);
}

TEST(Driver, FindsWhatSomebodyStillHolds) {
    Game game;
    // Declared after the Game and so released before it: the held button is gone again when the
    // Game ends.
    Ptr<MenuItem> kept;
    {
        const Ptr<Harbour> screen = create<Harbour>();
        kept = screen->addButton(*screen, "kept", {100, 100});
        game.open(screen);
    }
    // The button is held here, too, but it still belongs to the open screen, so it is no leftover.
    // Only after the next screen has replaced that one is it kept alive by `kept` alone. The block
    // above has already given up its own hold on the screen, which would otherwise be listed as
    // well.
    EXPECT_EQ(game.leftovers(), std::vector<std::string>{});
    game.open(create());
    EXPECT_EQ(game.leftovers(), std::vector<std::string>{"MenuItem 'kept'"});
}
