// Friends, messages to them and invitations.

#include "core/state/Friends.h"
#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/Gallery.h"
#include "core/words/People.h"
#include "core/words/Start.h"
#include "net/Belongings.h"
#include "net/People.h"
#include "net/Said.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

constexpr int Sent = 2; // a mail state, and that of an invitation

// Whom the message is for, in whatever list.
void markSent(const Answer &answer) {
    // A message that carries no friend leaves nothing to mark.
    if (const FriendRow row = answer.question.message.msgFriend)
        row->setMailState(Sent);
}

void markInvited(const Answer &answer) {
    if (const FriendRow row = answer.question.message.msgFriend)
        row->setInviteState(Sent);
}

// ---- lists

void askFriends(Body &body) {
    addFriends(body);
}

// Builds the list anew from the answer. friendRow gives each entry a row of its own, so what is
// set here does not reach the profile's friend list; ids that are not among the friends are
// dropped.
void readFriends(const Answer &answer) {
    Friends &friends = *ClsPublic::get().mFriends;
    friends.mSendFriendList.clear();
    for (const Json &row : answer["friendlist"].list())
        if (const FriendRow place = friendRow(row["user_id"].text())) {
            const int ship = row["ship_id"].number();
            place->setMailState(row["mail_state"].number());
            place->setStageNow(row["stage"].number());
            place->setTodayText(row["todaytext"].text());
            // A ship that the tables do not know becomes ship 0.
            place->setShipId(shipWith(ship) ? ship : 0);
            place->setShipLevel(row["ship_level"].number());
            place->setTotalStar(row["total_star"].number());
            friends.mSendFriendList.push_back(place);
        }
    // Stable, so friends that compare equal keep the order of the answer. Ranks come after the
    // sort because they are the places in it: they begin at 0, and equal friends still get
    // different ones.
    std::ranges::stable_sort(friends.mSendFriendList, ClsList::sortByStageDesc);
    for (int rank = 0; rank < friends.mSendFriendList.count(); ++rank)
        friends.mSendFriendList[rank]->setStageRank(rank);
    jsonValueToInt(answer["is_wakeupflag"], friends.mWakeUpFlag);
}

// These rows are apart from those of mSendFriendList, so a friend can have one mail state for
// sending and another for asking.
void readAskList(const Answer &answer) {
    Friends &friends = *ClsPublic::get().mFriends;
    friends.mAskFriendList.clear();
    for (const Json &row : answer["friendlist"].list())
        if (const FriendRow place = friendRow(row["user_id"].text())) {
            place->setMailState(row["mail_state"].number());
            friends.mAskFriendList.push_back(place);
        }
}

// ---- messages: the server first, then the messenger

void askReceiver(Body &body) {
    // The receiver is read from the shared message when the request is built, so it must be set
    // before the command is sent.
    body.secret("rev_id", ClsMsg::get().msgUserId);
}

void askSend(Body &body) {
    askReceiver(body);
    body.secret("is_wakeupfriend", ClsMsg::get().msgKind == MessageKind::WakeUp);
}

void readSent(const Answer &answer) {
    Friends &friends = *ClsPublic::get().mFriends;
    // Goes to mWakeUpNew, while mWakeUpFlag keeps the value that came with the friend list.
    jsonValueToInt(answer["is_wakeupflag"], friends.mWakeUpNew);
    // Only a message sent from a list has a row there to mark.
    if (ClsKakao::isFromList(answer.question.state))
        markSent(answer);
}

void askHelp(Body &body) {
    askReceiver(body);
    body.secret("stage", ClsPublic::get().mReachedStage);
}

void readAsked(const Answer &answer) {
    markSent(answer);
}

void askGift(Body &body) {
    askReceiver(body);
}

void readGift(const Answer &answer) {
    if (answer.question.state == State::ItemGift)
        markSent(answer);
}

// Result 210 says that the gift had been sent earlier. The row is then marked as after a success,
// and the popup gets its own text; other results change nothing here.
void readGiftRefusal(const Answer &answer) {
    constexpr int SentBefore = 210;
    if (answer.result != SentBefore)
        return;
    readGift(answer);
    ClsMsg::get().msgPopupText = localized("SEND_MESSAGE_ERR_MSG1");
}

// ---- invitations

