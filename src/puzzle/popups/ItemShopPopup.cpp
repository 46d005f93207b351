#include "puzzle/GamePopups.h"

void showItemShop(Screen &, int, std::function<void()> closed) {
    closed();
}
