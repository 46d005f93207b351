/*
 * Runs the buttons that lie over the map, from one table that holds place, condition, action and
 * glint for each. The buttons are made once in init(); look() then keeps showing and hiding them
 * by their conditions, and menuClicked() finds the action by tag. Several rows share a place on
 * the screen, so their conditions must exclude one another. iconsOverMap() reads the same table to
 * tell which parts of the map are covered.
 */
#include "map/MapButtons.h"

#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/state/Week.h"
#include "core/ui/Tutorial.h"
#include "core/words/Events.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Week.h"
#include "engine/SceneFile.h"
#include "map/Chart.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/WorldPanel.h"

namespace {

constexpr int RaceFrom = 7; // stages that must lie behind the player
constexpr float GlintSeconds = 5, BackSeconds = 0.5f;

// ---- when they are there

int map() {
    return ClsPublic::get().mPlayType;
}
bool always() {
    return true;
}
bool onStageMap() {
    return map() == PlayType::Map;
}
bool rubiesAreFree() {
    return ClsPublic::get().mShop->mFreeRuby == 1;
}
bool offerIsOn() {
    return ClsPublic::get().mPackages->mOfferKind != NoOffer;
}
bool onlyOffer() {
    return offerIsOn() && !rubiesAreFree();
}
bool offerBesideRubies() {
    return offerIsOn() && rubiesAreFree();
}
bool wheelIsOpen() {
    return ClsPublic::get().mShop->mRouletteOpen > 0;
}
// Gives 0 away from the stage map, which hides both race buttons and the text below them in one
// go.
int raceState() {
    return onStageMap() ? ClsPublic::get().mWeek->mShowRankMode : 0;
}
bool raceIsOn() {
    return raceState() == 1 && ClsPublic::get().mReachedStage >= RaceFrom;
}
// The counterpart of raceIsOn(): state 1 with stage 5 reached is closed, with stage 7 it is on.
// Both buttons use the same place, so the two must not hold together.
bool raceIsClosed() {
    return raceState() >= 1 && raceState() <= 3 && !raceIsOn();
}
bool inRace() {
    return map() == PlayType::Week;
}
bool onIsland() {
    return isIsland(map());
}
bool elsewhere() {
    return inRace() || isBook(map());
}

// ---- where they lead

// Whatever else is on sale today comes up after the first offer.
void openOffers(MenuScene &) {
    Packages &packages = *ClsPublic::get().mPackages;
    Packages::Offer *const offers[] = {&packages.mEvent, &packages.mSpecial, &packages.mHot};
    // Marks the offers from the given place on as waiting if they are on sale. offersOfToday() in
    // the greetings then takes them one at a time.
    const auto showNext = [&](size_t first) {
        for (size_t i = first; i < std::size(offers); ++i)
            offers[i]->waits = offers[i]->show;
    };
    // The basic offer has number 4 and stands outside the list, so all three others may follow it.
    if (packages.mBasic.show) {
        showNext(0);
        return showPackage(4);
    }
    for (size_t i = 0; i < std::size(offers); ++i)
        if (offers[i]->show) {
            // If mSpecial and mHot are on sale but mEvent is not, number 2 is shown now and mHot
            // waits. The numbers are the same as in offersOfToday().
            showNext(i + 1);
            return showPackage(int(i) + 1);
        }
    showPackage(packages.tabbedOffer());
}

void tellWhyRaceIsClosed(MenuScene &map) {
    loadWeekRankNotice(map, raceState() == 1 ? WeekNeedsStage : raceState());
}

// Whoever has been here for long may find the next one open.
void openClosedRace(MenuScene &map) {
    // In state 1 it is the player who lacks stages, which the server need not be asked about. In
    // the other states its answer may have changed things, so the conditions are tested afresh;
    // without an answer nothing happens.
    if (raceState() == 1)
        return tellWhyRaceIsClosed(map);
    map.ask(Cmd::WeekMain, [&map](bool ok) {
        if (ok && raceIsOn())
            map.sailTo(PlayType::Week);
        else if (ok && raceIsClosed())
            tellWhyRaceIsClosed(map);
    });
}

void askOwnScores(MenuScene &map) {
    map.ask(Cmd::WeekRanks, [&map](bool ok) {
        if (ok)
            loadWeekRankMyScore(map);
    });
}

// A row without a scene has no glint, which is what the empty default stands for.
struct Glint {
    const char *scene = nullptr, *sequence = "top_effect";
    Vec2 at; // from the button's corner
};
const Glint trophy{"ccbi/top_ranking_ef6.ccbi", "ef6", {36, -38}},
    chart{"ccbi/top_stage_ef1.ccbi", "ef1", {36, -38}};

// Tags must be unique, since look() and menuClicked() find buttons by them. Race, closed race and
// the way back to sea share one corner, the way to the own ship and the own scores another. The
// offers have two rows because they move aside from x 726 to 648 when free rubies take the corner.
const struct {
    Button button;
    bool (*isThere)();
    std::function<void(MenuScene &)> go;
    Glint glint{};
} buttons[] = {
    {{Tag::MenuGallery, "sprite/%s/main_btn_gallery.png", {3, 415}},
     always,
     [](MenuScene &) { toGallery(None); },
     {"ccbi/top_gallary.ccbi", "top_effect", {33, -51}}},
    {{Tag::MenuCollection, "sprite/%s/main_btn_collection.png", {3, 335}},
     always,
     [](MenuScene &) { loadCollection(); },
     {"ccbi/top_collection_ef.ccbi", "collection", {33, -51}}},
    {{Tag::MenuShips, "sprite/%s/main_btn_ship.png", {3, 255}},
     always,
     [](MenuScene &) { loadShopShip(None); },
     {"ccbi/top_ship.ccbi", "top_effect", {32, -51}}},

    // Offers
    {{Tag::FreeRubies, "sprite/%s/top_free.png", {724, 430}},
     rubiesAreFree,
     [](MenuScene &) { loadOutSideAD(); }},
    {{Tag::Offers, "top_eevent.png", {726, 430}}, onlyOffer, openOffers},
    {{Tag::OffersAside, "top_eevent.png", {648, 430}}, offerBesideRubies, openOffers},
    {{Tag::PrizeWheel, "roulette/bt_menu_roulette.png", {726, 362}},
     wheelIsOpen,
     [](MenuScene &) { toRubyRoulette(); }},

    // To other maps and back
    {{Tag::ToRace, "sprite/%s/lank_icon.png", {3, 156}},
     raceIsOn,
     [](MenuScene &map) { map.sailTo(PlayType::Week); },
     trophy},
    {{Tag::ClosedRace, "sprite/%s/lank_icon_check2.png", {3, 156}}, raceIsClosed, openClosedRace, trophy},
    {{Tag::BackToSea, "sprite/%s/stage_icon.png", {2, 156}},
     elsewhere,
     [](MenuScene &map) { map.sailTo(PlayType::Map); },
     chart},
    {{Tag::LeaveIsland, "sprite/%s/top_stage_mback.webp", {702, 156}},
     onIsland,
     [](MenuScene &map) { map.sailTo(PlayType::Map); }},
    {{Tag::ToOwnShip, "sprite/%s/menu_8my.png", {9, 57}},
     onStageMap,
     [](MenuScene &map) { map.chart().lookAt(stagePoint(ClsPublic::get().mReachedStage), BackSeconds); }},
    {{Tag::OwnScores, "sprite/%s/menu_8my_a.png", {9, 57}}, inRace, askOwnScores},
};

// The longest unit that is full.
std::string timeLeft() {
    constexpr int64_t Day = 86400, Hour = 3600, Minute = 60;
    // The end of the race is kept in seconds, the clock runs in milliseconds. 90,000 seconds left
    // give 1 day, 7,199 give 1 hour and 59 give 0 minutes; a time already past also gives 0.
    const int64_t seconds = ClsPublic::get().mWeek->mWeekRankTime - ClsPublic::getTimeTick() / 1000;
    if (seconds >= Day)
        return formatText(localized("MAIN_MENU_CPP_TEXT27"), seconds / Day);
    if (seconds >= Hour)
        return formatText(localized("MAIN_MENU_CPP_TEXT28"), seconds / Hour);
    return formatText(localized("MAIN_MENU_CPP_TEXT29"), std::max<int64_t>(seconds / Minute, 0));
}

std::string raceText() {
    switch (raceState()) {
    case 1:
        return timeLeft();
    case 2:
        return localized("MAIN_MENU_CPP_TEXT35");
    case 3:
        return localized("MAIN_MENU_CPP_TEXT36");
    default:
        return {};
    }
}

} // namespace