void askInviteList(Body &body) {
    Plain::List people;
    // Only ids that begin with "u" are asked about; the rest are left out of the request.
    for (const FriendRow &row : ClsProfile::get().mInviteFriendList)
        if (row->getLineId().starts_with('u'))
            people.push_back(Plain::Members{{"line_id", row->getLineId()}});
    body.plain("DETAIL", people);
}

// The answer brings only ids and states, so names and pictures come from the profile's invite
// list, matched by line id. People not found there are dropped.
void readInviteList(const Answer &answer) {
    Friends &friends = *ClsPublic::get().mFriends;
    const FriendRows &people = ClsProfile::get().mInviteFriendList;
    friends.mInviteList.clear();
    for (const Json &row : answer["inviteList"].list()) {
        const auto found = std::ranges::find_if(
            people, [id = row["line_id"].text()](const FriendRow &it) { return it->getLineId() == id; });
        if (found == people.end())
            continue;
        const ClsList &known = **found;
        // A new row with an empty user id, so the invite state below is not written into the
        // profile's list.
        const FriendRow place =
            new ClsList({}, known.getNickname(), known.getProfileImageUrl(), known.getMessageBlocked(),
                        known.getDeviceBlocked(), known.getLineId());
        place->setInviteState(row["invite_state"].number());
        friends.mInviteList.push_back(place);
    }
    jsonValueToInt(answer["is_inviteeventflag"], friends.mInviteEventFlagSaved);
    readInviteImage(answer);
}

constexpr int FirstInvitePicture = 901, InvitePieces = 20, MostInvitations = 39, InviteRow = 2;

// Each invitation brings a piece of one of two pictures. It is the player's when the server says so.
void askInviteReward(Body &body) {
    const Gallery &gallery = *ClsPublic::get().mGallery;
    const int total = ClsPublic::get().mFriends->mInviteTotal;
    const bool wins = total >= 0 && total <= MostInvitations;
    // The total so far picks the next piece: 0 gives picture 0 and piece 0, 25 gives picture 1 and
    // piece 5, sent as gallery_id 902 and puzzle_id 5. Outside 0 to 39 both stay 0.
    int picture = wins ? total / InvitePieces : 0, piece = wins ? total % InvitePieces : 0;
    bool complete = false;
    // While the picture is not open yet, its numbers are sent all the same, but without the mark
    // of a new piece.
    if (wins && gallery.mGalleryOpen[InviteRow][picture]) {
        auto pieces = gallery.mGalleryPiece[InviteRow][picture];
        if (pieces[piece]) {
            // The piece is there already, so the request falls back to the first picture and piece
            // and brings nothing new.
            picture = piece = 0;
        } else {
            pieces[piece] = true;
            const int count = GalleryPieceCounts[InviteRow][picture];
            // The new piece is counted in before the check. Only the first count places are looked
            // at, since this is how many pieces the picture has.
            complete = std::all_of(pieces.begin(), pieces.begin() + count, [](bool there) { return there; });
            // Noted with the question so that readInviteReward knows, when the answer comes,
            // whether a piece was won. It works from these words and does not reckon again from a
            // total that may have moved on.
            body.keep("new piece", 1);
        }
    }
    body.secret("rev_id", ClsMsg::get().msgLineId);
    body.secret("gallery_id", FirstInvitePicture + picture);
    body.secret("puzzle_id", piece);
    body.secret("is_complete", complete);
}

void readInviteReward(const Answer &answer) {
    constexpr int Category = 6;
    Friends &friends = *ClsPublic::get().mFriends;
    Gallery &gallery = *ClsPublic::get().mGallery;
    const Body &asked = answer.asked();
    // Cleared first, so that a picture completed earlier is not taken for the result of this
    // invitation.
    gallery.mLastCompletedPicture = None;
    if (asked.number("new piece")) {
        // Turns the id back into a place: 902 becomes 1.
        const int picture = asked.number("gallery_id") - FirstInvitePicture;
        gallery.mNewPiecePicture = picture;
        gallery.mNewPieceIndex = asked.number("puzzle_id");
        gallery.mGalleryPiece[InviteRow][picture][gallery.mNewPieceIndex] = true;
        if (asked.number("is_complete")) {
            // With category 6, askPictureReward adds 901 to this place again and so asks for the
            // same picture.
            gallery.mLastCompletedPicture = picture;
            gallery.mLastCompletedCategory = Category;
        }
    }
    markInvited(answer);

    readCount(answer["invite_cnt"], friends.mInviteCount);
    if (friends.mInviteCount > MostInvitations) {
        // From 40 invitations on the count is held at 40 and the reward is closed.
        friends.mInviteCount = MostInvitations + 1;
        friends.mInviteRewardOpen = 0;
    }
    readCount(answer["invite_totcnt"], friends.mInviteTotal);
    jsonValueToInt(answer["is_invitereward"], friends.mInviteReward);
    // Runs after the total has been renewed: at 20 invitations the second picture opens, ready for
    // the pieces from 20 to 39. At 40 and more nothing further is opened.
    if (friends.mInviteTotal <= MostInvitations)
        gallery.mGalleryOpen[InviteRow].fillFirst(friends.mInviteTotal / InvitePieces + 1, true);
    friends.mInviteEventFlagSaved = answer["is_inviteeventflag"].integer();
    readInviteImage(answer);
}

