/*
 * Plays the loading scene at {400, 240}, with its flags set before Layer::init.
 */
#include "core/ui/Spinner.h"

#include "engine/SceneFile.h"

bool Spinner::init() {
    touchable = true;
    swallows = true;
    covering = true;
    playScene(*this, "ccbi/loading.ccbi", "loading", {400, 240});
    return Layer::init();
}