std::vector<Rect> iconsOverMap() {
    constexpr Rect topBar{0, 440, 800, 40};
    std::vector<Rect> icons = onStageMap() ? worldIcons() : std::vector<Rect>{};
    icons.push_back(topBar);
    icons.push_back(SideMenu::WheelPlace);
    if (SideMenu::hasNews())
        icons.push_back(SideMenu::PlankPlace);
    // The button to the own ship is left out, because its being there depends on where the map is
    // looking.
    for (const auto &row : buttons)
        if (row.isThere() && row.button.tag != Tag::ToOwnShip) {
            // A sprite is made just to learn the picture's size. A button's place is its upper
            // left corner while a Rect starts at the lower one: at y 156, a picture 60 high starts
            // at 96.
            const Size size = create<Sprite>(inLanguage(row.button.file))->size;
            icons.push_back({row.button.at.x, row.button.at.y - size.height, size.width, size.height});
        }
    return icons;
}

bool MapButtons::init() {
    // All buttons are made, also those whose condition does not hold now, so that look() has just
    // their visibility to change.
    for (const auto &row : buttons)
        addButtons(MenuTag::MapButtons, {&row.button, 1});
    mTimeLeft = addText("", {36, 71}, {.size = 12, .most = 13, .color = {255, 255, 255}, .box = {66, 18}}, 1);
    schedule("look", 0, [this] { look(); });
    schedule("glint", GlintSeconds, [this] { glint(); });
    // Called once by hand so that the first picture is right already. It needs the buttons and
    // mTimeLeft, so it must come after both.
    look();
    return Panel::init();
}

void MapButtons::look() {
    for (const auto &row : buttons)
        button(row.button.tag)->visible = row.isThere();
    // Must follow the loop, which has just set this button by its condition alone. With the
    // reached stage in sight there is no need to go back, but the button stays while isTaught()
    // holds for the tour.
    if (mMap.chart().sees(stagePoint(ClsPublic::get().mReachedStage)) && !isTaught(FirstStep::Tour))
        button(Tag::ToOwnShip)->visible = false;
    mTimeLeft->setText(raceText());
}

void MapButtons::glint() {
    // No glints while the map is busy; the next try comes with the next tick, 5 seconds later.
    if (!mMap.isIdle())
        return;
    for (const auto &row : buttons)
        if (row.glint.scene && row.isThere())
            playScene(*this, row.glint.scene, row.glint.sequence, row.button.at + row.glint.at, {.z = 1});
}

void MapButtons::menuClicked(int tag) {
    for (const auto &row : buttons)
        if (row.button.tag == tag)
            row.go(mMap);
}
