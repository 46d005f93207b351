/*
 * Shows the score and, outside the weekly ranking, a bar with stars that light up on the way. A
 * new score makes the digits count up to it, and bar and stars read the digits instead of the
 * score, so they climb together. When the time bonus starts, the digits are exchanged once for a
 * bigger row that carries on from the number shown. Stars are lit in order and stay lit.
 */
#include "core/ui/DigitRow.h"
#include "core/words/Game.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "puzzle/hud/HudPart.h"

namespace {

constexpr float BarLeft = 95, BarLength = 221, BarMiddle = 18, StarMiddle = 9;

// How long the score takes to run up to what it has become.
constexpr float CountSeconds = 0.25f;

const DigitStyle plain{.digits = "score_%d.png",
                       .pitch = 24,
                       .align = Align::Right,
                       .comma = "score_a.png",
                       .commaAt = {23, -18}};
const DigitStyle big{.digits = "numimg/num_score_big%d.webp",
                     .pitch = 38,
                     .align = Align::Right,
                     .comma = "numimg/num_score_big_.webp",
                     .commaPitch = 10,
                     .commaAt = {22, 0}};

class ScoreBoard : public HudPart {
public:
    ScoreBoard(const GameValues &values, const Slots<int, 4> &starCutLine, Stars stars)
        : HudPart(values)
        , mStarCutLine(starCutLine)
        , mStars(stars) {}

private:
    bool init() override {
        const bool weekly = mValues.playType == PlayType::Week;
        if (!weekly)
            loadStars();
        mScoreDigits = putDigits(plain, {301, weekly ? 49.0f : 57.0f});
        return HudPart::init();
    }

    void loadStars() {
        put("g_score_base.png", {205.5f, BarMiddle});
        mScoreGaugeBar = create<ProgressBar>("g_score_bar.png");
        mScoreGaugeBar->anchor = {0, 0.5f};
        mScoreGaugeBar->position = {BarLeft, BarMiddle};
        add(mScoreGaugeBar);
        // The fourth star, number 3, is the rainbow one and has pictures and a scene of its own.
        const int count = mStars == Stars::Four ? 4 : 3;
        const bool marked = !isIsland(mValues.playType);
        for (int star = 0; star < count; ++star) {
            const bool rainbow = star == 3;
            // A share of 0.5 lies at 95 + 110.5 = 205.5, which is the middle of the base.
            const float x = BarLeft + BarLength * starShare(star, mStarCutLine, mStars);
            // The last star gets no mark on the bar, and on an island none does.
            if (marked && star < count - 1)
                put("g_score_p.png", {x, BarMiddle});
            put(rainbow ? "scorerainbow_base.png" : "scorebarstar_base.png", {x, StarMiddle});
            mStarsLit[star] = put(rainbow ? "scorerainbow.png" : "scorebarstar_1.png", {x, StarMiddle});
            // Created now but hidden: runAnimation_GameScoreStarActive takes its position and
            // reveals it.
            mStarsLit[star]->visible = false;
        }
    }

    Ptr<DigitRow> putDigits(const DigitStyle &style, Vec2 at) {
        const Ptr<DigitRow> digits = create<DigitRow>(style);
        digits->position = at;
        add(digits, 1, Tag::Score);
        return digits;
    }

    // The bar and its stars follow the number that is shown, and that runs up to the score.
    void refresh() override {
        // exchange returns the old value, so this block runs in the first step of the bonus and
        // not again.
        if (mValues.mTimeBonusStarted && !std::exchange(mCounts, true)) {
            const int64_t shown = mScoreDigits->number();
            mScoreDigits->removeFromParent();
            mScoreDigits = putDigits(big, {278, 82});
            mScoreDigits->setNumber(shown);
            // The old row may have been in the middle of counting. With 1200 shown of a score of
            // 1500, mScore becomes 1200, the comparison below sees a difference, and the new row
            // counts on to 1500. Without this line it would stop at 1200.
            mScore = int(shown);
        }
        if (mScore != mValues.mScore.mGameScore) {
            mScore = mValues.mScore.mGameScore;
            mScoreDigits->countTo(mScore, CountSeconds);
        }
        // There is no bar in the weekly ranking, and no stars to light.
        if (!mScoreGaugeBar)
            return;
        const int shown = int(mScoreDigits->number());
        mScoreGaugeBar->percent = scoreShare(shown, mStarCutLine, mStars) * 100;
        // mLit is both the number of stars lit and the next one to light. If the shown number
        // passes two cut lines in one step, both scenes start; a number that falls puts no star
        // out.
        for (const int reached = starsFor(shown, mStarCutLine, mStars); mLit < reached; ++mLit)
            runAnimation_GameScoreStarActive(mLit);
    }

    void runAnimation_GameScoreStarActive(int star) {
        playScene(*this, star == 3 ? "ccbi/g_scorerainbow.ccbi" : "ccbi/g_scorestar.ccbi", {},
                  mStarsLit[star]->position, {.tag = Tag::StarLit + star, .z = 2, .onEnd = [this, star] {
                                                  // The still picture takes over when the scene has
                                                  // ended.
                                                  mStarsLit[star]->visible = true;
                                              }});
    }

    Slots<int, 4> mStarCutLine;
    Stars mStars;
    Ptr<ProgressBar> mScoreGaugeBar;
    Slots<Ptr<Sprite>, 4> mStarsLit;
    Ptr<DigitRow> mScoreDigits;
    int mScore = 0, mLit = 0;
    bool mCounts = false; // the time that is left turns into points
};

} // namespace

NodePtr scoreBoard(const GameValues &values, const Slots<int, 4> &starCutLine, Stars stars) {
    return create<ScoreBoard>(values, starCutLine, stars);
}