void askInviteForBlock(Body &body) {
    // The stage being played, where askHelp sends the reached one.
    body.secret("play_stage", ClsPublic::get().mStage);
    askReceiver(body);
}

void readInviteForBlock(const Answer &answer) {
    MapProgress &map = *ClsPublic::get().mMap;
    jsonValueToInt(answer["block_state"], map.mBlockState);
    markInvited(answer);
}

// ---- profiles

// The phone has enciphered it.
void askComment(Body &body) {
    body.plain("todaytext", ClsProfile::get().mTodayTextEncoded);
}

void askMessageSwitch(Body &body) {
    // Asks for the opposite of the present state: 1 becomes 0, and any other value becomes 1. The
    // profile itself changes only with the answer.
    body.secret("is_msg", ClsProfile::get().mMessageFlag != 1);
}

void readMessageSwitch(const Answer &answer) {
    // The wish is read back from the question, as the answer is not consulted for it. It goes to
    // the profile and the preferences, and these are saved last so that the new value is included.
    const int wants = answer.asked().number("is_msg");
    ClsProfile::get().mMessageFlag = wants;
    ClsSharedPreferences::get().setMessageFlag(wants);
    ClsSharedPreferences::get().saveGameData();
}

void readFriendInfo(const Answer &answer) {
    Friends &friends = *ClsPublic::get().mFriends;
    jsonValueToInt(answer["mail_state"], friends.mFriendMailState);
    jsonValueToInt(answer["ship_id"], friends.mFriendShipId);
    jsonValueToInt(answer["ship_level"], friends.mFriendShipLevel);
    jsonValueToInt(answer["stage"], friends.mFriendStage);
    // This is the profile's own row, not a copy, so the stars show wherever that list is used. The
    // other values go into single fields that hold one friend at a time.
    if (const FriendRow row = findUser(ClsProfile::get().mFriendList, answer.asked().text("friend_id")))
        row->setTotalStar(answer["total_star"].integer());
}

void askPushReturn(Body &body) {
    body.secret("msg", ClsProfile::get().mPushMessage);
}

// Several commands share a function: whoever changes askFriends alters both the friend list and
// the ask list, and askReceiver serves nearly all messages. Only SendItem has a reader for
// refusals.
constexpr Command commands[] = {
    {Cmd::FriendList, Script::Mail, askFriends, readFriends},
    {Cmd::SendShell, Script::Mail, askSend, readSent},
    {Cmd::InviteList, Script::Mail, askInviteList, readInviteList},
    {Cmd::InviteReward, Script::Mail, askInviteReward, readInviteReward},
    {Cmd::InviteForBlock, Script::Mail, askInviteForBlock, readInviteForBlock},
    {Cmd::AskCompass, Script::Mail, askHelp, readAsked},
    {Cmd::AskShell, Script::Mail, askReceiver, readAsked},
    {Cmd::AskList, Script::Mail, askFriends, readAskList},
    {Cmd::SendItem, Script::Mail, askGift, readGift, 0, readGiftRefusal},
    {Cmd::Comment, Script::Etc, askComment},
    {Cmd::MessageSwitch, Script::Etc, askMessageSwitch, readMessageSwitch},
    {Cmd::FriendInfo, Script::Etc, nullptr, readFriendInfo},
    {Cmd::PushReturn, Script::Etc, askPushReturn},
};

} // namespace

const std::span<const Command> friendCommands = commands;
