#pragma once

#include "core/state/StageBlock.h"
#include "net/Command.h"

// What requests and answers around a game have in common, on the maps and in the weekly ranking.

// ---- Said, from ClsGameRecord

void addChosenItems(Body &body); // before it
void addScore(Body &body);       // after it
void readPlayId(const Answer &answer);

// ---- Brought

// What a stage asks of its game, as several answers tell it with the same words.
void readMission(const Json &row, StageBlock &block);     // goal, time and difficulty: "mission_info"
void readObstacles(const Json &row, StageBlock &block);   // and the rules of single modes: "stage_info"
void readCutLines(const Json &row, Slots<int, 4> &lines); // "star1_cutline" ...

// Friends on the stage.
void readMyRank(const Answer &answer); // begins the lists anew
enum class RankOf { Stage, Game };
void readRankList(const Answer &answer, RankOf what);
void readTopScores(const Answer &answer);
