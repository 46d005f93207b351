// The weekly ranking and its hall of fame.

#include "core/state/Week.h"
#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Play.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "net/Belongings.h"
#include "net/GameData.h"
#include "net/People.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

constexpr int AllPlayers = 1, FriendsOnly = 2; // Week::mRankType

void readModeRanks(const Json &list) {
    // Without a list the ranks known so far stay. They are thrown away only once there is
    // something to replace them.
    if (!list)
        return;
    auto &ranks = ClsProfile::get().mWeekModeRanks;
    ranks.clear();
    for (const Json &row : list.list())
        ranks.push_back({
            .mode = row["mode"].number(),
            .is_join = row["is_join"].number(),
            .medal = row["medal"].number(),
            .rank = row["rank"].number(),
            .score = row["score"].number(),
        });
}

// A row of a list over all players: who isn't a friend brings name and picture along.
FriendRow rankedPlayer(const Json &row) {
    // A row found by playerOrFriend is used as it is and a new one is made only for a stranger.
    // The page and the hall of fame both come through here and write to the same week fields, so
    // rank and level are those of the list read last.
    const std::string user = row["user_id"].text();
    FriendRow place = playerOrFriend(user);
    if (!place)
        place = new ClsList(user, row["nickname"].text(), row["photo"].text(), true, true, {});
    place->setShipId(row["ship_id"].number());
    place->week.rank = row["rank"].number();
    // A row without a level counts as level 1.
    place->week.lv = row["lv"].number(1);
    ClsKakaoPicture::get().add(place->getProfileImageUrl());
    return place;
}

// ---- the week

void askMain(Body &body) {
    addFriends(body, true);
}

void readMain(const Answer &answer) {
    ClsProfile &profile = ClsProfile::get();
    Week &week = *ClsPublic::get().mWeek;
    // The tops are numbered by their place in the answer, from 0 on. Clearing first keeps entries
    // of a longer earlier list from staying behind; the play types below are handled the same way.
    week.mWeekModeTop.clear();
    int place = 0;
    for (const Json &row : answer["modetop"].list())
        week.mWeekModeTop[place++] = {row["mode"].number(), row["user_id"].text()};
    profile.mWeekLevel = answer["lv"].integer();
    jsonValueToInt(answer["exp"], profile.mWeekExp);
    readModeRanks(answer["myjoinlist"]);
    jsonValueToInt(answer["is_showRankmode"], week.mShowRankMode);
    // The old time goes in as the fallback, so an answer without one leaves it as it was.
    week.mWeekRankTime = answer["weekrank_time"].bigNumber(week.mWeekRankTime);
    week.mPlayTypes.clear();
    int mode = 0;
    for (const Json &open : answer["playtypelist"].list())
        week.mPlayTypes[mode++] = open.number();
}

void askPage(Body &body) {
    const Week &week = *ClsPublic::get().mWeek;
    body.secret("mode", week.mWeekGameKind);
    body.secret("ranktype", week.mRankType);
    // Only the ranking among friends needs to know who the friends are; the one over all players
    // goes out without them.
    if (week.mRankType == FriendsOnly)
        addFriends(body, true);
    body.secret("page", 1);
}

void readPage(const Answer &answer) {
    ClsProfile &profile = ClsProfile::get();
    Week &week = *ClsPublic::get().mWeek;
    // The flag tells of a game just played. readResult sets it, and looking at the ranking puts it
    // out again.
    profile.mWeekBestFlag = 0;
    // Without a row for the player everything known of the player's own rank stays; only the list
    // below is replaced.
    if (const Json mine = answer["myrank"]) {
        profile.mWeekRank = mine["rank"].number(None);
        profile.mWeekMedal = mine["medal"].number(None);
        // The server's score becomes the best score as well. That is the mark against which
        // readResult measures the next game.
        profile.mWeekScore = profile.mWeekBestScore = mine["score"].number();
        profile.mWeekLevel = mine["lv"].number();
        // The kind of ranking is the one that was asked for, since mRankType may have changed in
        // the meantime. Over all players the row brings the number of players; among friends it
        // brings the number of friends, and the rank just read is also the rank among friends.
        if (answer.asked().number("ranktype") == AllPlayers)
            profile.mWeekPlayers = mine["total_join"].number();
        else {
            profile.mWeekFriends = mine["friend_join"].number();
            profile.mWeekFriendRank = profile.mWeekRank;
        }
        profile.mWeekJoined = mine["is_join"].number();
    }
    week.mWeekRankList.clear();
    for (const Json &row : answer["ranklist"].list()) {
        const FriendRow place = rankedPlayer(row);
        place->week.score = row["score"].number();
        place->week.medal = row["medal"].number();
        week.mWeekRankList.push_back(place);
    }
}

