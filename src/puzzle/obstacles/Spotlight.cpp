#include "puzzle/ObstaclePlay.h"

Ptr<ObstaclePlay> spotlight(GamePublic &, int) {
    return {};
}
