// For tests that speak to the server themselves: no screen of the game does.
#pragma once

#include "../Playing.h"

#include "engine/Application.h"

struct Alone : testing::Environment {
    struct Nothing : Application {
        bool launched() override { return true; }
        void background() override {}
        void foreground() override {}
    };
    void SetUp() override {
        setApplication([] { return std::make_unique<Nothing>(); });
    }
};
inline testing::Environment *const alone = testing::AddGlobalTestEnvironment(new Alone);
