#include "puzzle/modes/GameSceneNormal.h"

void GameSceneNormal::finAnimation_correctMark() {
    if (!board().puzzle().allFound())
        return;
    raiseDifficulty();
    changePicture();
}
