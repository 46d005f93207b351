/*
 * Shows the album in a popup, one page beside the other, and asks the server for its state on
 * entering. Answers renew the pages and then either let a newly won thing appear or congratulate
 * on a claimed reward. Clicks within a page arrive in chosen, which closes the popup, claims a
 * reward or leads to a chapter through SpecialWorlds. While a thing appears, the pages take no
 * touch.
 */
#include "gallery/CollectionScene.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/Sounds.h"
#include "core/state/Gallery.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/Congratulation.h"
#include "core/ui/Tutorial.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "engine/Action.h"
#include "gallery/CollectionListCell.h"

#include <algorithm>

namespace {

enum Choice { Leave, ToWorld };

constexpr Size Page{601, 471};
constexpr float Beside = 123; // the paper is 554 wide, and stands in the middle

} // namespace

ListLook collectionLook() {
    return {.row = Page,
            .window = {0, 2, ScreenSize.width, Page.height},
            .way = ScrollView::Horizontal,
            .count = [] { return 3; }};
}

bool CollectionScene::init() {
    if (!Popup::init())
        return false;
    enterState(State::Collection);
    mPages = create<ListTableView>(ListKind::Collection);
    mPages->roomBefore = Beside;
    // Leaves just enough room for the last page to stop at the same place as the first.
    mPages->roomAfter = ScreenSize.width - Beside - Page.width;
    mPages->setOffset({Beside, 0});
    mPages->chosen = [this](int page, int tag) { chosen(page, tag); };
    board().add(mPages);
    mBackTag = Tag::Close; // each page has its own button
    return true;
}

void CollectionScene::entered() {
    Popup::entered();
    request(Cmd::Collection);
}

void CollectionScene::menuClicked(int) {
    close(Leave);
}

void CollectionScene::answered(int command, bool ok) {
    // Comes first, because collectedAnimation looks for the button within the renewed page.
    mPages->updateData();
    Gallery &gallery = *ClsPublic::get().mGallery;
    if (command == Cmd::Collection) {
        // Both are emptied even if the request failed, so a thing is shown as new no more than
        // once. The page counts from 1 here: 2 is the key rings.
        const int page = std::exchange(gallery.mCollectionPage, None);
        const int item = std::exchange(gallery.mCollectingRow, None);
        if (ok && item != None)
            collectedAnimation(page == 2 ? 1 : 0, item);
    } else if (ok) {
        congratulate({.feast = Feast::Collection,
                      .things = {{Goods::Rubies, collectionRubies(mClaimed)}},
                      .text = localized("MAIN_MENU_CPP_TEXT54")});
    }
}

void CollectionScene::moveScene(int choice) {
    if (choice == ToWorld)
        post(Code::CollectionToWorld);
}

void CollectionScene::chosen(int page, int tag) {
    if (tag == Tag::Close)
        return close(Leave);
    // The tests run from the highest tags down and rely on CollectionReward lying above
    // CollectionGo, and that above CollectionItem. The third row of page 1 gives 3 + 2 + 1 = 6.
    if (tag >= Tag::CollectionReward) {
        mClaimed = 3 * page + tag - Tag::CollectionReward + 1;
        return request(Cmd::CollectionReward, {{"reward_id", mClaimed}});
    }
    sailTo(page, tag - (tag >= Tag::CollectionGo ? Tag::CollectionGo : Tag::CollectionItem) + 1);
}

// To the chapter that the thing is won in.
void CollectionScene::sailTo(int page, int item) {
    SpecialWorlds &worlds = *ClsPublic::get().mSpecial;
    worlds.mGroupId = page + 1;
    worlds.mSpecialId = item;
    close(ToWorld);
}

// ---- something new

void CollectionScene::collectedAnimation(int page, int item) {
    // Page 1 gives 123 - 601 = -478, which brings it to where page 0 stood.
    mPages->setOffset({Beside - Page.width * float(page), 0});
    auto *row = dynamic_cast<ListRow *>(mPages->cellAtIndex(page));
    MenuItem *thing = row ? row->button(Tag::CollectionItem + item - 1) : nullptr;
    // Checked before touch is switched off, since only onEnd switches it on again.
    if (!thing)
        return;
    mPages->touchable = false;
    thing->opacity = 0;
    thing->run(fadeIn(0.7f));
    ClsSound::playSound(Sound::Puzzle);
    playScene(*row, "ccbi/collection_get_ef.ccbi", "get", thing->position + Vec2{43, -52},
              {.z = 1000, .onEnd = [this, settled = moving()] {
                   settled();
                   mPages->touchable = true;
                   explain();
               }});
}

void CollectionScene::explain() {
    if (!takeFirstTime(FirstTime::Album))
        return;
    beginTutorial(FirstTime::Album);
    teach({{.text = tutorialText(0)}}, endTutorial);
}
