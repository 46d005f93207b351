/*
 * Plays the game by program: a Game sets up surface, clock, listeners and a server, and its
 * methods then press, drag, type and look at the screen. Apart from away, time passes only in
 * step, which sets the clock, runs the game once and waits before and after for errands on other
 * threads, so the machine's speed doesn't change a run. What goes wrong is told to onGameFailure.
 * Listeners, clock and the list of sounds belong to the whole process, so two Games can't live
 * side by side.
 */
#include "lab/Game.h"

#include "core/Restart.h"
#include "core/Server.h"
#include "core/words/Everywhere.h"
#include "engine/Activity.h"
#include "engine/Application.h"
#include "engine/Chance.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Input.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Menu.h"
#include "engine/Notifications.h"
#include "engine/Renderer.h"
#include "engine/Sound.h"
#include "host/GraphicsContext.h"
#include "lab/StandInServer.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <thread>

using namespace std::chrono_literals;

namespace {

// What a step waits for longer than this, in real time, will not come.
constexpr auto LongestErrand = 30s;

constexpr int StepsOfAPress = 2;
constexpr int PatienceSteps = 3 * StepsPerSecond; // for something to press to appear,
constexpr int LongestMove = StepsPerSecond;       // and to stand still

std::vector<std::string> soundsHeard;

// Sleeps in short naps until no errand is underway. After LongestErrand it reports a failure and
// returns, so with a handler that comes back the step goes on regardless.
void waitForErrands() {
    const auto since = std::chrono::steady_clock::now();
    while (Errand::underway() > 0) {
        if (std::chrono::steady_clock::now() - since > LongestErrand)
            return onGameFailure("a request, a download, a decoding or the phone keeps the game waiting");
        std::this_thread::sleep_for(100us);
    }
}

// mkdtemp writes the real name over the six X in place, which is why the string can't be const.
// Empty if no folder could be made.
std::string newFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "dahai-XXXXXX").string();
    return mkdtemp(name.data()) ? name : std::string();
}

// The search begins with the node itself, so both a button and a label on it count.
bool isOnButton(const Node *node) {
    while (node && !dynamic_cast<const MenuItem *>(node))
        node = node->parent();
    return node;
}

// A side of 0 or less has no limit: a box of {400, 0} checks the width alone.
bool fits(const Label &label) {
    const Size text = label.textSize(), box = label.style().box;
    return (box.width <= 0 || text.width <= box.width) && (box.height <= 0 || text.height <= box.height);
}

// A popup that springs open takes its buttons along.
bool isCarried(const Node *node) {
    // Only movements that come to an end count. Waiting for one that goes on for ever would be
    // useless.
    const auto moves = [](const auto &activity) {
        return !activity->ended && activity->kind == Activity::Act && activity->ends();
    };
    while (node && std::ranges::none_of(node->activities(), moves))
        node = node->parent();
    return node;
}

} // namespace

// Can be replaced. This one doesn't return, but others may, so the functions here still return
// something sensible after calling it.
std::function<void(const std::string &)> onGameFailure = [](const std::string &what) {
    std::fprintf(stderr, "FAILED: %s\n", what.c_str());
    std::exit(1);
};

// The listeners and the clock hold references to this, so they have to be taken away before it
// goes, as the destructor does.
struct Game::Parts {
    bool wholeGame = false;
    StandInServer *server = nullptr;
    std::string folder; // a writable one of its own, or nothing
    int stepsTaken = 0;
    int64_t clockAtStart = 0, stepsAway = 0;
    std::atomic<int64_t> clock; // read on any thread
    // Hears the posted codes without being part of a scene; leftNodes leaves it out for that
    // reason.
    NodePtr ear = create();
    int posted = 0;

    std::mutex mutex; // errors are logged on any thread
    std::vector<std::string> errors;
};

Game::Game(GameOptions options)
    : mParts(std::make_unique<Parts>()) {
    // Made with the first Game and kept until the program ends, so later ones share it.
    static GraphicsContext graphics;
    startActivity();
    activityManners() = options.phone;
    Parts &parts = *mParts;
    // Only a folder made here is remembered in parts, and only that one is deleted at the end. A
    // folder that the caller names stays.
    if (options.folder.empty())
        options.folder = parts.folder = newFolder();
    files::setWritable(options.folder);
    if (!options.newPhone)
        logInBefore();
    forgetSharedState();
    seedChance(options.seed);
    parts.clock = parts.clockAtStart = options.clock;
    setWallClock([&parts] { return parts.clock.load(); });
    // Lines can come from any thread, so errors are only collected here, under the lock; step
    // reports them.
    setLogListener([&parts](LogLevel level, const std::string &line) {
        const std::lock_guard lock(parts.mutex);
        if (level == LogLevel::Error)
            parts.errors.push_back(line);
    });
    soundsHeard.clear();
    setSoundListener([](std::string_view file) { soundsHeard.emplace_back(file); });
    parts.ear->hear("notification",
                    [&parts](const std::string &code) { parts.posted = std::atoi(code.c_str()); });
    parts.wholeGame = options.wholeGame;
    // Comes last, because the game may ask for the folder, the clock, chance and the listeners as
    // soon as it begins.
    launch();
}

