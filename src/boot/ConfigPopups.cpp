/*
 * Builds the popups that the settings open: help, credits, a coupon's reward and the story. Each
 * one puts its board together in init and gives up if the base class fails. Help turns its pages
 * within one popup, but goes back to the contents by closing and opening a new one. The reward
 * popup draws what lies in ClsPublic's mRewards, so that must be filled before it is created.
 * Credits and story run by themselves, and only the story closes at its end.
 */
#include "boot/ConfigPopups.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/ShipLook.h"
#include "core/Sounds.h"
#include "core/state/Rewards.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Action.h"
#include "engine/ScrollView.h"

#include <algorithm>

// ---- help

namespace {

const Picture helpBoard[] = {{"tutorial/help_pop_base.webp", {111, 471}, -1000}};
constexpr const char *ContentsTitle = "sprite/%s/help_title_aboutlist.webp",
                     *Contents = "sprite/%s/help_in_list.png";

// The order matters: the index is the page number, an entry's tag is the index plus FirstEntry,
// and showPage treats two pages by number. inLanguage fills in the %s.
const struct {
    const char *title, *content;
} pages[] = {
    {"sprite/%s/help_title_normal.webp", "sprite/%s/help_in_normal.webp"},
    {"sprite/%s/help_title_scroll.webp", "sprite/%s/help_in_scroll.webp"},
    {"sprite/%s/help_title_next.webp", "sprite/%s/help_in_next.webp"},
    {"sprite/%s/help_title_hidden.webp", "sprite/%s/help_in_hidden.webp"},
    {"sprite/%s/help_title_scope.webp", "sprite/%s/help_in_scope.webp"},
    {"sprite/%s/help_title_speed.webp", "sprite/%s/help_in_speed.webp"},
    {"sprite/%s/help_title_match.webp", "sprite/%s/help_in_match.webp"},
    {"sprite/%s/help_title_reverse.webp", "sprite/%s/help_in_reverse.webp"},
    {"sprite/%s/help_title_scratch.png", "sprite/%s/help_in_scratch.webp"},
    {"sprite/%s/help_title_rotate.webp", "sprite/%s/help_in_rotate.webp"},
    {"sprite/%s/help_title_same.png", "sprite/%s/help_in_same.webp"},
    {"sprite/%s/help_title_key.webp", "sprite/%s/help_in_key.webp"},
    {"sprite/%s/help_title_item_1.webp", "sprite/%s/help_in_item_1.webp"},
    {"sprite/%s/help_title_item_2.webp", "sprite/%s/help_in_item_2.webp"},
};
// Fourteen pages but thirteen entries: the second page on items has no entry and is reached with
// the arrows.
constexpr int Pages = std::size(pages), Listed = Pages - 1; // the last one follows the one before it
constexpr int FirstEntry = 1;                               // a tag
// What close hands to moveScene: Leaves ends the help, Returns brings the contents back.
enum Choice { Leaves, Returns };

const Button helpButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {639, 466}, Press::Close},
    {Tag::Previous, "sprite/%s/btn_help_arrow_before.png", {7, 282}, Press::Stay, {0, 1}, true},
    {Tag::Next, "sprite/%s/btn_help_arrow_next.png", {696, 282}, Press::Stay, {0, 1}, true},
};

} // namespace

bool HelpPopup::init() {
    if (!Popup::init())
        return false;
    addPictures(helpBoard);
    mTitle = addPicture({ContentsTitle, {405, 427}, -900, {0.5f, 0.5f}});
    mContent = addPicture({Contents, {125, 395}, -800});
    // Two columns, eight entries in the first. Page 9 lands in the second column, at x 400 and y
    // 340 - 42 * 1 = 298, with the tag 10.
    for (int page = 0; page < Listed; ++page) {
        const float x = page < 8 ? 143 : 400, y = 340 - 42 * float(page % 8);
        addAreas(MenuTag::Help, std::array{Area{FirstEntry + page, {x, y, 258, 42}}});
    }
    addButtons(MenuTag::Help, helpButtons);
    return true;
}

void HelpPopup::menuClicked(int tag) {
    if (tag == Tag::Close)
        return close(mPage < 0 ? Leaves : Returns);
    // Going back adds 13 instead of taking 1 away, so the remainder never gets negative: from page
    // 0 it gives 13, from page 5 it gives 18 % 14 = 4. Any other tag is an entry of the contents.
    const int step = tag == Tag::Next ? 1 : Pages - 1;
    showPage(tag == Tag::Next || tag == Tag::Previous ? (mPage + step) % Pages : tag - FirstEntry);
}

