/*
 * Polls hurryPictures() from a schedule on the node until nothing is missing or the steps run out.
 */
#include "core/ui/AwaitPictures.h"

#include "engine/Application.h"
#include "engine/Node.h"
#include "engine/PictureCosts.h"

void whenPicturesAreThere(Node &on, std::function<void()> then) {
    constexpr int MostWaiting = 30; // steps
    if (!app::inRealTime() || !hurryPictures())
        return then();
    on.schedule("pictures", 0, [&on, then = std::move(then), steps = 0]() mutable {
        // At the 30th step ++steps gives 30, so it goes on even with pictures missing.
        if (hurryPictures() && ++steps < MostWaiting)
            return;
        on.cancel("pictures");
        then();
    });
}
