/*
 * Tells the player that a special world has opened or closed. loadNextWorldNews() walks through
 * the table, uses up the first time of the first news that is due and shows it. The popup leaves
 * after some seconds, and an opening leads on to a poster, if there is one, and then to an
 * invitation. For worlds without a tutorial that step looks for further news first, so several
 * follow one another. loadWorldNews() shows a given piece of news without asking whether it is
 * due.
 */
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Gallery.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/Celebration.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"

#include <algorithm>

namespace {

constexpr float OpeningSeconds = 2;

// One row for each world, in the order in which news is looked for. Rows that end early have no
// poster and no tutorial.
struct World {
    int playType;
    int beyond;         // the stage after which it is told of
    int opened, closed; // FirstTimes
    Picture opens[2];
    Picture closes;
    float closingSeconds;
    const char *poster;
    int tutorial; // about its first chapter on the map, which the player then sees
};

constexpr Vec2 Middle{400, 240}, Centre{0.5f, 0.5f};
constexpr int OverPlate = 300;
constexpr Picture Plate{"ui/ranking_map_tag2.webp", Middle, -900, Centre};

// clang-format off
const World worlds[] = {
    {PlayType::Hollo, 26, FirstTime::HolloOpens, None,
     {{"ui/holloopen_book.webp", {337, 314}, -900}, {"sprite/%s/holloopen_text.webp", {141, 173}, -900}},
     {}, 0, nullptr, FirstTime::HolloOpens},
    {PlayType::Mervala, 37, FirstTime::MervalaOpens, None,
     {{"ui/mervalaopen_pen.webp", {330, 298}, -900}, {"sprite/%s/mervalaopen_text.webp", {133, 177}, -900}},
     {}, 0, nullptr, FirstTime::MervalaOpens},
    {PlayType::Kelpy, 17, FirstTime::KelpyOpens, FirstTime::KelpyCloses,
     {Plate, {"sprite/%s/kelpi_open_title.webp", Middle, -900, Centre}},
     {"sprite/%s/kelpi_close_title.webp", Middle, -900, Centre}, 2},
    {PlayType::Zambrel, 21, FirstTime::ZambrelOpens, FirstTime::ZambrelCloses,
     {Plate, {"sprite/%s/zambrelquin_open_title.png", Middle, -900, Centre}},
     {"sprite/%s/zambrelquin_close_title.png", Middle, -900, Centre}, 5, "zambrel/zambrelquin_big_pop.webp"},
    {PlayType::Tarisa, 29, FirstTime::TarisaOpens, FirstTime::TarisaCloses,
     {Plate, {"tarisa/tarisa_open_title.png", Middle, -900, Centre}},
     {"tarisa/tarisa_close_title.png", Middle, -900, Centre}, 5, "tarisa/tarisa_big_pop.webp"},
};
// clang-format on

// ---- what is due

bool isOpen(const World &world) {
    // Hollo and Mervala are counted in SpecialWorlds, the other worlds are switched on through
    // their themed event.
    const ClsPublic &game = ClsPublic::get();
    return world.playType == PlayType::Hollo     ? game.mSpecial->mHolloOpen > 0
           : world.playType == PlayType::Mervala ? game.mSpecial->mMervalaOpen > 0
                                                 : game.mThemes->of(world.playType).show == 1;
}

// With all its pictures a themed world closes.
bool isComplete(const World &world) {
    const auto &complete = ClsPublic::get().mGallery->mGalleryComplete[2];
    // A world's three pictures lie next to each other. The first one's number is used as an index
    // only after isThemed() has said yes.
    const int first = firstPictureOf(world.playType);
    return isThemed(world.playType) && complete[first] && complete[first + 1] && complete[first + 2];
}

// ---- how it is told

// With several new worlds, only the last one invites the player.
void inviteTo(MenuScene &map, const World &world) {
    // A tutorial ends the chain here, and other news waits for a later call. Otherwise the next
    // news goes first, and this world is opened only if nothing else is due.
    if (world.tutorial)
        map.explain(world.tutorial);
    else if (!loadNextWorldNews(map))
        loadThemedWorld(map, world.playType, Themed::Opened);
}

// It has a cross painted on it, and stays until it has been read.
class Poster : public Popup {
public:
    Poster(MenuScene &map, const World &world)
        : mMap(map)
        , mWorld(world) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        // The touch area lies over the cross in the picture, in the upper right of the screen.
        const Area cross[] = {{Tag::Close, {680, 410, 50, 50}, Press::Close}};
        addPicture({mWorld.poster, Middle, -1000, Centre});
        addAreas(1, cross);
        return true;
    }
    void menuClicked(int) override { close(); }
    void moveScene(int) override { inviteTo(mMap, mWorld); }

