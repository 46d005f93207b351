/*
 * Lets pairs of pictures sink on one strip and judges the taps on them. onProcess moves the strip
 * step by step; movePuzzle drops pairs that have gone below and adds new ones above. The pairs
 * keep their places on the strip, so heightOf is what turns a pair's own heights into those of the
 * screen and back. loadImage has to come first, since it makes the strip, the marks and the first
 * pairs that the rest builds on. Finds fill a gauge, and a full one starts the fever.
 */
#include "puzzle/modes/GameSceneScroll.h"

#include "core/ClsPublic.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "puzzle/modes/FeverBoard.h"

#include <algorithm>

namespace {

constexpr int MarksZ = 90;                                 // under the display
constexpr float ScreenTop = PairBoard::Top, HintTop = 450; // where a hint brings what it shows
constexpr float Ahead = 400;                               // above the screen, for pictures to be ready

} // namespace

// ---- the strip

Ptr<PairBoard> GameSceneScroll::makePair(const std::string &picture, Hidden hidden, bool keys) {
    const ClsPuzzle::Mirror mirror = isScratchStage() ? ClsPuzzle::Plain : ClsPuzzle::LeftRight;
    if (hidden == Hidden::Nothing)
        return create<PairBoard>(ClsPuzzle{picture, mirror, {}, {}});
    const PictureSpots spots = loadPieceImageData(picture);
    if (hidden == Hidden::Blinking)
        return create<FeverBoard>(hideForFever(picture, spots, mirror));
    Hiding wanted = hiding();
    // The caller can only take a key away, not add one that was not wanted. reloadImage does so in
    // weekly games.
    wanted.key = wanted.key && keys;
    return create<PairBoard>(hide(picture, spots, mirror, wanted));
}

Ptr<Node> GameSceneScroll::loadImage(const std::string &picture) {
    const Ptr<PairBoard> first = makePair(picture, Hidden::Differences);
    // A picture with nothing to find gives no board. This is settled before the strip and its
    // schedule exist.
    if (first->puzzle().mPieces.empty())
        return {};
    mStrip = create<Node>();
    mStrip->anchor = {0, 0};
    mStrip->add(first);
    mPairs = {first};
    mMarks = create<Node>();
    mMarks->anchor = {0, 0};
    // The marks lie in a node of their own over the strip, so movePuzzle has to give both the same
    // position.
    field().add(mMarks, MarksZ);
    addPair();

    mSpeed.begin(stage().mScrollStartSpeed, values.shipOption.factorFor(5));
    field().schedule("strip", 0, [this] { onProcess(); });
    return mStrip;
}

void GameSceneScroll::addPair() {
    raiseDifficulty();
    // Using mHidden makes a pair that arrives during a fever look like its neighbours. The new
    // pair is placed on top of the last one, so mPairs must not be empty here.
    const Ptr<PairBoard> pair = makePair(picture(++mCurPicture), mHidden);
    pair->position.y = mPairs.back()->position.y + PictureSide;
    mStrip->add(pair);
    mPairs.push_back(pair);
}

void GameSceneScroll::reloadImage(Hidden hidden) {
    mHidden = hidden;
    mMarks->removeAllChildren();
    for (Ptr<PairBoard> &pair : mPairs) {
        // The old board is held here because its slot in mPairs is overwritten while its picture
        // name and position are still needed. What was found on it is forgotten with it.
        const Ptr<PairBoard> old = pair;
        pair = makePair(old->puzzle().mPieceFileName, hidden, values.playType != PlayType::Week);
        pair->position = old->position;
        mStrip->add(pair);
        old->removeFromParent();
    }
}

void GameSceneScroll::movePuzzle(float points) {
    mStrip->position.y -= points;
    mMarks->position = mStrip->position;
    // These are loops because showHint can move the strip a long way at once. The file name is
    // read from the front pair, so pop_front comes last.
    while (heightOf(*mPairs.front()) <= -ScreenTop) {
        mPairs.front()->removeFromParent();
        forgetFiles(filesOf(mPairs.front()->puzzle().mPieceFileName));
        mPairs.pop_front();
    }
    while (heightOf(*mPairs.back()) < Ahead)
        addPair();
    for (const Ptr<PairBoard> &pair : mPairs)
        pair->sink(PairBoard::Bottom - heightOf(*pair));
}

// It stands when time is over: what the last hint shows is still there after a continue.
void GameSceneScroll::onProcess() {
    const bool open = values.mGameEndState == GameEnd::Playing || values.mGameEndState == GameEnd::Met;
    if (ClsPublic::get().getState() != State::Play || !open || !takesTaps())
        return;
    mSpeed.run(StepSeconds);
    movePuzzle(float(mSpeed.mScrollSpeed) * StepSeconds);
    if (values.mFever.mFeverLeft > 0)
        feverTimeFunc();
}

