#include "lab/Robot.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/Screen.h"
#include "core/ui/Tutorial.h"
#include "core/words/Game.h"
#include "devserver/DevServer.h"
#include "engine/Chance.h"
#include "engine/Director.h"
#include "engine/Input.h"
#include "engine/Menu.h"
#include "engine/TableView.h"
#include "engine/TextField.h"
#include "lab/Game.h"
#include "lab/Kinds.h"
#include "lab/Trips.h"
#include "lab/Troubles.h"
#include "map/MenuScene.h"

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <deque>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <random>
#include <set>
#include <sstream>
#include <unistd.h>

namespace {

// A screen is dead when nothing has had an effect for so long. Time in which something moves that will end is
// not counted, unless it goes on for ever.
constexpr int DeadSteps = 10 * StepsPerSecond, DeadWhileMoving = 60 * StepsPerSecond;

// An answer on its way may hold the screen that has asked, even when that has gone. So long none takes.
constexpr int LongestFarewell = 40 * StepsPerSecond;

constexpr int StepsBetweenMoves = 5;
constexpr size_t MovesToTell = 30;

// What the server's calendar has once a month comes at every login.
constexpr const char *monthly = "notice,page,rubies from a friend,messenger's reward,friends' race,"
                                "invitation popup,last week's prizes,offers";

// ---- moves, each a line of text: "tap 400 240  # MenuItem 確認"

const struct {
    std::string_view name;
    size_t numbers; // points on the screen, seconds away, steps to wait
} kinds[] = {{"tap", 2},  {"drag", 4}, {"spread", 8}, {"back", 0}, {"type", 0},
             {"away", 1}, {"wait", 1}, {"trip", 1},   {"quit", 0}};

constexpr std::string_view CommentMark = "  # ";

struct Move {
    std::string what;
    std::vector<int> numbers;
    std::string text;
    std::string comment; // what it met, for people

    std::string line() const {
        std::string all = what;
        for (int number : numbers)
            all += " " + std::to_string(number);
        if (!text.empty())
            all += " " + text;
        return comment.empty() ? all : all + std::string(CommentMark) + comment;
    }
};

// Or nothing where the way ends.
std::optional<Move> readMove(std::istream &way) {
    std::string line;
    if (!std::getline(way, line))
        return {};
    Move move;
    const size_t end = std::min(line.find(CommentMark), line.size());
    std::istringstream words(line.substr(0, end));
    if (end < line.size())
        move.comment = line.substr(end + CommentMark.size());
    words >> move.what;
    if (move.what == "type")
        words >> move.text;
    for (int number; words >> number;)
        move.numbers.push_back(number);
    if (std::ranges::any_of(kinds, [&move](const auto &kind) {
            return kind.name == move.what && kind.numbers == move.numbers.size();
        }))
        return move;
    onGameFailure("this is no move: " + line);
    return {};
}

void make(Game &game, const Move &move) {
    const auto point = [&](size_t i) { return Vec2{float(move.numbers[i]), float(move.numbers[i + 1])}; };
    if (move.what == "tap")
        game.tap(point(0));
    else if (move.what == "drag")
        game.drag(point(0), point(2));
    else if (move.what == "spread")
        game.drag({{point(0), point(2)}, {point(4), point(6)}});
    else if (move.what == "back")
        game.back();
    else if (move.what == "away")
        game.away(float(move.numbers[0]));
    else if (move.what == "type")
        game.type(move.text);
    else if (move.what == "wait")
        game.steps(move.numbers[0]);
    else if (move.what == "quit")
        game.restart();
    else if (move.what == "trip") {
        game.steps(2); // the map may have something to say first
        takeTrip(move.numbers[0]);
    }
}

// ---- what to do next

class Player {
public:
    explicit Player(uint64_t seed)
        : mChance(seed) {}

