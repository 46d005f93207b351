#pragma once

#include "core/GalleryPicture.h"
#include "core/ui/Screen.h"
#include "engine/TableView.h"

// All pictures in four tabs, small. Each leads to its page, and to where its next piece can be won.
class GalleryThumbnailScene : public Screen {
public:
    explicit GalleryThumbnailScene(int category = GalleryCategory::Stages, int picture = None)
        : mCategory(category)
        , mPicture(picture) {}

private:
    bool init() override;
    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;

    void loadListView();
    NodePtr thumbnail(int index, const NodePtr &used);
    void see(int index);
    void go(const GalleryPicture &picture);

    int mCategory;
    int mPicture; // to be in view at first
    int mFoundMap = 0;
    std::vector<GalleryPicture> mPictures;
    Ptr<TableView> mList;
};
