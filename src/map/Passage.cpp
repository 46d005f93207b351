/*
 * Brings the player from one map to another and back. MenuScene::sailTo is the way in: a look
 * without a caption lays its picture over the running map, one with a caption replaces the scene
 * by a Passage. The Passage shows picture, ship and perhaps an intro, then sends its command to
 * the server. A good answer leads to sail, for special worlds by way of a download. On both ways
 * mPlayType changes only just before toMap, so until then the old map still counts.
 */
#include "map/Passage.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tips.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Action.h"
#include "map/Maps.h"
#include "map/MenuScene.h"
#include "net/ContentPacks.h"

#include <algorithm>
#include <utility>

// What the way to a map, and back from it, looks like.
struct PassageLook {
    int playType;
    const char *picture;
    const char *caption = nullptr; // a key; none: only the picture comes and goes
    int tips = 0;                  // their group
    float shipY = 0, captionY = 0;
    // Cmd::None sends nothing and sails at once. Week asks on the way there but not on the way
    // back.
    int asked = Cmd::None, askedBack = Cmd::None;

    // Shown before one enters that world for the first time.
    const char *intro = nullptr;
    // init calls both of these through the pointers when there is an intro, so a row that names an
    // intro must fill them too.
    int (ClsSharedPreferences::*introSeen)() const = nullptr;
    void (ClsSharedPreferences::*setIntroSeen)(int) = nullptr;
};

namespace {

constexpr float IslandSeconds = 2, FadeSeconds = 0.5f, SailSeconds = 1;
constexpr float ReadSeconds = 0.1f; // until a large picture is there
constexpr int CaptionZ = 1001;

// A row whose command is SpecialWorld needs an intro as well: showShip makes the progress bar only
// for those, and a download writes to that bar unchecked.
const PassageLook looks[] = {
    {PlayType::Event, "sprite/%s/m_event_14_loading.webp"},
    {PlayType::Event2, "sprite/%s/m_event_15_loading.webp"},
    {PlayType::Week, "sprite/%s/connect_base2.webp", "MAIN_MENU_CPP_TEXT43", TipGroup::Race, 386, 230,
     Cmd::WeekMain},
    {PlayType::Hollo, "sprite/%s/connect_hollo.webp", "MAIN_MENU_CPP_TEXT52", TipGroup::Game, 400, 200,
     Cmd::SpecialWorld, Cmd::World, "ccbi/%s/intro_hollo.ccbi", &ClsSharedPreferences::getHolloIntroViewFlag,
     &ClsSharedPreferences::setHolloIntroViewFlag},
    {PlayType::Mervala, "sprite/%s/connect_mervala.webp", "MAIN_MENU_CPP_TEXT57", TipGroup::Game, 400, 200,
     Cmd::SpecialWorld, Cmd::World, "ccbi/%s/intro_mervala.ccbi", &ClsSharedPreferences::getMervIntroViewFlag,
     &ClsSharedPreferences::setMervIntroViewFlag},
};

const PassageLook &lookOf(int playType) {
    // A play type without a row gets the first one. The result refers into the static table, so a
    // Passage can keep the reference.
    const auto *const found = std::ranges::find(looks, playType, &PassageLook::playType);
    return found == std::end(looks) ? looks[0] : *found;
}

} // namespace

// PlayType::Map has no row. The world at the other end gives the look, so Hollo looks the same on
// the way there and back.
Passage::Passage(int from, int to)
    : mFrom(from)
    , mTo(to)
    , mLook(lookOf(to == PlayType::Map ? from : to)) {}

bool Passage::init() {
    if (!Screen::init())
        return false;
    addPicture({mLook.picture, {0, 480}, -1000});
    showShip();
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    // The intro belongs to the way there only, and its flag is saved before it plays, so breaking
    // it off does not bring it back. Both branches end in ask, with an intro only after its last
    // frame.
    if (mTo != PlayType::Map && mLook.intro && !(kept.*mLook.introSeen)()) {
        (kept.*mLook.setIntroSeen)(1);
        kept.saveGameData();
        playScene(*this, inLanguage(mLook.intro), "intro", {400, 240},
                  {.z = 1100, .onEnd = [this] { ask(); }});
    } else
        after("ask", 0, [this] { ask(); });
    return true;
}

