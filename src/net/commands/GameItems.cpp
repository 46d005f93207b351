// What is bought and used in a game, just before it and on a trapped stage.

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Play.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "net/Said.h"
#include "net/WorldData.h"

namespace {

// Takes the play id from the running game's record, whereas askContinue takes its own from the
// saved preferences.
void askUseItems(Body &body) {
    addItemsInUse(body);
    body.secret("play_idx", ClsGameRecord::get().recordPlayId);
}

void askEscape(Body &body) {
    body.secret("play_stage", ClsPublic::get().mStage);
    addStageKind(body);
}

void askContinue(Body &body) {
    const Play &play = *ClsPublic::get().mPlay;
    // The server gets three places whatever was won: an empty one stays as item 0, count 0. Ids 0,
    // 4, 0 with a count of 2 in the middle go out as (0, 0), (4, 2), (0, 0). The play's list must
    // not have more than three places.
    Plain::List gifts(3, Plain::Members{{"item_id", 0}, {"cnt", 0}});
    for (int i = 0; i < play.mChanceItemId.size(); ++i)
        if (play.mChanceItemId[i])
            gifts[size_t(i)] =
                Plain::Members{{"item_id", play.mChanceItemId[i]}, {"cnt", play.mChanceItemCount[i]}};
    body.secret("cnt", play.mContinueCount);
    body.plain("free_itemlist", gifts);
    addItemsInUse(body);
    body.secret("play_idx", ClsSharedPreferences::get().getGamePlayIdx());
    body.secret("is_ship", play.mIsShip == 1);
    addStageKind(body);
}

// Items outside 1 to 6 are sent as 0, so that the table is never read past its ends. Item 3
// becomes code 4, item 6 becomes 12.
void askRecommendedItem(Body &body) {
    constexpr int Codes[] = {1, 11, 4, 14, 2, 12}; // what the server calls items 1 to 6
    const int item = ClsPublic::get().mPlay->mRecommendItem;
    body.secret("play_idx", ClsGameRecord::get().recordPlayId);
    body.secret("useitem1", item >= 1 && item <= 6 ? Codes[item - 1] : 0);
    addStageKind(body);
}

// DrawCard has nothing of its own to say, so addStageKind itself is its asker.
constexpr Command commands[] = {
    {Cmd::UseItems, Script::Buy, askUseItems},    {Cmd::BuyEscape, Script::Buy, askEscape, readEscape},
    {Cmd::BuyContinue, Script::Buy, askContinue}, {Cmd::BuyRecommendedItem, Script::Buy, askRecommendedItem},
    {Cmd::DrawCard, Script::Buy, addStageKind},
};

} // namespace

const std::span<const Command> gameItemCommands = commands;
