#pragma once

#include "devserver/Visit.h"

namespace devserver {

void endWeek(Visit &visit);      // when a new one has begun: keeps the results of the last
void tellWeek(Visit &visit);     // all that the login says about the ranking,
void tellWeekNews(Visit &visit); // and what greets the player: prizes, a new week, a present for friends
void tellWheel(Visit &visit);

} // namespace devserver
