/*
 * Shows a large picture beside four half-size copies, of which the player has to tap the one
 * without an addition. loadImage() hides three differences, gives one to each copy but mSame, and
 * taps and hints are then measured against that copy. A single find ends the picture.
 */
#include "puzzle/modes/GameSceneNormalSame.h"

#include "core/ClsPublic.h"
#include "core/state/StageBlock.h"
#include "engine/Sprite.h"
#include "puzzle/PairBoard.h"

#include <algorithm>

namespace {

constexpr int Copies = 4;
constexpr float Right = PairBoard::Right, Top = PairBoard::Top, CopySide = PictureSide / 2;

// Two by two, from the top left.
Vec2 cornerOf(int copy) {
    // Copy 3 has column 3 % 2 = 1 and row 3 / 2 = 1, so it is at the lower right.
    return {Right + float(copy % 2) * CopySide, Top - float(copy / 2) * CopySide};
}

Vec2 middleOf(int copy) {
    return cornerOf(copy) + Vec2{CopySide / 2, -CopySide / 2};
}

Ptr<Sprite> pictureAt(const std::string &file, Vec2 corner, ClsPuzzle::Mirror mirror) {
    // The anchor is the upper left corner, as for the places of the pieces.
    const Ptr<Sprite> sprite = create<Sprite>(file);
    sprite->anchor = {0, 1};
    sprite->position = corner;
    sprite->flipX = mirror == ClsPuzzle::LeftRight;
    sprite->flipY = mirror == ClsPuzzle::TopBottom;
    return sprite;
}

} // namespace

Ptr<Node> GameSceneNormalSame::loadImage(const std::string &picture) {
    // One difference for each copy that isn't the same. All four copies are mirrored alike, while
    // the large picture stays plain.
    const ClsPuzzle puzzle = hide(picture, loadPieceImageData(picture), drawMirror(stage()),
                                  {.count = stage().mDifficultyCount, .differences = Copies - 1});
    if (int(puzzle.mPieces.size()) < Copies - 1)
        return {}; // two would be the same

    mSame = ClsPublic::getRandValue(0, Copies);
    values.mPictureTotal = 1;
    const std::string file = pictureFile(picture);
    const Ptr<Node> board = create<Node>();
    board->add(pictureAt(file, {0, Top}, ClsPuzzle::Plain));
    auto more = puzzle.mPieces.begin();
    for (int copy = 0; copy < Copies; ++copy) {
        // Built at full size and then scaled by half, so the pieces can keep their places in the
        // whole picture.
        const Ptr<Node> small = create<Node>();
        small->size = {PictureSide, PictureSide};
        small->anchor = {0, 1};
        small->position = cornerOf(copy);
        small->scale = {0.5f, 0.5f};
        small->add(pictureAt(file, {0, PictureSide}, puzzle.mMirrorKind));
        // The iterator moves on only when a piece is used. If copy 1 is the same one, copies 0, 2
        // and 3 get pieces 0, 1 and 2.
        if (copy != mSame) {
            // Places count downwards from the upper edge, nodes upwards, hence the subtraction.
            // The piece is flipped like the picture below it.
            const Ptr<Sprite> piece =
                pictureAt(more->picture, {more->place.x, PictureSide - more->place.y}, puzzle.mMirrorKind);
            hideSeam(*piece);
            small->add(piece);
            ++more;
        }
        board->add(small);
    }
    // Beside the large one, and a cross between the small ones.
    const struct {
        float x, turn;
    } bars[] = {{Right, 0}, {Right + CopySide, 0}, {Right + CopySide, 90}};
    // The second and third bar share their middle; the quarter turn makes them a cross.
    for (const auto &place : bars) {
        const Ptr<Sprite> bar = create<Sprite>("ui/midbar.webp");
        bar->position = {place.x, Top - PictureSide / 2};
        bar->rotation = place.turn;
        board->add(bar);
    }
    return board;
}

std::vector<std::string> GameSceneNormalSame::filesOf(const std::string &picture) const {
    std::vector<std::string> files = PuzzleScene::filesOf(picture);
    // Which spots are used is settled in loadImage(), so the overlays of all of them are listed.
    for (const SpotList &list : loadPieceImageData(picture).lists)
        for (size_t spot = 0; spot < list.places.size(); ++spot)
            files.push_back(overlayFile(picture, list, int(spot)));
    return files;
}

void GameSceneNormalSame::checkPiece(Vec2 point) {
    // After the find, taps are ignored until the next picture, so they can't count as misses.
    if (point.x < Right || checkPieceFlag())
        return; // the large one is only looked at
    const Vec2 corner = cornerOf(mSame);
    // The edges don't belong to the copy: a tap right on the line between two is a miss.
    const bool hit = point.x > corner.x && point.x < corner.x + CopySide && point.y < corner.y &&
                     point.y > corner.y - CopySide;
    hit ? found(middleOf(mSame)) : missed(point);
}

void GameSceneNormalSame::finAnimation_correctMark() {
    if (!checkPieceFlag())
        return;
    raiseDifficulty();
    changePicture();
}

std::vector<std::vector<Vec2>> GameSceneNormalSame::hints() const {
    if (checkPieceFlag())
        return {};
    // One point is enough, as there is no counterpart to show.
    return {{middleOf(mSame)}};
}
