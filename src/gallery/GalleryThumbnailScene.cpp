/*
 * Shows the gallery's pictures as a sideways list of cards, one category to a tab, and leads from
 * a card to the picture's page or to where its next missing piece can be won. loadListView builds
 * the list anew from mCategory at the start and at each press of a tab; the table then asks
 * thumbnail for its cards, which report clicks by their index in mPictures. go changes the play
 * type and the map's wish before its request is answered, so answered has to take both back on
 * failure.
 */
#include "gallery/GalleryThumbnailScene.h"

#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/GalleryView.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "engine/Action.h"
#include "gallery/GalleryScene.h"

#include <algorithm>
#include <array>

namespace {

constexpr Size Window{726, 320}, Card{271, 310};
constexpr Color Rust{154, 76, 20};

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/pop_title_gallary.webp", {352, 467}, -900},
    {"gallery/gallary_in.webp", {23, 356}, -900},
};
const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close}};

// By category, from 4.
constexpr const char *plates[] = {"gallery/gallary_info_normal.webp", "gallery/gallary_info_whale.webp",
                                  "gallery/gallary_info_event.webp", "gallery/gallary_info_special.webp"};

std::string tabPicture(int tab, bool isOn) {
    // The doubled percent sign leaves a %s in the result, as in the other sprite paths: tab 0,
    // when on, gives "sprite/%s/gallary_tap1_on.webp".
    return formatText("sprite/%%s/gallary_tap%d_%s.webp", tab + 1, isOn ? "on" : "off");
}

class GalleryThumbnailListCell : public Panel {
public:
    explicit GalleryThumbnailListCell(std::function<void(int index, int tag)> chosen)
        : mChosen(std::move(chosen)) {}

    void setCell(int index, const GalleryPicture &picture) {
        // The table hands back used cards, so all that belonged to the former picture has to go
        // before the new one is built.
        removeAllChildren();
        mIndex = index;
        size = Card;
        // plates begins with the category Stages, so its order has to follow the categories'
        // numbers.
        addPicture({plates[picture.category - GalleryCategory::Stages], {0, 310}});
        addPicture({"sprite/%s/gallary_info.webp", {0, 115}});
        const Ptr<GalleryView> view = create<GalleryView>(picture);
        view->scale = {0.36f, 0.36f};
        view->position = {24, 150};
        add(view);
        addText(picture.title(), {131, 86}, {.most = 21, .color = Rust, .box = {236, 30}});
        showReward(picture);
        const Button buttons[] = {
            {Tag::SeePicture, "effect/sprite/bt_gallary_see.png", {125, 64}},
            {picture.open ? int(Tag::GoToPicture) : int(Tag::Off),
             picture.open ? "effect/sprite/bt_gallary_go.png" : "effect/sprite/bt_gallary_no.png",
             {191, 64}},
        };
        addButtons(MenuTag::GalleryRow, buttons);
    }

private:
    void showReward(const GalleryPicture &picture) {
        if (picture.state == GalleryPicture::Complete) {
            addPicture({"sprite/%s/gallary_reward3.webp", {30, 36}});
            return;
        }
        const auto write = [this](const std::string &amount, float x) {
            addText(amount, {x, 22}, {.most = 21, .color = Rust, .box = {58, 30}});
        };
        // For a picture still to come the goods and the amount stay untold: this returns before
        // either is asked for.
        if (picture.state == GalleryPicture::Coming)
            return write("???", 61);
        const bool rubies = picture.rewardGoods() == Goods::Rubies;
        addPicture({rubies ? "gallery/gallary_reward2.webp" : "gallery/gallary_reward1.webp", {21, 36}});
        write(formatText(rubies ? "x %d" : "%d", picture.reward()), rubies ? 71 : 76);
    }

    // mIndex comes from the latest setCell, so a reused card reports the picture it shows now.
    void menuClicked(int tag) override { mChosen(mIndex, tag); }

    int mIndex = 0;
    const std::function<void(int, int)> mChosen;
};

} // namespace

bool GalleryThumbnailScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::GalleryOverview);
    addPictures(pictures);
    addButtons(MenuTag::GalleryOverview, closeButton);
    // All four start as off, at x 34, 195, 356 and 517. loadListView lights the chosen one, so it
    // has to run after this loop.
    for (int tab = 0; tab < 4; ++tab)
        addButtons(
            MenuTag::GalleryOverview,
            std::array{Button{
                Tag::GalleryTab + tab, tabPicture(tab, false), {34 + 161 * float(tab), 400}, Press::Stay}});
    loadListView();
    return true;
}

