/*
 * Draws the player's own standing in the weekly game once, from ClsProfile and the shared Week,
 * when the panel is set up; nothing here refreshes it later. Whether the comparison is with
 * everyone or with friends is asked of Week::mRankType for the base picture, the rank and the
 * wording alike, so the three agree. A player who hasn't joined still gets the row, with other
 * words for the place. weekTitle is independent of the panel and just picks a picture by the kind
 * of game.
 */
#include "stage/WeekRecord.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Week.h"

namespace {

constexpr int AllPlayers = 1; // a Week::mRankType
constexpr int LastShownRank = 100;
constexpr Color Grey{107, 109, 108};

// By WeekGame.
constexpr std::string_view titles[] = {
    "sprite/%s/pop_rank_t_normal.webp",  "sprite/%s/pop_rank_t_reverse.webp",
    "sprite/%s/pop_rank_t_scratch.webp", "sprite/%s/pop_rank_t_scroll.webp",
    "sprite/%s/pop_rank_t_next.webp",    "sprite/%s/pop_rank_t_scope.webp",
    "sprite/%s/pop_rank_t_speed.webp",   "sprite/%s/pop_rank_t_match.webp"};

bool comparesWithAll() {
    return ClsPublic::get().mWeek->mRankType == AllPlayers;
}

int ownRank() {
    const ClsProfile &player = ClsProfile::get();
    return !player.mWeekJoined ? None : comparesWithAll() ? player.mWeekRank : player.mWeekFriendRank;
}

} // namespace

Picture weekTitle() {
    const int kind = ClsPublic::get().mWeek->mWeekGameKind;
    // A kind outside the table, such as -1 or 8, falls back to the first title, so the index stays
    // within the array.
    return {titles[kind >= 0 && kind < int(std::size(titles)) ? kind : 0], {400, 397.5f}, -900, {0.5f, 0.5f}};
}

bool WeekRecord::init() {
    if (!Panel::init())
        return false;
    const ClsProfile &player = ClsProfile::get();
    // Joining alone earns no medal: a score above zero is needed too.
    const bool ranked = player.mWeekJoined && player.mWeekScore > 0;
    addPicture({comparesWithAll() ? "ready/ranking_all_base2.webp" : "ready/ranking_friend_base2.webp",
                {64, 102},
                -1});
    addRank(ownRank());
    addPhoto(player.mPhotoUrl, {126, 95}, {48, 48});
    // Medals count from 0 but their pictures from 1, so medal 0 shows m1.
    if (ranked && player.mWeekMedal != None)
        addPicture({formatText("ready/ranking_all2_m%d.webp", player.mWeekMedal + 1), {158, 78}, 1});
    addText(std::to_string(player.mWeekLevel), {222, 87}, {60, 20}, 14);
    addText(ClsPublic::shortName(player.mNickname), {246, 87},
            {.size = 14, .most = 15, .color = Brown, .box = {130, 20}, .align = Align::Left}, 0, {0, 0.5f});
    addNumber(player.mWeekScore, {353, 71},
              {.digits = "numimg/num_b_on_%d.webp",
               .pitch = 16,
               .align = Align::Right,
               .comma = "numimg/num_main_money_r.webp"});
    addPlace();
    return true;
}

void WeekRecord::addRank(int rank) {
    // Ranks 1 to 100 are written in digits; 0 or 101 gets the picture for no rank.
    if (rank < 1 || rank > LastShownRank)
        addPicture({"ready/ranking_none.webp", {83, 77}});
    else if (rank < 10)
        addNumber(rank, {83, 85}, {.digits = "numimg/mssn_b_%d.webp"});
    else
        addNumber(rank, {rank < 100 ? 79.f : 75.f, 81},
                  {.digits = "numimg/mssn_%d.webp", .pitch = rank < 100 ? 15.f : 11.f});
}

void WeekRecord::addPlace() {
    const ClsProfile &player = ClsProfile::get();
    const auto write = [this](const std::string &text, float y, Color color = Brown) {
        addText(text, {446, y}, {.size = 14, .most = 15, .color = color, .box = {124, 40}});
    };
    // In this branch ownRank() yields the friend rank. The order of the arguments must match the
    // placeholders of the localized text.
    if (!comparesWithAll())
        return write(player.mWeekJoined
                         ? formatText(localized("GAME_READY_CPP_TEXT25"), player.mWeekFriends, ownRank())
                         : formatText(localized("GAME_READY_CPP_TEXT26"), player.mWeekFriends),
                     69);
    if (!player.mWeekJoined)
        return write(formatText(localized("GAME_READY_CPP_TEXT10"), localized("GAME_READY_CPP_TEXT11")), 69);
    write(formatText(localized("GAME_READY_CPP_TEXT9"), player.mWeekRank), 79);
    // The share counted from the top: rank 30 of 1200 players gives 2.5. The max keeps a count of
    // 0 from becoming a division by zero, and the casts keep the fraction.
    write(formatText(localized("GAME_READY_CPP_TEXT12"),
                     float(player.mWeekRank) * 100 / float(std::max(player.mWeekPlayers, 1))),
          61, Grey);
}
