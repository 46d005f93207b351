#pragma once

#include "core/ui/Popup.h"

// The terms: two pages of the web, and a box to tick under each.
class ClauseScene : public Popup {
public:
    explicit ClauseScene(std::function<void()> accepted)
        : mAccepted(std::move(accepted)) {
        mFillsScreen = true;
    }

private:
    bool init() override;
    void left() override;
    void shut(int choice);
    void menuClicked(int tag) override;
    void moveScene(int choice) override;

    std::function<void()> mAccepted;
    bool mTicked[2] = {};
    Ptr<Sprite> mMarks[2], mGreyButton;
};