// The game makes its own client of the server when it begins.
void Game::launch() {
    app::surface(int(ScreenSize.width), int(ScreenSize.height));
    if (!mParts->wholeGame)
        mParts->server = &useStandInServer();
}

Game::~Game() {
    stopHearing(*mParts->ear);
    delayAnswers(0);
    app::close();
    setServerClient({});
    setSoundListener(nullptr);
    setLogListener({});
    setWallClock({});
    if (!mParts->folder.empty()) {
        waitForErrands(); // one may be writing there
        std::filesystem::remove_all(mParts->folder);
    }
}

Game &Game::open(const NodePtr &scene) {
    director().replaceScene(scene);
    return steps();
}

// Like closing the game on a phone and opening it again: the folder, the clock and the listeners
// stay, while the shared state begins anew.
Game &Game::restart() {
    app::close();
    forgetSharedState();
    launch();
    return steps();
}

// ---- time

int Game::stepsTaken() const {
    return mParts->stepsTaken;
}

Game &Game::answersAfter(int steps) {
    delayAnswers(steps);
    return *this;
}

// Without a StandInServer, as in a whole game, this does nothing.
Game &Game::refuse(int command) {
    if (mParts->server)
        mParts->server->refuses.insert(command);
    return *this;
}

int Game::lastRequest() const {
    return mParts->server ? mParts->server->lastRequest : int(Cmd::None);
}

std::string Game::lastRequest(std::string_view word) const {
    for (const AboutWord &about : mParts->server ? mParts->server->lastAbout : About())
        if (about.name == word)
            return about.text;
    return {};
}

void Game::step() {
    waitForErrands();
    Parts &parts = *mParts;
    // Computed from the total each time instead of added up, so rounding doesn't pile up: at 60
    // steps a second the first three would give 16, 33 and 50 ms.
    parts.clock = parts.clockAtStart + (++parts.stepsTaken + parts.stepsAway) * 1000 / StepsPerSecond;
    app::step();
    waitForErrands(); // what is looked at after a step stays as it is

    std::vector<std::string> errors;
    {
        const std::lock_guard lock(mParts->mutex);
        // Taken out under the lock but reported after it. A handler that logs an error itself
        // would otherwise wait for a mutex that its own thread holds.
        errors.swap(mParts->errors);
    }
    for (const std::string &error : errors)
        onGameFailure(error);
}

Game &Game::steps(int count) {
    while (count-- > 0)
        step();
    return *this;
}

Game &Game::seconds(float seconds) {
    return steps(int(std::lround(seconds * StepsPerSecond)));
}

// Steps until no scene changes and nothing moves, or until the time is up, which isn't a failure.
// Either way it then checks that every label in sight fits its box.
Game &Game::settle(float mostSeconds) {
    steps(); // what was just asked for begins with it
    for (int left = int(mostSeconds * StepsPerSecond); left > 0; --left) {
        if (!director().isChanging() && !isMoving(director().root(), true))
            break;
        step();
    }
    for (const Sight &sight : lookAround())
        if (const auto *label = dynamic_cast<const Label *>(sight.node.get()); label && !fits(*label))
            onGameFailure("a text is too long for its box: " + label->text());
    return *this;
}

// ---- hands

Game &Game::press(std::string_view names, int which) {
    // Splits at a comma with a space: of "close, back" it takes 5 letters, drops 7 and goes on
    // with "back". Without a separator both min calls stop at the end of the text.
    while (!names.empty()) {
        const size_t end = std::min(names.find(", "), names.size());
        const std::string_view name = names.substr(0, end);
        names.remove_prefix(std::min(end + 2, names.size()));
        pressOne(name, which);
    }
    return *this;
}

Game &Game::press(int tag) {
    return press("#" + std::to_string(tag));
}

