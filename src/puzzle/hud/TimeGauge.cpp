/*
 * Draws the time that is left as a bar across the screen, with the states that change its look:
 * ice, the pool of bonus time, damage, the last seconds and the time bonus. init creates the
 * lasting pieces and refresh sets them from the values in every step. The bar itself stays hidden
 * until a filling scene, started once at the go, has ended and set mFull. In the last seconds
 * timeAnimation adds red light, a notice and ticks, which share one beat with the bar's pulse.
 */
#include "core/ClsSound.h"
#include "core/ui/DigitRow.h"
#include "core/words/Game.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "puzzle/GameEffects.h"
#include "puzzle/hud/HudPart.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Vec2 GaugePlace{400, 72.5f}, BadgePlace{775, 65}, HurryUpPlace{400, 115};
constexpr float GaugeLength = 800;

constexpr float BeatSeconds = 0.72f; // in the last ten seconds

// From 0 to 1: rises at once with a beat, then fades until the next.
float glow(float seconds) {
    const float left = seconds / BeatSeconds - std::floor(seconds / BeatSeconds);
    return left > 0.85f ? (1 - left) / 0.15f : left / 0.85f;
}

class TimeGauge : public HudPart {
public:
    using HudPart::HudPart;

private:
    bool init() override {
        mRedLight = put("ui/s_light_full_r.webp", {0, 480}, {0, 1});
        mRedLight->scale = {2, 2}; // all soft, and in every game's memory
        // Added before the time gauge at the same place, so it lies behind it.
        mDamageGauge = putBar("g_red.png");
        mTimeGauge = putBar(mPicture);
        mBonusTimeNode = create<Node>();
        mBonusTimeNode->position = BadgePlace;
        playScene(*mBonusTimeNode, "ccbi/p_item2_effect.ccbi", "passive", {});
        mBonusTimeDigits = create<DigitRow>(
            DigitStyle{.digits = "numimg/num_top_s_%d.webp", .pitch = 14, .align = Align::Centre});
        mBonusTimeNode->add(mBonusTimeDigits, 1);
        add(mBonusTimeNode, 1);
        return HudPart::init();
    }

    Ptr<ProgressBar> putBar(std::string_view picture) {
        const Ptr<ProgressBar> bar = create<ProgressBar>(picture);
        bar->position = GaugePlace;
        add(bar);
        return bar;
    }

    void refresh() override {
        const GameTime &time = mValues.mTime;
        const bool playing = mValues.mGameEndState == GameEnd::Playing;
        // Short counts only while the game is played, has begun and still has time.
        const bool isShort = playing && mValues.played > 0 && time.isShort() && !time.isOver();
        // mFills keeps the scene from starting again in the next step; mFull follows when it ends.
        if (mValues.mReadyGo && !mFills) {
            mFills = true;
            playScene(*this, "ccbi/g_guage_ef.ccbi", "timeguage", GaugePlace,
                      {.onEnd = [this] { mFull = true; }});
        }

        const bool frozen = playing && time.mIceTime > 0, pool = playing && time.mBonusTime > 0;
        // The order decides when several are true: the time bonus comes first, then ice, then the
        // pool, then short time.
        showPicture(mValues.mTimeBonusStarted ? "timebouns/timebonus_gua.webp"
                    : frozen                  ? "effect/sprite/s_item_icebar.png"
                    : pool                    ? "effect/sprite/item_b_gua.png"
                    : isShort                 ? "g_time_red.png"
                                              : "g_time.png");
        mTimeGauge->visible = mFull || frozen; // a lesson freezes it before the game
        mTimeGauge->percent = time.percent();
        mTimeGauge->opacity = isShort && !frozen && !pool ? 0.5f + 0.5f * glow(time.mGameTime) : 1;
        mDamageGauge->visible = playing && time.mDamageOn;
        mDamageGauge->percent = time.mDamageLevel;

        // Clamped so that the point stays on the bar: 25 percent lies at x 200.
        const float tip = std::clamp(time.percent(), 0.0f, 100.0f) / 100 * GaugeLength;
        mBonusTimeNode->visible = mFull && pool;
        // Rounded up, so the badge reads 1 until the pool is empty.
        const int seconds = int(std::ceil(time.mBonusTime));
        mBonusTimeDigits->setNumber(seconds);
        mBonusTimeDigits->position = {seconds < 10 ? 0.0f : -2.0f, 8};
        show(mFrost, frozen, "ccbi/activeitem3_effect.ccbi", GaugePlace);
        show(mTimeBonusPoint, mValues.mTimeBonusStarted && !time.isOver(), "ccbi/timebonus_p.ccbi",
             {tip, GaugePlace.y});

        timeAnimation(isShort, time.mGameTime);
    }

    // mPicture is a view and doesn't own its text, so pass string literals or something that lives
    // as long as the gauge.
    void showPicture(std::string_view picture) {
        if (picture != mPicture)
            mTimeGauge->setPicture(mPicture = picture);
    }

    // Something that goes on as long as it is true.
    void show(NodePtr &scene, bool wanted, std::string_view file, Vec2 at) {
        if (wanted && !scene)
            scene = playScene(*this, file, {}, at);
        else if (!wanted && scene)
            std::exchange(scene, nullptr)->removeFromParent();
        if (scene)
            scene->position = at;
    }

    void timeAnimation(bool isShort, float seconds) {
        mRedLight->visible = isShort;
        if (!isShort)
            return removeChild(Tag::HurryUp);
        // The light grows stronger towards the end: its peak is 0.45 with 10 seconds left and 0.81
        // with 2.
        mRedLight->opacity = (0.9f - seconds * 0.045f) * glow(seconds);
        // Never set back, so the notice comes once per gauge, even if time is won and runs short
        // again.
        if (!std::exchange(mHurryUpShown, true))
            playEffect(*this, Effect::HurryUp, HurryUpPlace);
        // Counts the beats left, 14 at 10 seconds. It changes just as glow begins to climb, so
        // tick and light fall together.
        if (const int left = int(std::ceil(seconds / BeatSeconds)); left != mTicksLeft) {
            mTicksLeft = left;
            ClsSound::playSound(Sound::TimeShort);
        }
    }

    std::string_view mPicture = "g_time.png";
    Ptr<ProgressBar> mTimeGauge, mDamageGauge;
    Ptr<Sprite> mRedLight;
    Ptr<Node> mBonusTimeNode; // the badge that counts the pool
    Ptr<DigitRow> mBonusTimeDigits;
    NodePtr mFrost, mTimeBonusPoint;
    bool mFills = false, mFull = false, mHurryUpShown = false;
    int mTicksLeft = 0;
};

} // namespace

NodePtr timeGauge(const GameValues &values) {
    return create<TimeGauge>(values);
}
