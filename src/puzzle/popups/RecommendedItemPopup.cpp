#include "puzzle/GamePopups.h"

bool checkRecommendItem(int) {
    return false;
}

void showRecommendedItem(Screen &, std::function<void(int)> closed) {
    closed(0);
}
