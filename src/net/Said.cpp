/*
 * Adds to a request the parts that several commands share, read from the preferences, the profile
 * and the public state at the moment of asking.
 */
#include "net/Said.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "net/Belongings.h"

// Three at most, in their order; the fifth item takes a place but has no number.
void addItemsInUse(Body &body) {
    constexpr size_t Places = 3;
    Plain::List items;
    for (int item = 0; item < 6 && items.size() < Places; ++item)
        if (const int count = ClsSharedPreferences::get().getGameUseActiveItem(item)) {
            // Unlike an item that is not in use, the fifth one is not skipped: it fills one of the
            // three places with zeros.
            const bool known = item != ActiveItem::Fifth;
            items.push_back(
                Plain::Members{{"item_id", known ? FirstItemId + item : 0}, {"cnt", known ? count : 0}});
        }
    // The list has three entries even when fewer items are in use: one item gives its own entry
    // and two of zeros.
    items.resize(Places, Plain::Members{{"item_id", 0}, {"cnt", 0}});
    body.plain("use_itemlist", items);
}

void addFriends(Body &body, bool withBlocked) {
    Plain::List friends;
    for (const FriendRow &row : ClsProfile::get().mFriendList) {
        // A friend without a user id is left out.
        if (row->getUserId().empty())
            continue;
        Plain::Members entry{{"user_id", row->getUserId()}};
        if (withBlocked)
            entry.emplace("message_blocked", row->getMessageBlocked());
        friends.emplace_back(entry);
    }
    body.plain("DETAIL", friends);
}

void addReceipt(Body &body, const std::string &data, const std::string &signature, const std::string &order) {
    body.plain("purchaseData", data);
    body.plain("dataSignature", signature);
    body.plain("orderId", order);
}

void addStageKind(Body &body) {
    body.secret("stage_type", recordKindOf(ClsPublic::get().mPlayType));
}

// Besides the play type it takes the main_Type of the record at mReachedStage, so the stage
// records must have been read.
int worldKind() {
    const ClsPublic &state = ClsPublic::get();
    return recordKindOf(state.mPlayType, state.mMap->mStageRecords[state.mReachedStage].main_Type);
}
