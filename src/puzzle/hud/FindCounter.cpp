/*
 * Fills the round glass in the middle of the strip with liquid and counts finds or remaining tiles
 * in it. glassOf picks a layout by game mode, init creates just the pieces that layout needs, and
 * refresh works with what is there. In Scroll the level comes from the fever gauge and nothing is
 * counted; in the other modes with liquid it is the share of the picture that has been found. The
 * count is redrawn on a change, while the level glides on in every step.
 */
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/ProgressBar.h"
#include "puzzle/GameEffects.h"
#include "puzzle/hud/HudPart.h"

#include <algorithm>
#include <cmath>

namespace {

// The liquid as it stands in the glass, which narrows upwards.
constexpr float LiquidHeight = 57, GlassHeight = 62;

constexpr float AllFoundSeconds = 0.5f;

constexpr int MostNumber = 20; // that has a picture

// What stands in the round glass in the middle of the strip.
struct Glass {
    const char *liquid = nullptr; // "g_normal"; nothing: the mode puts something of its own there
    const char *cover = "g_count_cover.png";
    enum { Nothing, FoundOfAll, Left } count = Nothing;
    bool notice = false; // tells how many differences a new picture has
};

// A mode that isn't listed gets no liquid, no count and no notice: just the base picture stands
// there, and refresh turns back at once.
Glass glassOf(int gameType) {
    switch (gameType) {
    case GameMode::Pair:
        return {.liquid = "g_normal", .count = Glass::FoundOfAll, .notice = true};
    case GameMode::Same: // it is always one
        return {.liquid = "g_normal", .count = Glass::FoundOfAll};
    case GameMode::Match:
    case GameMode::Rotate:
        return {.liquid = "g_normal", .count = Glass::Left};
    case GameMode::Hidden:
        return {.liquid = "g_hidden", .count = Glass::FoundOfAll};
    case GameMode::Scroll:
        return {.liquid = "g_fever", .cover = "g_fever_cover.png"};
    default:
        return {};
    }
}

class FindCounter : public HudPart {
public:
    explicit FindCounter(const GameValues &values)
        : HudPart(values)
        , mGlass(glassOf(values.gameType)) {}

private:
    bool init() override {
        put("g_count_base.png", {400, 0}, {0.5f, 0});
        if (mGlass.liquid) {
            const bool fever = mValues.gameType == GameMode::Scroll;
            mCountGauge = create<ProgressBar>(fever ? "g_fever_bar.png" : liquid(".png"));
            mCountGauge->anchor = {0.5f, 0};
            mCountGauge->position = {400, 0};
            // The bar grows from its bottom edge, and in height alone.
            mCountGauge->midpoint = {0.5f, 0};
            mCountGauge->changeRate = {0, 1};
            add(mCountGauge);
            mCountGaugeWave = put(liquid("_wv.png"), {400, 0}, {0.5f, 0});
            mCountGaugeCover = put(mGlass.cover, {398, 0}, {0.5f, 0});
        }
        // The big digit serves both ways of counting: as the number found, or as the tens or the
        // single digit of what is left.
        if (mGlass.count != Glass::Nothing)
            mCountBigDigit = put("count_big0.png", {382, 27});
        if (mGlass.count == Glass::Left)
            mCountUnits = put("count_big0.png", {410, 27});
        if (mGlass.count == Glass::FoundOfAll) {
            put("count_s.png", {404, 21});
            mCountTotalDigit = put("count_s1.png", {418, 21});
        }
        return HudPart::init();
    }

    // Call it only when the glass has a liquid, since a string can't be made from a null pointer.
    std::string liquid(const char *end) const { return std::string(mGlass.liquid) + end; }

    void refresh() override {
        if (!mCountGauge)
            return;
        if (mValues.gameType == GameMode::Scroll) {
            fillTo(float(mValues.mFever.mFeverGauge) / Fever::Brim);
            mCountGaugeCover->setPicture(mValues.mFever.mFeverOn ? "g_fever_cover_f.png" : mGlass.cover);
            return;
        }
        const int found = mValues.mPictureFound, total = mValues.mPictureTotal;
        // A total of zero, before a picture is there, counts as an empty glass.
        fillTo(total > 0 ? float(found) / float(total) : 0);
        if (mFound != found || mTotal != total) {
            // A find raises the number within the same total. A new picture changes the total or
            // drops the number, and the first step starts from -1; those are redrawn without a pop
            // or a cheer.
            const bool counts = mTotal == total && found > mFound;
            // Has to come before showCount, which reads both members.
            mFound = found;
            mTotal = total;
            showCount(counts);
        }
        // The first one is told when the game has begun.
        if (mGlass.notice && mValues.played > 0 && mPicture != mValues.mRoundCount) {
            mPicture = mValues.mRoundCount;
            runAnimation_CountGagueEffect(total);
        }
    }

