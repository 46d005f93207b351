/*
 * Shows the items of a game as up to two buttons, each with a badge, a count and a shade for its
 * cooling. Nothing tells the bar of changes: refresh() reads the values and the player's stock
 * again and again and adjusts the pictures. A press goes to the owner through the callback, and
 * pressed() plays the look of an item in use. After ten idle seconds of play a button blinks as a
 * hint.
 */
#include "puzzle/ItemBar.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/state/Play.h"
#include "core/ui/DigitRow.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "puzzle/rules/GameValues.h"

namespace {

constexpr Vec2 places[] = {{502, 33}, {592, 33}};

// Both tables are indexed by the item's number, so a new item needs an entry in each.
// itemPicture() checks the range; the other uses rely on items from 0 to 5.
const char *const names[] = {"ICE", "HINT", "SKIP", "SLOW", "", "AUTO"};
constexpr int pictures[] = {3, 2, 4, 1, 0, 6}; // in the names of the files

constexpr float IdleSeconds = 10;
constexpr int PressTag = 100012, BlinkTag = 100013;

// Over a button, under its badge.
constexpr int EffectZ = 2, BadgeZ = 3;

// A free item counts once it has flown into its button.
int ownedNow(int item) {
    const ClsPublic &game = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    int count = game.mActiveItemCount[item];
    // With five in stock, three of them still on their way as a gift, the button shows two until
    // they have landed.
    if (game.mPlay->mFreeItemOn && record.recordFreeItemIndex == item)
        count -= record.recordFreeItemCount;
    return count;
}

} // namespace

std::string itemPicture(int item, bool free) {
    const int number = item >= 0 && item < int(std::size(pictures)) ? pictures[item] : 0;
    return formatText(free ? "btn_activeitem_%d_.png" : "btn_activeitem_%d.png", number);
}

ItemBar::ItemBar(const GameValues &values, std::function<void(int)> pressed)
    : mValues(values)
    , mPressed(std::move(pressed))
    , mItemHintTime(IdleSeconds) {}

bool ItemBar::init() {
    const Slots<int, 2> items = itemsOf(mValues.gameType, mValues.playType);
    for (int i = 0; i < items.size(); ++i) {
        const int item = items[i];
        // An empty place keeps its index, so an item in the second place stands on the right even
        // when there is none on the left.
        if (item == None)
            continue;
        Place &place = mPlaces[i];
        place.item = item;
        place.button = create<MenuItem>(itemPicture(item, false), std::string_view{},
                                        [this, item](MenuItem &) { mPressed(item); });
        place.button->position = places[i];
        place.button->name = names[item];
        add(place.button);
        place.cooling = create<ProgressBar>("playitem_alpha.png", ProgressBar::Radial);
        place.cooling->position = places[i];
        add(place.cooling, 1);
        loadBadge(place, places[i] + Vec2{29, -16});
    }
    // Once by hand, so that counts and badges are right before the first scheduled call.
    refresh();
    schedule("refresh", 0, [this] { refresh(); });
    return Menu::init();
}

void ItemBar::loadBadge(Place &place, Vec2 at) {
    place.badge = create<Sprite>("ui/num_aitem_base.webp");
    place.badge->position = at;
    add(place.badge, BadgeZ);
    place.plus = create<Sprite>("numimg/num_new_+.webp");
    place.plus->position = at;
    add(place.plus, BadgeZ);
    place.count = create<DigitRow>(DigitStyle{.digits = "numimg/num_new_%d.webp",
                                              .pitch = 11,
                                              .align = Align::Centre,
                                              .most = 99,
                                              .more = "numimg/num_new_99+.webp"});
    place.count->position = at + Vec2{0, 8};
    add(place.count, BadgeZ);
}

void ItemBar::refresh() {
    const ActiveItems &items = mValues.mItems;
    for (Place &place : mPlaces) {
        if (place.item == None)
            continue;
        // A blocked item is shaded in full, whatever its cooling says. runItemHint() reads this
        // percentage too and takes 0 for ready, so it must run after this loop.
        place.cooling->percent =
            items.isBlocked(place.item) ? 100 : items.mCooling[place.item] / items.mItemCoolTime * 100;
        const int free = items.mFreeCount[place.item]; // the others wait until these are used up
        // Pictures are exchanged when the kind changes, not on each call.
        if ((free > 0) != place.showsFree) {
            place.showsFree = free > 0;
            place.button->setPictures(itemPicture(place.item, place.showsFree));
            place.badge->setPicture(place.showsFree ? "ui/num_aitem_base2.webp" : "ui/num_aitem_base.webp");
        }
        // With two free ones and five owned the badge says 2, and 5 once the free ones are gone.
        // At zero or below, the plus takes the place of the number.
        const int count = free > 0 ? free : ownedNow(place.item);
        place.count->setNumber(count);
        place.count->visible = count > 0;
        place.plus->visible = count <= 0;
    }
    runItemHint();
}

// Only time that is played counts: none runs in a pause, a lesson, a freeze or a fever.
void ItemBar::runItemHint() {
    // The mark moves forward before any return below, so time spent in a freeze or a fever is
    // dropped and not made up for later.
    const int64_t played = mValues.played - std::exchange(mPlayed, mValues.played);
    if (mValues.mGameEndState != GameEnd::Playing)
        return removeChild(BlinkTag);
    if (!played || mValues.mTime.mIceTime > 0 || mValues.mFever.mFeverOn || child(BlinkTag))
        return;
    mItemHintTime -= float(played) / 1000;
    if (mItemHintTime > 0)
        return;
    // If the button drawn is empty or still cooling, the idle time stays at or below zero, and the
    // next call with played time draws again. A blink lasts until an item is used or the game
    // ends.
    const int i = buttonToTry(mValues.playType, mValues.mTime.mGameTime, ClsPublic::getRandValue(0, 100));
    if (const int item = mPlaces[i].item; item != None && mPlaces[i].cooling->percent <= 0)
        runAnimation_ActiveItemBlink(item);
}

void ItemBar::runAnimation_ActiveItemBlink(int item) {
    playScene(*this, formatText("ccbi/activeitem%d.ccbi", pictures[item]), "item_default", placeOf(item),
              {.tag = BlinkTag, .z = EffectZ});
}

Vec2 ItemBar::placeOf(int item) const {
    // The comparison serves as the index: 1 for the item in the second place, otherwise 0, also
    // for an item that is not on the bar.
    return places[item == mPlaces[1].item];
}

void ItemBar::pressed(int item, bool free) {
    // Comes before the return below, so an item without a look here also ends the blinking and
    // starts the ten seconds afresh.
    finAnimation_ActiveItemBlink();
    ClsSound::playSound(Sound::UseItem);
    if (item == ActiveItem::Skip || item == ActiveItem::Turtle)
        return; // they show themselves over the pictures
    // Items used in quick succession replace each other's effect instead of piling up under one
    // tag.
    removeChild(PressTag);
    playScene(*this, formatText("ccbi/activeitem%d_touch%s.ccbi", pictures[item], free ? "2" : ""),
              "item_touch", placeOf(item), {.tag = PressTag, .z = EffectZ});
}

void ItemBar::finAnimation_ActiveItemBlink() {
    removeChild(BlinkTag);
    mItemHintTime = IdleSeconds;
}
