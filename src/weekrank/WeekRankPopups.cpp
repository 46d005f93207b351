/*
 * Builds the three celebrations of a weekly game's result, and the small row of digits that tells
 * a level's bonus. Each popup lets its base class set up first, gives up if that fails, and then
 * enters its own state and draws. They take their values from ClsProfile and Week at that moment,
 * so these must still hold the result being celebrated. levelRate returns a node that belongs to
 * no parent yet; the caller places and adds it.
 */
#include "weekrank/WeekRankPopups.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"

#include <algorithm>

namespace {

const Button rewardButton[] = {{Tag::WeekRecord, "sprite/%s/bt_rwd_new.png", {309, 79}}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 79}}};
const Button boast{Tag::Boast, "sprite/%s/bt_boast2.png", {400, 72}, Press::Ok, {0.5f, 1}};

const Picture levelPictures[] = {
    {"levelup/ranking_lvup_bg.webp", {0, 480}, -1000},
    {"levelup/ranking_lvup_t.webp", {247, 450}, -800},
    {"sprite/%s/ranking_lvup_base.webp", {138, 381}, -850},
};

} // namespace

bool WeekRankGameBestScoreLayer::init() {
    if (!Celebration::init())
        return false;
    enterState(State::WeekBestScore);
    addPicture({"sprite/%s/rankup_newrecord.webp", {0, 480}, -1000});
    addNumber(ClsProfile::get().mWeekScore, {400, 211}, BigScore, -800);
    addButtons(MenuTag::WeekBestScore, rewardButton);
    return true;
}

bool WeekRankGameLevelUp::init() {
    if (!Celebration::init())
        return false;
    enterState(State::WeekLevelUp);
    const int level = ClsProfile::get().mWeekLevel;
    addPictures(levelPictures);
    playScene(board(), "ccbi/ranking_lvup_e.ccbi", "light", {400, 290}, {.z = -900});
    addNumber(level, {400, 326},
              {.digits = "numimg/speed_count_num%d.webp", .pitch = 40, .align = Align::Centre}, -700);
    const Ptr<Node> rate = levelRate(level);
    rate->position = {445, 224};
    board().add(rate, -700);
    addButtons(MenuTag::WeekLevelUp, okButton);
    return true;
}

bool WeekRankGameRankUpLayer::init() {
    if (!RankUp::init())
        return false;
    enterState(State::RankUp);
    constexpr int modes[] = {14, 30, 31, 15, 16, 17, 18, 19}; // by WeekGame
    const ClsProfile &player = ClsProfile::get();
    const Week &week = *ClsPublic::get().mWeek;
    // Kind 1 leads to text 30. Kinds outside the table take the nearest end: -1 gives 14 and 9
    // gives 19.
    const int kind = std::clamp(week.mWeekGameKind, 0, int(std::size(modes)) - 1);
    const std::string mode = localized(formatText("GAME_READY_CPP_TEXT%d", modes[kind]));
    mWords = {mode, mode, "3366"};
    // The friend may not be on the list. Name and photo are then left empty, while score and level
    // come from Week and are shown all the same.
    mPassed = findUser(player.mFriendList, week.mRankUpUserId);

    showPassing(
        {"rankup/ranking_rankup_my.webp", "rankup/ranking_rankup_friend.webp", false, 5, 341},
        {player.mWeekFriendRank, player.mWeekScore, player.mNickname, player.mPhotoUrl, player.mWeekLevel},
        {player.mWeekFriendRank + 1, week.mRankUpScore, mPassed ? mPassed->getNickname() : "",
         mPassed ? mPassed->getProfileImageUrl() : "", week.mRankUpLevel});
    addWaysOut(MenuTag::RankUp, boast);
    return true;
}

Ptr<Node> levelRate(int level) {
    // Each level above the first adds 0.2 per cent, reckoned in whole tenths to avoid rounding:
    // level 10 gives 18, written as 1.8. Level 1 and anything lower give 0.0.
    const int tenths = 2 * std::max(level - 1, 0);
    const Ptr<Node> row = create();
    const auto put = [&](const char *picture, float x) {
        const Ptr<Sprite> sign = create<Sprite>(picture);
        // Anchored at the top left, so that x is the left edge of the sign.
        sign->anchor = {0, 1};
        sign->position = {x, 0};
        row->add(sign);
    };
    writeNumber(*row, tenths / 10, {}, BonusDigits);
    // The width of the whole part moves all that follows. For 1.8 it is 10, which puts the point
    // at 7, the 8 at 17 and the per cent sign at 35; for 10.0 each stands 10 farther right.
    const float point = BonusDigits.pitch * float(std::to_string(tenths / 10).size());
    put("numimg/num_new_cm.webp", point - 3);
    writeNumber(*row, tenths % 10, {point + 7, 0}, BonusDigits);
    put("numimg/num_new_p.webp", point + 25);
    return row;
}
