/*
 * Plays a game of pairs on two boards that show the same tiles in different orders. A tap goes to
 * mTiles, which judges it, and the boards then show the result. When no tile is left unfound,
 * mCleared makes the next picture fade in instead of sliding.
 */
#include "puzzle/modes/GameSceneMatch.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "engine/Action.h"

GameSceneMatch::GameSceneMatch(int stage)
    : TileScene(GameMode::Match, stage, 0, Sound::Magic) {}

void GameSceneMatch::dealTiles(Node &table, const std::string &file, ClsPuzzle::Mirror mirror) {
    mTiles = shuffledTiles(grid().count());
    values.mPictureTotal = grid().count();
    for (const int side : {0, 1}) {
        const float left = float(side) * PictureSide;
        mBoards[size_t(side)] = create<TileBoard>(file, grid(), side ? mirror : ClsPuzzle::Plain,
                                                  mTiles.tiles[size_t(side)], left);
        table.add(mBoards[size_t(side)]);
    }
    // With a start of 3, rounds 1 and 2 are all open and tiles lie face down from round 3 on.
    if (stage().mFlipStartImgCount != None && values.mRoundCount >= stage().mFlipStartImgCount)
        layFaceDown();
    mDifficulty.calcSetPiece(stage(), false);
}

// One on the left, the others on the right; what they hide follows from the tiles that lie open.
void GameSceneMatch::layFaceDown() {
    // Each draw stands alone, so one cell on the right may come up twice and fewer tiles lie face
    // down than asked for.
    for (int i = 0; i < stage().mFlipPieceCount; ++i)
        mBoards[i > 0]->lieFaceDown(ClsPublic::getRandValue(0, grid().count()),
                                    i > 0 ? "ui/match_back2.webp" : "ui/match_back.webp");
}

void GameSceneMatch::checkPiece(Vec2 point) {
    const int side = point.x >= PictureSide;
    const TilePairs::Place place{side, mBoards[size_t(side)]->cellAt(point)};
    if (place.cell < 0)
        return;
    // Kept from before the tap, which may change the choice. A pair or a miss takes two tiles, so
    // there it is set; a first choice has none to let go.
    const auto before = mTiles.chosen;
    switch (mTiles.tap(place)) {
    case TilePairs::Choice:
        if (before)
            boardOf(*before).letGo(before->cell);
        boardOf(place).choose(place.cell);
        ClsSound::playSound(Sound::Button);
        break;
    case TilePairs::Pair:
        for (const TilePairs::Place each : {*before, place})
            boardOf(each).take(each.cell);
        values.mCounts.mModeCount += 1;
        found(middleOf(place), {middleOf(*before)});
        break;
    case TilePairs::Miss:
        boardOf(*before).letGo(before->cell);
        for (const TilePairs::Place each : {*before, place})
            boardOf(each).shake(each.cell);
        missed(middleOf(place), {middleOf(*before)});
        break;
    }
}

void GameSceneMatch::finAnimation_correctMark() {
    // Asked after each pair's mark; the old picture stays until the last one.
    mCleared = mTiles.unfound().empty();
    if (mCleared)
        changePicture();
}

void GameSceneMatch::slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) {
    // The flag is used up here, so a change of picture with tiles left slides as usual.
    if (!std::exchange(mCleared, false))
        return TileScene::slideIn(old, next, std::move(done));
    next->opacity = 0;
    next->run(fadeIn(0.2f));
    reveal(done);
}

// ---- hints and the item

std::vector<std::vector<Vec2>> GameSceneMatch::hints() const {
    std::vector<TilePairs::Place> tiles = mTiles.unfound();
    // With one tile chosen, only its partner is of interest.
    if (mTiles.chosen)
        tiles = {*mTiles.chosen};
    std::vector<std::vector<Vec2>> all;
    for (const TilePairs::Place tile : tiles)
        all.push_back({middleOf(tile), middleOf(mTiles.partnerOf(tile))});
    return all;
}

std::vector<Vec2> GameSceneMatch::hotSpots() const {
    std::vector<Vec2> pair = TileScene::hotSpots();
    // Keeps the tile to be tapped next: the partner if one is chosen, otherwise the first of the
    // two.
    if (!pair.empty())
        pair.erase(mTiles.chosen ? pair.begin() : pair.begin() + 1);
    return pair;
}

void GameSceneMatch::autoMatchProcess() {
    const std::vector<TilePairs::Place> left = mTiles.unfound();
    if (left.empty())
        return;
    // An open choice would be paired with the first tap below, so it is let go first. Then the two
    // taps choose a tile and complete its pair, with the same marks and counts as a player's.
    if (const auto chosen = std::exchange(mTiles.chosen, {}))
        boardOf(*chosen).letGo(chosen->cell);
    checkPiece(middleOf(left.front()));
    checkPiece(middleOf(mTiles.partnerOf(left.front())));
}