void Passage::showShip() {
    const bool back = mTo == PlayType::Map;
    const Ptr<Sprite> ship = addPicture({"connect/connect_ship.webp", {400, mLook.shipY}, -900, {0.5f, 1}});
    ship->flipX = back;
    const Vec2 rest = ship->position;
    // Each move aims at a spot reckoned from rest, so the two-second loop cannot drift.
    ship->run(forever(sequence(moveTo(0.5f, rest + Vec2{0, 6}), moveTo(0.5f, rest),
                               moveTo(0.5f, rest - Vec2{0, 6}), moveTo(0.5f, rest))));
    // It stays readable upon the wheel that turns there while the server is asked.
    mCaption = addText(localized(back ? "MAIN_MENU_CPP_TEXT44" : mLook.caption), {400, mLook.captionY},
                       {.size = 18,
                        .color = {149, 83, 43},
                        .box = {800, 100},
                        .outline = 2,
                        .outlineColor = {255, 248, 226}},
                       CaptionZ);
    addText(drawTip(mLook.tips), {400, 66},
            {.size = 18, .color = {}, .box = {800, 60}, .valign = VAlign::Top}, 0, {0.5f, 1});
    if (!mLook.intro)
        return;
    addPicture({"connect/connect_g_base.webp", {200, 256}, -900});
    mBar = create<ProgressBar>("connect/connect_hollo_bar.webp");
    mBar->position = {400, 244};
    mBar->percent = 0;
    add(mBar, -800);
}

// ---- what has to be there before one arrives

void Passage::ask() {
    // From Hollo to Map this is World, to Hollo it is SpecialWorld.
    const int command = mTo == PlayType::Map ? mLook.askedBack : mLook.asked;
    if (command == Cmd::SpecialWorld)
        ClsPublic::get().mSpecial->mSpecialStageSeen = None; // the answer says it anew
    if (command == Cmd::None)
        return sail();
    request(command);
}

void Passage::answered(int command, bool ok) {
    if (!ok)
        tellRefusal({}, [] {
            ClsPublic::get().mMap->mWish = {}; // it lies there
            toMap();
        });
    else if (command == Cmd::SpecialWorld)
        fetchPictures();
    else
        sail();
}

// With no pack missing it goes on as if a download had just succeeded. The manager is a member
// because it must outlive this call while it reports back here.
void Passage::fetchPictures() {
    MissingPacks missing = missingSpecialPack(mTo == PlayType::Mervala);
    if (missing.empty())
        return onSuccess();
    mCaption->setText(formatText(localized("DOWNLOAD_MSG"), 1, 1));
    mManager = std::make_unique<DownLoadManager>(std::move(missing), *this);
    mManager->update();
}

void Passage::onProgress(int percent) {
    mBar->percent = float(percent);
}

// Unlike a refused command, which returns to the map, a failed download ends at the title.
void Passage::onError(ErrorCode code) {
    const auto leave = [] { toTitle(); };
    showMessage(localized(code == ErrorStorage ? "DOWNLOAD_SHORTAGE_ERR_MSG" : "NETWORK_ERR_MSG1"), {},
                leave);
}

void Passage::onSuccess() {
    sail();
}

// Nothing is missing any more: the bar fills once, and the ship is there.
void Passage::sail() {
    // Loading starts now to use the second that the ship still needs.
    loadMapAhead(mTo);
    if (mBar)
        schedule("fill", 0, [this, steps = 0]() mutable {
            // The larger value wins, so the bar does not fall back after a download. At 40 percent
            // it waits until step 25, which gives 41.7.
            mBar->percent = std::max(mBar->percent, float(++steps) / 60 * 100);
        });
    after("arrive", SailSeconds, [this] {
        ClsPublic::get().mPlayType = mTo;
        toMap();
    });
}

void MenuScene::sailTo(int playType) {
    MapWish &wish = ClsPublic::get().mMap->mWish;
    // A wish for the map being sailed to is kept, any other is dropped.
    if (wish.world != playType)
        wish = {}; // it lies on this map
    const int from = ClsPublic::get().mPlayType;
    // The same choice as in Passage's constructor, so the caption tested here is the one it would
    // show.
    const PassageLook &look = lookOf(playType == PlayType::Map ? from : playType);
    if (look.caption)
        return director().replaceScene(create<Passage>(from, playType));

    // An island's picture comes over this map, and leaves when the next one is there.
    moving(); // to the end
    loadMapAhead(playType);
    const Ptr<Sprite> cover = create<Sprite>(inLanguage(look.picture));
    cover->position = {400, 240};
    cover->opacity = 0;
    cover->run(sequence(delay(ReadSeconds), fadeIn(FadeSeconds)));
    // The cover hangs in the director's overlay and outlasts this map, so this is only compared as
    // an address and never followed. The plain pointer keeps the cover from owning itself through
    // its own callback.
    cover->schedule("leave", 0, [this, cover = cover.get()] {
        if (director().runningScene() == this)
            return;
        cover->cancel("leave");
        cover->run(sequence(fadeOut(FadeSeconds), removeSelf()));
    });
    director().overlay().add(cover);
    // The cover is opaque after 0.1 + 0.5 seconds, well before the map changes at 2.
    after("arrive", IslandSeconds, [playType] {
        ClsPublic::get().mPlayType = playType;
        toMap();
    });
}
