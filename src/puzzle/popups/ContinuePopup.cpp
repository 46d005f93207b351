#include "puzzle/GamePopups.h"

void showContinue(Screen &, const GameValues &, std::function<void(bool)> closed) {
    closed(false);
}
