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
                               .align = Align::Centre,
                               .comma = "mssn_a.png",
                               .commaAt = {19, -7}};
        const DigitStyle small{.digits = "mssn_%d.png",
                               .pitch = 12,
                               .align = Align::Centre,
                               .comma = "mssn_a.png",
                               .commaAt = {14, 0}};
        const Ptr<DigitRow> digits = create<DigitRow>(best < 1000000 ? large : small, best);
        digits->position = {716, best < 1000000 ? 38.0f : 34.0f};
        add(digits);
    }

    void loadMissionIcon() {
        const int type = mValues.mMission.mMissionType;
        const bool score = type == MissionType::Score;
        mMissionIcon = put(formatText("mssnicon_%s.png", missionIcon(type)), {684, 33});
        // In a node of its own, which swells around the number's middle.
        mMissionNumber = create<Node>();
        mMissionNumber->position = {748, 33};
        mMissionDigits =
            create<DigitRow>(score ? DigitStyle{.digits = "mssn_%d.png", .pitch = 14, .align = Align::Centre}
                                   : DigitStyle{.digits = "mssn_b_%d.png",
                                                .pitch = 20,
                                                .align = Align::Centre,
                                                .before = "mssn_b_x.png"});
        mMissionDigits->position = {0, score ? 10.5f : 14.0f};
        mMissionNumber->add(mMissionDigits);
        add(mMissionNumber);
    }

    void refresh() override {
        if (!mMissionDigits)
            return;
        const int left = mValues.missionLeft();
        if (mMissionDigits->number() != left) {
            mMissionDigits->setNumber(left);
            if (!mBlinks)
                mMissionNumber->run(pop());
        }
        const bool blinks =
            mValues.mGameEndState == GameEnd::Playing && mValues.mMission.isAlmostDone(left) && left > 0;
        if (blinks == mBlinks)
            return;
        mBlinks = blinks;
        for (const Ptr<Node> &node : {Ptr<Node>(mMissionIcon), mMissionNumber}) {
            node->stopActions();
            node->scale = {1, 1};
            if (blinks)
                node->run(forever(sequence(scaleTo(0.4f, 1.2f), scaleTo(0.4f, 1))));
        }
    }

    bool mHasBase;
    Ptr<Sprite> mMissionIcon;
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