    MenuScene &mMap;
    // Refers to a row of the static table, so it stays valid for as long as the popup lives.
    const World &mWorld;
};

// Leaves by itself.
class WorldNews : public Popup {
public:
    WorldNews(MenuScene &map, const World &world, News about)
        : mMap(map)
        , mWorld(world)
        , mOpens(about == News::Opens) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        playScene(board(), "ccbi/timebonus_bglight.ccbi", "timebonuslight", Middle, {.z = -1000});
        // An opening brings two pictures of its own, while a closing has just a title and needs
        // the common plate under it.
        if (mOpens)
            addPictures(mWorld.opens);
        else {
            addPicture(Plate);
            addPicture(mWorld.closes);
        }
        fireworks(*this, OverPlate);
        mSounds = {Sound::Success};
        // There is no button, so the timer is what closes the popup: after 2 seconds for an
        // opening, after the world's own time for a closing.
        after("told", mOpens ? OpeningSeconds : mWorld.closingSeconds, [this] { close(); });
        return true;
    }
    void moveScene(int) override {
        // A closing has nothing to invite to, so the chain ends with it, even if an opening was
        // told just before.
        if (!mOpens)
            return;
        if (mWorld.poster)
            showPopup(create<Poster>(mMap, mWorld));
        else
            inviteTo(mMap, mWorld);
    }

    MenuScene &mMap;
    const World &mWorld;
    const bool mOpens;
};

} // namespace

void loadWorldNews(MenuScene &map, int world, News about) {
    // A world that isn't in the table shows nothing.
    const auto *const found = std::ranges::find(worlds, world, &World::playType);
    if (found != std::end(worlds))
        showPopup(create<WorldNews>(map, *found, about));
}

bool loadNextWorldNews(MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    for (const World &world : worlds) {
        // News is told only on the map itself. A closing, too, needs the world to be open still.
        if (game.mPlayType != PlayType::Map || !isOpen(world))
            continue;
        // The stage must lie beyond the one in the table: Kelpy, with 17, is told of from 18 on.
        // If opening and closing are both due, the opening goes first and the closing is left for
        // the next call.
        const bool opens = game.mReachedStage > world.beyond && isFirstTime(world.opened);
        if (!opens && !(isComplete(world) && isFirstTime(world.closed)))
            continue;
        // Used up before the popup is shown, because inviteTo() calls this function again and
        // would otherwise find the same news still due.
        takeFirstTime(opens ? world.opened : world.closed);
        if (world.tutorial) {
            // The comparison serves as the world's number: false is 0 for Hollo, true is 1 for
            // Mervala. No other row has a tutorial, so no other world gets here.
            const MapCollection &first = collectionsOf(world.playType == PlayType::Mervala).front();
            // The chart is moved before the news appears, so that the chapter is in view when the
            // tutorial starts.
            map.chart().lookAt(Chart::pointOf(first.page, first.at));
        }
        loadWorldNews(map, world.playType, opens ? News::Opens : News::Closes);
        return true;
    }
    return false;
}