// ---- finds

void GameSceneScroll::checkPiece(Vec2 point) {
    if (!takesTaps())
        return;
    const bool fever = values.mFever.mFeverOn;
    for (const Ptr<PairBoard> &pair : mPairs) {
        // The pair is asked in its own heights and the answer is moved back. With the pair at 100,
        // a tap at 300 is tested at 200 and its find is shown at 300 again.
        const Vec2 up{0, heightOf(*pair)};
        const auto hit = pair->hitAt(point - up);
        if (!hit)
            continue;
        const bool isKey = hit->piece < 0;
        // A second tap on something already found is neither a find nor a miss.
        if (!isKey && pair->puzzle().mPieces[size_t(hit->piece)].found)
            return;
        pair->take(*hit);
        // In a fever a find changes neither speed nor gauge, and only the touched side is
        // reported.
        if (fever) {
            pair->mark(*hit, "s_check_p.png");
            return found(hit->touched + up);
        }
        // The gauge is given 3 for a key, 1 for a usual find, 0 for a very hard one and -1 for an
        // unshielded miss.
        mSpeed.find();
        if (isKey) {
            values.mFever.calcGameFeverGauge(3);
            return foundKey(hit->touched + up);
        }
        values.mFever.calcGameFeverGauge(pair->puzzle().mPieces[size_t(hit->piece)].veryHard ? 0 : 1);
        pair->mark(*hit);
        return found(hit->touched + up, {hit->other + up});
    }
    const auto wasFound = [&](const Ptr<PairBoard> &pair) {
        return pair->wasFound(point - Vec2{0, heightOf(*pair)});
    };
    if (ClsPublic::get().getState() != State::Play || std::ranges::any_of(mPairs, wasFound))
        return; // in a lesson nothing is lost
    if (fever)
        return missed(point);
    // A shield spares speed and gauge, but the miss is still reported below.
    if (values.mShieldCount == 0) {
        mSpeed.miss();
        values.mFever.calcGameFeverGauge(-1);
    }
    missed(point, {mPairs.front()->otherSide(point)});
}

void GameSceneScroll::finAnimation_correctMark() {
    // Several marks may end one after the other. Without the look at mFeverOn, a later one would
    // start the fever again.
    if (!values.mFever.mFeverOn && values.mFever.isFull())
        runAnimation_Fever();
}

std::vector<PairBoard::Hit> GameSceneScroll::unfound() const {
    std::vector<PairBoard::Hit> all;
    if (!takesTaps())
        return all;
    for (const Ptr<PairBoard> &pair : mPairs)
        for (int i = 0; auto hit = pair->unfound(i); ++i) {
            hit->touched.y += heightOf(*pair);
            hit->other.y += heightOf(*pair);
            all.push_back(*hit);
        }
    // hints relies on this order from low to high when it stops at the first spot above the
    // screen.
    std::ranges::sort(all, {}, [](const PairBoard::Hit &hit) { return hit.touched.y; });
    return all;
}

std::vector<std::vector<Vec2>> GameSceneScroll::hints() const {
    std::vector<std::vector<Vec2>> all;
    for (const PairBoard::Hit &hit : unfound()) {
        if (hit.touched.y <= PairBoard::Bottom)
            continue;
        // A spot above the screen is thus offered only when none is left on it, and then just the
        // lowest one.
        if (hit.touched.y >= ScreenTop && !all.empty())
            break; // only when nothing is left on the screen
        all.push_back({hit.touched});
        if (hit.touched != hit.other)
            all.back().push_back(hit.other);
    }
    return all;
}

std::vector<Vec2> GameSceneScroll::hotSpots() const {
    std::vector<Vec2> spots = PairScene::hotSpots();
    // hints may name a spot above the screen, which can't be tapped yet.
    std::erase_if(spots, [](Vec2 spot) { return spot.y >= ScreenTop; });
    return spots;
}

// When all on the screen is found, the next one comes down to it.
void GameSceneScroll::showHint() {
    // A spot at 700 moves the strip down by 250, to 450. The move comes before the hint is shown,
    // so that the hint appears at the new place.
    if (const std::vector<Vec2> points = hintPoints(); !points.empty() && points.front().y >= ScreenTop)
        movePuzzle(points.front().y - HintTop);
    PairScene::showHint();
}

// ---- the course of a game

void GameSceneScroll::startClock(float seconds) {
    timeStop();
    field().after("clock", seconds, [this] { timeStart(); });
}

// The strip moves before the clock does.
void GameSceneScroll::reveal(const std::function<void()> &done) {
    done();
    startClock(1);
}
