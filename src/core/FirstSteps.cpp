/*
 * Looks up the player's place in the table of first steps, and keeps the flags of what he meets
 * once.
 */
#include "core/FirstSteps.h"

#include "core/ClsProfile.h"
#include "core/ClsSharedPreferences.h"
#include "core/Modes.h"

#include <algorithm>

int stepAfter(int step) {
    // The rows ascend, so the first greater one is the nearest: 6 and 7 both lead to 9.
    const auto *const next =
        std::ranges::find_if(firstSteps, [=](const auto &row) { return row.step > step; });
    return next == std::end(firstSteps) ? std::max<int>(step, FirstStep::AllTaken) : next->step;
}

int firstStepAt(Teacher teacher, int stage) {
    const auto *const found = std::ranges::find_if(firstSteps, [=](const FirstStepRow &row) {
        // Steps behind the player no longer match.
        return row.begins == teacher && row.stage == stage && row.step >= ClsProfile::get().mMenuTutorialStep;
    });
    return found == std::end(firstSteps) ? None : found->step;
}

namespace {

// The earlier flags say "still to come", the later ones "seen".
constexpr int FirstLater = 30;

} // namespace

bool isFirstTime(int what) {
    // For 31 a flag of 1 means seen, for 4 it means still to come.
    return (ClsSharedPreferences::get().getGameNewFlag(what) == 1) == (what < FirstLater);
}

void setFirstTime(int what, bool isFirst) {
    ClsSharedPreferences::get().setGameNewFlag(what, isFirst == (what < FirstLater));
}

bool takeFirstTime(int what) {
    if (!isFirstTime(what))
        return false;
    setFirstTime(what, false);
    ClsSharedPreferences::get().saveGameData();
    return true;
}
