#pragma once

#include "core/ui/Popup.h"

// What the settings open over themselves.

// A list of contents and fourteen pages.
class HelpPopup : public Popup {
    bool init() override;
    void menuClicked(int tag) override;
    void moveScene(int choice) override;
    void tapped(Vec2 point) override;
    void showPage(int page);

    int mPage = -1; // -1: the contents
    Ptr<Sprite> mTitle, mContent;
};

class CreditsPopup : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
};

// What a coupon has brought.
class CouponRewardPopup : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
};

// How it all began, once more.
class StoryPopup : public Popup {
public:
    StoryPopup() { mFillsScreen = true; }

private:
    bool init() override;
    bool backPressed() override;
    void end();
};
