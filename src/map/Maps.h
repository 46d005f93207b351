#pragma once

#include "map/Chart.h"

class MenuScene;

// A kind of map, and what is different about it.
struct MapKind {
    int playType;
    Ptr<Chart> (*chart)(MenuScene &map);
    int stageInfo; // the Cmd that asks for one of its stages
};

// The one of that PlayType. The themed worlds have none of their own: their games begin on the stage map.
const MapKind &mapKind(int playType);

// Decodes what that map shows first, while something else is still on the screen.
void loadMapAhead(int playType);
