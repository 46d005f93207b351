/*
 * Builds one page of the album out of pictures, buttons and texts. setCell clears the cell and
 * fills it anew from the state in ClsPublic: showItem draws each of the twelve things, showReward
 * what each row of four earns. The tags given to the buttons tell which thing or row was chosen. A
 * page without an entry in looks shows a notice instead.
 */
#include "gallery/CollectionListCell.h"

#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"

#include <algorithm>
#include <array>

namespace {

constexpr Color Writing{82, 49, 34};
constexpr int Items = 12, ItemsInRow = 4, Books = 0;

// Pages are counted from 0, things from 1 as the server does.
struct Look {
    const char *name;
    // The first thing of the book page, for instance, shows picture 7.
    int numbers[Items]; // of the pictures
    Vec2 first;         // upper left corner of the first thing
    const char *caption;
    Picture title;
};
const Look looks[] = {
    {"book",
     {7, 12, 11, 9, 8, 10, 1, 6, 5, 3, 2, 4},
     {46, 368},
     "COLLECTION_LIST_TITLE",
     {"sprite/%s/collection_pop_titel1.webp", {221, 444}}},
    {"keyring",
     {1, 2, 3, 4, 5, 6, 7, 9, 8, 10, 11, 12},
     {48, 366},
     "COLLECTION_LIST_TITLE1",
     {"sprite/%s/collection_pop_titel2.webp", {223, 438}}},
};
// Pictures stand a little wider than what lies on them.
constexpr Vec2 Pitch{95, -118}, PitchAbove{94, -118};

// The page counts from 0 and the item from 1, so only the page is shifted to match the table.
bool isCollected(int page, int item) {
    return std::ranges::any_of(
        ClsPublic::get().mGallery->mCollected,
        [=](const Gallery::TableCollectionList &it) { return it.group_id == page + 1 && it.id == item; });
}

} // namespace

int collectionRubies(int reward) {
    const auto &rewards = ClsPublic::get().mGallery->mCollectionRewards;
    // A reward missing from the table counts as 0 rubies.
    const auto found = std::ranges::find(rewards, reward, &Gallery::TableCollectionRewardList::reward_id);
    return found == rewards.end() ? 0 : found->ruby_value;
}

void CollectionListCell::setCell(int page, const FriendRow &) {
    removeAllChildren();
    addPicture({"collection/collection_bg.webp", {0, 471}});
    addButtons(MenuTag::Collection,
               std::array{Button{Tag::Close, "effect/sprite/bt_x_small.png", {469, 437}}});
    if (page >= int(std::size(looks))) {
        addPicture({"collection/collection_comingsoon.webp", {25, 372}});
        return;
    }
    addPicture(looks[page].title);
    for (int item = 1; item <= Items; ++item)
        showItem(page, item);
    for (int row = 0; row < Items / ItemsInRow; ++row)
        showReward(page, row);
}

// A thing can be gone for once its chapter has been played.
void CollectionListCell::showItem(int page, int item) {
    const Look &look = looks[page];
    const int place = item - 1;
    // Item 6 has place 5, thus column 1 and row 1; on the book page that puts it at {141, 250}.
    const Vec2 steps{float(place % ItemsInRow), float(place / ItemsInRow)};
    const Vec2 at = look.first + Pitch * steps, above = PitchAbove * steps;
    const bool reachable = ClsPublic::get().mSpecial->mChapters[page][place].played;
    const bool collected = isCollected(page, item);
    if (!reachable && !collected) {
        addPicture({formatText("collection/collection_%s_off.webp", look.name), at});
        return;
    }
    // A thing that is collected but not reachable is still shown, with Tag::Off instead of a tag
    // of its own.
    const int tag = reachable ? Tag::CollectionItem + place : Tag::Off;
    addButtons(MenuTag::Collection,
               std::array{Button{tag,
                                 formatText("collection/collection_%s_%s%d.webp", look.name,
                                            collected ? "on" : "hold", look.numbers[place]),
                                 at}});
    // Not being collected implies being reachable here, so the tag belongs to this thing alone and
    // button finds the right one.
    if (!collected) {
        const Ptr<Sprite> veil = create<Sprite>(inLanguage("sprite/%s/collection_hold2.webp"));
        veil->anchor = {0, 1};
        // The veil is a child of the button, so the button's corner is taken off again; its height
        // is added because positions count from the lower edge. Item 6 of the book gets {-1, 8}
        // plus the height.
        veil->position = Vec2{46, 376} + above - at + Vec2{0, button(tag)->size.height};
        button(tag)->add(veil);
    }
    if (reachable)
        addButtons(MenuTag::Collection,
                   std::array{Button{Tag::CollectionGo + place, "effect/sprite/btn_shortcut.png",
                                     Vec2{52, 276} + above}});
    addText(collected ? formatText(localized(look.caption), item) : localized("COLLECTION_LIST_STAGEGO"),
            Vec2{90, 263.5f} + above, {.size = 15, .color = Writing, .box = {92, 20}});
}

void CollectionListCell::showReward(int page, int row) {
    // Page 1, row 2 gives reward 6, and its things are items 9 to 12.
    const int reward = 3 * page + row + 1;
    const auto &taken = ClsPublic::get().mGallery->mCollectionTaken;
    bool complete = true;
    for (int item = 1; item <= ItemsInRow; ++item)
        complete &= isCollected(page, ItemsInRow * row + item);
    // A taken reward counts as paid only while the row is complete.
    const bool paid = complete && std::ranges::find(taken, reward) != taken.end();

    const Vec2 place{427, 352 - 118 * float(row)};
    // Only a complete row that isn't paid yet gets a tag that claims something.
    const Button button{complete && !paid ? Tag::CollectionReward + row : Tag::Off,
                        paid       ? "sprite/%s/collection_reward_complete.webp"
                        : complete ? "sprite/%s/collection_reward_on.png"
                                   : "sprite/%s/collection_reward_off.webp",
                        place};
    addButtons(MenuTag::Collection, std::array{button});
    if (!paid)
        addText(std::to_string(collectionRubies(reward)), place + Vec2{45, -30},
                {.size = 15, .color = {}, .box = {40, 20}});
}