// ---- a game of it

void askStart(Body &body) {
    body.secret("stage_type", RecordKind::Week);
    body.secret("mode", ClsPublic::get().mWeek->mWeekGameKind);
    addChosenItems(body);
}

void readStart(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    readPlayId(answer);
    state.mPlay->mFreeItemOn = answer["free_item_flag"].integer();
    // Each row builds a fresh block and puts it in place of the one before, so with several rows
    // the last one stays. Without any row the stage entry isn't touched.
    for (const Json &row : answer["stage_table"].list()) {
        StageBlock block;
        readMission(row, block);
        readObstacles(row, block);
        block.mSubType = row["stage_sub_type"].number();
        // The row's own bonus comes first, then the one for the whole answer, then 1. With no
        // bonus in the row and 1.5 in the answer the block gets 1.5; with neither it gets 1, which
        // is no bonus as a factor.
        block.mExpBonus = float(row["exp_bonus"].fraction(answer["exp_bonus"].fraction(1)));
        *state.mStageEntry = block;
    }
}

void askResult(Body &body) {
    const ClsProfile &profile = ClsProfile::get();
    addScore(body);
    body.secret("mode", ClsPublic::get().mWeek->mWeekGameKind);
    // Level and experience go out as the profile holds them now, together with the flag for a
    // level gained, so the profile must be up to date with the game before this is asked.
    body.secret("lv", profile.mWeekLevel);
    body.secret("exp", profile.mWeekExp);
    body.secret("lvupflag", profile.mWeekLevelUp);
}

void readResult(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    ClsProfile &profile = ClsProfile::get();
    Week &week = *state.mWeek;
    // The score in this row must be in the profile before the comparison below. The best score
    // isn't taken from the row, unlike in readPage, because it still has to be compared.
    if (const Json mine = answer["myrank"]) {
        profile.mWeekRank = mine["rank"].number(None);
        profile.mWeekFriendRank = mine["friend_rank"].number();
        profile.mWeekMedal = mine["medal"].number(None);
        profile.mWeekScore = mine["score"].number();
        profile.mWeekPlayers = mine["total_joinuser"].number();
        profile.mWeekFriends = mine["frind_joinuser"].number();
        // Who has a result with a rank has taken part, so this is set without a field in the
        // answer.
        profile.mWeekJoined = 1;
    }
    jsonValueToInt(answer["allbestscore"], profile.mAllBestScore);
    // The comparison must come before the best score is raised, or it could never be true. With a
    // best of 900, a score of 1000 sets the flag and becomes the best; a score of 900 only equals
    // it and leaves the flag at 0.
    profile.mWeekBestFlag = profile.mWeekScore > profile.mWeekBestScore;
    profile.mWeekBestScore = std::max(profile.mWeekScore, profile.mWeekBestScore);

    jsonValueToInt(answer["updownrank_flag"], week.mUpDownFlag);
    jsonValueToInt(answer["rankgap"], week.mRankGap);
    // Rank, score and level of the one overtaken have fallbacks, so nothing of the game before
    // remains when the answer says nothing: -1 for the first two and 1 for the level.
    week.mRankUp = answer["is_rankup"].integer(-1);
    week.mRankUpUserId = answer["rankup_userid"].text();
    week.mRankUpScore = answer["rankup_score"].integer(-1);
    week.mRankUpLevel = answer["rankup_lv"].integer(1);

    // Recommendations and offers are read only when the answer has them; otherwise those from
    // before stay as they are.
    if (answer["recom_shiplist"])
        readRecommendedShips(answer);
    if (const Json offer = answer["ar_HintPackageShow"])
        readOffer(offer, state.mPackages->mHint);
    if (const Json offer = answer["ar_LimitPackageShow"])
        readOffer(offer, state.mPackages->mLimit);
    jsonValueToInt(answer["is_showRankmode"], week.mShowRankMode);
    state.checkConchMake();
}