    // From the map into games and to other maps, and back when it has been away for long.
    std::optional<Move> travel(const Screen *front, bool inGame, const std::vector<Sight> &sights) {
        constexpr int LongAway = 30;
        if (dynamic_cast<const NetReconnect *>(front) && upTo(12) == 0)
            return Move{.what = "quit"}; // no connection, no patience
        const auto *const map = dynamic_cast<const MenuScene *>(front);
        const bool onTheWayIn = ClsPublic::get().mLoginStamp.empty();
        mMovesAway = map || inGame || onTheWayIn ? 0 : mMovesAway + 1;
        if (map && map->isIdle() && upTo(2) == 0)
            return Move{"trip", {upTo(Trips)}};
        for (const char *onward : {"bt_ready", "bt_start", "bt_pause_1", "bt_ok"})
            for (const Sight &sight : named(sights, onward))
                if (const auto point = reachable(sights, sight); point && upTo(4) == 0)
                    return tap(*point, onward);
        if (mMovesAway > LongAway && upTo(2) == 0)
            return Move{.what = "back"};
        return {};
    }

    Move choose(const std::vector<Sight> &sights) {
        const int dice = upTo(100);
        const std::vector<Vec2> spots = hotSpots(sights);
        if (spots.size() == 2 && dice < 30) // some games want a swipe from one to the other
            return {"drag",
                    {int(spots[0].x), int(spots[0].y), int(spots[1].x), int(spots[1].y)},
                    "",
                    "hot spots"};
        if (!spots.empty() && dice < 60)
            return tap(spots[size_t(upTo(int(spots.size())))], "hot spot");
        if (dice < 78) {
            // Some wait for hands that rest.
            if (Screen *front = Screen::front(); front && front->isBeingRead())
                return {"wait", {StepsPerSecond}};
            if (const auto button = press(sights))
                return *button;
            return upTo(2) ? Move{"wait", {StepsPerSecond}} : tapAnywhere();
        }
        if (dice < 84)
            return drag(sights);
        if (dice < 88 && hasKeyboard(sights))
            return {.what = "type", .text = words[size_t(upTo(int(std::size(words))))]};
        if (dice < 90)
            return {"spread",
                    {upTo(800), upTo(480), upTo(800), upTo(480), upTo(800), upTo(480), upTo(800), upTo(480)}};
        if (dice < 95)
            return {.what = "back"};
        if (dice < 96) // now and then for hours
            return {"away", {upTo(6) ? upTo(30) : 3600 * (1 + upTo(30))}};
        if (dice < 98)
            return {"wait", {upTo(2 * StepsPerSecond)}};
        return tapAnywhere();
    }

private:
    int upTo(int end) { return int(mChance() % uint64_t(end)); }

    static constexpr const char *words[] = {"海", "出發囉！", "AHOY", "😀", "很長很長的一句話要打好久好久"};

    static Move tap(Vec2 point, const std::string &comment) {
        return {"tap", {int(std::lround(point.x)), int(std::lround(point.y))}, "", comment};
    }

    Move tapAnywhere() { return tap({float(upTo(800)), float(upTo(480))}, ""); }

    static std::vector<Vec2> hotSpots(const std::vector<Sight> &sights) {
        std::vector<Vec2> spots;
        for (const Sight &sight : sights)
            if (auto *layer = dynamic_cast<Layer *>(sight.node.get()))
                for (const Vec2 point : layer->hotSpots())
                    if (std::ranges::count(layersUnder(point), layer))
                        spots.push_back(point);
        return spots;
    }

    static bool hasKeyboard(const std::vector<Sight> &sights) {
        return std::ranges::any_of(sights, [](const Sight &sight) {
            const auto *field = dynamic_cast<const TextField *>(sight.node.get());
            return field && field->hasKeyboard();
        });
    }

    // The row of a list that can be tapped as a whole.
    static const Node *rowAround(const Node &node) {
        for (const Node *row = &node; row->parent(); row = row->parent())
            if (const auto *list = dynamic_cast<const TableView *>(row->parent()->parent()))
                return list->tapped ? row : nullptr;
        return nullptr;
    }

    // In a lesson only what the gull points at counts, be it a button or a row.
    static bool isAdmitted(Node &thing, const MenuItem *button) {
        const Screen *screen = Screen::of(thing);
        return !screen || screen->admits(button ? button->tag : 0);
    }

