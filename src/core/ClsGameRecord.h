#pragma once

#include "core/Encoded.h"
#include "core/Modes.h"
#include "core/Singleton.h"
#include "core/Slots.h"

#include <cstdint>

// The game being played, as the server hears of it. The map fills the first half before the game, the puzzle
// the second at its end; the result screens read it.
class ClsGameRecord : public Singleton<ClsGameRecord> {
public:
    int recordKind = 0;       // a RecordKind; "stage_type"
    int recordStage = None;   // "play_stage"; None once the map has shown it
    int recordGameType = 0;   // a GameMode; "main_gametype"
    int recordStageValue = 0; // "sub_gametype"
    int recordGoalType = 0;   // "Goal_type"
    int64_t recordPlayId = 0; // given by the server at the start; "play_idx"
    Encoded recordKeysUsed;   // "use_hkey"
    Slots<Encoded, 3> recordItems;
    Encoded recordFreeItemIndex; // an ActiveItem, and how the server calls it
    Encoded recordFreeItemId;
    Encoded recordFreeItemCount;
    int recordCardKind = -1, recordCardId = -1, recordCardValue = -1; // the compass card, -1 none

    bool recordCleared = false; // "is_missionclear"
    Encoded recordScore;        // "score"
    Encoded recordStars;        // 1 to 3, 4 with the rainbow; "starscore"
    Encoded recordBaseScore;    // the parts of the score: "orgscore" ...
    Encoded recordBonusScore;
    Encoded recordComboScore;
    Encoded recordFeverScore;
    Encoded recordMaxCombo;
    int recordRank = 0; // among the friends of the stage; "myrank"
    Encoded recordKeysGained;
    Encoded recordCoinsGained;
    int recordPlayTime = 0, recordRemainTime = 0; // seconds
    int recordHiddenOpen = 0, recordHiddenStage = 0;
    int recordSpecialOpen = 0;
    int recordWhaleCount = 0, recordCrabCount = 0;

    bool recordShown = false; // the player has seen the result: it stands still from then on
};
