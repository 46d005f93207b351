/*
 * Shows what a weekly game has brought, lets the level gauge climb from the old level to the new
 * one, then opens the celebrations one at a time and leads back to the map. The values come from
 * ClsGameRecord, ClsProfile and Week, which must hold this game's result before the screen is
 * made. Flags in ClsProfile and Week decide which celebrations are due and are cleared as they are
 * read. A button only notes the way out and sends a request; the answer then decides the wish that
 * the map receives.
 */
#include "weekrank/WeekRankGameResult.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/MapProgress.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Week.h"
#include "engine/Director.h"
#include "weekrank/WeekRankPopups.h"

#include <algorithm>

namespace {

constexpr float GaugeSeconds = 0.4f; // whatever the game has brought
constexpr int Open = 1;              // Week::mShowRankMode

const Picture pictures[] = {
    {"result/result_tag.webp", {0, 480}, -900},
    {"sprite/%s/ranking_result_base.webp", {85, 425}, -900},
    {"result/ranking_result_gb.webp", {303, 225}, -800},
    {"result/top_level_s.webp", {284, 235}, -600},
};

const Button buttons[] = {
    {Tag::WeekRanking, "sprite/%s/bt_ranking_back.png", {198, 95}},
    {Tag::WeekAgain, "sprite/%s/bt_ranking_replay.png", {388, 95}},
    {Tag::Close, "effect/sprite/bt_x.png", {745, 478}, Press::Close},
};

constexpr Color White{}, Sky{138, 229, 255}, Yellow{255, 255, 0}, Purple{213, 63, 208};

// ---- the level as one number: 3.25 is a quarter of the way from the third to the fourth

double levelWith(int level, int exp) {
    const Rows<int> &table = ClsPublic::get().mWeek->mLevelExpTable;
    // In a table of ten entries level 9 has no successor, so next stays 9 and the span from 8 to 9
    // is used. The table needs at least two entries for next - 1 to be a valid index.
    const int next = std::min(level + 1, table.count() - 1); // the highest is as long as the one before
    const int span = table[next] - table[next - 1];
    // The share stops short of 1, so that int() of the result still gives this level however large
    // exp is. A span of 0 counts as no progress instead of being divided by.
    return level + (span > 0 ? std::clamp(double(exp) / span, 0.0, 0.9999) : 0.0);
}

double levelBefore() {
    const ClsProfile &player = ClsProfile::get();
    return levelWith(player.mWeekLevelPrev, player.mWeekExpPrev);
}

double levelNow() {
    const ClsProfile &player = ClsProfile::get();
    return levelWith(player.mWeekLevel, player.mWeekExp);
}

// ---- what follows, one after another

bool loadBestScore() {
    // Reading clears the flag in the same step, so the popup comes once and the next call gets on
    // to the following celebration.
    if (!std::exchange(ClsProfile::get().mWeekBestFlag, 0))
        return false;
    showPopup(create<WeekRankGameBestScoreLayer>());
    return true;
}

bool loadLevelUp() {
    if (!std::exchange(ClsProfile::get().mWeekLevelUp, 0))
        return false;
    showPopup(create<WeekRankGameLevelUp>());
    return true;
}

bool loadRankUp() {
    // Only 1 calls for the popup; any other value is reset to -1 as well.
    if (std::exchange(ClsPublic::get().mWeek->mRankUp, -1) != 1)
        return false;
    showPopup(create<WeekRankGameRankUpLayer>());
    return true;
}

// The order is that of the celebrations, as follow stops at the first one that has something to
// show.
constexpr bool (*followUps[])() = {loadBestScore, loadLevelUp, loadRankUp};

} // namespace

bool WeekRankGameResult::init() {
    if (!Screen::init())
        return false;
    ClsPublic::setScreenTracking("GAME_SUCCESS_RANKING");
    ClsPublic &game = ClsPublic::get();
    // Stage and game type are set again from the record of the game just played, before the state
    // changes.
    game.mStage = ClsGameRecord::get().recordStage;
    game.mGameType = ClsGameRecord::get().recordGameType;
    game.setState(State::WeekResult);
    loadResource();
    loadLevel();
    loadValues();
    addButtons(MenuTag::WeekGame, buttons);
    ClsSound::playBgm(Music::Main);
    // Needs the gauge, the percentage and the level digits that loadLevel has made.
    fillGauge();
    // Runs repeatedly rather than once, because several celebrations can be due and each has to
    // wait for the one before.
    schedule("follow", 0, [this] { follow(); });
    return true;
}

// ---- what stands on it

void WeekRankGameResult::loadResource() {
    const ClsGameRecord &record = ClsGameRecord::get();
    const Week &week = *ClsPublic::get().mWeek;
    playScene(*this, "ccbi/ranking_result_bg.ccbi", "ranking_result", {400, 240}, {.z = -1000});
    playScene(*this, inLanguage("ccbi/%s/ranking_result.ccbi"), "ranking_result", {402.5f, 420.5f},
              {.z = -700, .stays = true});
    addPictures(pictures);
    addText(localized(formatText("WEEKRANK_RESULT_CPP_TEXT%d", week.mWeekGameKind + 1)), {9, 468},
            {.size = 15, .color = White, .box = {200, 30}, .align = Align::Left}, -900, {0, 0.5f});
    // A copy, so that the popups sharing BigScore keep their commas where they are.
    DigitStyle score = BigScore;
    score.commaAt.y = -4; // they hang lower here
    addNumber(record.recordScore, {400, 396}, score, -800);
}

