/*
 * A popup that plays its scene over the panel while rockets burst behind it at random places, one
 * at once and more every 0.2 seconds.
 */
#include "core/ui/Celebration.h"

#include "core/ClsPublic.h"

namespace {

constexpr int OverPanel = 300, InTheSky = -950; // behind all names and numbers
constexpr float RocketSeconds = 0.2f;

} // namespace

void fireworks(Node &on, int z) {
    // The schedule outlives this call, so z is copied; the node is only referred to, as the
    // schedule hangs on it.
    const auto rocket = [&on, z] {
        const int x = ClsPublic::getRandValue(0, int(ScreenSize.width));
        const int y = ClsPublic::getRandValue(0, int(ScreenSize.height));
        playScene(on, "ccbi/firework.ccbi", "firework", {float(x), float(y)}, {.z = z});
    };
    rocket();
    on.schedule("fireworks", RocketSeconds, rocket);
}

bool Celebration::init() {
    mSounds = {Sound::Congratulation, Sound::ScoreWin};
    return Popup::init();
}

void Celebration::entered() {
    Popup::entered();
    playScene(*this, "ccbi/mssn_ok.ccbi", "ok", {ScreenSize.width / 2, ScreenSize.height / 2},
              {.z = OverPanel});
    fireworks(board(), InTheSky);
}
