/*
 * Draws the rows of two lists of players, the weekly ranking and the hall of fame. In both, init
 * lays out the parts with placeholder content and setCell fills them from one player's row. As
 * setCell may run again on a cell for another player, it has to set whatever differs between
 * players, visibility included. The look functions give a list its row size, its window and a way
 * to reach the players, which reads Week anew at each call.
 */
#include "weekrank/WeekListCells.h"

#include "core/ClsPublic.h"
#include "core/ShipLook.h"
#include "core/state/Ranking.h"
#include "core/state/Week.h"

namespace {

constexpr int AllPlayers = 602, Legends = 2; // a mRankTab, a mFameType
constexpr int LastFameRank = 100, FameLetters = 8;

// The rank has a place 45 points wide: the more digits, the closer they stand.
struct RankLook {
    const char *digits;
    // The pitch is the distance from digit to digit; the size scales the finished row as a whole.
    float pitch, size;
    Vec2 at;
};
// The index is the number of digits less one, so the order of the entries matters.
constexpr RankLook rankLooks[] = {
    {"numimg/mssn_b_%d.webp", 26, 1, {17, 43}},    {"numimg/mssn_%d.webp", 15, 1, {13, 39}},
    {"numimg/mssn_%d.webp", 11, 1, {11, 39}},      {"numimg/mssn_%d.webp", 11, 0.85f, {9, 38}},
    {"numimg/mssn_%d.webp", 11, 0.7f, {9, 36.5f}},
};

constexpr TextStyle nameStyle(float size, float width) {
    return {.size = size, .most = 15, .color = Brown, .box = {width, 28}, .align = Align::Left};
}

// Sets the digits anew where their look changes with the number.
void replace(Ptr<DigitRow> &row, const Ptr<DigitRow> &with) {
    // Null until a cell has shown its first rank. After that the old digits must be taken off, or
    // they would stay beneath the new ones.
    if (row)
        row->removeFromParent();
    row = with;
}

} // namespace

// ---- the ranking

bool WeekRankListCell::init() {
    if (!ListRow::init())
        return false;
    mBar = addPicture({"ready/ranking_all_bar.webp", {0, 58}, -900});
    mPhoto = addPhoto("", {64, 49}, {40, 40}, -800);
    mShip = addPicture({"ship/ship_00.webp", {268, 55}, -800, {0, 1}, 0.27f});
    mMedal = addPicture({"ready/ranking_all_m1.webp", {91, 31}, -700});
    mScore = addNumber(0, {233, 29},
                       {.pitch = 13, .align = Align::Right, .comma = "numimg/num_main_money_r.webp"}, -800);
    mName = addText("", {170, 38}, nameStyle(13, 98), -800, {0, 0.5f});
    mLevel = addText("", {146, 38}, {28, 20}, 12, -800);
    return true;
}

void WeekRankListCell::setCell(int index, const FriendRow &row) {
    const bool all = ClsPublic::get().mRanking->mRankTab == AllPlayers;
    // Even and odd rows take different bars, so that neighbours can be told apart.
    mBar->setPicture(formatText(index % 2 ? "ready/ranking_%s_bar2.webp" : "ready/ranking_%s_bar.webp",
                                all ? "all" : "friend"));
    showRank(row->week.rank);
    // Medals count from 0, and a negative one means none. The picture is set only when it is
    // visible, so no file name is formed from a negative medal.
    mMedal->visible = row->week.score > 0 && row->week.medal >= 0;
    if (mMedal->visible)
        mMedal->setPicture(formatText("ready/ranking_all_m%d.webp", row->week.medal + 1));
    mPhoto->setAddress(row->getProfileImageUrl());
    mShip->setPicture(shipPicture(row->getShipId()));
    mScore->setNumber(row->week.score);
    mName->setText(ClsPublic::shortName(row->getNickname()));
    mLevel->setText(std::to_string(row->week.lv));
}

