// For tests that play the game: what the driver can't find, and every logged error, fails the test.
#pragma once

#include "engine/Files.h"
#include "lab/Game.h"
#include "tests/Folders.h"

#include <gtest/gtest.h>

struct PlayedGame : testing::Environment {
    void SetUp() override {
        files::setPackage(packageFolder);
        onGameFailure = [](const std::string &what) { ADD_FAILURE() << what; };
    }
};
// As players do who don't trust the first tap.
inline Game &pressTwice(Game &game, std::string_view name) {
    const Vec2 place = game.find(name).middle();
    return game.tap(place).tap(place);
}

inline testing::Environment *const playedGame = testing::AddGlobalTestEnvironment(new PlayedGame);
