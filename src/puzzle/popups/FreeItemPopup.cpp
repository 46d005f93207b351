#include "puzzle/GamePopups.h"

void showFreeItem(Screen &, int, int, Vec2, std::function<void()> closed) {
    closed();
}
