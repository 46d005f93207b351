/*
 * Plays the pictures of a two-picture game on a PairBoard. The stage and the tutorial decide what
 * is hidden, the board tells what a tap meets, and the result goes to `found`, `foundKey` or
 * `missed` of the base class. The board's found flags also decide what hints still point at.
 */
#include "puzzle/PairScene.h"

#include "core/ClsPublic.h"
#include "core/state/StageBlock.h"

namespace {

constexpr int BarZ = 15; // over what differs, under its marks

std::vector<Vec2> placesOf(const std::optional<PairBoard::Hit> &hit) {
    return hit ? std::vector<Vec2>{hit->touched, hit->other} : std::vector<Vec2>{};
}

} // namespace

Hiding PairScene::hiding() const {
    // The ship's factor is 1 without a bonus, so just what exceeds 1 is added to the stage's
    // ratio.
    const double keys = stage().mKeyRatio + (values.shipOption.factorFor(0) - 1);
    const bool practisesKey = mTutorialImage.key_name >= 0;
    Hiding hiding{.count = stage().mDifficultyCount,
                  .differences = stage().mDiffCountStart,
                  .key = practisesKey || ClsPublic::getRandValue(0, 100) < int(keys * 100 + 0.001),
                  .firstSpots = mTutorialImage.diff_img_name,
                  .keySpot = mTutorialImage.key_name};
    if (hiding.firstSpots.size() > 1) // found one after the other, with no others among them
        hiding.differences = int(hiding.firstSpots.size());
    return hiding;
}

Ptr<Node> PairScene::loadImage(const std::string &picture) {
    ClsPuzzle puzzle = hide(picture, loadPieceImageData(picture), drawMirror(stage()), hiding());
    if (puzzle.mPieces.empty())
        return {}; // it could never be finished
    // Has to be read before the puzzle is moved into the board.
    values.mPictureTotal = int(puzzle.mPieces.size());
    mPair = create<PairBoard>(std::move(puzzle));
    const Ptr<Sprite> bar = create<Sprite>("ui/midbar.webp");
    bar->position = {PairBoard::Right, (PairBoard::Top + PairBoard::Bottom) / 2};
    mPair->add(bar, BarZ);
    return mPair;
}

std::vector<std::string> PairScene::filesOf(const std::string &picture) const {
    std::vector<std::string> files = PuzzleScene::filesOf(picture);
    const PictureSpots spots = loadPieceImageData(picture);
    // Which spots will be drawn is not known yet, so the overlays of all lists are named.
    for (const SpotList *list : {&spots.lists[0], &spots.lists[1], &spots.lists[2], &spots.keys})
        for (size_t spot = 0; spot < list->places.size(); ++spot)
            files.push_back(overlayFile(picture, *list, int(spot)));
    return files;
}

void PairScene::checkPiece(Vec2 point) {
    const auto hit = mPair->hitAt(point);
    if (!hit)
        return mPair->wasFound(point) ? void() : missed(point, {mPair->otherSide(point)});
    mPair->take(*hit);
    if (hit->piece < 0)
        return foundKey(hit->touched);
    mPair->mark(*hit);
    found(hit->touched, {hit->other});
}

std::vector<std::vector<Vec2>> PairScene::hints() const {
    std::vector<std::vector<Vec2>> all;
    // Nothing is taken in between, so the list's size is the number of the next unfound piece. The
    // key is left out; `keyPoints` gives it.
    while (const auto hit = mPair->unfound(int(all.size())))
        all.push_back(placesOf(hit));
    return all;
}

std::vector<Vec2> PairScene::keyPoints() {
    return placesOf(mPair->key());
}
