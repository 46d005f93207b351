// Where the player stands, on the map and in the special worlds.

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "net/Belongings.h"
#include "net/People.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>
#include <utility>

namespace {

// ---- the map

void askWorld(Body &body) {
    const ClsPublic &state = ClsPublic::get();
    const ClsProfile &profile = ClsProfile::get();
    body.secret("stage_type", worldKind());
    body.secret("stage", state.mReachedStage);
    body.secret("hidden_stage", state.mMap->mHiddenStageNow);
    body.secret("tuto_no", profile.mMenuTutorialStep);
    Plain::List friends;
    // Friends go by their line id here because their user ids may not be known yet; the answer
    // brings those, and readFriendNames fills them in.
    for (const FriendRow &row : profile.mFriendList)
        friends.push_back(Plain::Members{{"line_id", row->getLineId()}, {"msg_flag", 1}});
    body.plain("DETAIL", friends);
}

// Gives friends the server's names for them.
void readFriendNames(const Answer &answer) {
    // Line ids are matched against the whole friend list for each row, without stopping at the
    // first hit. The user ids set here are what findUser looks for in readFriendStages, so this
    // must run before it.
    for (const Json &row : answer["friendlist"].list())
        for (const FriendRow &friendRow : ClsProfile::get().mFriendList)
            if (friendRow->getLineId() == row["line_id"].text())
                friendRow->setUserId(row["user_id"].text());
}

void readFriendStages(const Answer &answer) {
    MapProgress &map = *ClsPublic::get().mMap;
    FriendRows &friends = ClsProfile::get().mFriendList;
    // The counts are built up anew with each answer; without clearing, every friend would be
    // counted again each time.
    map.mStageFriends.clear();
    for (const Json &row : answer["stagelist"].list())
        if (const FriendRow friendRow = findUser(friends, row["user_id"].text())) {
            const int ship = row["ship_id"].number();
            friendRow->setStageNow(row["stage"].number());
            // A ship that shipWith doesn't know is replaced by 0, so no friend keeps an id without
            // a ship behind it.
            friendRow->setShipId(shipWith(ship) ? ship : 0);
            friendRow->setTodayText(row["todaytext"].text());
            ++map.mStageFriends[friendRow->getStageNow()];
        }
    // Sorting waits until all ships are set, since it goes by them. It is stable, so friends whom
    // the comparison puts level keep their order.
    std::ranges::stable_sort(friends, ClsList::sortByShipIdDesc);
    ++map.mStageFriends[ClsPublic::get().mReachedStage]; // the player too

    map.mEventFriends.clear();
    for (const Json &row : answer["eventstagelist"].list())
        if (const FriendRow friendRow = findUser(friends, row["user_id"].text())) {
            friendRow->setEventStageNow(row["event_stage"].number());
            friendRow->setTodayText(row["todaytext"].text());
            ++map.mEventFriends[friendRow->getEventStageNow()];
        }
    // Counts the player among the event stages. mEventStageNow is set in readStars, which
    // therefore has to run first.
    ++map.mEventFriends[map.mEventStageNow];
}

void readStars(const Answer &answer) {
    MapProgress &map = *ClsPublic::get().mMap;
    // Counts rows, not stage numbers. With 3 stages reached, three rows are read and the fourth
    // ends the loop; with 0 none is read.
    int left = ClsPublic::get().mReachedStage; // what lies beyond the ship doesn't count
    for (const Json &row : answer["stagescorelist"].list()) {
        if (left-- <= 0)
            break;
        const int stage = row["stage"].number();
        map.mStageClear[stage] = true;
        // The type comes from the stage records, which must be loaded before this answer is read.
        map.mStageType[stage] = map.mStageRecords[stage].main_Type;
        map.mStageStar[stage] = row["starscore"].number();
    }
    // A row counts as played only if it has both a stage and a star score.
    for (const Json &row : answer["hiddenscorelist"].list())
        if (row["stage"] && row["starscore"]) {
            map.mHiddenStagePlayed[row["stage"].number()] = true;
            map.mHiddenStar[row["stage"].number()] = row["starscore"].number();
        }
    if (const Json list = answer["eventstagescorelist"]) {
        // The number of rows tells how far the player has come in the event, up to EventStages: 5
        // rows mean stage 5 if the event has that many. Without the list all event progress stays
        // as it was.
        map.mEventStageNow = std::min(int(list.list().size()), EventStages);
        for (const Json &row : list.list()) {
            const int stage = row["stage"].number();
            map.mEventClear[stage] = true;
            map.mEventStar[stage] = row["starscore"].number();
        }
    }
}

void readTrap(const Answer &answer) {
    constexpr int MayEscape = 2;
    ClsPublic &state = ClsPublic::get();
    MapProgress &map = *state.mMap;
    jsonValueToInt(answer["is_blockopen"], map.mBlockGate);
    // An open gate puts the player back on the map and sets the block state to 2, whatever it was
    // before. A closed one changes neither.
    if (map.mBlockGate) {
        state.mPlayType = PlayType::Map;
        map.mBlockState = MayEscape;
    }
    jsonValueToInt(answer["block_open_flag"], map.mBlockFlag);
    jsonValueToInt(answer["block_open_value"], map.mBlockValue);
    // Missions are stored by their place in the answer; the block_id is kept only as a value in
    // the entry.
    int section = 0;
    for (const Json &row : answer["blockmissionlist"].list())
        map.mBlockMissions[section++] = {
            .block_id = row["block_id"].number(),
            .openflag = row["openflag"].number(),
            .rewardflag = row["rewardflag"].number(),
            .cnt = row["cnt"].number(),
            .reward_ruby = row["reward_ruby"].number(),
        };
}

// The server tells of each ship once: those that the player hasn't heard of yet stay in front.
void readNewShips(const Answer &answer) {
    Ships &ships = *ClsPublic::get().mShips;
    auto &waiting = ships.mNewShips;
    int count = 0;
    // Moves the ships not yet shown to the front and starts the index at 0 again. With index 2 and
    // count 5, the places 2, 3 and 4 move to 0, 1 and 2, and 3 ships wait. Copying within the one
    // array works because count never gets ahead of i.
    for (int i = std::exchange(ships.mNewShipIndex, 0); i < ships.mNewShipCount; ++i)
        waiting[count++] = waiting[i];
    // The answer's own count limits the rows: with a count of 2, a third row is ignored.
    int news = answer["open_shipcnt"].number();
    for (const Json &row : answer["open_shiplist"].list()) {
        if (news-- <= 0)
            break;
        const int id = row["ship_id"].number();
        // Looks for the ship among those that wait. If it is there, its entry is refreshed in
        // place; if not, place ends at count, just behind the last one.
        int place = 0;
        while (place < count && waiting[place].ship_id != id)
            ++place;
        waiting[place].ship_id = id;
        readShip(row, waiting[place]);
        // The count grows only when a ship was added. With 3 waiting, a refresh at place 1 gives
        // 2, which is raised back to 3; a new ship at place 3 gives 4. More than ShipCount it
        // never becomes.
        count = std::clamp(place + 1, count, ShipCount);
    }
    ships.mNewShipCount = count;
}

void readChapters(const Answer &answer) {
    auto &chapters = ClsPublic::get().mSpecial->mChapters;
    // Every chapter is reset first because the answer need not list them all; one that is missing
    // from it counts as not played.
    for (auto &group : chapters)
        for (SpecialWorlds::Chapter &chapter : group) {
            chapter.played = chapter.full = false;
            chapter.starscore = chapter.totstarscore = chapter.is_getflag = 0;
        }
    for (const Json &row : answer["specialscorelist"].list()) {
        SpecialWorlds::Chapter &chapter = chapters[placeOf(row["group_id"])][placeOf(row["id"])];
        chapter.played = true;
        chapter.starscore = row["starscore"].number();
        chapter.totstarscore = row["totstarscore"].number();
        // Full means that no star is missing; more stars than the total count as full too.
        chapter.full = chapter.starscore >= chapter.totstarscore;
        chapter.is_getflag = row["is_getflag"].number();
    }
}

void completePictures() {
    Gallery &gallery = *ClsPublic::get().mGallery;
    for (int row = 0; row < 4; ++row)
        for (int picture = 0; picture < GalleryPictures; ++picture) {
            // Only the first count places belong to this picture, the rest of the array is spare.
            // A picture is complete when it is open and all those pieces are there. Nothing here
            // takes completeness back.
            const auto &pieces = gallery.mGalleryPiece[row][picture];
            const int count = GalleryPieceCounts[row][picture];
            if (gallery.mGalleryOpen[row][picture] &&
                std::all_of(pieces.begin(), pieces.begin() + count, [](bool there) { return there; }))
                gallery.mGalleryComplete[row][picture] = true;
        }
}

void readWorld(const Answer &answer) {
    constexpr int FirstSection = 17;
    ClsPublic &state = ClsPublic::get();
    // The steps build on each other: user ids before the friends' stages, which are looked up by
    // them, and the player's event stage from readStars before readFriendStages counts the player
    // there.
    readFriendNames(answer);
    readStars(answer);
    readFriendStages(answer);
    readTrap(answer);
    jsonValueToInt(answer["questdone_cnt"], ClsProfile::get().mQuestDoneCount);
    readWorldNews(answer);
    readNewShips(answer);
    readChapters(answer);

    openReachedPictures();
    // From stage 18 on this picture is open as well. It has to be set before completePictures,
    // which passes over pictures that are still closed.
    if (state.mReachedStage > FirstSection)
        state.mGallery->mGalleryOpen[2][2] = true;
    completePictures();
    state.openReachedPages();
}

// ---- the special worlds

void askSpecialWorld(Body &body) {
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    body.secret("group_id", special.mGroupId);
    body.secret("id", special.mSpecialId);
    body.secret("tuto_no", ClsProfile::get().mMenuTutorialStep);
}

void readSpecialPage(const Json &page) {
    SpecialWorlds &special = *ClsPublic::get().mSpecial;
    // Without a table the group, world and page layout stay as they are.
    if (!page)
        return;
    const auto read = [&page](const std::string &name) { return page[name].number(); };
    // The numbers are forced into their ranges, both ends included, so a negative one becomes 0
    // and one that is too high becomes the upper limit.
    special.mGroupId = std::clamp(read("group_id"), 0, special.mChapters.size());
    special.mSpecialId = std::clamp(read("id"), 0, MapPages);
    special.mSpecialStageCount = std::clamp(read("stage_count"), 0, SpecialStages);
    special.mSpecialPageCount = std::clamp(read("page_count"), 0, special.mSpecialPageMap.size());
    for (int i = 0; i < special.mGachaPosition.size(); ++i)
        special.mGachaPosition[i] = read("gacha" + std::to_string(i + 1) + "_position");
    // Only groups 1 and 2 bring a page map of their own, with None for pages left out; for other
    // groups the map read before stays.
    if (special.mGroupId == 1 || special.mGroupId == 2)
        for (int i = 0; i < special.mSpecialPageMap.size(); ++i)
            special.mSpecialPageMap[i] = page["map" + std::to_string(i + 1)].number(None);
}

void readSpecialWorld(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    SpecialWorlds &special = *state.mSpecial;
    // These counts belong to the ordinary map. They stay empty until the next World answer has
    // readFriendStages count again.
    state.mMap->mStageFriends.clear();
    special.mSpecialClear.clear();
    special.mSpecialStar.clear();
    for (const Json &row : answer["stagescorelist"].list()) {
        const int stage = row["stage"].number();
        special.mSpecialClear[stage] = true;
        special.mSpecialStar[stage] = row["starscore"].number();
    }
    readWorldNews(answer);
    // Must come before the waiting gachas are worked out below, because it reads their positions.
    readSpecialPage(answer["sp_group_table"]);

    const int stage = std::clamp(answer["sp_stage"].integer(), 0, SpecialStages);
    special.mSpecialStageNow = stage;
    // None means that no stage of this world has been seen yet. Only then are the seen stage and
    // the waiting gachas set; later answers move mSpecialStageNow alone, so the difference between
    // the two remains.
    if (special.mSpecialStageSeen == None) {
        special.mSpecialStageSeen = stage;
        // A gacha waits if it lies beyond the next stage. At stage 4, one at position 5 doesn't
        // wait and one at 6 does.
        for (int i = 0; i < special.mGachaWaits.size(); ++i)
            special.mGachaWaits[i] = special.mGachaPosition[i] > stage + 1;
    }

    special.mSpecialRecords.clear();
    int place = 0;
    // Records are filed by their place in the table, from 0 on, so the order of the rows matters.
    for (const Json &row : answer["sp_stage_table"].list())
        readStageRecord(row, special.mSpecialRecords[place++]);
}

constexpr Command commands[] = {
    {Cmd::World, Script::Rank, askWorld, readWorld},
    {Cmd::SpecialWorld, Script::Special, askSpecialWorld, readSpecialWorld},
};

} // namespace

const std::span<const Command> worldCommands = commands;