    // Mostly one that it has tried less often than the others.
    std::optional<Move> press(const std::vector<Sight> &sights) {
        struct Button {
            Vec2 point;
            std::string name;
            int times;
        };
        const bool taught = std::ranges::any_of(
            sights, [](const Sight &sight) { return dynamic_cast<const Tutorial *>(sight.node.get()); });
        std::vector<Button> buttons;
        std::set<const Node *> rows;
        for (const Sight &sight : sights) {
            const auto *item = dynamic_cast<const MenuItem *>(sight.node.get());
            const bool isField = dynamic_cast<const TextField *>(sight.node.get());
            const Node *row = rowAround(*sight.node);
            const bool acts = isField || (item ? item->isEnabled() : row && rows.insert(row).second);
            const auto point = acts ? reachable(sights, sight) : std::nullopt;
            if (!point || (taught && !isAdmitted(*sight.node, item)))
                continue;
            // What stands in a field changes all the time.
            const std::string name = isField ? describe(*sight.node) : describe(sights, sight);
            buttons.push_back({*point, name, mPressed[name]});
        }
        if (buttons.empty())
            return {};
        if (upTo(4) > 0) {
            const int least = std::ranges::min(buttons, {}, &Button::times).times;
            std::erase_if(buttons, [least](const Button &button) { return button.times > least; });
        }
        const Button &button = buttons[size_t(upTo(int(buttons.size())))];
        ++mPressed[button.name];
        return tap(button.point, button.name);
    }

    Move drag(const std::vector<Sight> &sights) {
        std::vector<const Sight *> lists;
        for (const Sight &sight : sights)
            if (dynamic_cast<const ScrollView *>(sight.node.get()))
                lists.push_back(&sight);
        if (lists.empty() || upTo(4) == 0)
            return {"drag", {upTo(800), upTo(480), upTo(800), upTo(480)}};
        const Rect window = lists[size_t(upTo(int(lists.size())))]->place;
        const auto within = [&](float start, float length) {
            return int(start) + upTo(std::max(1, int(length)));
        };
        return {"drag",
                {within(window.x, window.width), within(window.y, window.height),
                 within(window.x, window.width), within(window.y, window.height)},
                "",
                "list"};
    }

    std::mt19937_64 mChance;
    std::map<std::string, int> mPressed;
    int mMovesAway = 0; // from the map
};

// ---- screens

// What a screen consists of: kinds of nodes and their pictures. Numbers in names don't matter, else every
// coin would make a new screen.
size_t signatureOf(const std::vector<Sight> &sights) {
    std::set<std::string> parts;
    for (const Sight &sight : sights) {
        const auto *sprite = dynamic_cast<const Sprite *>(sight.node.get());
        std::string part = std::string(typeid(*sight.node).name()) + " " + (sprite ? sprite->picture() : "");
        std::ranges::replace_if(part, [](char letter) { return letter >= '0' && letter <= '9'; }, '#');
        parts.insert(part);
    }
    size_t signature = 0;
    for (const std::string &part : parts)
        signature = signature * 31 + std::hash<std::string>()(part);
    return signature;
}

// A player who is told no over and over again has met a fault.
class Refusals {
public:
    // Beside those that have been made.
    bool tooMany(const std::vector<Sight> &sights, size_t made) {
        const std::string words = localized("NETWORK_ERR_MSG4");
        const bool refused =
            std::ranges::any_of(sights, [&](const Sight &sight) { return sight.words == words; });
        mCount += refused && !std::exchange(mRefused, refused);
        mRefused = refused;
        if (ClsPublic::get().mState == State::Play)
            mCount = 0;
        return mCount >= Most + int(made);
    }

private:
    static constexpr int Most = 50;
    int mCount = 0;
    bool mRefused = false;
};

// ---- what led there

// Kept as plain bytes, for the handler of a crash.
char lastMoves[8192];

constexpr int crashes[] = {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT};
struct sigaction handlersBefore[std::size(crashes)];

void giveBackHandlers() {
    for (size_t i = 0; i < std::size(crashes); ++i)
        sigaction(crashes[i], &handlersBefore[i], nullptr);
}

// Tells what led there. Then the crash goes on and meets who was responsible before.
void crashed(int) {
    for (const char *text : {"\nCRASHED after these moves:\n", static_cast<const char *>(lastMoves)})
        if (write(STDERR_FILENO, text, std::strlen(text)) < 0)
            break;
    giveBackHandlers();
}

class Diary {
public:
    explicit Diary(const std::string &file) {
        if (!file.empty())
            mFile.open(file);
        struct sigaction action = {};
        action.sa_handler = crashed;
        for (size_t i = 0; i < std::size(crashes); ++i)
            sigaction(crashes[i], &action, &handlersBefore[i]);
    }
    ~Diary() { giveBackHandlers(); }

