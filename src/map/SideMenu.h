#pragma once

#include "core/ui/Panel.h"

// The ship's wheel in the corner: turned, it draws out a plank with the ways to all other screens. The plank
// comes by itself when there is news.
class SideMenu : public Panel {
public:
    static bool hasNews(); // letters or rewards
    static constexpr Rect WheelPlace{722, 8, 68, 72}, PlankPlace{196, 0, 604, 64};

    void turn();
    bool isOpen() const { return mOpen; }

private:
    bool init() override;
    void menuClicked(int tag) override;
    void look();
    void open();

    Ptr<Panel> mPlank;
    NodePtr mNews; // hops on the wheel while letters wait behind it
    bool mOpen = false;
    int mLettersSeen = 0;
};
