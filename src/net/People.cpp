/*
 * Makes new list rows out of the profile, for the player or for a friend in the friend list, so
 * that a list can put states and ranks on a row of its own.
 */
#include "net/People.h"

#include "core/ClsProfile.h"

bool isPlayer(std::string_view userId) {
    return !userId.empty() && userId == ClsProfile::get().mUserId;
}

FriendRow playerRow() {
    const ClsProfile &profile = ClsProfile::get();
    return new ClsList(profile.mUserId, profile.mNickname, profile.mPhotoUrl, profile.mMessageBlocked, true,
                       {});
}

FriendRow friendRow(std::string_view userId) {
    // An empty id is not looked up; like an unknown one it gives an empty row.
    const FriendRow known = userId.empty() ? FriendRow() : findUser(ClsProfile::get().mFriendList, userId);
    if (!known)
        return {};
    return new ClsList(known->getUserId(), known->getNickname(), known->getProfileImageUrl(),
                       known->getMessageBlocked(), known->getDeviceBlocked(), known->getLineId());
}

FriendRow playerOrFriend(std::string_view userId) {
    return isPlayer(userId) ? playerRow() : friendRow(userId);
}
