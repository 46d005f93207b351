#pragma once

#include "core/Encoded.h"
#include "core/Slots.h"

#include <cstdint>
#include <optional>

// Finds that follow one another quickly make a chain, and each find of a chain is worth more than the last.
// Its clock is the time played, in milliseconds: what stops the game doesn't break a chain.
struct Combo {
    int mComboWindow = 3000;              // the longest gap
    Encoded mComboCount;                  // 0 at the first find, 1 at the second
    Encoded mComboMax;                    // of this game
    std::optional<int64_t> mLastFindTime; // nothing: the next find begins a chain
    bool mComboOn = false;
    float mComboPoint = 0; // points of the chain's last find

    bool find(int64_t now);             // true when it goes on a chain
    bool isGameComb(int64_t now) const; // true once the chain has lapsed
    void end();                         // a miss, or time over
};

// What makes every find worth more.
struct PointBonus {
    double ship = 1;     // a factor
    int cardPercent = 0; // of the compass card
    bool weekly = false; // the weekly ranking's chains grow more slowly
};

struct GameScore {
    Encoded mGameScore;
    Encoded mBaseScore, mComboScore, mFeverScore, mTimeBonusScore, mPerfectBonus; // its parts, for the record

    // Books a find worth so many points before its bonuses and returns what it came to.
    int calcGameScore(int points, Combo &combo, const PointBonus &bonus, bool fever);
    int calcGameScore(int points, const PointBonus &bonus, bool fever); // the same without the chain
};

int whole(double points); // without its fraction, and never more than an int holds

// Points of one find, before any bonus. For turned tiles: how many there were.
int findPoints(int gameType, int turnedTiles = 1);
constexpr int DrivenOffPoints = 20; // for a whale or a crab

// ---- stars

enum class Stars { None, Three, Four }; // the fourth is the rainbow
Stars starsOf(int playType, int gameType, bool rainbowOpen);

int starsFor(int score, const Slots<int, 4> &cutLine, Stars kind);

// How far the score has come on the way to the last star, from 0 to 1, and where on it a star stands.
float scoreShare(int score, const Slots<int, 4> &cutLine, Stars kind);
float starShare(int star, const Slots<int, 4> &cutLine, Stars kind);
