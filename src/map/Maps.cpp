#include "map/Maps.h"

#include "core/Commands.h"
#include "core/Modes.h"
#include "core/Sounds.h"
#include "map/BookChart.h"
#include "map/EventChart.h"
#include "map/MervalaChart.h"
#include "map/StageChart.h"
#include "map/WeekChart.h"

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

} // namespace

const MapKind &mapKind(int playType) {
    for (const MapKind &kind : kinds)
        if (kind.playType == playType)
            return kind;
    return kinds[0];
}
