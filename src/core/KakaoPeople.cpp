// Who the messenger knows: the player, friends who play this game, and all others.

#include "core/ClsKakao.h"
#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Phone.h"

#include <algorithm>

namespace {

// A value that is missing or of another type gives an empty one, "" or false, so a short answer
// does no harm to the reading.
template <class T>
T valueAt(const PhoneValues &values, size_t index) {
    const T *value = index < values.size() ? std::get_if<T>(&values[index]) : nullptr;
    return value ? *value : T();
}

// An empty address gets no ending, so it can still be told from a real one.
std::string pictureIn(const PhoneValues &values) {
    std::string address = valueAt<std::string>(values, 2);
    if (!address.empty())
        address += ".jpg";
    ClsKakaoPicture::get().add(address);
    return address;
}

// The callback is taken out before it is called: it runs once, a second answer finds nothing, and
// it may itself set a new one.
void meet(bool yes) {
    if (const auto met = std::exchange(ClsKakao::get().mMet, nullptr))
        met(yes);
}

// The values are id, name, picture and whether messages are blocked. Progress is set to 1 before
// the friends are asked for, since their answers raise it to 2 and 3. The caller waiting in mMet
// hears nothing yet.
void meetPlayer(const PhoneValues &values) {
    ClsPublic &state = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    player.mLineId = valueAt<std::string>(values, 0);
    player.mNickname = valueAt<std::string>(values, 1);
    player.mPhotoUrl = pictureIn(values);
    player.mMessageBlocked = valueAt<bool>(values, 3);
    player.mMessageFlag = !player.mMessageBlocked;
    player.mNicknameEncoded = state.Aes256Encode_ForAndroid(player.mNickname);
    player.mPhotoUrlEncoded = state.Aes256Encode_ForAndroid(player.mPhotoUrl);
    state.mConnectProgress = 1;
    ClsKakao::KakaoFriends_ForAndroid();
}

// The answers come list by list, friend by friend.
void fill(FriendRows &friends, const PhoneValues &values, int progress) {
    friends.push_back(new ClsList({}, valueAt<std::string>(values, 1), pictureIn(values), false, true,
                                  valueAt<std::string>(values, 0)));
    int &way = ClsPublic::get().mConnectProgress;
    way = std::max(way, progress); // late ones find the player further on
}

} // namespace

// Each list starts with an "init" answer that empties it, then gets one "Add" per friend; without
// the first, a repeated request would double the rows. mMet is told no just when the player
// himself can't be read.
void ClsKakao::listenToPeople() {
    onPhone("KakaoLocaluserOK", meetPlayer);
    onPhone("KakaoLocaluserFailed", [](const PhoneValues &) { meet(false); });
    onPhone("initKakaoAppFriends", [](const PhoneValues &) { ClsProfile::get().mFriendList.clear(); });
    onPhone("AddKakaoAppFriends",
            [](const PhoneValues &values) { fill(ClsProfile::get().mFriendList, values, 2); });
    onPhone("initKakaoFriends", [](const PhoneValues &) { ClsProfile::get().mInviteFriendList.clear(); });
    onPhone("AddKakaoFriends",
            [](const PhoneValues &values) { fill(ClsProfile::get().mInviteFriendList, values, 3); });
    onPhone("KakaoFriendsOK2", [](const PhoneValues &) { meet(true); });
    onPhone("KakaoFriendsFailed", [](const PhoneValues &) { meet(true); }); // the game goes on without them
}
