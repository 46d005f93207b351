/*
 * Sets the screen on fire while a fever has time left, and takes it down when that runs out.
 * refresh watches for the change: begin builds the whole look under one node, mLook, and end fades
 * that node and lets it go. In between, each step moves the bars and the flame at their tip to the
 * share of fever time that is left. A fever that is on but has no time left does not burn.
 */
#include "engine/Action.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "puzzle/hud/HudPart.h"

namespace {

constexpr float BarMiddle = 78;

// The whole screen burns as long as the fever does, and the time gauge shows what is left of it.
class FeverLook : public HudPart {
public:
    using HudPart::HudPart;

private:
    void refresh() override {
        const Fever &fever = mValues.mFever;
        const bool burns = fever.mFeverOn && fever.mFeverLeft > 0;
        if (burns != mBurns) {
            mBurns = burns;
            if (burns)
                begin();
            else
                end();
        }
        // Past this line mBars and mTip belong to a living look. After end they still point at the
        // old one, and begin replaces them before they are used again.
        if (!burns)
            return;
        // With 3 of 12 seconds left the share is 0.25: the bars stand at 25 percent and the tip at
        // x 200 of 800.
        const float left = fever.mFeverLeft / fever.mFeverTime;
        for (const Ptr<ProgressBar> &bar : mBars)
            bar->percent = left * 100;
        mTip->position = {left * 800, BarMiddle};
    }

    void begin() {
        mLook = create<Node>();
        mLook->anchor = {0, 0};
        add(mLook);
        playScene(*mLook, "ccbi/fever_lighting", {}, {400, 280});
        // One light hangs from the upper edge, turned over, and one stands on the strip at 91. The
        // anchors lie on those edges, so the flicker in height leaves them in place.
        for (const bool top : {true, false}) {
            const Ptr<Sprite> light =
                place("fever_light_01.png", {0, top ? 480.0f : 91.0f}, {0, top ? 1.0f : 0.0f});
            light->flipY = top;
            light->run(forever(sequence(scaleTo(0.4f, {1, 0.5f}), scaleTo(0.4f, {1, 0.8f}),
                                        scaleTo(0.4f, {1, 1}), scaleTo(0.4f, {1, 0.8f}))));
        }
        place("playui_feverbase.png", {0, 91}, {0, 1});
        for (int i = 0; i < mBars.size(); ++i) {
            mBars[i] = create<ProgressBar>(i ? "g_fever_02.png" : "g_fever_01.png");
            mBars[i]->position = {400, BarMiddle};
            mLook->add(mBars[i]);
        }
        // The second bar lies over the first and pulses, so the gauge glows without ever
        // vanishing.
        mBars[1]->run(forever(sequence(fadeTo(0.4f, 0.1f), fadeTo(0.4f, 1))));
        playScene(*mLook, "ccbi/fever_plight.ccbi", {}, {400, 80});
        playScene(*mLook, "ccbi/playui_fever.ccbi", {}, {400, 0});
        mTip = playScene(*mLook, "ccbi/fever_p.ccbi", {}, {800, BarMiddle});
        const Ptr<Sprite> word = place("s_fever_p.png", {400, 240}, {0.5f, 0.5f});
        word->run(sequence(together(moveTo(0.5f, {414, 80}), scaleTo(0.5f, 0.4f)),
                           forever(sequence(scaleTo(0.4f, 0.35f), scaleTo(0.4f, 0.4f)))));
    }

    void end() {
        // The node stays on the screen for the 0.3 seconds of its fade. mLook is cleared at once,
        // so that a new fever can build its own look meanwhile.
        mLook->run(sequence(fadeOut(0.3f), removeSelf()));
        mLook = nullptr;
    }

    // The sprite has to hang under mLook, because that is the node which end fades and removes.
    Ptr<Sprite> place(std::string_view picture, Vec2 at, Vec2 anchor) {
        const Ptr<Sprite> sprite = put(picture, at, anchor);
        mLook->add(sprite);
        return sprite;
    }

    Ptr<Node> mLook;
    Slots<Ptr<ProgressBar>, 2> mBars;
    NodePtr mTip;
    bool mBurns = false;
};

} // namespace

NodePtr feverLook(const GameValues &values) {
    return create<FeverLook>(values);
}
