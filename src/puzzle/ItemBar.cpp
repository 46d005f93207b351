#include "puzzle/ItemBar.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/Play.h"
#include "core/ui/DigitRow.h"
#include "engine/ProgressBar.h"
#include "puzzle/rules/GameValues.h"

namespace {

constexpr Vec2 places[] = {{502, 33}, {592, 33}};

const char *const names[] = {"ICE", "HINT", "SKIP", "SLOW", "", "AUTO"};
constexpr int pictures[] = {3, 2, 4, 1, 0, 6}; // in the names of the files

std::string buttonPicture(int item, bool free) {
    return formatText(free ? "btn_activeitem_%d_.png" : "btn_activeitem_%d.png", pictures[item]);
}

// A free item counts once it has flown into its button.
int ownedNow(int item) {
    const ClsPublic &game = ClsPublic::get();
    const ClsGameRecord &record = ClsGameRecord::get();
    int count = game.mActiveItemCount[item];
    if (game.mPlay->mFreeItemOn && record.recordFreeItemIndex == item)
        count -= record.recordFreeItemCount;
    return count;
}

} // namespace

ItemBar::ItemBar(const GameValues &values, std::function<void(int)> pressed)
    : mValues(values)
    , mPressed(std::move(pressed)) {}

bool ItemBar::init() {
    const Slots<int, 2> items = itemsOf(mValues.gameType, mValues.playType);
    for (int i = 0; i < items.size(); ++i) {
        const int item = items[i];
        if (item == None)
            continue;
        Place &place = mPlaces[i];
        place.item = item;
        place.button = create<MenuItem>(buttonPicture(item, false), std::string_view{},
                                        [this, item](MenuItem &) { mPressed(item); });
        place.button->position = places[i];
        place.button->name = names[item];
        add(place.button);
        place.cooling = create<ProgressBar>("playitem_alpha.png", ProgressBar::Radial);
        place.cooling->position = places[i];
        add(place.cooling, 1);
        loadBadge(place, places[i] + Vec2{29, -16});
    }
    refresh();
    schedule("refresh", 0, [this] { refresh(); });
    return Menu::init();
}

void ItemBar::loadBadge(Place &place, Vec2 at) {
    place.badge = create<Sprite>("ui/num_aitem_base.webp");
    place.badge->position = at;
    add(place.badge, 2);
    place.plus = create<Sprite>("numimg/num_new_+.webp");
    place.plus->position = at;
    add(place.plus, 2);
    place.count = create<DigitRow>(DigitStyle{.digits = "numimg/num_new_%d.webp",
                                              .pitch = 11,
                                              .align = Align::Centre,
                                              .most = 99,
                                              .more = "numimg/num_new_99+.webp"});
    place.count->position = at + Vec2{0, 8};
    add(place.count, 2);
}

void ItemBar::refresh() {
    const ActiveItems &items = mValues.mItems;
    for (Place &place : mPlaces) {
        if (place.item == None)
            continue;
        place.cooling->percent = items.mCooling[place.item] / items.mItemCoolTime * 100;
        if (const bool free = items.mFreeCount[place.item] > 0; free != place.showsFree) {
            place.showsFree = free;
            place.button->setPictures(buttonPicture(place.item, free));
            place.badge->setPicture(free ? "ui/num_aitem_base2.webp" : "ui/num_aitem_base.webp");
        }
        const int count = place.showsFree ? items.mFreeCount[place.item] : ownedNow(place.item);
        place.count->setNumber(count);
        place.count->visible = count > 0;
        place.plus->visible = count <= 0;
    }
}

Vec2 ItemBar::placeOf(int item) const {
    return places[item == mPlaces[1].item];
}

void ItemBar::acted() {}
