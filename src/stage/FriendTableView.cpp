/*
 * Fills the strip of ranks for a stage and handles touches on it. The rows are read from the
 * shared ranking through rows(), and a row whose stage rank is None is a place for inviting
 * somebody rather than a player. setCell() draws such a place with a plus sign, and touchRow()
 * answers to it by noting where to return to and opening the invitations.
 */
#include "stage/FriendTableView.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Stage.h"

namespace {

constexpr int NameLetters = 5, Badges = 3;
constexpr Color White{};

const FriendRows &rows() {
    return ClsPublic::get().mRanking->mRankTableList;
}

void touchRow(int index) {
    if (!rows()[index] || rows()[index]->getStageRank() != None)
        return;
    // He comes back to the stage, or to its items.
    ClsPublic &game = ClsPublic::get();
    // The wish has to be stored before toInvite() leaves the page. From the item choice it names
    // just that page; otherwise the stage and whether it was the hidden game are noted too.
    if (game.getState() == State::ItemChoice)
        game.mMap->mWish = {.to = Code::ToItemChoice};
    else
        game.mMap->mWish = {
            .to = Code::ToStage, .stage = game.mStage, .hidden = game.mGameType == GameMode::Hidden};
    toInvite();
}

} // namespace

// The function rows is handed over, not its result, so the list can ask for the current ranking.
// At 125 a row, the window of 393 shows three and a little of the next.
ListLook stageRankLook() {
    return {.row = {125, 62},
            .window = {115, 44, 393, 62},
            .way = ScrollView::Horizontal,
            .players = rows,
            .touched = touchRow};
}

bool FriendTableView::init() {
    if (!Panel::init())
        return false;
    addPicture({"sprite/%s/ranking_bar_base.png", {62, 103}, -1});
    add(create<ListTableView>(ListKind::StageRanks));
    return true;
}

void FriendTableCell::setCell(int index, const FriendRow &row) {
    // The row is built up from nothing on every call, so what an earlier player left there has to
    // go first.
    removeAllChildren();
    const ClsProfile &player = ClsProfile::get();
    const bool invites = row->getStageRank() == None;
    const bool own = index == 0 && !invites && row->getUserId() == player.mUserId;
    addPicture({"ready/stage_rankingpic.webp", {10, 3}, -1, {0, 0}});
    if (own)
        addPicture({"ready/ranking_bar_mylank.png", {4, -4}, -2, {0, 0}})->scale.x = 1.1f;

    const auto write = [this, own](std::string_view text, float top) {
        const TextStyle style{.size = 10,    // only the longest scores
                              .most = 12.5f, // the lines stand close
                              .color = own ? White : Brown,
                              .box = {70, 30}, // up to the next photo
                              .align = Align::Left,
                              .valign = VAlign::Top};
        addText(text, {61, top}, style, 1, {0, 1});
    };
    const auto mark = [this](std::string_view text) {
        addText(text, {72, 43}, {.size = 7, .most = 14, .color = White, .box = {18, 20}}, 1);
    };
    if (invites) {
        addPicture({"trap/friend_default3.webp", {12, 5}, 0, {0, 0}, 0.46f});
        mark("+");
        write(localized("GAME_READY_CPP_TEXT28"), 30);
        write(localized("GAME_READY_CPP_TEXT29"), 17);
        return;
    }
    // An own rank of 3 stays 3, while a friend's 2 becomes 3. Places for inviting have returned
    // above, as None is no rank to count with.
    const int rank = own ? row->getStageRank() : row->getStageRank() + 1; // friends are counted from 0
    if (rank >= 1 && rank <= Badges)
        addPicture({formatText("ready/stage_rank_%dst.webp", rank), {61, 29}, 1, {0, 0}});
    else
        mark(std::to_string(rank));
    addPhoto(row->getProfileImageUrl(), {12, 51}, {46, 46});
    write(ClsPublic::shortName(row->getNickname(), NameLetters), 30);
    write(withCommas(row->getStageScore()), 17);
}
