/*
 * Shows the pictures of one category as pages to leaf through and opens at the one asked for. If a
 * piece was just won, init starts a chain: showNewPiece lets it fall into its gap, goOn decides
 * whether the picture is full, complete flashes and uncovers it, and celebrate shows the reward,
 * for islands only after the server has agreed. Otherwise only explain runs. mFirst is the index
 * of the picture that the whole chain works on, and touch stays off while pieces and flashes move.
 */
#include "gallery/GalleryScene.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/Sounds.h"
#include "core/Tables.h"
#include "core/state/Gallery.h"
#include "core/ui/Congratulation.h"
#include "core/ui/GalleryView.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "engine/Action.h"
#include "gallery/GalleryThumbnailScene.h"

#include <algorithm>

namespace {

constexpr Size Page{700, 464};
constexpr float Beside = 63; // the frame stands in the middle then

constexpr Vec2 PicturePlace{43, 43};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x_small.png", {632, 460}}};

// By category, from 4.
constexpr struct {
    const char *frame;
    Color title;
} looks[] = {
    {"gallery/gallary_frame_1.webp", {250, 202, 140}},
    {"gallery/gallary_frame_2.webp", {172, 85, 8}},
    {"gallery/gallary_frame_3.webp", {122, 106, 86}},
    {"gallery/gallary_frame_4.webp", {172, 85, 8}},
};

// Needs a category from Stages on; the constructor clamps the one that the pictures are asked for
// with.
const auto &lookOf(int category) {
    return looks[category - GalleryCategory::Stages];
}

// One page. The scene reaches through view to the pieces; the cell itself only reports which
// picture it showed when it was closed.
class GalleryListCell : public Panel {
public:
    explicit GalleryListCell(std::function<void(int picture)> leave)
        : mLeave(std::move(leave)) {}

    // Also called on a used cell: the old view is taken out, so pointers to it or its pieces must
    // not be kept across this call.
    void setCell(const GalleryPicture &picture) {
        removeAllChildren();
        // Kept so that leaving names the picture that the cell shows now, not the one it was made
        // for.
        mPicture = picture.index;
        size = Page;
        view = create<GalleryView>(picture, GalleryView::Numbered);
        view->position = PicturePlace;
        add(view);
        addPicture({lookOf(picture.category).frame, {0, 464}, -1});
        addText(picture.title(), {337, 441},
                {.most = 23, .color = lookOf(picture.category).title, .box = {220, 30}});
        addButtons(MenuTag::Gallery, closeButton);
    }

    Ptr<GalleryView> view;

private:
    void menuClicked(int) override { mLeave(mPicture); }

    int mPicture = 0;
    const std::function<void(int)> mLeave;
};

} // namespace

// mCategory must be declared before mPictures, which is read with the clamped value. A picture
// that isn't in the category leaves mFirst at 0, the first page.
GalleryScene::GalleryScene(int category, int picture, int newPiece, std::function<void()> back)
    : mCategory(std::clamp(category, int(GalleryCategory::Stages), int(GalleryCategory::Worlds)))
    , mPicture(picture)
    , mNewPiece(newPiece)
    , mBack(std::move(back))
    , mPictures(galleryPictures(mCategory)) {
    const auto found = std::ranges::find(mPictures, picture, &GalleryPicture::index);
    if (found != mPictures.end())
        mFirst = int(found - mPictures.begin());
}

bool GalleryScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Gallery);
    addPicture({"gallery/gallary_bg.webp", {0, 480}, -1000});

    mPages = create<TableView>(Size{ScreenSize.width, Page.height}, Page,
                               [this](int index, const NodePtr &used) { return page(index, used); });
    mPages->way = ScrollView::Horizontal;
    mPages->position = {0, 8};
    mPages->setCount(int(mPictures.size()));
    mPages->roomBefore = Beside;
    mPages->roomAfter = ScreenSize.width - Beside - Page.width;
    // Page 2 gives 63 - 1400 = -1337.
    mPages->setOffset({Beside - Page.width * float(mFirst), 0});
    add(mPages, -800);
    mBackTag = Tag::Close; // each page has its own button

    // A piece is shown as won only if the picture has it and is still Begun; the test for an empty
    // list guards the index.
    const bool isWon = mNewPiece != None && !mPictures.empty() && mPictures[size_t(mFirst)].has(mNewPiece) &&
                       mPictures[size_t(mFirst)].state == GalleryPicture::Begun;
    if (isWon)
        after("new piece", 0, [this] { showNewPiece(); });
    else
        after("new piece", 0, [this] { explain(); });
    return true;
}

NodePtr GalleryScene::page(int index, const NodePtr &used) {
    readBeside(mPictures, index);
    // The cast holds because this function makes all the cells of the table.
    const Ptr<GalleryListCell> page = used ? Ptr<GalleryListCell>(static_cast<GalleryListCell *>(used.get()))
                                           : create<GalleryListCell>([this](int picture) { leave(picture); });
    page->setCell(mPictures[size_t(index)]);
    return page;
}

