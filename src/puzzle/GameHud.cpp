#include "puzzle/GameHud.h"

#include "core/ClsProfile.h"
#include "core/Localized.h"
#include "core/Tags.h"
#include "core/ui/DigitRow.h"
#include "engine/Action.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "puzzle/rules/GameValues.h"

#include <algorithm>

namespace {

constexpr Vec2 GaugePlace{400, 72.5f};
constexpr float ScoreBarLeft = 95, ScoreBarLength = 221;
constexpr int GaugeZ = 120, StripZ = 100;

// How long the score takes to run up to what it has become.
constexpr float CountSeconds = 0.25f;

Action pop() {
    return sequence(scaleTo(0.12f, 1.25f), scaleTo(0.12f, 1));
}

} // namespace

GameHud::GameHud(const GameValues &values, const Slots<int, 4> &starCutLine, bool rainbowOpen)
    : mValues(values)
    , mStarCutLine(starCutLine)
    , mStars(starsOf(values.playType, values.gameType, rainbowOpen)) {
    anchor = {0, 0};
}

bool GameHud::init() {
    loadBase();
    loadGauges();
    loadStars();
    loadMissionIcon();
    const auto refresh = [this] {
        ++mFrameCount;
        showTime();
        showScore();
        showCount();
        showMission();
    };
    refresh();
    schedule("refresh", 0, refresh);
    return Node::init();
}

Ptr<Sprite> GameHud::put(std::string_view picture, Vec2 at, Vec2 anchor, int z) {
    const Ptr<Sprite> sprite = create<Sprite>(picture);
    sprite->position = at;
    sprite->anchor = anchor;
    add(sprite, z);
    return sprite;
}

Ptr<ProgressBar> GameHud::putBar(std::string_view picture) {
    const Ptr<ProgressBar> bar = create<ProgressBar>(picture);
    bar->position = GaugePlace;
    add(bar, GaugeZ);
    return bar;
}

void GameHud::loadBase() {
    const bool weekly = mValues.playType == PlayType::Week;
    put(weekly ? "playui_base2.png" : "playui_base.png", {0, 0}, {0, 0}, StripZ + 10);
    put("g_count_base.png", {400, 0}, {0.5f, 0}, StripZ + 11);
    mCountGauge = put("g_normal.png", {400, 0}, {0.5f, 0}, StripZ + 12);
    put("g_count_cover.png", {398, 0}, {0.5f, 0}, StripZ + 13);
    mCountBigDigit = put("count_big0.png", {382, 27}, {0.5f, 0.5f}, StripZ + 20);
    put("count_s.png", {404, 21}, {0.5f, 0.5f}, StripZ + 20);
    mCountTotalDigit = put("count_s1.png", {418, 21}, {0.5f, 0.5f}, StripZ + 20);

    mScoreDigits = create<DigitRow>(DigitStyle{.digits = "score_%d.png",
                                               .pitch = 24,
                                               .align = Align::Right,
                                               .comma = "score_a.png",
                                               .commaPitch = 6});
    mScoreDigits->position = {302, weekly ? 50.0f : 58.0f};
    add(mScoreDigits, StripZ + 15);
}

void GameHud::loadGauges() {
    mDamageGauge = putBar("g_red.png");
    mTimeGauge = putBar("g_time.png");
    mTimeGaugeRed = putBar("g_time_red.png");
    mBonusTimeGauge = putBar("effect/sprite/item_b_gua.png");
    mIceGauge = putBar("effect/sprite/s_item_icebar.png");
}

void GameHud::loadStars() {
    put("g_score_base.png", {205.5f, 18}, {0.5f, 0.5f}, StripZ + 11);
    mScoreGaugeBar = put("g_score_bar.png", {ScoreBarLeft, 18}, {0, 0.5f}, StripZ + 12);
    const int count = mStars == Stars::Four ? 4 : mStars == Stars::Three ? 3 : 0;
    for (int star = 0; star < count; ++star) {
        const Vec2 at{ScoreBarLeft + ScoreBarLength * starShare(star, mStarCutLine, mStars), 9};
        put(star == 3 ? "scorerainbow_base.png" : "scorebarstar_base.png", at, {0.5f, 0.5f}, StripZ + 13);
        mStarsLit[star] =
            put(star == 3 ? "scorerainbow.png" : "scorebarstar_1.png", at, {0.5f, 0.5f}, StripZ + 14);
        mStarsLit[star]->visible = false;
    }
}

