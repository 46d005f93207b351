/*
 * Makes the scene for a kind of game and hands it back ready to show. The passive items are set
 * before init(), so that it can build on them. An unknown kind and a failed init() both give null,
 * which the caller has to expect.
 */
#include "puzzle/modes/GameSceneHidden.h"
#include "puzzle/modes/GameSceneMatch.h"
#include "puzzle/modes/GameSceneNormal.h"
#include "puzzle/modes/GameSceneNormalSame.h"
#include "puzzle/modes/GameScenePass.h"
#include "puzzle/modes/GameSceneRotate.h"
#include "puzzle/modes/GameSceneScroll.h"
#include "puzzle/modes/GameSceneSpeed.h"
#include "puzzle/modes/GameSceneZoomIn.h"

Ptr<PuzzleScene> gameScene(int gameType, int stage, const Slots<int, 3> &passiveItems) {
    Ptr<PuzzleScene> scene;
    switch (gameType) {
    case GameMode::Pair:
        scene = new GameSceneNormal(stage);
        break;
    case GameMode::Scroll:
        scene = new GameSceneScroll(stage);
        break;
    case GameMode::Match:
        scene = new GameSceneMatch(stage);
        break;
    case GameMode::Rotate:
        scene = new GameSceneRotate(stage);
        break;
    case GameMode::Series:
        scene = new GameScenePass(stage);
        break;
    case GameMode::Speed:
        scene = new GameSceneSpeed(stage);
        break;
    case GameMode::Zoom:
        scene = new GameSceneZoomIn(stage);
        break;
    case GameMode::Same:
        scene = new GameSceneNormalSame(stage);
        break;
    case GameMode::Hidden:
        scene = new GameSceneHidden(stage);
        break;
    default:
        return {};
    }
    scene->setGamePassiveItem(passiveItems);
    // GamePublic declares init() as protected, so it is called through Node; being virtual, it
    // still runs the scene's own.
    return static_cast<Node &>(*scene).init() ? scene : nullptr;
}