    void write(const Move &move) {
        const std::string line = move.line();
        if (mFile.is_open())
            mFile << line << std::endl; // at once: the next step may crash
        mLines.push_back(line);
        if (mLines.size() > MovesToTell)
            mLines.pop_front();
        std::strncpy(lastMoves, last().c_str(), sizeof lastMoves - 1);
    }

    std::string last() const {
        std::string all;
        for (const std::string &line : mLines)
            all += "    " + line + "\n";
        return all;
    }

private:
    std::ofstream mFile;
    std::deque<std::string> mLines;
};

// Watches whether anything that the robot does has an effect.
class Pulse {
public:
    // After some steps more. New seas come by themselves, one after the other.
    void feel(int steps, bool seasCome) {
        mMoving += steps;
        if (!seasCome && !isMoving(director().root()))
            mStill += steps;
        if (mActs != director().acts())
            mStill = mMoving = 0;
        mActs = director().acts();
    }
    bool isDead() const { return mStill > DeadSteps || mMoving > DeadWhileMoving; }

private:
    int mStill = 0, mMoving = 0;
    uint64_t mActs = director().acts();
};

// Watches whether the screens that have gone are let go of.
class Farewells {
public:
    // The name of one that somebody holds for ever, or nothing.
    std::string forgotten(const Game &game) {
        std::map<const Node *, int> gone;
        for (const Node *node : game.leftNodes())
            if (dynamic_cast<const Screen *>(node)) {
                const auto known = mGone.find(node);
                const int since = known == mGone.end() ? game.stepsTaken() : known->second;
                if (game.stepsTaken() - since > LongestFarewell)
                    return className(typeid(*node));
                gone[node] = since;
            }
        mGone = std::move(gone);
        return {};
    }

private:
    std::map<const Node *, int> mGone; // at which step
};

class Run {
public:
    explicit Run(const RobotOptions &options)
        : mOptions(options)
        , mGame(options.game)
        , mPlayer(options.game.seed)
        , mReplay(options.replay)
        , mGames(int(options.game.seed % 3)) {
        if (!options.replay.empty() && !mReplay)
            onGameFailure("can't read " + options.replay);
        if (!options.shots.empty())
            std::filesystem::create_directories(options.shots);
        if (options.server) {
            mTroubles.emplace(*options.server, options.game.seed);
            options.server->switchOn(monthly);
            options.server->paintAll(); // a world opens with its pack
        }
    }

