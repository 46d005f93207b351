#pragma once

#include "core/ClsList.h"
#include "core/ui/Popup.h"
#include "core/words/People.h"

// The card of a friend whose ship stands on the map, with a potion to send.
class FriendInfoLayer : public Popup {
public:
    // Several friends may stand on a stage: `ordinal` is the one that was touched.
    FriendInfoLayer(int stage, int ordinal);

private:
    bool init() override;
    void loadResource();
    void opened() override;
    void menuClicked(int tag) override;
    void messageAnswered(int kind, bool arrived) override;
    void moveScene(int) override { post(Code::FriendInfoClosed); }

    FriendRow mFriend = new ClsList; // or nobody, when none stands there
};
