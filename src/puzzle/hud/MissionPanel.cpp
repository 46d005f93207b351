/*
 * Shows the mission's icon with the number still asked for, or in the weekly ranking the player's
 * best score. init chooses one of the two: the best score is set once and stays, while the
 * mission's number is compared with missionLeft in every step. When little is left, icon and
 * number pulse together until the mission is done or the game stops being played.
 */
#include "core/ClsProfile.h"
#include "core/Localized.h"
#include "core/ui/DigitRow.h"
#include "engine/Action.h"
#include "puzzle/hud/HudPart.h"

namespace {

// What the stage still asks for, or in the weekly ranking the score to beat.
class MissionPanel : public HudPart {
public:
    MissionPanel(const GameValues &values, bool hasBase)
        : HudPart(values)
        , mHasBase(hasBase) {}

private:
    bool init() override {
        if (mHasBase)
            put("playui_base_m1.png", {716, 33.5f});
        if (mValues.playType == PlayType::Week)
            loadBestScore();
        else
            loadMissionIcon();
        return HudPart::init();
    }

    void loadBestScore() {
        put("mssn_bestscore.png", {716.5f, 49.5f});
        const int best = ClsProfile::get().mWeekBestScore;
        const DigitStyle large{.digits = "mssn_b_%d.png",
                               .pitch = 17,
                               .align = Align::Right,
                               .comma = "mssn_a.png",
                               .commaAt = {19, -6.5f}};
        const DigitStyle small{.digits = "mssn_%d.png",
                               .pitch = 12,
                               .align = Align::Right,
                               .comma = "mssn_a.png",
                               .commaAt = {14, 0}};
        // 999999 still has the large digits; from 1000000 on the row is set smaller and begins
        // further to the right, to make room for one more digit and comma.
        const Ptr<DigitRow> digits = create<DigitRow>(best < 1000000 ? large : small, best);
        digits->position = best < 1000000 ? Vec2{748, 36} : Vec2{760, 33};
        add(digits);
    }

    void loadMissionIcon() {
        const int type = mValues.mMission.mMissionType;
        const bool score = type == MissionType::Score;
        mMissionIcon = put(formatText("mssnicon_%s.png", missionIcon(type)), {684, 33});
        // In a node of its own, which swells around the number's middle.
        mMissionNumber = create<Node>();
        mMissionNumber->position = {748, 33};
        // A score has no cross before it, so mMissionCross stays null there and refresh has to
        // ask.
        if (!score)
            mMissionNumber->add(mMissionCross = create<Sprite>("mssn_b_x.png"));
        mMissionDigits = create<DigitRow>(DigitStyle{.digits = score ? "mssn_%d.png" : "mssn_b_%d.png",
                                                     .pitch = score ? 14.0f : Pitch,
                                                     .align = Align::Right});
        mMissionDigits->position = score ? Vec2{12, 10.5f} : Vec2{0, 14};
        mMissionNumber->add(mMissionDigits);
        add(mMissionNumber);
    }

    void refresh() override {
        // Null in the weekly ranking, where nothing changes.
        if (!mMissionDigits)
            return;
        const int left = mValues.missionLeft();
        // The digits are aligned to the right and grow leftwards, so the cross moves along: at 13
        // - 20 = -7 before a single digit, at -27 before two.
        if (mMissionCross)
            mMissionCross->position = {13 - Pitch * float(std::to_string(left).size()), 0};
        if (mMissionDigits->number() != left) {
            mMissionDigits->setNumber(left);
            // Pulse and pop both drive the scale of this node, so a number that pulses already
            // isn't popped as well.
            if (!mBlinks)
                mMissionNumber->run(pop());
        }
        // Nothing left means done, so the pulse ends at zero.
        const bool blinks =
            mValues.mGameEndState == GameEnd::Playing && mValues.mMission.isAlmostDone(left) && left > 0;
        if (blinks == mBlinks)
            return;
        // This comes after the number's change on purpose of order: a pop begun in this same step
        // is stopped below when the pulse takes over.
        mBlinks = blinks;
        for (const Ptr<Node> &node : {Ptr<Node>(mMissionIcon), mMissionNumber}) {
            // Stopping may catch a node half swollen, so the scale is set back. Both then start in
            // the same step and stay in time with each other.
            node->stopActions();
            node->scale = {1, 1};
            if (blinks)
                node->run(forever(sequence(scaleTo(0.4f, 1.2f), scaleTo(0.4f, 1))));
        }
    }

    static constexpr float Pitch = 20; // of the large digits
    bool mHasBase;
    Ptr<Sprite> mMissionIcon, mMissionCross;
    Ptr<Node> mMissionNumber;
    Ptr<DigitRow> mMissionDigits;
    bool mBlinks = false; // a few more and it is done
};

} // namespace

NodePtr missionPanel(const GameValues &values) {
    return create<MissionPanel>(values, true);
}

NodePtr missionGoal(const GameValues &values) {
    return create<MissionPanel>(values, false);
}
