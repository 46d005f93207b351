#pragma once

#include "core/ui/Panel.h"
#include "engine/ProgressBar.h"

// Whether inviting friends brings prizes now. Page and popup show them only when the event's own picture,
// which the server names, is there.
bool showsInvitePrizes();

// How many friends have been invited, and what that has brought: on the page of invitations and in the popup.
class InviteBoard : public Panel {
public:
    struct Look {
        Vec2 prizes, gauge, count;
        Vec2 marks[4]; // for each tenth friend
    };
    explicit InviteBoard(const Look &look)
        : mLook(look) {}

    void refresh();

private:
    bool init() override;

    const Look &mLook;
    Ptr<ProgressBar> mGauge;
    Ptr<DigitRow> mCount;
    Ptr<Sprite> mMarks[4]; // none without prizes
};

extern const InviteBoard::Look pageBoard, popupBoard;
