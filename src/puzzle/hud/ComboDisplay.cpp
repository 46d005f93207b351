/*
 * Shows the running combo as a burst of word and number, with its sounds. In every step refresh
 * compares the combo count with the last one it saw: a rise builds a new burst through show, a
 * fall clears it away. The position is worked out anew each time, so a burst that is still visible
 * moves when fever starts or time runs short.
 */
#include "core/ClsSound.h"
#include "core/ui/DigitRow.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "puzzle/GameEffects.h"
#include "puzzle/hud/HudPart.h"

#include <algorithm>

namespace {

constexpr int Super = 6;      // from this combo on the word burns now and then
constexpr int CheerEvery = 5; // when somebody cheers, too
constexpr float CheerSeconds = 0.25f;
constexpr int MostNumber = 999;
constexpr Vec2 Middle{400, 240}, AtCounter{400, 104}, AboveFever{400, 132}, AboveHurryUp{400, 180};

class ComboDisplay : public HudPart {
public:
    using HudPart::HudPart;

private:
    void refresh() override {
        const int count = mValues.mCombo.mComboCount;
        // A rise wins over the fever check, so a find that comes while the fever is announced is
        // still shown for one step and cleared in the next. A jump from 4 to 6 shows 6 alone.
        if (count > mCount)
            show(count);
        else if (count < mCount || isFeverAnnounced())
            removeAllChildren();
        mCount = count;
        // Has to follow show, which decides mSuper, and place asks for that first.
        position = place();
    }

    Vec2 place() const {
        return mSuper                    ? Middle
               : mValues.mFever.mFeverOn ? AboveFever
               : mValues.mTime.isShort() ? AboveHurryUp
                                         : AtCounter;
    }

    // In the same place.
    bool isFeverAnnounced() const { return mValues.mFever.mFeverOn && mValues.mFever.mFeverLeft <= 0; }

    void show(int count) {
        // The old burst may still be running; without this the two would overlap.
        removeAllChildren();
        // Who is quick looks past it for the next find.
        mSuper = count == Super || (count > Super && count % CheerEvery == 0);
        scale = mSuper ? Vec2{0.8f, 0.8f} : Vec2{0.45f, 0.45f};
        playScene(*this, mSuper ? "ccbi/combo_s.ccbi" : "ccbi/combo_n.ccbi", {}, {0, mSuper ? -20.0f : 0.0f});
        const Ptr<Node> number = create<Node>();
        number->position = {0, mSuper ? 50.0f : 47.0f};
        const Ptr<DigitRow> digits =
            create<DigitRow>(DigitStyle{.digits = "num_combo_%d.png", .pitch = 40, .align = Align::Centre},
                             std::min(count, MostNumber));
        digits->position = {0, 30};
        number->add(digits);
        number->scale = {0.5f, 0.5f};
        // The number lives for 0.78 seconds: 0.12 to swell, 0.1 to settle, 0.36 to stand, 0.2 to
        // rise and fade. Then it removes itself, and the word's scene is left to its own course.
        number->run(sequence(easeOut(scaleTo(0.12f, 1.2f)), scaleTo(0.1f, 1), delay(0.36f),
                             together(moveBy(0.2f, {0, 22}), fadeOut(0.2f)), removeSelf()));
        add(number, 1);
        if (mValues.mEasyComboOn)
            playEffect(*this, Effect::EasyCombo, {0, 100});

        // Combo 1 plays the first note and each further one the next, until ComboSounds is
        // reached; from there the last note repeats.
        ClsSound::playSound(Sound::Combo + std::min(count, ComboSounds) - 1);
        constexpr int cheers[] = {Sound::Wow, Sound::Nice, Sound::Ole};
        // The choice goes round: 5 gives index 1, Nice; 10 gives 2, Ole; 15 gives 0, Wow.
        if (count % CheerEvery == 0) // when the notes have climbed
            after("cheer", CheerSeconds,
                  [cheer = cheers[count / CheerEvery % 3]] { ClsSound::playSound(cheer); });
    }

    int mCount = 0;
    bool mSuper = false;
};

} // namespace

NodePtr comboDisplay(const GameValues &values) {
    return create<ComboDisplay>(values);
}
