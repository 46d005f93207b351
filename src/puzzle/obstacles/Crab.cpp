#include "puzzle/ObstaclePlay.h"

Ptr<ObstaclePlay> crab(GamePublic &, int) {
    return {};
}
