/*
 * Runs the popup in which items and a card are chosen for a stage. Opening settles the tutorial
 * step, restores the last choice and draws the slots before a lesson may start. The choice itself
 * lives in Play::mPassiveItem, one item for a slot; after a change updateGameMoney has to run
 * before coinsToSpend is asked, and showItems redraws buttons and marks. Start goes to launch, and
 * the server's reply comes back through answered, which either enters the game or puts the lesson
 * back to where it began.
 */
#include "stage/SelItemLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/FirstSteps.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/Week.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "stage/FriendTableView.h"
#include "stage/Launch.h"
#include "stage/LookOf.h"
#include "stage/StageLessons.h"
#include "stage/StageTitle.h"
#include "stage/ThemeGauge.h"
#include "stage/WeekRecord.h"
#include "stage/rules/StartItems.h"

#include <algorithm>

namespace {

constexpr float SlotPitch = 170;
constexpr Vec2 FirstSlot{65, 324}; // its upper left corner
constexpr int MarkTag = 100;       // of the first slot

struct Look {
    int world;
    Picture board;
    const char *slot;
    std::string_view card;
};
const Look looks[] = {
    {PlayType::Kelpy,
     {"sprite/%s/kelpi_start_base.webp", {44, 467}, -1000},
     "sprite/%s/stage_item_%dbase_kelpi.webp",
     "sprite/%s/kelpi_stage_item_5base.webp"},
    {PlayType::Zambrel,
     {"sprite/%s/zambrelquin_start_base.webp", {5, 471}, -1000},
     "sprite/%s/stage_item_%dbase_zimbrelquin.png",
     "sprite/%s/zambrelquin_stage_item_5base.png"},
    {PlayType::Tarisa,
     {"tarisa/tarisa_start_base.webp", {36, 461}, -1000},
     "tarisa/stage_item_%dbase_tarisa.png",
     "tarisa/tarisa_stage_item_5base.png"},
    {None,
     {"ready/pop_stage_b.webp", {44, 434}, -1000},
     "sprite/%s/stage_item_%dbase.webp",
     "sprite/%s/stage_item_5base.webp"},
};

const Look &lookNow() {
    return lookOf(looks, ClsPublic::get().mPlayType);
}

// Items count from 1, two to a slot: slot 1 holds 3 and 4, and the even one is the strong one.
bool isStrong(int item) {
    return item % 2 == 0;
}

const char *buttonPicture(int item, bool chosen) {
    return isStrong(item) ? chosen ? "sprite/%s/stage_item_p2.webp" : "sprite/%s/stage_item_p1.webp"
           : chosen       ? "sprite/%s/stage_item_n2.webp"
                          : "sprite/%s/stage_item_n1.webp";
}

// It turns over the slot of a chosen item.
std::string markOf(int item) {
    // The scenes are not numbered like the slots: item 4 is the strong one of slot 1, takes art 3
    // and so becomes p_item3_p.ccbi.
    constexpr int art[] = {1, 3, 4};
    return formatText(inLanguage(isStrong(item) ? "ccbi/%s/p_item%d_p.ccbi" : "ccbi/%s/p_item%d_n.ccbi"),
                      art[slotOf(item)]);
}

} // namespace

bool SelItemLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::ItemChoice);
    // The order matters. reachTutorial may raise the step that mTutorial copies, mSlots depends on
    // that copy, and restoreItems goes only through open slots. Items and card are restored before
    // loadResource draws them, and the lesson comes last because it points at finished buttons.
    reachTutorial();
    mTutorial = ClsProfile::get().mMenuTutorialStep;
    mSlots = openSlots(mTutorial, ClsPublic::get().mStage, costsKeys());
    restoreItems();
    restoreCard();
    loadResource();
    teachItems();
    return true;
}

