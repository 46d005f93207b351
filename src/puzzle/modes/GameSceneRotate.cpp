/*
 * Plays a picture cut into tiles, some of them turned, until all stand upright. dealTiles chooses
 * the turns and lays the tiles on the board. A tap goes through checkPiece, which changes the
 * record in mTiles first and then lets mBoard show the same turn, so the two must stay in step.
 * The tap that straightens the last tile stops the clock and brings the points, and the end of the
 * closing animation leads on to the next picture.
 */
#include "puzzle/modes/GameSceneRotate.h"

#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "engine/SceneFile.h"

#include <algorithm>

namespace {

constexpr int EffectZ = 10;

} // namespace

GameSceneRotate::GameSceneRotate(int stage)
    : TileScene(GameMode::Rotate, stage, PictureSide, Sound::Magic2) {}

void GameSceneRotate::dealTiles(Node &table, const std::string &file, ClsPuzzle::Mirror mirror) {
    const int count = grid().count();
    if (practises()) {
        // Practice has a single turned tile, the first. It starts 2 quarters round, at 180
        // degrees, so two taps of 90 bring it upright.
        mTiles = {std::vector<TurnedTiles::Tile>(size_t(count))};
        mTiles.tiles.front() = {2, true};
    } else {
        mTiles = turnedTiles(count, stage().mDiffCountStart);
        mDifficulty.calcSetPiece(stage(), true);
    }
    values.mPictureTotal = int(std::ranges::count_if(mTiles.tiles, &TurnedTiles::Tile::turned));

    std::vector<int> parts;
    // The board flips the picture inside each tile, so the parts must change cells as well, or the
    // mirrored tiles would not join into one picture.
    for (int cell = 0; cell < count; ++cell)
        parts.push_back(grid().mirrored(cell, mirror));
    mBoard = create<TileBoard>(file, grid(), mirror, parts, PictureSide);
    for (int cell = 0; cell < count; ++cell)
        mBoard->turn(cell, mTiles.tiles[size_t(cell)].direction);
    table.add(mBoard);
}

bool GameSceneRotate::isPlaying() const {
    return TileScene::isPlaying() && mTiles.firstAskew() >= 0;
}

void GameSceneRotate::checkPiece(Vec2 point) {
    const int cell = mBoard->cellAt(point);
    if (cell < 0 || mTiles.firstAskew() < 0)
        return;
    if (!mTiles.tap(cell))
        return missed(mBoard->middleOf(cell));
    runAnimation_RotateEffect(mBoard->middleOf(cell));
    mBoard->turn(cell, [this] {
        if (isTeaching())
            taught();
    });
    // A tile that is turned away again is missing again.
    const int upright = mTiles.upright();
    // The difference may be negative: with 3 found, turning one of them away leaves 2 upright and
    // takes 1 from both counts. A turn from one wrong position to another adds 0.
    values.mCounts.mFoundCount += upright - values.mPictureFound;
    values.mCounts.mModeCount += upright - values.mPictureFound;
    values.mPictureFound = upright;
    if (mTiles.firstAskew() < 0)
        runAnimation_PieceDone();
}

void GameSceneRotate::runAnimation_RotateEffect(Vec2 at) {
    constexpr struct {
        const char *file, *sequence;
    } effects[] = {
        {"ccbi/rotate_ef_2x.ccbi", "2x"}, {"ccbi/rotate_ef_3x.ccbi", "3x"}, {"ccbi/rotate_4x.ccbi", "4x"}};
    // Grids of 2, 3 and 4 columns use entries 0, 1 and 2. The table has no entry for another
    // width.
    const auto &effect = effects[grid().columns - 2];
    // An effect still running from the last tap makes room, so quick taps don't pile them up.
    mBoard->removeChild(Tag::TileTurns);
    playScene(*mBoard, effect.file, effect.sequence, at, {.tag = Tag::TileTurns, .z = EffectZ});
    ClsSound::playSound(Sound::Throw);
}

void GameSceneRotate::runAnimation_PieceDone() {
    timeStop();
    values.mCounts.mPictureCount += 1;
    values.mScore.calcGameScore(findPoints(values.gameType, values.mPictureTotal), values.pointBonus(),
                                false);
    mBoard->hideFrames();
    ClsSound::playSound(Sound::Found);
    playScene(*mBoard, "ccbi/rotate_ef_done.ccbi", "done", {600, 280},
              {.tag = Tag::BoardDone, .z = EffectZ, .onEnd = [this] { finAnimation_PieceDone(); }});
}

void GameSceneRotate::finAnimation_PieceDone() {
    if (isTeaching())
        return;
    // This may end the game, so the state is read only afterwards.
    checkMissionClear();
    if (values.mGameEndState == GameEnd::Playing)
        changePicture();
}

std::vector<std::vector<Vec2>> GameSceneRotate::hints() const {
    const int cell = mTiles.firstAskew();
    if (cell < 0)
        return {};
    return {{mBoard->middleOf(cell)}};
}

void GameSceneRotate::autoMatchProcess() {
    if (const int cell = mTiles.firstAskew(); cell >= 0)
        checkPiece(mBoard->middleOf(cell));
}
