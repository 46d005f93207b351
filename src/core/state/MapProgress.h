#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Slots.h"
#include "engine/Geometry.h"

#include <cstdint>

constexpr int MapPages = 58, StagesOnPage = 9, MapStages = MapPages * StagesOnPage;
constexpr int EventStages = 36, SpecialStages = 12, Sections = 29, StagesInSection = 18;

// What players call a stage of the map, counted from 0 here: the last one of a section has no number of its
// own.
constexpr int stageNumber(int stage) {
    return stage + 1 - stage / StagesInSection;
}

// What the player wants on the map. Whoever leads him there writes it, and the map fulfils it when all has
// been said (map/Wishes.cpp).
struct MapWish {
    int to = None; // a Code from ToMap to ToOutsidePage
    int stage = None;
    bool hidden = false; // it is the hidden one of that number
    int world = None;    // the PlayType that it lies in; None: the map that he comes to

    bool operator==(const MapWish &) const = default;
};

// A stage as the server's tables describe it, with their own words.
struct StageRecord {
    int id = 0;
    int name = 0; // the number that players see
    int main_Type = 0, sub_type = 0, Block_type = 0;
    int Img_set_id = None, Mission_id = None;
    float need_key_count = 0;          // keys that a hidden stage costs
    int enable_hidden_stage_id = None; // what winning it opens
    int enable_special_stage_id = None;
};

// What the player has done on the maps. Stages are counted from 0.
struct MapProgress {
    // The stage map: pages of 9 stages
    Slots<bool, MapPages> mBlockOpen;
    int mBlockOpenCount = 0;
    bool mBlockOpenNew = false;
    Slots<bool, MapStages> mStageClear;
    Slots<int, MapStages> mStageScore, mStageStar;
    Slots<int, MapStages> mStageType; // the GameMode it was won in, -1 none
    Slots<int, MapStages> mStageFriends;
    Slots<StageRecord, MapStages> mStageRecords;
    Slots<bool, MapStages> mBonusBoxTaken;
    Slots<bool, MapPages> mBonusBoxAhead;
    int mTotalStar = 0;

    // Hidden stages: one on each page
    Slots<bool, MapPages> mHiddenStageOpen, mHiddenStagePlayed;
    Slots<int, MapPages> mHiddenScore, mHiddenStar;
    Slots<StageRecord, MapPages> mHiddenRecords;
    int mHiddenStageNow = -1; // the last open one; "hidden_stage"
    int mHiddenJustOpened = None;

    // Event maps
    Slots<bool, EventStages> mEventClear;
    Slots<int, EventStages> mEventStar, mEventFriends;
    Slots<StageRecord, EventStages> mEventStageRecords;
    int mEventStageCount = 0;
    int mEventStageNow = 0;      // how many are done,
    int mEventStageShown = None; // and how many the map has shown; None: all of them
    int mEventStageFlag = 0;     // "is_eventstageflag"
    int mEventStageTime = 0;
    int mEventSlotCount = 0; // events beside the map

    // Sections of 18 stages: each ends in a trapped stage and has a bonus mission
    struct BlockMission {
        int block_id = 0;
        int openflag = 0; // 1: its stages show a rainbow star
        int rewardflag = 0;
        int cnt = 0; // 0 to 17
        int reward_ruby = 0;
    };
    Slots<BlockMission, MapPages> mBlockMissions;

    // The trapped stage that the ship stands on
    int mBlockState = 0;                 // 2 may escape, 3 opened, 4 escaped
    int mBlockGate = 0;                  // "is_blockopen"
    int mBlockFlag = 0, mBlockValue = 0; // its puzzle mission: "block_open_flag", "block_open_value"
    struct BlockOpen {
        int block_id = 0;
        int star_value = 0; // stars that open it
        int kind = 43;
        int puzzle_value = 0;
    };
    Slots<BlockOpen, 30> mBlockOpenTable;

    MapWish mWish;
    int mNewPagesWait = 0;       // to be announced
    bool mTourCoinsWait = false; // the server has refused the first tour's reward: it is asked again

    // What the map keeps between two visits
    float mScroll = 0;      // where the stage map was left, in points from its foot
    bool mPanelOpen = true; // with the events' icons
};