// From a page to the contents.
void HelpPopup::moveScene(int choice) {
    // showPage has swapped the pictures and hidden the entries. A new popup starts with mPage at
    // -1 and everything in place.
    if (choice == Returns)
        showPopup(create<HelpPopup>());
}

void HelpPopup::tapped(Vec2) {
    if (mPage < 0)
        ClsSound::playSound(Sound::Button);
}

void HelpPopup::showPage(int page) {
    mPage = page;
    mTitle->setPicture(inLanguage(pages[page].title));
    mContent->setPicture(inLanguage(pages[page].content));
    // Set anew for each page, so that the shift of 11 and 12, keys and the first items page,
    // doesn't stay when the player leafs on.
    mContent->position = {page == 11 || page == 12 ? 125.0f : 120.0f, 393};
    for (const int arrow : {Tag::Previous, Tag::Next})
        button(arrow)->visible = true;
    // The entries belong to the contents alone, just as the arrows belong to the pages.
    for (int entry = 0; entry < Listed; ++entry)
        button(FirstEntry + entry)->visible = false;
}

// ---- credits

namespace {

const Picture creditsBoard[] = {
    {"popup/pop_small_2.webp", {191, 420}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 401}, -900},
};
const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 415}, Press::Close}};
constexpr Rect CreditsWindow{211, 70, 374, 264};
constexpr float CreditsSeconds = 20;

} // namespace

bool CreditsPopup::init() {
    if (!Popup::init())
        return false;
    addPictures(creditsBoard);
    const Ptr<Sprite> names = create<Sprite>(inLanguage("sprite/%s/credit.webp"));
    names->anchor = {0, 0};
    const Ptr<ScrollView> window = create<ScrollView>(Size{CreditsWindow.width, CreditsWindow.height});
    window->position = {CreditsWindow.x, CreditsWindow.y};
    // The list rolls by itself; the player can't drag it.
    window->touchable = false;
    window->setContent(names);
    // The roll starts at the least offset and ends at zero. Its time is fixed at CreditsSeconds,
    // so a longer picture would roll faster.
    window->setOffset(window->leastOffset());
    window->slideTo({}, CreditsSeconds);
    board().add(window, -900);
    addButtons(MenuTag::Credits, closeButton);
    return true;
}

// ---- a coupon's reward

namespace {

const Picture rewardBoard[] = {
    {"popup/pop_small.webp", {191, 420}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 401}, -900},
};
const Button rewardButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 415}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {317, 123}},
};
// No more than MostRewards are drawn, even if the coupon brought more.
constexpr int MostRewards = 10, Ship = 0; // what a ship is called among goods here

// From the reward's own left edge
const struct {
    // Rows with goods None are told apart by item; in the others goods alone decides.
    int goods, item;
    const char *picture; // all but coins and items have a times sign in it
    Vec2 at;
} rewards[] = {
    {None, 101, "effect/sprite/btn_activeitem_3.png", {0, 280}},
    {None, 102, "effect/sprite/btn_activeitem_2.png", {0, 280}},
    {None, 103, "effect/sprite/btn_activeitem_4.png", {0, 280}},
    {None, 104, "effect/sprite/btn_activeitem_1.png", {0, 280}},
    {None, 106, "effect/sprite/btn_activeitem_6.png", {0, 280}},
    {Goods::Coins, None, "gallery/gallary_reward4.webp", {0, 293}},
    {Goods::Rubies, None, "gallery/gallary_reward5.webp", {0, 293}},
    {Goods::Shells, None, "reward/coupon_reward1.webp", {5, 284}},
    {Goods::Keys, None, "reward/coupon_reward2.webp", {9, 284}},
};

