/*
 * Sets the star count and opens groups by it, the first already at 0 stars.
 */
#include "core/state/ThemedEvents.h"

void ThemedEvent::setStars(int count) {
    starCount = count;
    groupOpen.fillFirst(count / StarsForPicture + 1, true);
}
