#pragma once

#include "core/ui/Panel.h"

// The ship's wheel in the corner: turned, it draws out a plank with the ways to all other screens. The plank
// comes by itself when letters or rewards wait.
class SideMenu : public Panel {
public:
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
