/*
 * Switches between two walls of offers that the phone draws over this page, and keeps at most one
 * of them open. All changes go through open(), which takes the old wall away, switches the button
 * pictures and shows the new one; mWall remembers which it is. Closing passes through it too,
 * before the map returns.
 */
#include "shop/OutSideAdLayer.h"

#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/state/MapProgress.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

namespace {

const Picture pictures[] = {{"ui/rubicharging_bg.webp", {0, 480}, -1000}};

const Button buttons[] = {
    {Tag::FirstWall, "ui/btn_tnk_off.webp", {13, 429}, Press::Stay},
    {Tag::SecondWall, "ui/btn_ad_off.webp", {407, 429}, Press::Stay},
};
const Area closeArea[] = {{Tag::Close, {750, 430, 50, 50}, Press::Close}};

struct Wall {
    int button;
    const char *open, *closed;   // pictures
    const char *show, *takeAway; // of the phone; one is misspelt there
};
constexpr Wall walls[] = {
    {Tag::FirstWall, "ui/btn_tnk_on.webp", "ui/btn_tnk_off.webp", "TNK_didClickOpenApOfferwall",
     "TNK_RemoveApOfferwall"},
    {Tag::SecondWall, "ui/btn_ad_on.webp", "ui/btn_ad_off.webp", "IGAW_didClickOpeApOfferwall",
     "IGAW_RemoveApOfferwall"},
};

} // namespace

bool OutSideAdLayer::init() {
    if (!Screen::init())
        return false;
    // Has to be read before the next line overwrites the state.
    mFromShop = ClsPublic::get().getState() == State::Shop;
    ClsPublic::get().setState(State::OutsidePage);
    addPictures(pictures);
    addButtons(MenuTag::OutsidePage, buttons);
    addAreas(MenuTag::OutsidePage, closeArea);
    open(Tag::FirstWall);
    return true;
}

void OutSideAdLayer::open(int wall) {
    // A tap on the wall that is already open must not show it a second time.
    if (wall == mWall)
        return;
    // The old wall goes before the new one comes. At first mWall is 0, which matches neither wall,
    // so nothing is removed.
    for (const Wall &it : walls)
        if (it.button == mWall)
            callPhone(it.takeAway, "()V");
    mWall = wall;
    for (const Wall &it : walls) {
        changeButton(it.button, it.button == wall ? it.open : it.closed);
        if (it.button == wall)
            callPhone(it.show, "()V");
    }
}

void OutSideAdLayer::menuClicked(int tag) {
    if (tag != Tag::Close)
        return open(tag);
    // 0 opens no wall: the current one is taken away, or it would stay over the map.
    open(0);
    if (mFromShop)
        ClsPublic::get().mMap->mWish = {.to = Code::ToOutsidePage}; // the shop opens again
    toMap();
}
