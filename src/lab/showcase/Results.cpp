/*
 * Shows what comes after a game: the result of a stage or of the race, and the popups that can
 * follow it, such as a friend passed, a picture finished or a chest. wonGame and raceGame start a
 * fresh ClsGameRecord, fill it together with the shared state, and create the result layer. Extras
 * such as a piece are added by winPiece, passFriend and completePicture. Since wonGame wipes such
 * extras, those meant for its layer must follow it.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "lab/Exhibits.h"
#include "lab/MapWith.h"
#include "lab/Showcase.h"
#include "lab/World.h"
#include "stage/GachaBox.h"
#include "stage/GamePuzzleCompleteLayer.h"
#include "stage/GameRankUpLayer.h"
#include "stage/GameStageUpLayer.h"
#include "stage/GameSuccessLayer.h"
#include "stage/NewPiece.h"
#include "weekrank/WeekRankGameResult.h"
#include "weekrank/WeekRankPopups.h"

namespace {

// The defaults are an ordinary win on the map, so an entry names only what differs, and {} is the
// plain case. Designated initializers must keep the order in which the fields are declared.
struct Won {
    int world = PlayType::Map;
    int stage = 20;
    int score = 8460, stars = 3;
    int mode = GameMode::Pair;
};

NodePtr wonGame(const Won &won) {
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = won.world;
    // Cut lines at 30, 50 and 80 percent of the score, rounded down: 8460 gives 2538, 4230 and
    // 6768, and 7 gives 2, 3 and 5. The stars in the record don't come from these lines but from
    // won.stars.
    game.mStageGame->mStarCutLine[0] = won.score * 3 / 10;
    game.mStageGame->mStarCutLine[1] = won.score * 5 / 10;
    game.mStageGame->mStarCutLine[2] = won.score * 8 / 10;
    ClsGameRecord &record = ClsGameRecord::get();
    // Assigning a new record drops whatever an earlier exhibit left in the fields not set below.
    record = ClsGameRecord();
    record.recordStage = won.stage;
    record.recordGameType = won.mode;
    record.recordCleared = true;
    record.recordScore = won.score;
    record.recordStars = won.stars;
    record.recordCoinsGained = 120;
    record.recordKeysGained = 2;
    Gallery &gallery = *game.mGallery;
    // No new piece, no finished picture, no rank gained: a plain win starts without extras, even
    // if the exhibit before had them.
    gallery.mNewPiecePicture = gallery.mNewPieceIndex = None;
    gallery.mLastCompletedPicture = gallery.mLastCompletedCategory = None;
    game.mRanking->mRankUp = game.mRanking->mStageUp = -1;
    return create<GameSuccessLayer>();
}

void completePicture(int category, int picture) {
    ClsPublic::get().mGallery->mLastCompletedCategory = category;
    ClsPublic::get().mGallery->mLastCompletedPicture = picture;
}

// The first three say what is in the chest, with None for what it isn't: chest(2, None, None, 3)
// has goods, chest(None, None, 53, 1) a ship. The four totals are the same in either case.
NodePtr chest(int goods, int item, int ship, int count) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    rewards.mGacha[0] = goods;
    rewards.mGacha[1] = item;
    rewards.mGacha[2] = ship;
    rewards.mGacha[3] = count;
    rewards.mGachaRuby = 60;
    rewards.mGachaCoin = 25456;
    rewards.mGachaSora = 5;
    rewards.mGachaKey = 87;
    return create<GachaBox>(false);
}

// A game of the race: with a record, a new level and a friend passed, or just played.
NodePtr raceGame(bool celebrates, int score) {
    // Also called for the state it leaves behind: three entries drop the layer it returns and
    // create a popup of their own.
    ClsPublic &game = ClsPublic::get();
    game.mPlayType = PlayType::Week;
    ClsGameRecord &record = ClsGameRecord::get();
    record = ClsGameRecord();
    record.recordScore = score;
    record.recordCoinsGained = 30;
    record.recordKeysGained = 1;
    ClsProfile &player = ClsProfile::get();
    // When celebrating, the level goes from 11 to 12 and the experience falls from 150 to 30.
    // Otherwise the level stays at 11 and the experience grows by one, to 151.
    player.mWeekLevelPrev = 11;
    player.mWeekLevel = celebrates ? 12 : 11;
    player.mWeekExpPrev = 150;
    player.mWeekExp = celebrates ? 30 : 151;
    player.mWeekScore = player.mAllBestScore = score;
    player.mWeekRank = 1234;
    player.mWeekFriendRank = 3;
    player.mWeekBestFlag = player.mWeekLevelUp = celebrates;
    Week &week = *game.mWeek;
    // Whole-number division: 14520 gives a bonus of 1452, while a score of 7 gives 0.
    week.mLastPerfectBonus = score / 10;
    week.mUpDownFlag = celebrates;
    week.mRankGap = 1560;
    week.mRankUp = celebrates ? 1 : -1;
    // Needs at least four friends in the list, so the profile must be filled before a race game is
    // shown.
    week.mRankUpUserId = player.mFriendList[3]->getUserId();
    week.mRankUpScore = score / 2;
    week.mRankUpLevel = 9;
    return create<WeekRankGameResult>();
}

const Exhibit exhibits[] = {
    {"排名賽成績", [] { return raceGame(true, 14520); }},
    {"排名賽七位數", [] { return raceGame(false, 1'234'567); }},
    {"排名賽一位數", [] { return raceGame(false, 7); }},
    {"排名賽新紀錄",
     [] {
         raceGame(true, 1'234'567);
         return create<WeekRankGameBestScoreLayer>();
     }},
    {"排名賽升級",
     [] {
         raceGame(true, 14520);
         return create<WeekRankGameLevelUp>();
     }},
    {"排名賽超越",
     [] {
         raceGame(true, 14520);
         return create<WeekRankGameRankUpLayer>();
     }},

    {"過關", [] { return wonGame({}); }},
    {"過關一位數", [] { return wonGame({.stage = 61, .score = 7, .stars = 1}); }},
    {"過關七位數", [] { return wonGame({.stage = 60, .score = 1'234'567, .stars = 4}); }},
    {"隱藏過關", [] { return wonGame({.stage = 3, .mode = GameMode::Hidden}); }},
    {"島嶼最後一關", [] { return wonGame({.world = PlayType::Event2, .stage = 17, .stars = 2}); }},
    {"荷洛過關", [] { return wonGame({.world = PlayType::Hollo, .stage = 3}); }},
    {"凱比過關", [] { return wonGame({.world = PlayType::Kelpy}); }},
    {"小丑過關",
     [] {
         // The result is kept in a variable because the piece has to be won after wonGame, which
         // would otherwise clear it again.
         const NodePtr result = wonGame({.world = PlayType::Zambrel, .stars = 2});
         winPiece(2, 8, 4);
         return result;
     }},
    {"人魚過關", [] { return wonGame({.world = PlayType::Tarisa}); }},
    {"全部一起",
     [] {
         // winPiece counts by gallery row and completePicture by category, hence 2 and 6 for the
         // first number, with picture 11 in both.
         const NodePtr result = wonGame({.world = PlayType::Tarisa});
         passFriend();
         winPiece(2, 11, 4);
         completePicture(6, 11);
         return result;
     }},
    {"贏得拼圖",
     [] {
         // The tutorial step has to be in place before wonGame creates the layer.
         ClsProfile::get().mMenuTutorialStep = FirstStep::FirstPiece;
         winPiece(1, 0, 1);
         const NodePtr result = wonGame({.stage = 1, .stars = 1});
         // Won a second time, since wonGame has just reset mNewPiecePicture and mNewPieceIndex.
         winPiece(1, 0, 1);
         return result;
     }},
    {"整片大海", [] { return fillWorld(MapStages - 1), mapWith([](MenuScene &) {}); }},
    {"排名上升",
     [] {
         passFriend();
         return create<GameRankUpLayer>();
     }},
    {"超越好友",
     [] {
         passFriend();
         return create<GameStageUpLayer>();
     }},
    {"拼圖完成",
     [] {
         // No wonGame here, so nothing wipes the picture before the layer is created.
         completePicture(4, 1);
         return create<GamePuzzleCompleteLayer>();
     }},
    {"新拼圖",
     [] {
         winPiece(2, 5, 4);
         return create<NewPiece>();
     }},
    {"寶箱", [] { return chest(2, None, None, 3); }},
    {"寶箱的船", [] { return chest(None, None, 53, 1); }},
};

} // namespace

NodePtr resultsRoom() {
    return create<ExhibitRoom>("過關以後", exhibits);
}
