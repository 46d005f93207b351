// A stage that is looked at, and trapped stages.

#include "core/ClsPublic.h"
#include "core/state/Ranking.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Stage.h"
#include "net/GameData.h"
#include "net/People.h"
#include "net/Said.h"
#include "net/WorldData.h"

namespace {

// ---- trapped stages

void askBlockState(Body &body) {
    body.secret("stage", ClsPublic::get().mReachedStage);
    body.secret("play_stage", ClsPublic::get().mStage);
}

void readBlockState(const Answer &answer) {
    MapProgress &map = *ClsPublic::get().mMap;
    jsonValueToInt(answer["block_state"], map.mBlockState);
    jsonValueToInt(answer["block_open_flag"], map.mBlockFlag);
    jsonValueToInt(answer["block_open_value"], map.mBlockValue);
}

void askBlockMission(Body &body) {
    body.secret("play_stage", ClsPublic::get().mStage);
}

// ---- what a stage asks of its game

const StageRecord &recordOf(int command, int stage) {
    // Each kind of stage has its own table, and the same stage number means another stage in each.
    // The command decides which one is meant; whatever isn't hidden, event or special falls
    // through to the ordinary map stages. The result is a reference into the shared state, not a
    // copy.
    const ClsPublic &state = ClsPublic::get();
    switch (command) {
    case Cmd::HiddenInfo:
        return state.mMap->mHiddenRecords[stage];
    case Cmd::EventInfo:
        return state.mMap->mEventStageRecords[stage];
    case Cmd::SpecialInfo:
        return state.mSpecial->mSpecialRecords[stage];
    default:
        return state.mMap->mStageRecords[stage];
    }
}

// A function that fills a body is given nothing but the body, so the command comes in as a
// template argument. That way one function serves four rows of the table below, each with its own
// instance.
template <int command>
void askStage(Body &body) {
    const ClsPublic &state = ClsPublic::get();
    body.secret("play_stage", state.mStage);
    body.secret("mission_id", recordOf(command, state.mStage).Mission_id);
    // In the special worlds the stage number needs the group and the world's id beside it to say
    // which stage is meant.
    if (command == Cmd::SpecialInfo) {
        body.secret("group_id", state.mSpecial->mGroupId);
        body.secret("id", state.mSpecial->mSpecialId);
    }
    addFriends(body, true);
}

// Returns a reference so that readStage can have the stars written straight into the table of the
// right kind. The choice has to match recordOf, or stars and record would belong to different
// stages.
int &starsOf(int command, int stage) {
    ClsPublic &state = ClsPublic::get();
    return command == Cmd::HiddenInfo    ? state.mMap->mHiddenStar[stage]
           : command == Cmd::EventInfo   ? state.mMap->mEventStar[stage]
           : command == Cmd::SpecialInfo ? state.mSpecial->mSpecialStar[stage]
                                         : state.mMap->mStageStar[stage];
}

void readStageInfo(const Json &row, const StageRecord &record, bool hidden, StageBlock &block) {
    block.mImageSetId = record.Img_set_id;
    // Hidden stages and all others fill different fields of the block. The others take subtype,
    // links and obstacles and leave here; only a hidden stage goes on to its scroll speed, picture
    // counts and cut lines.
    if (!hidden) {
        block.mSubType = record.sub_type;
        block.mHiddenLink = record.enable_hidden_stage_id;
        block.mSpecialLink = record.enable_special_stage_id;
        return readObstacles(row, block);
    }
    block.mScrollStartSpeed = row["scroll_start_speed"].number();
    block.mHiddenImgCount = row["img_count"].number();
    block.mHiddenCompleteCount = row["img_complete_count"].number();
    // The keys count from 1 and the array from 0, so place 0 is read from "star1_cutline" and
    // place 1 from "star2_cutline".
    for (int i = 0; i < block.mHiddenCutLine.size(); ++i)
        block.mHiddenCutLine[i] = row["star" + std::to_string(i + 1) + "_cutline"].number();
}

void readMissionInfo(const Json &row, StageBlock &block) {
    readMission(row, block);
    block.mMissionType = row["Goal_type"].number();
    block.mMissionGoal = row["Goal_count"].number();
    block.mImgCount = row["img_count"].number();
    block.mDiffRatio = float(row["diff_ratio"].fraction());
    readCutLines(row, block.mStarCutLine);
}

void readStage(const Answer &answer) {
    // Command and stage are taken from the question, not from mStage, so the answer is filed under
    // the stage it was asked for even if another one has been chosen since.
    const int command = answer.question.command->number;
    const bool hidden = command == Cmd::HiddenInfo;
    const int stage = answer.asked().number("play_stage");
    jsonValueToInt(answer["starscore"], starsOf(command, stage));

    readMyRank(answer);
    readRankList(answer, RankOf::Stage);
    if (!hidden) {
        readTopScores(answer);
    } else {
        // Nobody has been there before: the player is the first.
        Ranking &ranking = *ClsPublic::get().mRanking;
        // One row serves both lists, so a later change to it shows in both.
        const FriendRow first = playerRow();
        first->setStageRank(1);
        first->setIsMsg(1);
        // Each list is judged by what the answer brought, separately from the other: the player
        // may be added to one and not to the other.
        if (answer["myranklist"].list().empty())
            ranking.mMyRankList.push_back(first);
        if (answer["ranklist"].list().empty())
            ranking.mRankList.push_back(first);
    }

    // Nothing of the stage before stays.
    const StageRecord record = recordOf(command, stage);
    // Both loops fill this one block, so with several rows the later ones overwrite the earlier.
    // The shared entry is replaced in a single step after everything has been read.
    StageBlock block;
    for (const Json &row : answer["stage_info"].list())
        readStageInfo(row, record, hidden, block);
    for (const Json &row : answer["mission_info"].list())
        readMissionInfo(row, block);
    *ClsPublic::get().mStageEntry = block;
}

constexpr Command commands[] = {
    {Cmd::BlockState, Script::Rank, askBlockState, readBlockState},
    {Cmd::BlockMission, Script::Rank, askBlockMission, readEscape},
    {Cmd::StageInfo, Script::Rank, askStage<Cmd::StageInfo>, readStage},
    {Cmd::HiddenInfo, Script::Rank, askStage<Cmd::HiddenInfo>, readStage},
    {Cmd::EventInfo, Script::Rank, askStage<Cmd::EventInfo>, readStage},
    {Cmd::SpecialInfo, Script::Rank, askStage<Cmd::SpecialInfo>, readStage},
};

} // namespace

const std::span<const Command> stageCommands = commands;
