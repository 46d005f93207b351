#include "map/Things.h"

void putBoxes(MapPage &, MenuScene &) {}
