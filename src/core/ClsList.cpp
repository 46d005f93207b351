/*
 * Fills the rows that stand for players, compares them for sorting and finds one by user id. The
 * comparisons look into both rows without a test, so a list that is sorted with them must hold no
 * empty row.
 */
#include "core/ClsList.h"

#include <algorithm>

// Both stages begin as not known here, while a row from the default constructor has 0 for them.
ClsList::ClsList(std::string userId, std::string nickname, std::string profileImageUrl, bool messageBlocked,
                 bool deviceBlocked, std::string lineId)
    : lineId(std::move(lineId))
    , userId(std::move(userId))
    , nickname(std::move(nickname))
    , profileImageUrl(std::move(profileImageUrl))
    , messageBlocked(messageBlocked)
    , deviceBlocked(deviceBlocked)
    , stageNow(-1000)
    , eventStageNow(-1000) {}

bool ClsList::sortByStageDesc(const FriendRow &a, const FriendRow &b) {
    return a->stageNow > b->stageNow;
}

bool ClsList::sortByShipIdDesc(const FriendRow &a, const FriendRow &b) {
    return a->shipId > b->shipId;
}

bool ClsList::sortByRankAsc(const FriendRow &a, const FriendRow &b) {
    return a->stageRank < b->stageRank;
}

bool ClsList::sortByNameAsc(const FriendRow &a, const FriendRow &b) {
    return a->nickname < b->nickname;
}

FriendRow findUser(const FriendRows &rows, std::string_view userId) {
    // An empty result means that no row has this id, so callers must test it first.
    const auto found = std::find_if(rows.begin(), rows.end(),
                                    [&](const FriendRow &row) { return row->getUserId() == userId; });
    return found == rows.end() ? FriendRow() : *found;
}
