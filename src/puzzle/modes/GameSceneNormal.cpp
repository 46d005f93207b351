#include "puzzle/modes/GameSceneNormal.h"

void GameSceneNormal::finAnimation_correctMark() {
    if (!isPictureDone())
        return;
    raiseDifficulty();
    changePicture();
}
