#pragma once

#include <functional>

class Node;
struct GameValues;

// A won game, shown over its field: the title, the time that is left turning into points, the bonus for a
// game without a miss. All of it is booked in the values when `done` comes.
void runAnimation_MissionSuccess(Node &field, GameValues &game, std::function<void()> done);
void skipTimeBonus(Node &field); // the player taps while points are counted

void runAnimation_MissionFailed(Node &field, std::function<void()> done);