    void showCount(bool counts) {
        if (mCountUnits) {
            showLeft(std::max(0, mTotal - mFound));
        } else {
            mCountBigDigit->setPicture(formatText("count_big%d.png", std::clamp(mFound, 0, MostNumber)));
            mCountTotalDigit->setPicture(formatText("count_s%d.png", std::clamp(mTotal, 1, MostNumber)));
        }
        // mCountUnits is null where finds are counted, hence the test.
        for (const Ptr<Sprite> &digit : {mCountBigDigit, mCountUnits})
            if (counts && digit)
                digit->run(pop());
        // Goes on just for the find that completes the picture. Where the total is one, the effect
        // plays without the extra sound.
        if (!counts || mFound != mTotal)
            return;
        playEffect(*this, Effect::AllFound, {399, 19});
        if (mTotal > 1) // after what the find itself sounds like
            after("all", AllFoundSeconds, [] { ClsSound::playSound(Sound::AllFound); });
    }

    // 12 shows 1 at x 382 and 2 at x 410. 7 shows a single digit at 396, halfway between the two,
    // and hides the units.
    void showLeft(int number) {
        const bool two = number > 9;
        mCountBigDigit->setPicture(formatText("count_big%d.png", two ? number / 10 : number));
        mCountBigDigit->position.x = two ? 382 : 396;
        mCountUnits->setPicture(formatText("count_big%d.png", number % 10));
        mCountUnits->visible = two;
    }

    // The level rises softly, and its crest swashes.
    void fillTo(float share) {
        // Keeps the level at 1 or below; higher up, the height could pass GlassHeight and the root
        // further down would have no real value.
        share = std::min(share, 1.0f);
        if (share != mShare) {
            mShare = share;
            const std::string rest = liquid("_wv.png"), one = liquid("_wv1.png"), two = liquid("_wv2.png");
            // A new rise may cut the last swash short. The crest would then stay off its centre
            // and drift with the next moves, so its x is set back too.
            mCountGaugeWave->stopActions();
            mCountGaugeWave->position.x = 400;
            mCountGaugeWave->run(frames(0.1f, {rest, one, two, one, two, rest}));
            mCountGaugeWave->run(sequence(repeat(2, sequence(moveBy(0.1f, {-5, 0}), moveBy(0.1f, {5, 0}))),
                                          moveBy(0.1f, {-3, 0}), moveBy(0.1f, {3, 0})));
        }
        // Each step closes a fifth of the gap: towards 0.5 the level goes 0, 0.1, 0.18, 0.244.
        // This depends on steps, not on seconds, so it needs a refresh in every step and not just
        // on a change.
        mLevel += (mShare - mLevel) * 0.2f;
        const float height = mLevel * LiquidHeight, narrow = height / GlassHeight;
        mCountGauge->percent = height / mCountGauge->size.height * 100;
        mCountGaugeWave->position.y = height - 0.5f;
        // The width of a circle at that height. A full glass has 57 / 62 = 0.92, which leaves the
        // crest 0.39 of its width; at the bottom it has all of it.
        mCountGaugeWave->scale.x = std::sqrt(1 - narrow * narrow);
        mCountGaugeWave->visible = mLevel > 0.01f;
    }

    void runAnimation_CountGagueEffect(int total) {
        // Takes away a notice that is still up, so that two never overlap.
        removeChild(Tag::PictureCount);
        const Ptr<Node> notice = create<Node>();
        notice->position = {419, 362};
        const Ptr<Sprite> words = create<Sprite>(inLanguage("sprite/%s/count_notice.webp"));
        notice->add(words);
        const Ptr<Sprite> number =
            create<Sprite>(formatText("speed_count_num%d.png", std::clamp(total, 0, MostNumber)));
        number->position = {9, 3};
        number->scale = {0.6f, 0.6f};
        notice->add(number);
        notice->scale = {0, 0};
        number->run(sequence(delay(0.2f), scaleTo(0.12f, 1), scaleTo(0.15f, 0.7f)));
        // The notice is gone after 0.94 seconds. The number inside has its own swell, done after
        // 0.47.
        notice->run(
            sequence(scaleTo(0.14f, 1.2f), scaleTo(0.1f, 1), delay(0.5f), fadeOut(0.2f), removeSelf()));
        add(notice, 1, Tag::PictureCount);
    }

    const Glass mGlass;
    Ptr<ProgressBar> mCountGauge;
    Ptr<Sprite> mCountGaugeWave, mCountGaugeCover, mCountBigDigit, mCountTotalDigit;
    Ptr<Sprite> mCountUnits; // where the tiles that are left are counted
    int mFound = -1, mTotal = -1, mPicture = 0;
    float mShare = 0, mLevel = 0; // how full it is, and how full it looks
};

} // namespace

NodePtr findCounter(const GameValues &values) {
    return create<FindCounter>(values);
}
