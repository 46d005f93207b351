#include "puzzle/modes/GameSceneSpeed.h"

#include "core/state/StageBlock.h"

namespace {

constexpr int UsualSeconds = 5;

} // namespace

Ptr<Node> GameSceneSpeed::loadImage(const std::string &picture) {
    values.mCountdown.begin(countdownSeconds(stage().mSpeedCount, values.mPictureTimeLimit, UsualSeconds));
    return GameSceneNormal::loadImage(picture);
}

// A key is no reason to rest.
void GameSceneSpeed::checkPiece(Vec2 point) {
    GameSceneNormal::checkPiece(point);
    if (values.mPictureFound > 0)
        values.mCountdown.runs = false;
}

// Who has found something and skips the rest has earned a picture without haste.
void GameSceneSpeed::skipPicture() {
    const bool ran = values.mCountdown.runs;
    GameSceneNormal::skipPicture();
    values.mCountdown.runs = ran;
}

void GameSceneSpeed::finAnimation_ChanceCount() {
    values.mCountdown.restart();
    GameSceneNormal::finAnimation_ChanceCount();
}
