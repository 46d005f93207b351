#include "map/Things.h"

void putKey(MapPage &, MenuScene &) {}
