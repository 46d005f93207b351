#pragma once

#include "core/Encoded.h"
#include "core/Slots.h"
#include "core/state/MapProgress.h"

constexpr int ChaptersOfWorld = 12; // a picture of the gallery each

// The two worlds behind the map, Hollo's and Mervala's: books of up to 12 stages.
struct SpecialWorlds {
    int mHolloOpen = 0, mMervalaOpen = 0; // above 0 is open

    // The page that is played, with the server's words: "sp_group_table"
    int mGroupId = 0; // 1 Hollo, 2 Mervala
    int mSpecialId = 0;
    int mSpecialStageCount = 0;
    int mSpecialPageCount = 0;
    Slots<int, 3> mGachaPosition; // stages with a prize, counted from 1; None
    Slots<int, 2> mSpecialPageMap;
    Slots<StageRecord, MapStages> mSpecialRecords;
    Slots<bool, SpecialStages> mSpecialClear;
    Slots<int, SpecialStages> mSpecialStar;

    // How far the player is in it
    Encoded mSpecialStageNow;     // "sp_stage"
    int mSpecialStageSeen = None; // the same when the world was entered
    int mSpecialPageNow = 0;      // 0 or 1
    Slots<int, 3> mGachaWaits;

    int mJustOpened = 0;      // 1 Hollo, 2 Mervala
    int mJustOpenedStage = 0; // 101 and up, 201 and up

    // The chapters of both worlds: group 0 Hollo, 1 Mervala, by the page they belong to
    struct Chapter {
        bool open = false, played = false;
        int starscore = 0, totstarscore = 0;
        bool full = false;
        int is_getflag = 0; // its reward is taken
    };
    Slots<Slots<Chapter, MapPages>, 3> mChapters;
    int mGameSpecialStageCount = 0; // stages of the map that open one
};
