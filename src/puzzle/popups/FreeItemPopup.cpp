#include "puzzle/GamePopups.h"

void showFreeItem(Screen &, GameValues &, std::function<void()> closed) {
    closed();
}