// What it is, and how many.
class CouponReward : public Panel {
public:
    // The reward is copied into the panel, so a later change to ClsPublic's list doesn't touch it.
    explicit CouponReward(const Rewards::Item &reward)
        : mReward(reward) {}

private:
    bool init() override {
        if (!Panel::init())
            return false;
        // For a ship, count says which ship it is, not how many, so no number is drawn.
        if (mReward.goods_id == Ship) {
            addPicture({.file = shipPicture(mReward.count), .at = {2, 300}, .scale = 0.53f});
            return true;
        }
        // Goods None with item 103 finds the third row, and Rubies finds its row whatever the item
        // is. Something not in the table gets no picture, but still its number.
        for (const auto &look : rewards)
            if (look.goods == mReward.goods_id && (look.goods != None || look.item == mReward.item_id))
                addPicture({look.picture, look.at});
        // The pictures of items lack the times sign, so it is added here. Coins go without one,
        // which is why their number starts further left.
        if (mReward.goods_id == None)
            addPicture({"reward/gallary_reward5x.webp", {68, 259}});
        const bool coins = mReward.goods_id == Goods::Coins;
        addNumber(mReward.count, {coins ? 70.0f : 85.0f, 264},
                  {.digits = "numimg/num_key_%d.webp", .pitch = coins ? 14.0f : 12.0f});
        return true;
    }

    const Rewards::Item mReward;
};

} // namespace

bool CouponRewardPopup::init() {
    if (!Popup::init())
        return false;
    const Rewards &won = *ClsPublic::get().mRewards;
    // At least one reward is drawn, even if the count says 0.
    const int count = std::clamp(won.mRewardCount, 1, MostRewards);
    const bool single = count == 1, ship = won.mCouponRewards[0].goods_id == Ship;
    addPictures(rewardBoard);
    playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {398, 236}, {.z = -850});
    addPicture(single ? Picture{"sprite/%s/pop_cong_reward2.webp", {315, 328}, -800}
                      : Picture{"sprite/%s/pop_cong_reward3.webp", {400, 328}, -800, {0.5f, 1}});
    // Side by side; more than three would leave the board, so they stand in two rows, and smaller. The last
    // comes first: a large amount lies upon the next picture, not under it.
    constexpr float Pitch = 120, Middle = 250; // Middle: of one, where it stands alone
    // The row length is rounded up. Five make rows of 3 and 2 at size 0.7; ten make two rows of 5
    // at 3.1 / 5 = 0.62; three stay in one row at full size.
    const int rows = count > 3 ? 2 : 1, inRow = (count + rows - 1) / rows;
    const float size = rows > 1 ? std::min(0.7f, 3.1f / float(inRow)) : 1;
    for (int i = count - 1; i >= 0; --i) {
        // here is how many stand in this row, so that a shorter last row is centred too. Of five,
        // the last has row 1 and here = 5 - 3 = 2.
        const int row = i / inRow, here = std::min(inRow, count - row * inRow);
        const Ptr<CouponReward> reward = create<CouponReward>(won.mCouponRewards[i]);
        reward->anchor = {0, 0};
        reward->scale = {size, size};
        const float middle = rows == 1 ? Middle : row == 0 ? 264 : 208;
        // A reward's origin is its lower left corner, so its scaled middle is taken off the wanted
        // height. One alone gets x = 400 - 60 + 3 = 343 and y = 250 - 250 = 0; in a second row at
        // size 0.7, y is 208 - 175 = 33.
        reward->position = {400 + (Pitch * (float(i % inRow) - float(here) / 2) + 3) * size,
                            middle - Middle * size};
        board().add(reward, -800);
    }
    // Several rewards share one text, even with a ship among them.
    addText(localized(!single ? "CONFIG_CPP_TEXT6"
                      : ship  ? "CONFIG_CPP_TEXT7"
                              : "CONFIG_CPP_TEXT8"),
            {400, 163}, {370, 34}, 15, -700);
    addButtons(MenuTag::CouponReward, rewardButtons);
    mSounds = {Sound::Success};
    return true;
}

// ---- the story

bool StoryPopup::init() {
    if (!Popup::init())
        return false;
    playScene(board(), inLanguage("ccbi/%s/intro.ccbi"), "intro", {400, 240},
              {.onEnd = [this] { end(); }, .stays = true});
    return true;
}

// Goes the same way as the film's own end, so the popup closes a moment later, not at once. The
// key counts as dealt with.
bool StoryPopup::backPressed() {
    end();
    return true;
}

void StoryPopup::end() {
    constexpr float LookSeconds = 1;
    // The film's end and the back key can both come within that second; the test lets the first
    // one stand and schedules no second close.
    if (!isScheduled("end"))
        after("end", LookSeconds, [this] { close(); });
}
