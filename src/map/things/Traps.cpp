#include "map/Things.h"

void putTraps(MapPage &, MenuScene &) {}
