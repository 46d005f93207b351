#pragma once

#include "core/ui/List.h"
#include "core/ui/Popup.h"

// The collector's album: the storybooks of Hollo's world, the key rings of Mervala's, and a page to come.
// What was just won falls into its place.
class CollectionScene : public Popup {
private:
    bool init() override;
    void entered() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void moveScene(int choice) override;

    void chosen(int page, int tag);
    void sailTo(int page, int item);
    void collectedAnimation(int page, int item);
    void explain();

    Ptr<ListTableView> mPages;
    int mClaimed = 0; // a reward
};

ListLook collectionLook();