void GameHud::loadMissionIcon() {
    if (mValues.playType == PlayType::Week) {
        put("mssn_bestscore.png", {716.5f, 49.5f}, {0.5f, 0.5f}, StripZ + 15);
        mMissionDigits = create<DigitRow>(
            DigitStyle{.digits = "mssn_%d.png", .pitch = 12, .align = Align::Right, .comma = "mssn_a.png"},
            ClsProfile::get().mAllBestScore);
        mMissionDigits->position = {760, 33};
    } else {
        const int type = mValues.mMission.mMissionType;
        put(formatText("mssnicon_%s.png", missionIcon(type)), {684, 33}, {0.5f, 0.5f}, StripZ + 15);
        if (type == MissionType::Score)
            mMissionDigits =
                create<DigitRow>(DigitStyle{.digits = "mssn_%d.png", .pitch = 14, .align = Align::Right});
        else
            mMissionDigits = create<DigitRow>(DigitStyle{
                .digits = "mssn_b_%d.png", .pitch = 20, .align = Align::Right, .before = "mssn_b_x.png"});
        mMissionDigits->position = {type == MissionType::Score ? 760.0f : 748.0f, 47};
    }
    add(mMissionDigits, StripZ + 16);
}

void GameHud::showTime() {
    const GameTime &time = mValues.mTime;
    const float left = time.percent();
    for (const Ptr<ProgressBar> &bar : {mTimeGauge, mTimeGaugeRed, mIceGauge, mBonusTimeGauge})
        bar->percent = left;
    mDamageGauge->percent = time.mDamageLevel;
    mDamageGauge->visible = time.mDamageOn;
    mIceGauge->visible = time.mIceTime > 0;
    mBonusTimeGauge->visible = time.mIceTime <= 0 && time.mBonusTime > 0;
    const bool plain = !mIceGauge->visible && !mBonusTimeGauge->visible;
    mTimeGauge->visible = plain && !time.isShort();
    mTimeGaugeRed->visible = plain && time.isShort() && mFrameCount % 3 == 0;
}

void GameHud::showScore() {
    const int score = mValues.mScore.mGameScore;
    mScoreGaugeBar->scale.x = scoreShare(score, mStarCutLine, mStars);
    if (score == mShownScore)
        return;
    mShownScore = score;
    mScoreDigits->countTo(score, CountSeconds);
    const int stars = starsFor(score, mStarCutLine, mStars);
    for (int star = 0; star < stars; ++star) {
        const Ptr<Sprite> lit = mStarsLit[star];
        if (!lit || lit->visible)
            continue;
        lit->visible = true;
        playScene(*this, star == 3 ? "ccbi/g_scorerainbow.ccbi" : "ccbi/g_scorestar.ccbi", {}, lit->position,
                  {.tag = Tag::StarLit + star, .z = 200});
    }
}

void GameHud::showCount() {
    if (mShownFound == mValues.mPictureFound && mShownTotal == mValues.mPictureTotal)
        return;
    mShownFound = mValues.mPictureFound;
    mShownTotal = mValues.mPictureTotal;
    mCountBigDigit->setPicture(formatText("count_big%d.png", std::clamp(mShownFound, 0, 20)));
    mCountTotalDigit->setPicture(formatText("count_s%d.png", std::clamp(mShownTotal, 1, 20)));
    mCountGauge->stopActions();
    mCountGauge->run(scaleTo(0.2f, {1, mShownTotal > 0 ? float(mShownFound) / float(mShownTotal) : 0}));
    if (mShownFound > 0)
        mCountBigDigit->run(pop());
}

void GameHud::showMission() {
    if (mValues.playType == PlayType::Week || mMissionDigits->number() == mValues.missionLeft())
        return;
    mMissionDigits->setNumber(mValues.missionLeft());
    mMissionDigits->run(pop());
}
