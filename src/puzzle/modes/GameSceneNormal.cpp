/*
 * When checkPieceFlag() holds, raises the difficulty and changes the picture.
 */
#include "puzzle/modes/GameSceneNormal.h"

void GameSceneNormal::finAnimation_correctMark() {
    if (!checkPieceFlag())
        return;
    raiseDifficulty();
    changePicture();
}
