#include "map/Maps.h"

#include "core/Commands.h"
#include "core/Localized.h"
#include "core/Modes.h"
#include "core/Sounds.h"
#include "engine/Pictures.h"
#include "map/BookChart.h"
#include "map/EventChart.h"
#include "map/MervalaChart.h"
#include "map/StageChart.h"
#include "map/WeekChart.h"

#include <span>
#include <vector>

namespace {

template <class T>
Ptr<Chart> make(MenuScene &map) {
    return create<T>(map);
}

const MapKind kinds[] = {
    {PlayType::Map, make<StageChart>, Cmd::StageInfo, Music::Main, "GAME_SUCCESS_STAGE"},
    {PlayType::Event, make<EventChart>, Cmd::EventInfo, Music::Main, "GAME_SUCCESS_EVENT"},
    {PlayType::Event2, make<EventChart>, Cmd::EventInfo, Music::Main, "GAME_SUCCESS_EVENT"},
    {PlayType::Week, make<WeekChart>, Cmd::WeekRankPage, Music::Main, "GAME_SUCCESS_RANKING"},
    {PlayType::Hollo, make<BookChart>, Cmd::SpecialInfo, Music::Game, "MAIN_GAMEMODE_SPECIAL_HOLLO"},
    {PlayType::Mervala, make<MervalaChart>, Cmd::SpecialInfo, Music::Game, "MAIN_GAMEMODE_SPECIAL_MERVALA"},
};

// One picture of each sheet that is needed at once.
const char *const everywhere[] = {
    "sprite/%s/main_btn_gallery.png",
    "sprite/%s/top_free.png",
    "menu_handdle.png",
    "roulette/bt_menu_roulette.png",
    "ui/slide_back.png",
    "numimg/num_key_0.webp",
    "buoy_nomal_01.png",
    "map/pic_friend2.webp",
    "scene/light/star_gold.png",
    "scene/light/ring_sun.png",
    "scene/map/ripple.png",
    "ship/ship_00.webp",
    "comment/ment_1.webp",
    "trap/friend_default1.webp",
    "sprite/%s/stage_icon.png",
};
const char *const onSea[] = {
    "effect/sprite/map_island_01_m.png", "effect/sprite/map_island_02_m.png",   "scene/map/palm_m.png",
    "kelpi/kelpi_icon_base.webp",        "zambrel/zambrelquin_icon_base_1.png", "tarisa/tarisa_icon_base.png",
};
const char *const onCandyIsland[] = {"map/m_event_map1.webp", "map/m_event_map2.webp"};
const char *const onPumpkinIsland[] = {"map/m_event_15_map1.webp", "map/m_event_15_map2.webp"};
const char *const atRace[] = {"sprite/%s/ranking_map_01.webp", "sprite/%s/ranking_map_02.webp"};
const char *const inBook[] = {"map/hollo_book_base.webp"};

std::span<const char *const> firstPictures(int playType) {
    switch (playType) {
    case PlayType::Event:
        return onCandyIsland;
    case PlayType::Event2:
        return onPumpkinIsland;
    case PlayType::Week:
        return atRace;
    case PlayType::Hollo:
        return inBook;
    case PlayType::Mervala:
        return {};
    default:
        return onSea;
    }
}

} // namespace

void loadMapAhead(int playType) {
    std::vector<std::string> names;
    for (const std::span<const char *const> pictures :
         {std::span<const char *const>(everywhere), firstPictures(playType)})
        for (const char *picture : pictures)
            names.push_back(inLanguage(picture));
    loadAhead(names);
}

const MapKind &mapKind(int playType) {
    for (const MapKind &kind : kinds)
        if (kind.playType == playType)
            return kind;
    return kinds[0];
}
