/*
 * Carries the figures of a game to the server and what the server says about a stage back into
 * memory. The adders copy ClsGameRecord and ClsPublic as they stand at the call, so those must be
 * filled before a request is built. The mission, obstacle and cut line readers write into what the
 * caller hands them. The ranking readers share the lists in Ranking instead: readMyRank empties
 * them, while readRankList only appends, so it has to run second when both serve the same stage.
 */
#include "net/GameData.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "net/People.h"
#include "net/Said.h"

#include <algorithm>

void addChosenItems(Body &body) {
    constexpr int CompassCard = 15;
    const ClsPublic &state = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    for (int i = 0; i < record.recordItems.size(); ++i)
        body.secret("useitem" + std::to_string(i + 1), record.recordItems[i]);
    // Tells whether a card is chosen, not which: the id -1 stands for none and goes as 0, and any
    // other id goes as 15.
    body.secret("useitem4", state.mPlay->mCompassCardId == -1 ? 0 : CompassCard);
    body.secret("sora_time", state.mConchTimerStart);
    body.secret("free_item_id", record.recordFreeItemId);
    body.secret("free_item_cnt", record.recordFreeItemCount);
}

void addScore(Body &body) {
    const ClsGameRecord &record = ClsGameRecord::get();
    body.secret("stage_type", record.recordKind);
    body.secret("score", record.recordScore);
    body.secret("orgscore", record.recordBaseScore);
    body.secret("bonusscore", record.recordBonusScore);
    body.secret("comboscore", record.recordComboScore);
    body.secret("maxcombo", record.recordMaxCombo);
    body.secret("feverscore", record.recordFeverScore);
    body.secret("myrank", record.recordRank);
    body.secret("play_idx", record.recordPlayId);
    body.secret("sora_time", ClsPublic::get().mConchTimerStart);
    body.secret("gain_hkey", record.recordKeysGained);
    body.secret("gain_coin", record.recordCoinsGained);
    body.secret("playtime", record.recordPlayTime);
    body.secret("remaintime", record.recordRemainTime);
    body.secret("whale_cnt", record.recordWhaleCount);
    body.secret("crab_cnt", record.recordCrabCount);
    addItemsInUse(body);
    addFriends(body);
}

// The id read here goes back as play_idx with the score, so a result belongs to the game that the
// server has counted. It is written to the saved data at once and not left for a later save.
void readPlayId(const Answer &answer) {
    ClsGameRecord &record = ClsGameRecord::get();
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    record.recordPlayId = answer["play_idx"].bigNumber(record.recordPlayId);
    saved.setGamePlayIdx(record.recordPlayId);
    saved.saveGameData();
}

namespace {

// "[0510]": its digits, or nothing when there is no such rule.
std::string digitsOf(const Json &value) {
    // At least five characters are needed, the bracket and four digits, so that both callers can
    // cut the result without checking its length again.
    const std::string text = value.text();
    return text.size() < 5 || std::atoi(text.substr(1, 4).c_str()) == None ? "" : text.substr(1, 4);
}

} // namespace

// Most fields are overwritten by each call. The two rules that come as digits are the exception:
// without them the block keeps what it had, so a block that is used again carries its earlier
// range and counts along.
void readMission(const Json &row, StageBlock &block) {
    const auto number = [&row](const char *name) { return row[name].number(); };
    block.mLimitTime = number("Limit_time_value");
    block.mDiffCountStart = number("diff_count_start");
    block.mDiffCountMax = number("diff_count_max");
    block.mDiffCountInc = number("diff_count_inc");
    block.mDiffCountChangeGap = number("diff_count_change_gap");
    // Two digits for each end: "[0510]" gives a range from 5 to 10.
    if (const std::string digits = digitsOf(row["diff_count_range"]); !digits.empty()) {
        block.mDiffRangeMin = std::atoi(digits.substr(0, 2).c_str());
        block.mDiffRangeMax = std::atoi(digits.substr(2, 2).c_str());
    }
    // Here each digit is a count of its own: "[0510]" gives 0, 5, 1 and 0 in turn. The clamp keeps
    // a character that isn't a digit within 0 to 9, so an "x" becomes 9.
    if (const std::string digits = digitsOf(row["difficulty_count_start"]); !digits.empty())
        for (int i = 0; i < block.mDifficultyCount.size(); ++i)
            block.mDifficultyCount[i] = std::clamp(digits[size_t(i)] - '0', 0, 9);
    block.mDifficultyMin = number("difficulty_min");
    block.mHardCountMax = number("hard_count_max");
    block.mVeryHardCountMax = number("veryhard_count_max");
    block.mDifficultyChangeGap = number("difficulty_change_gap");
    block.mPieceCountStart = number("piece_count_start");
    block.mPieceCountMax = number("piece_count_max");
    block.mPieceCountGap = number("piece_count_gap");
    block.mPieceCountInc = number("piece_count_inc");
    block.mFlipPieceCount = number("flip_piece_count_min");
    block.mFlipPieceCountMax = number("flip_piece_count_max");
    block.mFlipStartImgCount = number("flip_start_img_count");
    block.mFlipPieceChangeGap = number("flip_piece_change_gap");
    block.mMirrorRatio = float(row["mirror_ratio"].fraction());
}