void SelItemLayer::loadResource() {
    const Look &look = lookNow();
    addPicture(look.board);
    // The row with None serves the race of the week as well as ordinary stages, so these two are
    // told apart inside the other branch.
    if (look.world != None) {
        board().add(create<ThemeGauge>(look.world, ThemeGauge::InPopup), -900);
    } else {
        addPicture({"sprite/%s/stage_item_base.webp", {309, 355}, -900});
        if (ClsPublic::get().mPlayType == PlayType::Week) {
            addPicture(weekTitle());
            board().add(create<WeekRecord>(), -900);
        } else {
            board().add(create<StageTitle>(), -900);
            board().add(create<FriendTableView>(), -900);
        }
    }

    // Slots open from the left. With one open, slots 1 and 2 get locks with the texts TEXTY2 and
    // TEXTY3; the card's lock has TEXTY4.
    for (int slot = 0; slot < StartSlots; ++slot) {
        const Vec2 corner = FirstSlot + Vec2{SlotPitch * float(slot), 0};
        if (slot < mSlots)
            loadSlot(slot, corner, formatText(inLanguage(look.slot), slot + 1));
        else
            loadLock({"sprite/%s/tuto_lock.webp", corner, -900},
                     formatText("SEL_ITEM_CPP_TEXTY%d", slot + 1));
    }
    if (cardOpen(mTutorial, ClsPublic::get().mStage, costsKeys()))
        loadCard(look.card);
    else
        loadLock({"sprite/%s/tuto_lock2.webp", {654, 218.5f}, -900, {0.5f, 0.5f}}, "SEL_ITEM_CPP_TEXTY4");
    // The slot buttons must be there by now, since showItems changes their pictures by tag.
    showItems();

    const Button buttons[] = {
        {Tag::Start, costsKeys() ? "sprite/%s/bt_start_h.png" : "sprite/%s/bt_start.png", {516, 102}},
        {Tag::Close, "effect/sprite/bt_x.png", {707, 430}, Press::Close},
    };
    addButtons(MenuTag::Items, buttons);
    writeKeys(*button(Tag::Start));
}

void SelItemLayer::loadLock(const Picture &lock, std::string_view text) {
    // The text is centred under the lock whatever its anchor: 160 wide at x 65 with anchor 0 gives
    // 145, while an anchor of 0.5 adds nothing.
    const float middle = lock.at.x + addPicture(lock)->size.width * (0.5f - lock.anchor.x);
    addText(localized(text), {middle, 204}, {.size = 14, .most = 15, .color = {}, .box = {150, 60}}, -800);
}

void SelItemLayer::loadSlot(int slot, Vec2 corner, std::string_view picture) {
    addPicture({picture, corner, -900});
    addSale(slot, corner);
    // A button's tag is Tag::Item plus the item less one, and menuClicked turns it back the same
    // way. In slot 1, whose corner is at x 235, items 3 and 4 get their buttons at x 246 and 320.
    for (const int item : {2 * slot + 1, 2 * slot + 2}) {
        const float right = isStrong(item) ? 1 : 0;
        const Button buttons[] = {{Tag::Item + item - 1, buttonPicture(item, false),
                                   corner + Vec2{11 + 74 * right, -140}, Press::Stay}};
        addButtons(MenuTag::ItemSlots, buttons);
        addPrice(Tag::Item + item - 1, item == giftItem() ? 0 : priceOf(item),
                 corner + Vec2{29 + 75 * right, -171}, corner + Vec2{15 + 75 * right, -169});
    }
}

void SelItemLayer::addSale(int slot, Vec2 corner) {
    // The sale is in percent; at 0 or below there is no tag on the slot.
    const int off = saleOf(slot);
    if (off <= 0)
        return;
    addPicture({"shop/stage_item_tag.webp", corner, -700});
    addNumber(off, corner + Vec2{0, -5},
              {.digits = "numimg/num_shop_tag%d.webp", .pitch = 11, .after = "numimg/num_shop_tag_p.webp"},
              -600);
}

// It moves with its button. What costs nothing says so.
void SelItemLayer::addPrice(int tag, int price, Vec2 at, Vec2 freeAt) {
    // A button with this tag must have been added before, because the price is laid on it.
    if (price > 0)
        layOn(tag, *addNumber(price, at, {.digits = "bounsbox/bonusbox_time_%d.webp"}));
    else
        layOn(tag, *addPicture({"tutorial/tuto_free.webp", freeAt}));
}

// ---- items

// Whoever chooses items for a stage has taken all steps before it.
void SelItemLayer::reachTutorial() {
    const ClsPublic &game = ClsPublic::get();
    int &step = ClsProfile::get().mMenuTutorialStep;
    // Only ordinary map stages tell how far the player has come; other worlds and hidden stages
    // leave the step alone.
    if (game.mPlayType != PlayType::Map || costsKeys())
        return;
    int reached = step;
    // A step that begins at an earlier stage counts as done, so the one after it is reached; a
    // step of this very stage is still to come. Starting from the present step, the maximum can't
    // lead backwards.
    for (const FirstStepRow &row : firstSteps)
        if (row.begins == Teacher::Items && row.stage <= game.mStage)
            reached = std::max(reached, row.stage == game.mStage ? row.step : stepAfter(row.step));
    // The exchange stores the new step and returns the old one, so the server hears of it only
    // when it changed.
    if (std::exchange(step, reached) != reached)
        askServer(Cmd::TutorialStep);
}

