// A game begins, and how it ended.

#include "core/ClsGameRecord.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Gallery.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/words/Events.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "net/Belongings.h"
#include "net/GameData.h"
#include "net/People.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

// ---- start

void askStart(Body &body) {
    const ClsPublic &state = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    body.secret("stage_type", record.recordKind);
    body.secret("play_stage", record.recordStage);
    body.secret("use_hkey", record.recordKeysUsed);
    // Items and goal go along for each kind of game; the group and chapter below only for a game
    // played in a book.
    addChosenItems(body);
    body.secret("Goal_type", state.mStageEntry->mMissionType);
    if (isBook(state.mPlayType)) {
        body.secret("group_id", state.mSpecial->mGroupId);
        body.secret("id", state.mSpecial->mSpecialId);
    }
}

void readStart(const Answer &answer) {
    Play &play = *ClsPublic::get().mPlay;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // The kind comes from the request, not from the current state, so the counter that goes up is
    // the one of the game that was asked for. askResult later sends the same counters as
    // "play_cnt": if 11 games were saved before this answer, the result of this one says 12.
    if (answer.asked().number("stage_type") == RecordKind::Hidden)
        saved.setPlayCntHidden(saved.getPlayCntHidden() + 1);
    else
        saved.setPlayCnt(saved.getPlayCnt() + 1);
    readPlayId(answer);
    play.mFreeItemOn = answer["free_item_flag"].integer();
    play.mRecommendOn = answer["is_recomitem_flag"].integer();
    play.mRecommendKind = answer["recomitem"].integer(None);
}

// ---- result

// The last stage of the section that the game belongs to.
int lastOfSection(const ClsGameRecord &record) {
    // Sections and stages count from 0, and a section has two hidden stages. Hidden stage 5 gives
    // 5 / 2 = 2, so the result is the last stage of the third section, 3 * StagesInSection - 1.
    // Both kinds thus end up on a number of the ordinary map.
    constexpr int HiddenInSection = 2;
    const int section = record.recordKind == RecordKind::Hidden ? record.recordStage / HiddenInSection
                                                                : record.recordStage / StagesInSection;
    return StagesInSection * section + StagesInSection - 1;
}

// Serves GameResult and ThemeResult alike, which is why several values depend on the play type.
// Most of them come from the game's record, which must still hold the finished game when this
// runs.
void askResult(Body &body) {
    const ClsPublic &state = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    const ClsSharedPreferences &saved = ClsSharedPreferences::get();
    addScore(body);
    body.secret("play_stage", record.recordStage);
    body.secret("is_missionclear", record.recordCleared);
    body.secret("starscore", record.recordStars);
    body.secret("is_hiddenopen", record.recordHiddenOpen);
    body.secret("hidden_stage", record.recordHiddenStage);
    body.secret("main_gametype", record.recordGameType);
    body.secret("sub_gametype", record.recordStageValue);
    body.secret("Goal_type", record.recordGoalType);
    // Despite its name this is a stage number, the last of its section. That is what "block_id"
    // wants, and the index into mBlockMissions has to divide it by StagesInSection again.
    const int section = lastOfSection(record);
    body.secret("block_id", section);
    // A map game sends the flag held for its section and an event game sends 0. For other play
    // types the field is left out altogether.
    if (state.mPlayType == PlayType::Map)
        body.secret("block_mission_openflag", state.mMap->mBlockMissions[section / StagesInSection].openflag);
    else if (state.mPlayType == PlayType::Event)
        body.secret("block_mission_openflag", 0);
    body.secret("tuto_no", ClsProfile::get().mMenuTutorialStep);
    // On the map the chapter that the game opens, if any; else the one that is played.
    const SpecialWorlds &special = *state.mSpecial;
    const bool onMap = state.mPlayType == PlayType::Map;
    body.secret("group_id", onMap ? special.mJustOpened : special.mGroupId);
    // Only the last two digits of the opened stage are sent: 203 goes out as 3, next to the group
    // in mJustOpened.
    body.secret("id", onMap ? special.mJustOpenedStage % 100 : special.mSpecialId);
    body.secret("is_specialopen", record.recordSpecialOpen);
    body.secret("play_cnt",
                state.mGameType == GameMode::Hidden ? saved.getPlayCntHidden() : saved.getPlayCnt());
}

