#include "stage/GameFailedLayer.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/ShipLook.h"
#include "core/state/MapProgress.h"
#include "core/state/ThemedEvents.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "stage/Gains.h"
#include "stage/LookOf.h"
#include "stage/ThemeGauge.h"

namespace {

const Picture plainPictures[] = {{"result/result_base2.webp", {378, 346}, -900}};

const Picture kelpyPictures[] = {{"kelpi/kelpi_result_base.webp", {378, 346}, -900}};

const Picture zambrelPictures[] = {
    {"zambrel/zambrelquin_result_lose_bg.webp", {400, 240}, -1000, {0.5f, 0.5f}},
    {"zambrel/zambrelquin_result_lose_base.png", {335, 341}, -900},
};

const Picture tarisaPictures[] = {
    {"tarisa/tarisa_result_lose_bg.webp", {400, 240}, -1000, {0.5f, 0.5f}},
    {"tarisa/tarisa_result_lose_base.png", {357, 374}, -900},
};

// Themed worlds have a look of their own, count their stars here, and sell one more game.
struct Look {
    int world;
    std::span<const Picture> pictures;
    const char *background = nullptr; // where it moves
    const char *again = "sprite/%s/bt_result_again.png";
};

const Look looks[] = {
    {PlayType::Kelpy, kelpyPictures, "ccbi/kelpi_result_lose.ccbi", "sprite/%s/bt_kelpi_rubytry.png"},
    {PlayType::Zambrel, zambrelPictures, nullptr, "sprite/%s/bt_kelpi_rubytry.png"},
    {PlayType::Tarisa, tarisaPictures, nullptr, "tarisa/bt_tarisa_try.png"},
    {None, plainPictures, "ccbi/result_bg_lose.ccbi"},
};

} // namespace

bool GameFailedLayer::init() {
    mFillsScreen = true;
    if (!Popup::init())
        return false;
    enterState(State::Failed);
    loadResource();
    ClsSound::playBgm(Music::of(ClsPublic::get().mPlayType));
    return true;
}

void GameFailedLayer::loadResource() {
    const Look &look = lookOf(looks, ClsPublic::get().mPrevPlayType);
    if (look.background)
        letSail(*playScene(board(), look.background, "", {400, 240}, {.z = -1000}),
                ClsProfile::get().mCurrentShip);
    addPictures(look.pictures);
    playScene(board(), inLanguage("ccbi/%s/result_title_lose.ccbi"), "result_lose", {422, 412.5f},
              {.z = -900, .stays = true});
    const ClsGameRecord &record = ClsGameRecord::get();
    writeGains(board(), 0, record.recordCoinsGained, record.recordKeysGained); // the points are lost

    const bool themed = look.world != None;
    if (themed)
        board().add(create<ThemeGauge>(look.world, ThemeGauge::InResult), -700);

    const bool free = look.world == PlayType::Kelpy && ClsPublic::get().mThemes->kelpy.unlimited > 0;
    const Button buttons[] = {
        {themed ? Tag::RestartPaid : Tag::Again, look.again, {399, 120}, Press::Ok, {0, 1}, free},
        {themed ? Tag::ThemeToMap : Tag::ToMap, "sprite/%s/bt_result_map.png", {561, 120}},
        {Tag::Close, "effect/sprite/bt_x.png", {745, 478}, Press::Close},
    };
    addButtons(MenuTag::Failed, buttons);
}

void GameFailedLayer::menuClicked(int tag) {
    int &world = ClsPublic::get().mPrevPlayType;
    MapWish &wish = ClsPublic::get().mMap->mWish = {.to = Code::LostToMap};
    if (tag == Tag::Again)
        wish.to = Code::LostToItemChoice;
    else if (tag == Tag::RestartPaid)
        wish = {.to = Code::ToThemeAgain, .world = world};
    if (tag != Tag::Again && tag != Tag::ToMap)
        world = None;
    close();
}