    // One move and what follows it. False when the way that is repeated has ended.
    bool goOn(RobotReport &report, Diary &diary) {
        if (director().hasEnded()) {
            mGame.restart();
            ++report.starts;
        }
        std::vector<Sight> sights = lookAround();
        if (mSeen.insert(signatureOf(sights)).second) {
            mGame.settle(0.7f); // a popup on its way is no picture yet
            takePicture(++report.screens);
            sights = lookAround();
        }
        const Screen *front = Screen::front();
        const std::string screen = front ? className(typeid(*front)) : "";
        if (front)
            report.met.insert(screen);
        if (mTroubles && report.trouble.empty())
            report.trouble = mTroubles->look(screen);
        if (mRefusals.tooMany(sights, 2 * requests().size()) && report.trouble.empty())
            report.trouble = "the server says no again and again";
        const std::optional<Move> move = nextMove(front, screen, sights);
        if (!move)
            return false;
        diary.write(*move);
        // A game may have drawn from chance to say where its hot spots are, and nobody asks when the way is
        // gone again.
        seedChance(mOptions.game.seed + uint64_t(report.moves));
        mGame.answersAfter(answerSteps(report.moves));
        make(mGame, *move);
        mGame.steps(StepsBetweenMoves);
        ++report.moves;
        report.starts += move->what == "quit";
        mPulse.feel(mGame.stepsTaken() - report.frames, screen == "ConnectScene");
        report.frames = mGame.stepsTaken();
        if (mPulse.isDead() && report.trouble.empty())
            report.trouble = "a dead screen: for a long time nothing has had any effect";
        if (const std::string name = mFarewells.forgotten(mGame); !name.empty() && report.trouble.empty())
            report.trouble = name + " has gone, but somebody holds it for ever";
        return true;
    }

    std::set<std::string> requests() const {
        return mTroubles ? mTroubles->requests() : std::set<std::string>();
    }

private:
    // Now and then the network is slow: the player may be elsewhere when an answer comes.
    int answerSteps(int moves) const {
        constexpr uint64_t MovesOfASpell = 30, Spells = 5;
        const bool slow = (uint64_t(moves) / MovesOfASpell + mOptions.game.seed) % Spells == 0;
        return mOptions.server && slow ? StepsPerSecond : 0;
    }

    std::optional<Move> nextMove(const Screen *front, const std::string &screen,
                                 const std::vector<Sight> &sights) {
        if (!mOptions.replay.empty())
            return readMove(mReplay);
        const bool inGame = screen.starts_with("GameScene");
        if (inGame)
            if (const auto move = endGame(*director().runningScene()))
                return move;
        if (mOptions.travels)
            if (const auto trip = mPlayer.travel(front, inGame, sights))
                return trip;
        return mPlayer.choose(sights);
    }

    // From one game of three it looks away until time is over, and again when it has bought more. Another one
    // it leaves early, for others wait to be met.
    std::optional<Move> endGame(Node &game) {
        constexpr const char *Begun = "begun by the robot";
        constexpr int MovesToTaste = 25, LongerThanAnyGame = 600; // a lesson has to be learnt first
        if (game.name != Begun) {
            game.name = Begun;
            ++mGames;
            mMovesInGame = 0;
        }
        ++mMovesInGame;
        if (mGames % 3 == 1 && mMovesInGame % 4 == 0)
            return Move{"away", {LongerThanAnyGame}};
        if (mGames % 3 == 2 && mMovesInGame > MovesToTaste && mMovesInGame % 2)
            return Move{.what = "back"};
        return {};
    }

    void takePicture(int number) {
        char name[24];
        std::snprintf(name, sizeof name, "/%04d.png", number);
        if (!mOptions.shots.empty())
            mGame.save(mOptions.shots + name);
    }

    const RobotOptions &mOptions;
    Game mGame;
    Player mPlayer;
    Pulse mPulse;
    Refusals mRefusals;
    Farewells mFarewells;
    std::optional<Troubles> mTroubles;
    std::ifstream mReplay;
    std::set<size_t> mSeen;
    int mGames, mMovesInGame = 0;
};

} // namespace

RobotReport letRobotPlay(const RobotOptions &options) {
    RobotReport report;
    const auto usual = std::exchange(onGameFailure, [&report](const std::string &what) {
        if (report.trouble.empty())
            report.trouble = what;
    });
    Diary diary(options.way);
    {
        Run run(options);
        while (report.trouble.empty() && report.frames < options.frames && run.goOn(report, diary))
            ;
        report.requests = run.requests();
    }
    report.lastMoves = diary.last();
    report.notMet = allScreens();
    for (const std::string &name : report.met)
        report.notMet.erase(name);
    onGameFailure = usual;
    return report;
}