// Looks at the screen anew before every step, because what was seen may have moved or gone, and
// gives up after PatienceSteps.
void Game::pressOne(std::string_view name, int which) {
    std::vector<Sight> sights;
    for (int waited = 0; waited < PatienceSteps; ++waited) {
        sights = lookAround();
        std::vector<Sight> found = named(sights, name);
        // Words on a button go before equal words elsewhere. The partition is stable, so that
        // which counts in the order of the screen.
        std::ranges::stable_partition(found, [](const Sight &sight) { return isOnButton(sight.node.get()); });
        int fitting = 0;
        for (const Sight &sight : found) {
            const auto point = reachable(sights, sight);
            // Only what can be reached is counted: with which at 2, the first reachable one is
            // passed over.
            if (!point || ++fitting < which)
                continue;
            // A moving target is waited for, but only for the first LongestMove steps; after that
            // it is pressed on the move.
            if (waited < LongestMove && isCarried(sight.node.get()))
                break;
            tap(*point);
            return;
        }
        // A button of that name is preferred. If none could be tapped, the back key is used at
        // once, without further waiting.
        if (name == "back") {
            back();
            return;
        }
        step();
    }
    std::string others;
    for (const Sight &sight : sights)
        if (dynamic_cast<const MenuItem *>(sight.node.get()) && reachable(sights, sight))
            others += "\n    " + describe(sights, sight);
    onGameFailure("nothing to press is called \"" + std::string(name) +
                  "\"; there are:" + (others.empty() ? " no buttons" : others));
}

// The finger stays down for a few steps, and one more step lets the game answer its release.
Game &Game::tap(Vec2 point) {
    touchDown(0, point);
    steps(StepsOfAPress);
    touchUp(0, point);
    return steps();
}

Game &Game::drag(Vec2 from, Vec2 to, float seconds) {
    return drag({{from, to}}, seconds);
}

Game &Game::drag(const std::vector<Stroke> &fingers, float seconds) {
    // Even a drag of 0 seconds makes one move.
    const int count = std::max(1, int(std::lround(seconds * StepsPerSecond)));
    for (size_t finger = 0; finger < fingers.size(); ++finger)
        touchDown(int(finger), fingers[finger].from);
    for (int i = 1; i <= count; ++i) {
        step();
        // Each place is reckoned from the start, not from the last one, so the final move, with i
        // equal to count, ends at the target.
        for (size_t finger = 0; finger < fingers.size(); ++finger)
            touchMove(int(finger), fingers[finger].from + (fingers[finger].to - fingers[finger].from) *
                                                              (float(i) / float(count)));
    }
    // Lets the game handle the last move before the fingers lift.
    step();
    for (size_t finger = 0; finger < fingers.size(); ++finger)
        touchUp(int(finger), fingers[finger].to);
    return steps();
}

Game &Game::back() {
    backKey();
    return steps();
}

Game &Game::type(std::string_view text) {
    textTyped(text);
    return steps();
}

// The clock jumps between background and foreground, so the game finds the time gone when it
// returns. The same time is kept in stepsAway, because step computes the clock afresh and would
// otherwise set it back. At 60 steps a second, 10 seconds add 600 steps.
Game &Game::away(float seconds) {
    app::background();
    mParts->stepsAway += int64_t(std::lround(seconds * StepsPerSecond));
    mParts->clock += int64_t(std::lround(seconds * 1000)); // whoever comes back looks at it at once
    app::foreground();
    return steps();
}

// ---- eyes and ears

bool Game::sees(std::string_view name) const {
    return !named(lookAround(), name).empty();
}

// Takes the first of several. If the failure handler returns, the caller gets a Sight without a
// node.
Sight Game::find(std::string_view name) const {
    const std::vector<Sight> sights = named(lookAround(), name);
    if (!sights.empty())
        return sights.front();
    onGameFailure("nothing on the screen is called \"" + std::string(name) + "\"");
    return {};
}

std::string Game::text(int tag) const {
    const std::vector<Sight> sights = lookAround();
    const auto found = std::ranges::find(sights, tag, [](const Sight &sight) { return sight.node->tag; });
    if (found != sights.end())
        return wordsIn(sights, *found->node);
    onGameFailure("nothing on the screen has the tag " + std::to_string(tag));
    return {};
}

std::string Game::text() const {
    return wordsIn(lookAround(), director().root());
}

// Draws without taking a step, so the game's clock stands still meanwhile.
Game &Game::save(const std::string &file) {
    // Letters and shrunk pictures get sharp when they have stood still for some screens.
    for (int i = 0; i < 10; ++i)
        app::draw();
    if (!savePng(renderer().screenPixels(), std::filesystem::absolute(file).string()))
        onGameFailure("can't save " + file);
    return *this;
}

int Game::lastPosted() const {
    return mParts->posted;
}

const std::vector<std::string> &Game::sounds() const {
    return soundsHeard;
}

// Finds nodes that are still alive though they no longer hang in the scene, which something must
// be holding on to. The pointers own nothing, so use them before the next step.
std::vector<const Node *> Game::leftNodes() const {
    std::vector<const Node *> found;
    for (const Node *node : director().livingNodes())
        if (node != mParts->ear.get() && !node->isWithin(&director().root()))
            found.push_back(node);
    return found;
}

// The same as text, which stays valid when the nodes are gone.
std::vector<std::string> Game::leftovers() const {
    std::vector<std::string> found;
    for (const Node *node : leftNodes())
        found.push_back(describe(*node));
    return found;
}