void readRanks(const Answer &answer) {
    readModeRanks(answer["moderank"]);
}

// ---- hall of fame

void askFame(Body &body) {
    body.secret("ranktype", ClsPublic::get().mWeek->mFameType);
}

void readMedals(const Json &row, ClsList &place) {
    // These keys count from 0, unlike the cut lines of a stage: place 0 is read from "medal_0".
    for (int i = 0; i < place.week.medals.size(); ++i)
        place.week.medals[i] = row["medal_" + std::to_string(i)].number();
}

void readFame(const Answer &answer) {
    Week &week = *ClsPublic::get().mWeek;
    week.mFameList.clear();
    for (const Json &row : answer["ranklist"].list()) {
        const FriendRow place = rankedPlayer(row);
        // Whether messages are allowed is known from the friend list alone, so a player who isn't
        // found there gets 0.
        const FriendRow known = findUser(ClsProfile::get().mFriendList, place->getUserId());
        place->setIsMsg(known ? known->getIsMsg() : 0);
        readMedals(row, *place);
        week.mFameList.push_back(place);
    }
    if (const Json mine = answer["myrank"]) {
        ClsProfile::get().mFameJoined = mine["is_join"].number();
        // A player who has joined but isn't among the rows sent is added at the end, whatever the
        // rank. The search by user id keeps the player from standing there twice. This has to come
        // after the loop that fills the list.
        if (ClsProfile::get().mFameJoined == 1 && !findUser(week.mFameList, ClsProfile::get().mUserId)) {
            const FriendRow place = playerRow();
            place->setShipId(mine["ship_id"].number());
            place->week.rank = mine["rank"].number();
            place->week.lv = mine["lv"].number();
            readMedals(mine, *place);
            week.mFameList.push_back(place);
        }
    }
    week.mFameMsg = answer["msg"].text();
}

// Names the player who is looked at; who asks is known by the stamp.
void askMedals(Body &body) {
    // askFame adds the ranktype, so the medals are asked for in the same kind of ranking that the
    // hall of fame shows.
    body.secret("user_id", ClsPublic::get().mWeek->mMedals.user_id);
    askFame(body);
}

void readMedalCounts(const Answer &answer) {
    Week::Medals &medals = ClsPublic::get().mWeek->mMedals;
    int place = 0;
    // The counts carry no names: each goes to the place it has in the list, so the order of the
    // answer decides which medal it belongs to.
    for (const Json &count : answer["medallist"].list())
        medals.count[place++] = count.number();
    medals.ship_id = answer["ship_id"].integer(-1);
}

// A nullptr stands where a command has nothing of its own to send. The reward sends only the kind
// of stage and has no reader here.
constexpr Command commands[] = {
    {Cmd::WeekMain, Script::Week, askMain, readMain},
    {Cmd::WeekRankPage, Script::Week, askPage, readPage},
    {Cmd::StartWeekGame, Script::Week, askStart, readStart},
    {Cmd::WeekResult, Script::Week, askResult, readResult},
    {Cmd::Fame, Script::Week, askFame, readFame},
    {Cmd::Medals, Script::Week, askMedals, readMedalCounts},
    {Cmd::WeekReward, Script::Week, addStageKind},
    {Cmd::WeekRanks, Script::Week, nullptr, readRanks},
};

} // namespace

const std::span<const Command> weekCommands = commands;
