#pragma once

#include "core/GalleryPicture.h"
#include "core/ui/Screen.h"
#include "engine/TableView.h"

// The pictures of one category, a page each. A piece that was just won falls into its place, and the last one
// completes the picture.
class GalleryScene : public Screen {
public:
    // `back` leads where the player came from; none: to the overview.
    GalleryScene(int category, int picture, int newPiece = None, std::function<void()> back = {});

private:
    bool init() override;
    void menuClicked(int tag) override;
    bool hasRuleFor(int command, int result) override;
    void answered(int command, bool ok) override;

    NodePtr page(int index, const NodePtr &used);
    void leave(int picture);

    void showNewPiece();
    void goOn();
    void complete();
    void celebrate();
    void explain();

    const int mCategory, mPicture, mNewPiece;
    const std::function<void()> mBack;
    std::vector<GalleryPicture> mPictures;
    int mFirst = 0; // the page of that picture
    Ptr<TableView> mPages;
};
