#pragma once

#include "core/Modes.h"
#include "core/Singleton.h"

#include <string>

// The message that is about to go to a friend, and the text of the next message popup.
class ClsMsg : public Singleton<ClsMsg> {
public:
    int msgIndex = 0; // the friend's row in the list that the kind goes by; also a row to redraw
    std::string msgLineId;
    std::string msgUserId;
    std::string msgNickname;
    bool msgBlocked = false;
    int msgKind = 0; // a MessageKind
    std::string msgText;
    std::string msgTemplateId;
    int msgMailIdx = None; // the letter or gift that it answers
    int msgOption = 0;     // cleared before a shortage is told
    std::string msgModeName;

    std::string msgPopupText;
};