// ---- leaving

void GalleryScene::menuClicked(int) {
    leave(0);
}

// To where the player came from, or to that picture among all.
void GalleryScene::leave(int picture) {
    // With mBack the picture doesn't matter; without it the overview gets it along with the
    // category.
    if (mBack)
        mBack();
    else
        director().replaceScene(create<GalleryThumbnailScene>(mCategory, picture));
}

// ---- a new piece

void GalleryScene::showNewPiece() {
    auto *page = dynamic_cast<GalleryListCell *>(mPages->cellAtIndex(mFirst));
    Sprite *piece = page ? page->view->piece(mNewPiece) : nullptr;
    mPages->touchable = false;
    // Touch is off already; goOn switches it on or hands over to complete, which does so at its
    // end.
    if (!piece) // its pack hasn't come yet
        return goOn();

    // From before the picture into its gap.
    constexpr float seconds = 0.8f;
    const Vec2 place = page->view->middleOf(mNewPiece);
    // It starts 70 above its gap at 1.7 times its size, is fully visible after 0.4 seconds and
    // lands after 0.8. Its anchor is the middle because place is the middle of the gap.
    piece->setZ(1);
    piece->anchor = {0.5f, 0.5f};
    piece->position = place + Vec2{0, 70};
    piece->scale = {1.7f, 1.7f};
    piece->opacity = 0;
    piece->run(together(fadeIn(seconds / 2), easeIn(moveTo(seconds, place)), easeIn(scaleTo(seconds, 1))));
    ClsSound::playSound(Sound::Puzzle);
    playScene(*page->view, "ccbi/gallary_ef_get.ccbi", "gallery_ef", place,
              {.z = 2, .onEnd = [this, settled = moving()] {
                   settled();
                   goOn();
               }});
}

void GalleryScene::goOn() {
    // A full picture keeps touch off, so that the page can't be leafed away while it flashes.
    if (mPictures[size_t(mFirst)].isFull())
        return complete();
    mPages->touchable = true;
    explain();
}

void GalleryScene::complete() {
    Gallery &gallery = *ClsPublic::get().mGallery;
    const GalleryPicture picture = mPictures[size_t(mFirst)];
    const int row = picture.row();
    // The shared state and the scene's own copy are both marked, as the pages are drawn from
    // mPictures.
    gallery.mGalleryComplete[row][picture.index] = true;
    gallery.mLastCompletedPicture = picture.index;
    gallery.mLastCompletedCategory = picture.category;
    mPictures[size_t(mFirst)].state = GalleryPicture::Complete;

    auto *page = dynamic_cast<GalleryListCell *>(mPages->cellAtIndex(mFirst));
    const Ptr<Sprite> flash = create<Sprite>("gallery/gallary_ef_done1.webp");
    flash->anchor = {0, 0};
    page->view->add(flash, 3);
    const auto settled = moving();
    flash->run(sequence(frames(0.2f, {"gallery/gallary_ef_done1.webp", "gallery/gallary_ef_done2.webp",
                                      "gallery/gallary_ef_done3.webp"}),
                        call([this, page, picture, row, settled] {
                            settled();
                            page->view->showWhole();
                            mPages->touchable = true;
                            // What games and invitations complete has been paid with the last piece.
                            if (mCategory == GalleryCategory::Islands)
                                request(Cmd::GalleryReward);
                            else
                                celebrate();
                        })));
}

// Nothing else asks for it a second time.
bool GalleryScene::hasRuleFor(int command, int) {
    return command == Cmd::GalleryReward;
}

// The reward is celebrated only on a good answer; otherwise tellRefusal gets the same request to
// repeat. Other answers, such as that to TutorialStep, need nothing.
void GalleryScene::answered(int command, bool ok) {
    if (command != Cmd::GalleryReward)
        return;
    if (ok)
        celebrate();
    else
        tellRefusal([this] { request(Cmd::GalleryReward); });
}

void GalleryScene::celebrate() {
    constexpr float Looks = 0.8f; // at the whole picture, before the feast lies over it
    after("feast", Looks, [this, settled = moving()] {
        settled();
        const GalleryPicture &picture = mPictures[size_t(mFirst)];
        congratulate({.feast = Feast::GalleryPicture,
                      .things = {{picture.rewardGoods(), picture.reward()}},
                      .text = localized("GALLERY_CPP_TEXT1"),
                      .theme = picture.titleNumber()});
    });
}

// The very first piece: the result has led here.
void GalleryScene::explain() {
    if (!isTaught(FirstStep::FirstPiece))
        return;
    teach({{.text = tutorialText(3)}, {.text = tutorialText(4)}}, [this] {
        // The step is finished here before the server is told, and only once both texts are
        // through.
        finishStep(FirstStep::FirstPiece);
        request(Cmd::TutorialStep);
    });
}
