#include "core/words/People.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "social/FriendInfoLayer.h"

namespace {

const Exhibit exhibits[] = {
    {"好友卡片",
     [] {
         ClsPublic &game = ClsPublic::get();
         game.setState(State::FriendInfo);
         Friends &friends = *game.mFriends;
         friends.mFriendMailState = 1;
         friends.mFriendStage = 64;
         friends.mFriendShipId = 3;
         friends.mFriendShipLevel = 7;
         return create<FriendInfoLayer>(64, 0);
     }},
};

} // namespace

NodePtr peopleRoom() {
    return create<ExhibitRoom>("好友", exhibits);
}
