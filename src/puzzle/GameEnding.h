#pragma once

#include <functional>

class Node;
struct GameValues;

// A won game, shown over its field: the title, the time that is left turning into points, the bonus for a
// game without a miss. All of it is booked in the values, and counted up on the display, when `done` comes.
void runAnimation_MissionSuccess(Node &field, GameValues &game, std::function<void()> done);
void skipTimeBonus(Node &field); // the player has tapped

void runAnimation_MissionFailed(Node &field, std::function<void()> done);

// The end of a weekly game, which has no mission: the bonuses for a game without a miss and for the player's
// level.
void runAnimation_WeekBonus(Node &field, GameValues &game, int level, const std::function<void()> &done);
