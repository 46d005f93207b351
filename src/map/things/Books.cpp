#include "map/Things.h"

void putBooks(MapPage &, MenuScene &) {}