void GalleryThumbnailScene::loadListView() {
    const int tab = mCategory - GalleryCategory::Stages;
    for (int i = 0; i < 4; ++i)
        changeButton(Tag::GalleryTab + i, tabPicture(i, i == tab));

    if (mList)
        mList->removeFromParent();
    mPictures = galleryPictures(mCategory);
    mList = create<TableView>(Window, Card,
                              [this](int index, const NodePtr &used) { return thumbnail(index, used); });
    mList->way = ScrollView::Horizontal;
    mList->position = {37, 24};
    mList->tapped = [this](int index) {
        if (admits(Tag::SeePicture))
            see(index);
    };
    mList->setCount(int(mPictures.size()));
    // Card 3 is centred at (726 - 271) / 2 - 3 * 271 = -585.5. Card 0 would need 227.5, which the
    // clamp turns into 0, so the list is never pulled past its ends. Without a match the offset
    // isn't touched.
    if (const auto seen = std::ranges::find(mPictures, mPicture, &GalleryPicture::index);
        seen != mPictures.end()) // in the middle
        mList->setOffset(
            {std::clamp((Window.width - Card.width) / 2 - Card.width * float(seen - mPictures.begin()),
                        mList->leastOffset().x, 0.0f),
             0});
    add(mList, -800);

    constexpr float beside = 40, seconds = 0.2f; // the pictures of another tab come in from there
    mList->position.x += beside;
    mList->opacity = 0;
    mList->run(together(easeOut(moveBy(seconds, {-beside, 0})), fadeIn(seconds)));
}

NodePtr GalleryThumbnailScene::thumbnail(int index, const NodePtr &used) {
    readBeside(mPictures, index);
    // The table gets its cards only from here, which is why the cast of a used one holds. The
    // callback looks into mPictures when the click comes, with the index the card passes then, not
    // the one of this call.
    const Ptr<GalleryThumbnailListCell> row =
        used ? Ptr<GalleryThumbnailListCell>(static_cast<GalleryThumbnailListCell *>(used.get()))
             : create<GalleryThumbnailListCell>([this](int index, int tag) {
                   tag == Tag::SeePicture ? see(index) : go(mPictures[size_t(index)]);
               });
    row->setCell(index, mPictures[size_t(index)]);
    return row;
}

void GalleryThumbnailScene::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toMap();
    // Whatever isn't Close counts as a tab: GalleryTab + 2 becomes Stages + 2. With mPicture
    // forgotten, the new list doesn't look for a picture of the old tab.
    mCategory = GalleryCategory::Stages + tag - Tag::GalleryTab;
    mPicture = None;
    loadListView();
}

// Passes on the picture's own index, not its place in the list; loadListView searches by the same
// index.
void GalleryThumbnailScene::see(int index) {
    director().replaceScene(create<GalleryScene>(mCategory, mPictures[size_t(index)].index));
}

// ---- where the next piece is won

void GalleryThumbnailScene::go(const GalleryPicture &picture) {
    ClsPublic &game = ClsPublic::get();
    // Leaves before the wish or the play type has been touched, so there is nothing to take back.
    if (picture.category == GalleryCategory::Events && picture.numberOf(0) == None)
        return toInvite();
    const int piece = picture.firstMissing();
    MapWish &wish = game.mMap->mWish = {.to = Code::ToStage, .stage = piece};
    // Kept for answered, which restores it if the request fails.
    mFoundMap = game.mPlayType;
    switch (picture.category) {
    case GalleryCategory::Stages:
        game.mPlayType = PlayType::Map;
        wish.stage = StagesInSection * picture.index + piece;
        break;
    case GalleryCategory::Islands:
        game.mPlayType = PlayType::Map;
        wish.stage = picture.index;
        wish.hidden = true;
        break;
    case GalleryCategory::Events:
        game.mPlayType = picture.index == 2 ? PlayType::Event : PlayType::Event2;
        // The picture's numbers count from 1 and stages from 0: number 5 is stage 4.
        wish.stage = picture.numberOf(piece) - 1;
        break;
    default:
        // Group and place both count from 1: index 0 is place 1 of group 1, index SpecialStages is
        // place 1 of group 2.
        game.mSpecial->mGroupId = picture.index / SpecialStages + 1;
        game.mSpecial->mSpecialId = picture.index % SpecialStages + 1;
        wish.world = game.mSpecial->mGroupId == 1 ? PlayType::Hollo : PlayType::Mervala;
    }
    // With no piece missing there is no stage to head for. A hidden wish stays, as its stage comes
    // from the picture's index and not from piece.
    if (piece == None && !wish.hidden)
        wish = {};
    if (picture.category == GalleryCategory::Worlds)
        return toMap(); // the way there asks
    request(Cmd::World);
}

void GalleryThumbnailScene::answered(int, bool ok) {
    if (ok)
        return toMap();
    ClsPublic::get().mPlayType = mFoundMap;
    ClsPublic::get().mMap->mWish = {};
}