// Compares the server's answer with what is held here, and reports progress only where the answer
// is ahead. Each comparison therefore has to come before the old value is replaced.
void readProgress(const Answer &answer) {
    constexpr int LastTold = 17; // further stages aren't counted one by one
    ClsPublic &state = ClsPublic::get();
    MapProgress &map = *state.mMap;
    const int kind = answer.asked().number("stage_type");
    // With no stage in the answer the current one stands in, so nothing counts as progress. The
    // clamp keeps the value within the map, since pictures are opened by it afterwards.
    const int stage = std::clamp(answer["stage"].integer(state.mReachedStage), 0, MapStages);
    if (stage > state.mReachedStage) {
        ClsKakao::facebookEventNor("", 4, stage, 0, 0, 0);
        // The stage reached is one past the stage won: reaching 5 reports STAGE_4_CLEAR. The names
        // run from STAGE_1_CLEAR to STAGE_16_CLEAR, the last one on reaching 17.
        if (kind == RecordKind::Map && stage >= 2 && stage <= LastTold)
            ClsPublic::setScreenTracking("STAGE_" + std::to_string(stage - 1) + "_CLEAR");
    }
    // Must follow the comparison above, or no stage would ever look new. It is set even if the
    // server's stage is lower, so the server has the last word.
    state.mReachedStage = stage;

    constexpr int FirstWon = 2;
    // Reported only while the count held is still below 2, which is why this stands before
    // readHiddenCount. Later hidden games that answer 2 again find the count already there.
    if (kind == RecordKind::Hidden && answer["hidden_stage"].integer() == FirstWon &&
        map.mHiddenStageNow < FirstWon)
        ClsPublic::setScreenTracking("FIRST_HIDDENSTAGE_CLEAR");
    readHiddenCount(answer);
    jsonValueToInt(answer["total_star"], map.mTotalStar);
    // Pictures open by the progress just stored, so both calls come after the stage, the hidden
    // count and the stars.
    openReachedPictures();
    openSpecialPictures();
}

// Rebuilds the list of those whose rank the game has changed. Rank, score and message flag are
// written into the row that playerOrFriend finds, and that row then goes into the list. A user it
// can't find is passed over.
void readRankUps(const Answer &answer) {
    Ranking &ranking = *ClsPublic::get().mRanking;
    ranking.mMyRankList.clear();
    for (const Json &row : answer["rankuplist"].list())
        if (const FriendRow place = playerOrFriend(row["user_id"].text())) {
            place->setStageRank(row["rank"].number());
            place->setStageScore(row["score"].number());
            place->setIsMsg(row["is_msg"].number());
            ranking.mMyRankList.push_back(place);
        }
    // -1 stands for an answer that doesn't say; readThemeResult sets both flags to the same value
    // by hand.
    ranking.mRankUp = answer["is_rankup"].integer(-1);
    ranking.mStageUp = answer["is_stageup"].integer(-1);
    ranking.mStageUpUserId = answer["stageup_userid"].text();
    jsonValueToInt(answer["stageup_userid_ship_id"], ranking.mStageUpShipId);
}

