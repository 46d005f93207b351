#include "puzzle/ObstaclePlay.h"

Ptr<ObstaclePlay> candle(GamePublic &, int) {
    return {};
}
