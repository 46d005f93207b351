#pragma once

#include <functional>

class Node;
struct GameValues;

// A won game, shown over its field: the title, the time that is left turning into points, the bonus for a
// game without a miss. All of it is booked in the values, and counted up on the display, when `done` comes.
void runAnimation_MissionSuccess(Node &field, GameValues &game, std::function<void()> done);
void skipTimeBonus(Node &field); // the player taps while points are counted

void runAnimation_MissionFailed(Node &field, std::function<void()> done);

// The bonus for a game without a miss; `done` comes at once when there was one.
void runAnimation_PerfectBonus(Node &field, GameValues &game, std::function<void()> done);