// The piece of a picture that the game has brought.
void readNewPiece(const Answer &answer) {
    // Pairs a row of the gallery with the category under which a completed picture is kept: a
    // picture in row 1 gives category 4, one in row 0 gives 5. The lookup below reads its find
    // without a check, so a new gallery row needs an entry here too.
    constexpr struct {
        int row, category;
    } categories[] = {{1, 4}, {0, 5}, {2, 6}, {3, 7}};
    Gallery &gallery = *ClsPublic::get().mGallery;
    // Cleared first, so that a piece or a completed picture from the game before isn't taken for
    // this one's.
    gallery.mLastCompletedPicture = gallery.mLastCompletedCategory = None;
    gallery.mNewPiecePicture = gallery.mNewPieceIndex = None;
    // A game without a piece gives a row below 0 and leaves all four fields at None. The gallery
    // itself is read afterwards in either case.
    if (const GalleryPlace place = galleryPlace(answer["gallery_id"].integer()); place.row >= 0) {
        gallery.mNewPiecePicture = place.picture;
        gallery.mNewPieceIndex = answer["puzzle_id"].integer();
        if (answer["is_complete"].integer()) {
            gallery.mLastCompletedPicture = place.picture;
            gallery.mLastCompletedCategory =
                std::ranges::find(categories, place.row, [](const auto &it) { return it.row; })->category;
        }
    }
    readGallery(answer);
}

// Hands the parts of one large answer to their readers. readRankUps and readProgress are called
// here and not for theme games, as only these results move the player on the map and among
// friends.
void readResult(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    Packages &offers = *state.mPackages;
    ThemedEvents &themes = *state.mThemes;
    readMyRank(answer);
    readRankList(answer, RankOf::Game);
    readRankUps(answer);
    readProgress(answer);
    readTopScores(answer);
    readRecommendedShips(answer);
    jsonValueToInt(answer["tuto_no"], ClsProfile::get().mMenuTutorialStep);
    readOffer(answer["ar_HintPackageShow"], offers.mHint);
    readOffer(answer["ar_3starPackageShow"], offers.m3star);
    readOffer(answer["ar_RetryPackageShow"], offers.mRetry);
    readOffer(answer["ar_LimitPackageShow"], offers.mLimit);
    readNewPiece(answer);
    readThemeStars(answer["kelpy_star_cnt"], PlayType::Kelpy);
    readThemeStars(answer["zambrel_star_cnt"], PlayType::Zambrel);
    jsonValueToInt(answer["is_kelpyappear"], themes.kelpy.appears);
    jsonValueToInt(answer["is_zambrelappear"], themes.zambrel.appears);
    jsonValueToInt(answer["kelpy_stage"], themes.kelpy.stage);
    jsonValueToInt(answer["zambrel_stage"], themes.zambrel.stage);
    state.checkConchMake();
}

// The shorter answer of a theme game: the piece, the stars and the stages of the themes. It has no
// reading of ranks, so both flags are set to -1 here; otherwise those of the last map game would
// still stand.
void readThemeResult(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    ThemedEvents &themes = *state.mThemes;
    state.mRanking->mRankUp = state.mRanking->mStageUp = -1;
    readNewPiece(answer);
    readThemeStars(answer["kelpy_star_cnt"], PlayType::Kelpy);
    jsonValueToInt(answer["kelpy_stage"], themes.kelpy.stage);
    readThemeStars(answer["zambrel_star_cnt"], PlayType::Zambrel);
    readThemeStars(answer["tarisa_star_cnt"], PlayType::Tarisa);
    state.checkConchMake();
}

// ---- Tarisa's world costs coins or keys

void readTarisa(const Answer &answer) {
    // The stage of this world is taken when entering it; readThemeResult reads only its stars,
    // though it reads a stage for Kelpy.
    jsonValueToInt(answer["tarisa_stage"], ClsPublic::get().mThemes->tarisa.stage);
}

// The two results share askResult and differ in their readers. EnterTarisa sends nothing of its
// own, hence the nullptr.
constexpr Command commands[] = {
    {Cmd::StartGame, Script::Rank, askStart, readStart},
    {Cmd::GameResult, Script::Rank, askResult, readResult},
    {Cmd::ThemeResult, Script::Rank, askResult, readThemeResult},
    {Cmd::EnterTarisa, Script::Rank, nullptr, readTarisa},
};

} // namespace

const std::span<const Command> gameCommands = commands;
