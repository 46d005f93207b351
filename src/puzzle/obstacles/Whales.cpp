#include "puzzle/ObstaclePlay.h"

Ptr<ObstaclePlay> whales(GamePublic &, int) {
    return {};
}
