#pragma once

#include "tests/Playing.h"

#include "core/Server.h"
#include "engine/Director.h"
#include "lab/Showcase.h"
#include "puzzle/PuzzleScene.h"

#include <vector>

// A game on a stage filled by hand, and what the server is asked in it.
struct PlayedPuzzle {
    Game game;
    std::vector<int> asked;
    int refusals = 0; // so many answers still say no
    Ptr<PuzzleScene> scene;

    // Waits until it can be played, or until that can be seen.
    explicit PlayedPuzzle(NodePtr (*makeRoom)() = puzzleRoom, std::string_view until = {}) {
        const NodePtr room = makeRoom();
        setServerClient(
            [this](int command, const std::function<void(const Outcome &)> &answered, const About &) {
                asked.push_back(command);
                const bool ok = refusals == 0 || refusals-- == 0;
                director().overlay().after("answer", 0.1f, [=] { answered({command, ok ? 100 : 0, ok}); });
            });
        scene = static_cast<PuzzleScene *>(room.get());
        game.open(room);
        waitFor([&] { return until.empty() ? canBePlayed() : game.sees(until); });
    }
    ~PlayedPuzzle() { setServerClient({}); }

    template <class Condition>
    bool waitFor(Condition happens, float seconds = 20) {
        for (int step = 0; step < int(seconds * StepsPerSecond); ++step) {
            if (happens())
                return true;
            game.steps();
        }
        return happens();
    }
    bool canBePlayed() const { return !scene->hotSpots().empty(); }
    void findOne() {
        waitFor([this] { return canBePlayed(); });
        const std::vector<Vec2> spots = scene->hotSpots();
        if (!spots.empty())
            game.tap(spots.front());
    }
};
