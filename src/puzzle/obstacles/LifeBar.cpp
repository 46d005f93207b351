/*
 * Shows a creature's remaining taps as a gauge that shrinks and swells briefly at each hit.
 */
#include "puzzle/obstacles/LifeBar.h"

#include "engine/Action.h"

bool LifeBar::init() {
    add(create<Sprite>("ui/ob_guage_bg.webp"));
    mGauge = create<ProgressBar>("ui/ob_guage1.webp");
    add(mGauge);
    return Node::init();
}

void LifeBar::hit(int taps) {
    if (taps >= mRedFrom)
        mGauge->setPicture("ui/ob_guage2.webp");
    mGauge->stopActions();
    // Starts from the percentage shown now, so quick taps don't make it jump. 7 of 10 taps leave
    // 30 percent.
    mGauge->run(progressTo(0.15f, mGauge->percent, 100 - 100 * float(taps) / float(mTaps)));
    stopActions();
    run(sequence(scaleTo(0.06f, 1.25f), easeOut(scaleTo(0.2f, 1))));
}