// What was taken along the last time is chosen again, if there are coins for all of it.
void SelItemLayer::restoreItems() {
    Play &play = *ClsPublic::get().mPlay;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    play.mPassiveItem.clear();
    // A stage with a gift starts empty. Otherwise a saved item is taken only if it belongs to the
    // slot it was saved for, so a wrong number in the save file is passed over.
    if (!giftOfStage())
        for (int slot = 0; slot < mSlots; ++slot)
            if (const int item = saved.getGameUsePassiveItem(slot); item > 0 && slotOf(item) == slot)
                play.mPassiveItem[slot] = item;
    updateGameMoney();
    // The promise has just been worked out for the whole choice, and below 0 it can't be paid.
    // Then all of it goes, not only the item too many, and the saved choice is cleared too, so the
    // next opening doesn't try it again.
    if (coinsToSpend() >= 0)
        return;
    play.mPassiveItem.clear();
    updateGameMoney();
    for (int slot = 0; slot < StartSlots; ++slot)
        saved.setGameUsePassiveItem(slot, 0);
    saved.saveGameData();
}

// A lesson begins with nothing chosen: what it gives is not yet there.
void SelItemLayer::teachItems() {
    // A press on a chosen item takes it back. If the gift were still chosen when the lesson is
    // repeated, the press that the lesson asks for would undo it.
    if (giftItem()) {
        ClsPublic::get().mPlay->mPassiveItem.clear();
        showItems();
    }
    teach(itemLessons());
}

void SelItemLayer::chooseItem(int item) {
    int &chosen = ClsPublic::get().mPlay->mPassiveItem[slotOf(item)];
    // Taking an item back and taking the gift need no coins. If the coins don't suffice for
    // another item, the choice stays and the shop opens.
    if (chosen != item && item != giftItem() && coinsToSpend() < priceOf(item))
        return showShop(ShopTab::Coins);
    // 0 means that nothing is chosen. As a slot has one entry, its second item replaces the first.
    chosen = chosen == item ? 0 : item;
    updateGameMoney();
    showItems();
}

void SelItemLayer::showItems() {
    for (int slot = 0; slot < mSlots; ++slot) {
        const int chosen = ClsPublic::get().mPlay->mPassiveItem[slot];
        for (const int item : {2 * slot + 1, 2 * slot + 2})
            changeButton(Tag::Item + item - 1, buttonPicture(item, item == chosen));
        // The old mark is removed by its tag first, or each redraw would lay another scene over
        // the slot.
        board().removeChild(MarkTag + slot);
        if (chosen > 0)
            playScene(board(), markOf(chosen), "", {145 + SlotPitch * float(slot), 269.5f},
                      {.tag = MarkTag + slot, .z = -500, .stays = true});
    }
}

// ---- choices

void SelItemLayer::menuClicked(int tag) {
    switch (tag) {
    case Tag::Close:
        return close();
    case Tag::BuyCard:
    case Tag::DrawCardAgain:
        return drawCard();
    case Tag::Start:
        // Without the coins or keys nothing was sent, so no answer will come to repeat the lesson;
        // it is done here.
        if (!launch(*this))
            teachItems();
        return;
    // Every tag not named above is taken for an item button, so a new button needs a case of its
    // own.
    default:
        return chooseItem(tag - Tag::Item + 1);
    }
}

void SelItemLayer::moveScene(int) {
    post(Code::ItemChoiceClosed);
}

void SelItemLayer::left() {
    // The promise ends with the popup; nothing chosen here may hold coins back afterwards.
    ClsPublic::get().mPlay->mPromisedCoins = 0;
    Popup::left();
}

void SelItemLayer::answered(int command, bool ok) {
    // A granted start returns at once, so all that follows for a start deals with a refusal.
    const bool starts = command == Cmd::StartGame || command == Cmd::StartWeekGame;
    if (starts && ok)
        return enterGame();
    if (command == Cmd::DrawCard)
        cardAnswered(ok);
    // The step goes back to what it was at opening, so that itemLessons finds the same lesson
    // again.
    if (!ok && (starts || command == Cmd::DrawCard)) {
        ClsProfile::get().mMenuTutorialStep = mTutorial;
        teachItems(); // the same lesson again
    }
    // A refused start in the race asks for the state of the race, and that answer decides in
    // raceAnswered what the player is told.
    if (command == Cmd::StartWeekGame)
        request(Cmd::WeekMain);
    if (command == Cmd::WeekMain && ok)
        raceAnswered();
}

// The race may have ended while the player looked at its map.
bool SelItemLayer::hasRuleFor(int command, int) {
    return command == Cmd::StartWeekGame;
}

void SelItemLayer::raceAnswered() {
    constexpr int Open = 1;
    ClsPublic &game = ClsPublic::get();
    // If the race is still open, the refusal had another reason and is told as it is. Otherwise
    // play type and wish are set before toMap, so that the map finds them and leads on to the
    // notice.
    if (game.mWeek->mShowRankMode == Open)
        return tellRefusal();
    game.mPlayType = PlayType::Map;
    game.mMap->mWish = {.to = Code::ToWeekNotice};
    toMap();
}
