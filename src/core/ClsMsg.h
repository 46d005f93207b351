#pragma once

#include "core/ClsList.h"
#include "core/Modes.h"
#include "core/Singleton.h"

#include <string>

// The message that is about to go to a friend, and the text of the next message popup.
class ClsMsg : public Singleton<ClsMsg> {
public:
    FriendRow msgFriend; // whom it is for, in whatever list
    std::string msgLineId;
    std::string msgUserId;
    int msgKind = 0; // a MessageKind
    std::string msgTemplateId;

    std::string msgPopupText;
};
