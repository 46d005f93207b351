#pragma once

#include "core/ui/List.h"
#include "core/ui/Screen.h"

// The hall of fame: the best of all weeks, on a list of legends and one of stars. The first list has come
// before it opens.
class WeeekGameFameScene : public Screen {
private:
    bool init() override;
    void entered() override;
    void loadListView();
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    bool checkNewPopup();

    Ptr<ListTableView> mList;
    Ptr<Sprite> mTabs;
    Ptr<Label> mMessage;
    int mShown = 0; // a mFameType
};
