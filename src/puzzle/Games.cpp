#include "puzzle/modes/GameSceneNormal.h"

Ptr<PuzzleScene> gameScene(int gameType, int stage, const Slots<int, 3> &passiveItems) {
    Ptr<PuzzleScene> scene;
    switch (gameType) {
    case GameMode::Pair:
        scene = new GameSceneNormal(stage);
        break;
    default:
        return {};
    }
    scene->setGamePassiveItem(passiveItems);
    return static_cast<Node &>(*scene).init() ? scene : nullptr;
}
