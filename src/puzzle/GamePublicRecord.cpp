/*
 * Writes a finished game into the shared record and then chooses where the player goes.
 * saveGameRecord() has to run before moveScene(), which reads from the record whether the game was
 * won. moveMenuScene() leaves for the map without looking at the record.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/GalleryPicture.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "puzzle/GamePublic.h"

#include <utility>

namespace {

constexpr int CoinsForWeek = 30, CoinsForWin = 50, CoinsForLoss = 10;

// Kinds of the compass card that count at the end
constexpr int CoinCard = 3, KeyCard = 7;

// A week game starts from 30 however it ends, others from 50 or 10, and a win in a themed world
// counts double. A themed win with a ship factor of 1.5 and a coin card of 2 gives 50, 100, 150
// and then 300. Ship and card help after a loss too.
int coinsFor(const GameValues &game, bool success, const ClsGameRecord &record) {
    int coins = game.playType == PlayType::Week ? CoinsForWeek : success ? CoinsForWin : CoinsForLoss;
    if (success && isThemed(game.playType))
        coins *= 2;
    // The fraction is dropped before the card multiplies: 10 coins with a factor of 1.25 are 12,
    // and a card of 3 makes them 36, not 37.
    coins = int(coins + coins * (game.shipOption.factorFor(2) - 1));
    return record.recordCardKind == CoinCard ? coins * record.recordCardValue : coins;
}

int rankOnStage() {
    const FriendRow own = findUser(ClsPublic::get().mRanking->mMyRankList, ClsProfile::get().mUserId);
    // 0 when the player has no row in the ranking list.
    return own ? own->getStageRank() : 0;
}

// A chapter of Hollo's or Mervala's world, 101 and up or 201 and up, that is still closed.
bool opensChapter(int specialStage) {
    const int world = specialStage / 100, chapter = specialStage % 100;
    // Chapters count from 1 and the arrays from 0, so 205 looks at [1][4]. The world is tested
    // first: a negative number for no stage, such as -1, gives world 0 and never reaches the
    // arrays.
    return (world == 1 || world == 2) && !ClsPublic::get().mSpecial->mChapters[world - 1][chapter - 1].open;
}

} // namespace

void GamePublic::saveGameRecord(bool success, int hiddenStage, int specialStage) {
    ClsPublic &game = ClsPublic::get();
    ClsGameRecord &record = ClsGameRecord::get();
    const GameScore &score = values.mScore;
    const Stars stars = starsOf(values.playType, values.gameType, rainbowOpen(mStageArg));
    record.recordCleared = success;
    record.recordScore = score.mGameScore;
    record.recordStars = success ? starsFor(score.mGameScore, stage().mStarCutLine, stars) : 0;
    record.recordBaseScore = score.mBaseScore;
    record.recordBonusScore = score.mTimeBonusScore;
    record.recordComboScore = score.mComboScore;
    record.recordFeverScore = score.mFeverScore;
    game.mWeek->mLastPerfectBonus = score.mPerfectBonus;
    record.recordMaxCombo = values.mCombo.mComboMax;
    // A week game leaves the rank in the record as it was.
    if (values.playType != PlayType::Week)
        record.recordRank = rankOnStage();
    // Unlike the coin card, this one needs a win: two keys found and a card of 3 make five keys,
    // after a loss they stay two.
    const bool keyCard = success && record.recordCardKind == KeyCard;
    record.recordKeysGained = values.mCounts.mKeyCount + (keyCard ? record.recordCardValue : 0);
    record.recordCoinsGained = coinsFor(values, success, record);
    record.recordPlayTime = values.mTime.mUsedTimeSum;
    record.recordRemainTime = values.mTime.mLeftTimeSum;
    record.recordWhaleCount = values.mWhaleTouchCount;
    record.recordCrabCount = values.mCrabTouchCount;

    const bool onMap = values.playType == PlayType::Map;
    // The tests stand in this order so that a negative number, for no hidden stage, is never used
    // as an index. A stage that is open already does not count as opened again.
    const bool hidden = onMap && hiddenStage >= 0 && !game.mMap->mHiddenStageOpen[hiddenStage];
    record.recordHiddenOpen = hidden;
    record.recordHiddenStage = hidden ? hiddenStage : -1;
    const bool special = onMap && opensChapter(specialStage);
    record.recordSpecialOpen = special;
    // Both are written after each game, with 0 when nothing opens, so that an earlier opening is
    // not announced again. Stage 203 leaves 2 and 203.
    game.mSpecial->mJustOpened = special ? specialStage / 100 : 0;
    game.mSpecial->mJustOpenedStage = special ? specialStage : 0;
}

void GamePublic::moveScene() {
    ClsSound::stopBgm(); // a visit to another app has begun it again
    ClsGameRecord &record = ClsGameRecord::get();
    if (values.playType == PlayType::Week)
        return toWeekResult();
    if (record.recordCleared) { // a hidden stage's wheel turns until its picture is complete
        const GalleryPicture island{GalleryCategory::Islands, record.recordStage};
        return values.gameType == GameMode::Hidden && !island.isFull() ? toRoulette() : toResult();
    }

    ClsPublic &game = ClsPublic::get();
    game.setState(State::Failed);
    // A lost themed game returns to the ordinary map. The play type is kept as the previous one
    // before it is overwritten, and no stage stays chosen.
    if (isThemed(values.playType)) {
        game.mPrevPlayType = values.playType;
        game.mPlayType = PlayType::Map;
        record.recordStage = None;
    }
    toMap();
}

void GamePublic::moveMenuScene() {
    ClsSound::stopBgm();
    ClsPublic &game = ClsPublic::get();
    // The replay stage is read and cleared in one go, so it decides about a single return to the
    // map. Without one, the wish is reset as well.
    const bool replays = std::exchange(game.mPlay->mReplayStage, None) != None;
    game.mMap->mWish = {.to = replays ? Code::LostToItemChoice : None};
    toMap();
}
