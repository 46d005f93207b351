#include "core/state/ThemedEvents.h"

void ThemedEvent::setStars(int count) {
    constexpr int StarsForPicture = 170;
    starCount = count;
    groupOpen.fillFirst(count / StarsForPicture + 1, true);
}