void WeekRankListCell::showRank(int rank) {
    const size_t digits = std::to_string(rank).size();
    // Rank 100 has three digits and takes entry 2. Longer numbers than the table foresees share
    // its last look: seven digits count as five and take entry 4.
    const RankLook &look = rankLooks[std::min(digits, std::size(rankLooks)) - 1];
    replace(mRank, addNumber(rank, look.at, {.digits = look.digits, .pitch = look.pitch}, -800));
    // The digits have just been made anew, so the scale has to be set each time.
    mRank->scale = {look.size, look.size};
}

ListLook weekRankLook() {
    // The return type is spelled out as a reference; a plain lambda would return a copy of the
    // whole list.
    return {.row = {330, 62}, .window = {68, 111, 333, 208}, .players = []() -> const FriendRows & {
                return ClsPublic::get().mWeek->mWeekRankList;
            }};
}

// ---- the hall of fame

bool WeekFameListCell::init() {
    if (!ListRow::init())
        return false;
    mRibbon = addPicture({"weekfame/hall_legend_1.webp", {0, 72}, -900});
    mNoRank = addPicture({"weekfame/hall_num_.webp", {20, 56}, -800});
    mPhoto = addPhoto("", {69, 60}, {48, 48}, -800);
    mShip = addPicture({"ship/ship_00.webp", {123, 62}, -800, {0, 1}, 0.27f});
    mName = addText("", {183, 20}, nameStyle(14, 136), -800, {0, 0.5f});
    mLevel = addText("", {223, 47}, {44, 24}, 14, -800);
    for (size_t i = 0; i < mMedals.size(); ++i) {
        // The columns stand 46 apart: the first picture is at 318, the ninth at 686, within a row
        // 741 wide. Each count is centred 21 to the right of its picture's left edge.
        const float left = 46 * float(i + 1);
        mMedals[i] = {
            addPicture({formatText("weekfame/ranking_all_mb%d.webp", i + 1), {left + 272, 66}, -800}),
            addText("", {left + 293, 15}, {.size = 14, .most = 17, .color = {}, .box = {130, 28}}, -800)};
    }
    return true;
}

void WeekFameListCell::setCell(int, const FriendRow &row) {
    const int rank = row->week.rank;
    const char *list = ClsPublic::get().mWeek->mFameType == Legends ? "legend" : "star";
    // Ranks 1 to 3 have ribbons of their own on either list; other ranks, 0 included, share the
    // plain one.
    mRibbon->setPicture(rank >= 1 && rank <= 3 ? formatText("weekfame/hall_%s_%d.webp", list, rank)
                                               : formatText("weekfame/hall_%s_list.webp", list));
    showRank(rank);
    mPhoto->setAddress(row->getProfileImageUrl());
    mShip->setPicture(shipPicture(row->getShipId()));
    mName->setText(ClsPublic::shortName(row->getNickname(), FameLetters));
    mLevel->setText(std::to_string(row->week.lv));
    for (size_t i = 0; i < mMedals.size(); ++i) {
        const int count = row->week.medals[int(i)];
        // A medal never won hides picture and count together, and its column stays empty, so the
        // others keep their places.
        mMedals[i].picture->visible = mMedals[i].count->visible = count > 0;
        mMedals[i].count->setText(std::to_string(count));
    }
}

// The first three have theirs on the ribbon; who is farther behind has none.
void WeekFameListCell::showRank(int rank) {
    mNoRank->visible = rank < 1 || rank > LastFameRank;
    // Each further digit moves the start left by about half the pitch of 21, which keeps the
    // number centred. Exactly 100 is the one shown rank with three digits, hence -3.
    const float left = rank < 10 ? 20 : rank < LastFameRank ? 9 : -3;
    replace(mRank, addNumber(rank, {left, 56}, {.digits = "weekfame/hall_num_%d.webp", .pitch = 21}, -800));
    // The digits are made for any rank and then hidden where they don't belong. Rank 2 shows
    // neither digits nor mNoRank, 50 shows the digits, and 0 or 101 shows mNoRank.
    mRank->visible = rank > 3 && rank <= LastFameRank;
}

ListLook fameLook() {
    return {.row = {741, 80}, .window = {30, 58, 741, 289}, .players = []() -> const FriendRows & {
                return ClsPublic::get().mWeek->mFameList;
            }};
}
