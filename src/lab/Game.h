#pragma once

#include "host/Activity.h"
#include "lab/Sight.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct GameOptions {
    uint64_t seed = 1; // of all chance

    // Where the wall clock stands at the beginning: a Wednesday, ten in the morning in Taipei.
    int64_t clock = 1'777'428'000'000;

    // The writable folder. Empty: a new one, which goes with the game.
    std::string folder;

    bool newPhone = false; // nobody has logged in on it
    ActivityManners phone = {.answerSeconds = 0};

    // Asks its server itself. Otherwise a stand-in says yes to everything.
    bool wholeGame = false;
};

// The whole game without a window, played as a player would:
//
//     Game game;
//     game.open(create<QuickEscapeLayer>()).press("close").settle();
//     EXPECT_TRUE(game.sees("確認"));
//
// It has its own time and chance: one seed, one run. What a walk can't find, and every error in the log, such
// as a missing picture, goes to `onGameFailure`. One game at a time.
class Game {
public:
    explicit Game(GameOptions options = {});
    ~Game();

    Game &open(const NodePtr &scene);
    Game &restart(); // as if the player had closed it and begun anew; what was saved is still there

    // Time. A step waits until nothing is under way outside the game: no request, no decoding.
    Game &steps(int count = 1);
    Game &seconds(float seconds);
    Game &settle(float mostSeconds = 10); // until nothing moves or waits that ends by itself; every text fits
    int stepsTaken() const;
    Game &answersAfter(int steps); // from now on the server's come so much later than they could

    // The stand-in for the server says yes to every Cmd, unless told otherwise.
    Game &refuse(int command);
    int lastRequest() const;
    std::string lastRequest(std::string_view word) const; // what it carried by that name

    // Hands. What to press is named as in Sight.h, "確認", or several one after another, "ok, close"; "back"
    // is the phone's key. Only what a finger could reach is found: nothing lies over it. Of several that go
    // by that name, the buttons of a list for instance, it is the `which`th from the top left.
    Game &press(std::string_view names, int which = 1);
    Game &press(int tag);
    Game &tap(Vec2 point);
    Game &drag(Vec2 from, Vec2 to, float seconds = 0.25f);
    struct Stroke {
        Vec2 from, to;
    };
    Game &drag(const std::vector<Stroke> &fingers, float seconds = 0.25f); // all at once
    Game &back();
    Game &type(std::string_view text); // for the field that has the keyboard
    Game &away(float seconds = 1);     // in another app, and back

    // Eyes.
    bool sees(std::string_view name) const;
    Sight find(std::string_view name) const; // where it stands, for taps and drags
    std::string text(int tag) const;         // all that is written there: "12480"
    std::string text() const;                // and on the whole screen
    Game &save(const std::string &file);

    // Ears: the last code that was posted, 0 when there was none, and every sound asked for.
    int lastPosted() const;
    const std::vector<std::string> &sounds() const;

    // Nodes that somebody still holds though they are not shown any more, and what Sight.h calls them.
    std::vector<const Node *> leftNodes() const;
    std::vector<std::string> leftovers() const;

private:
    void launch();
    void step();
    void pressOne(std::string_view name, int which);

    struct Parts;
    std::unique_ptr<Parts> mParts;
};

// What is done about a failure. Unless a test's framework takes it: written down, and the program ends with
// it.
extern std::function<void(const std::string &what)> onGameFailure;