void WeekRankGameResult::loadLevel() {
    add(mGauge = create<ProgressBar>("result/ranking_result_g.webp"), -700);
    mGauge->position = {406, 214};
    mPercent = addText("", {408, 213}, {.size = 15, .color = White, .box = {300, 30}}, -600);
    mLevel = addNumber(0, {303.5f, 225}, {.align = Align::Centre}, -500);
}

void WeekRankGameResult::loadValues() {
    const ClsGameRecord &record = ClsGameRecord::get();
    const ClsProfile &player = ClsProfile::get();
    const Week &week = *ClsPublic::get().mWeek;
    // The rate shown is that of the level before this game; the level-up popup shows the new one.
    const Ptr<Node> rate = levelRate(player.mWeekLevelPrev);
    rate->position = {448, 326};
    add(rate, -700);
    addNumber(week.mLastPerfectBonus, {448, 305}, BonusDigits, -700);
    addNumber(record.recordCoinsGained, {320, 189}, {}, -700);
    addNumber(record.recordKeysGained, {461, 189}, {}, -700);

    const auto write = [this](const std::string &text, Vec2 at, Color color) {
        addText(text, at, {.size = 15, .most = 20, .color = color, .box = {130, 30}, .align = Align::Right},
                -600, {1, 0.5f});
    };
    const auto places = [](int count) {
        // A count of 0 or less gives an empty text instead of a place that doesn't exist.
        return count > 0 ? formatText(localized("WEEKRANK_RESULT_CPP_TEXT9"), withCommas(count)) : "";
    };
    write(withCommas(player.mAllBestScore), {502, 250}, Sky);
    write(places(player.mWeekRank), {502, 139}, Yellow);
    write(places(player.mWeekFriendRank), {502, 112}, White);
    // Everything below belongs to a gain in rank, so whatever all players should see has to stand
    // above this return.
    if (week.mUpDownFlag != 1)
        return;
    playScene(*this, "ccbi/ranking_result_rankup.ccbi", "rankup", {587.5f, 137.5f},
              {.z = -700, .stays = true});
    playScene(*this, "ccbi/ranking_result_up.ccbi", "arrow", {632.5f, 128}, {.z = -700});
    write(places(week.mRankGap), {614, 138}, Purple);
}

// ---- the level climbs

void WeekRankGameResult::fillGauge() {
    showLevel(levelBefore());
    // The gain may cross a level: from 3.75 to 4.25 the gauge fills up, starts over at 4 and ends
    // at a quarter.
    const double gain = levelNow() - levelBefore();
    const int sound = gain > 0 ? ClsSound::playSound(Sound::CountUp, 1) : 0;
    constexpr int Steps = int(GaugeSeconds * StepsPerSecond);
    // The step counter and done live inside the lambda from call to call, which is why it is
    // mutable.
    schedule("gauge", 0, [this, gain, sound, step = 0, done = moving()]() mutable {
        // Counting up first makes the last step add the whole gain. As gain is a double, the
        // division keeps its fraction.
        showLevel(levelBefore() + gain * ++step / Steps);
        if (step < Steps)
            return;
        ClsSound::stopSound(sound);
        done();
        // Cancelled last, after the final use of what the lambda has captured.
        cancel("gauge");
    });
}

void WeekRankGameResult::showLevel(double level) {
    // 3.25 puts 3 in the digits, fills a quarter of the gauge and writes 25.00%.
    const double share = level - int(level);
    mLevel->setNumber(int(level));
    mGauge->percent = float(share * 100);
    mPercent->setText(formatText("%.2f%%", share * 100));
}

void WeekRankGameResult::follow() {
    // At most one popup opens per call. Going through the list from the start again does no harm,
    // as the flags of those already shown are cleared.
    if (isIdle())
        for (const auto followUp : followUps)
            if (followUp())
                return;
}

// ---- ways out

void WeekRankGameResult::menuClicked(int tag) {
    // Kept in a member, because answered is told the command but not the button.
    mWayOut = tag;
    request(Cmd::WeekMain);
}

void WeekRankGameResult::answered(int, bool ok) {
    // After a failure the screen stays, and the next press overwrites mWayOut.
    if (!ok)
        return;
    ClsPublic &game = ClsPublic::get();
    const Week &week = *game.mWeek;
    // The whole wish is reset before its goal is set, so nothing of an earlier wish is carried
    // along.
    int &wish = (game.mMap->mWish = {}).to;
    // When the ranking is no longer open, every button leads to the notice, and the play type goes
    // back to the map's.
    if (week.mShowRankMode != Open) {
        game.mPlayType = PlayType::Map;
        wish = Code::ToWeekNotice;
    } else if (mWayOut == Tag::Close) {
        wish = Code::ToMap;
    } else {
        // Playing again also needs an entry in mPlayTypes for this kind; without one the button
        // leads to the stage, as the ranking button does.
        const bool again = mWayOut == Tag::WeekAgain && week.mPlayTypes[week.mWeekGameKind];
        wish = again ? Code::ToItemChoice : Code::ToWeekStage;
    }
    toMap();
}
