#pragma once

#include "devserver/Visit.h"

namespace devserver {

// The friends that the request names, on a stage: "myranklist", "ranklist" and "topranklist".
void tellRanks(Visit &visit, int kind, int stage, int ownScore);

// Whom this game has overtaken, on the stage and on the map.
void tellOvertaken(Visit &visit, int kind, int stage, int before, int score, int stageBefore);

} // namespace devserver
