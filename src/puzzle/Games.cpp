#include "puzzle/modes/GameSceneNormal.h"
#include "puzzle/modes/GameSceneScroll.h"

Ptr<PuzzleScene> gameScene(int gameType, int stage, const Slots<int, 3> &passiveItems) {
    Ptr<PuzzleScene> scene;
    switch (gameType) {
    case GameMode::Pair:
        scene = new GameSceneNormal(stage);
        break;
    case GameMode::Scroll:
        scene = new GameSceneScroll(stage);
        break;
    default:
        return {};
    }
    scene->setGamePassiveItem(passiveItems);
    return static_cast<Node &>(*scene).init() ? scene : nullptr;
}
