/*
 * Builds one timed sequence that serves both directions by swapping show and hide.
 */
#include "puzzle/obstacles/Flicker.h"

Action flicker(bool comes) {
    // turn(true) gives the final state: shown if it comes, hidden if it goes.
    const auto turn = [comes](bool done) { return done == comes ? show() : hide(); };
    return sequence(turn(true), delay(0.3f), turn(false), delay(0.3f), turn(true), delay(0.2f), turn(false),
                    delay(0.2f), blink(0.2f, 2), turn(true), delay(0.5f));
}
