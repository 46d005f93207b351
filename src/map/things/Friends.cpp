#include "map/Things.h"

void putFriends(MapPage &, MenuScene &) {}
