/*
 * Turns finds into points and points into stars. Combo::find() has to run first for a find, since
 * calcGameScore() reads the chain's length from the combo and keeps the chain's running points
 * there. The parts of the score are booked beside the total, and a score is measured against the
 * stage's cut lines.
 */
#include "puzzle/rules/Score.h"

#include "core/Modes.h"

#include <algorithm>
#include <limits>

namespace {

// By how much a find of a chain is worth more than the one before it.
float growth(int count, bool weekly) {
    if (count <= 5)
        return weekly ? 1.01f : 1.03f;
    // After 100 links a weekly chain keeps its worth but grows no further.
    if (weekly)
        return count <= 100 ? 1.02f : 1;
    return 1.06f;
}

int withBonus(int points, const PointBonus &bonus) {
    points = whole(points * bonus.ship);
    // The card's share is taken of the points the ship has raised: 500 with ship 1.5 and card 50
    // is 750, then 1125.
    return whole(points + int(float(points) * (float(bonus.cardPercent) / 100)));
}

int topCut(const Slots<int, 4> &cutLine, Stars kind) {
    return kind == Stars::None ? 0 : cutLine[kind == Stars::Four ? 3 : 2];
}

} // namespace

int whole(double points) {
    // A double beyond the range of int must not be converted, so it is capped first.
    return int(std::min(points, double(std::numeric_limits<int>::max())));
}

bool Combo::find(int64_t now) {
    // A gap of exactly the window still chains.
    const bool chained = mLastFindTime && now - *mLastFindTime <= mComboWindow;
    mLastFindTime = now;
    mComboOn = chained;
    if (chained) {
        mComboCount += 1;
        mComboMax = std::max<int>(mComboMax, mComboCount);
    } else {
        mComboCount = 0;
        mComboPoint = 0;
    }
    return chained;
}

bool Combo::isGameComb(int64_t now) const {
    // find() and end() leave mComboOn true only while there is a time to read.
    return mComboOn && now - *mLastFindTime >= mComboWindow;
}

void Combo::end() {
    mLastFindTime.reset();
    mComboOn = false;
    mComboCount = 0;
}

int GameScore::calcGameScore(int points, Combo &combo, const PointBonus &bonus, bool fever) {
    const int count = combo.mComboCount;
    if (count < 1)
        return calcGameScore(points, bonus, fever);
    const int plain = withBonus(points, bonus);
    // The fraction is kept from link to link: 500 gives 515 and then 530.45, booked as 530. After
    // the first link the chain's own points count, not those passed in.
    combo.mComboPoint = (count == 1 ? float(plain) : combo.mComboPoint) * growth(count, bonus.weekly);
    const int chained = whole(combo.mComboPoint);
    // Long chains report only what their last find has brought.
    if (count <= 5)
        mComboScore += chained - plain;
    else
        mComboScore = chained - plain;
    mBaseScore += plain;
    if (fever)
        mFeverScore += whole(double(mGameScore) + combo.mComboPoint);
    mGameScore += chained;
    return chained;
}

int GameScore::calcGameScore(int points, const PointBonus &bonus, bool fever) {
    points = withBonus(points, bonus);
    mBaseScore += points;
    if (fever)
        mFeverScore += points;
    mGameScore += points;
    return points;
}

int findPoints(int gameType, int turnedTiles) {
    switch (gameType) {
    case GameMode::Match:
    case GameMode::Hidden:
        return 200;
    case GameMode::Rotate:
        return 500 * turnedTiles;
    default:
        return 500;
    }
}

Stars starsOf(int playType, int gameType, bool rainbowOpen) {
    if (playType == PlayType::Week)
        return Stars::None;
    if (playType == PlayType::Map && gameType != GameMode::Hidden && rainbowOpen)
        return Stars::Four;
    return Stars::Three;
}

int starsFor(int score, const Slots<int, 4> &cutLine, Stars kind) {
    // From the top down, so the highest star reached wins; a cut line of 0 is no star.
    for (int star = kind == Stars::Four ? 4 : kind == Stars::Three ? 3 : 0; star > 0; --star)
        if (cutLine[star - 1] > 0 && score >= cutLine[star - 1])
            return star;
    return 0;
}

float scoreShare(int score, const Slots<int, 4> &cutLine, Stars kind) {
    const int top = topCut(cutLine, kind);
    return top > 0 ? std::min(float(score) / float(top), 1.0f) : 0;
}

float starShare(int star, const Slots<int, 4> &cutLine, Stars kind) {
    // Here star counts from 0, while starsFor() returns 1 for the first.
    return scoreShare(cutLine[star], cutLine, kind);
}