void readObstacles(const Json &row, StageBlock &block) {
    block.mSpeedCount = row["speed_count"].number();
    block.mZoomOutRange = float(row["zoom_out_range"].fraction());
    // The server counts from 1 and the table from 0: "cumber1_id" and "cumber1_ratio" fill place
    // 0.
    for (int i = 0; i < block.mObstacles.size(); ++i) {
        const std::string name = "cumber" + std::to_string(i + 1);
        block.mObstacles[i] = {row[name + "_id"].number(), float(row[name + "_ratio"].fraction())};
    }
    block.mObstacleStart = row["cumber_start_time"].number();
    block.mObstacleInterval = row["cumber_interval"].number();
    block.mKeyRatio = float(row["key_ratio"].fraction());
    block.mScrollStartSpeed = row["scroll_start_speed"].number();
}

void readCutLines(const Json &row, Slots<int, 4> &lines) {
    for (int i = 0; i < lines.size(); ++i)
        lines[i] = row["star" + std::to_string(i + 1) + "_cutline"].number();
}

// ---- friends on the stage

namespace {

// The rank is handed in and not read from the row, because readMyRank takes it from the answer
// while readRankList counts it out.
void addPlace(const FriendRow &place, const Json &row, int rank, int isMsg) {
    place->setStageRank(rank);
    place->setStageScore(row["score"].number());
    place->setIsMsg(isMsg);
}

} // namespace

// One row object is shared by up to three lists, so a change made through one of them shows in the
// others.
void readMyRank(const Answer &answer) {
    constexpr int NotRanked = -1;
    Ranking &ranking = *ClsPublic::get().mRanking;
    for (FriendRows *list : {&ranking.mMyRankList, &ranking.mRankList, &ranking.mRankTableList})
        list->clear();
    for (const Json &row : answer["myranklist"].list()) {
        if (!isPlayer(row["user_id"].text()))
            continue;
        const FriendRow place = playerRow();
        addPlace(place, row, row["rank"].number(), row["is_msg"].number(1));
        ranking.mMyRankList.push_back(place);
        ranking.mRankList.push_back(place);
        // A player without a rank, which is -1, stays in the two other lists but gets no line in
        // the table.
        if (place->getStageRank() != NotRanked)
            ranking.mRankTableList.push_back(place);
    }
}

// Before a game mRankList is the player's own, after it the friends'.
void readRankList(const Answer &answer, RankOf what) {
    constexpr size_t Short = 3;
    Ranking &ranking = *ClsPublic::get().mRanking;
    // Ranks are counted from 0 by the order of the rows. A row whose user isn't found still uses
    // one up, so with an unknown second row the first and third get 0 and 2.
    int rank = 0;
    for (const Json &row : answer["ranklist"].list()) {
        const std::string user = row["user_id"].text();
        const FriendRow place = playerOrFriend(user);
        if (place)
            addPlace(place, row, rank, row["is_msg"].number());
        ++rank;
        if (!place || (isPlayer(user) && what == RankOf::Game))
            continue;
        // For a stage the player's row goes to mRankList and friends go to the table. After a game
        // the player's row has been skipped above, and friends go to both.
        if (isPlayer(user) || what == RankOf::Game)
            ranking.mRankList.push_back(place);
        if (!isPlayer(user))
            ranking.mRankTableList.push_back(place);
    }
    // A table of three rows or fewer ends with an extra row whose rank is None. The count takes in
    // what readMyRank has put there: the player and two friends get the extra row, the player and
    // three friends don't.
    if (ranking.mRankTableList.size() <= Short) {
        const FriendRow invitation = new ClsList;
        invitation->setStageRank(None);
        ranking.mRankTableList.push_back(invitation);
    }
}

void readTopScores(const Answer &answer) {
    Ranking &ranking = *ClsPublic::get().mRanking;
    // Rows beyond the table are dropped. Older scores may remain behind the new ones, so
    // mTopScoreCount tells how far the table holds.
    ranking.mTopScoreCount = 0;
    for (const Json &row : answer["topranklist"].list())
        if (ranking.mTopScoreCount < ranking.mTopScore.size())
            ranking.mTopScore[ranking.mTopScoreCount++] = row["score"].number();
}
