#include "puzzle/GameTutorial.h"

GameTutorial::GameTutorial(PuzzleScene &game, int type, std::function<void()> closed)
    : mGame(game)
    , mTutorialStep(type)
    , mClosed(std::move(closed)) {}

bool GameTutorial::init() {
    after("close", 0, mClosed);
    return Node::init();
}

void GameTutorial::tapped() {}
void GameTutorial::found() {}
void GameTutorial::used(int) {}
