/*
 * Says which chart, server command and first pictures belong to a play type. MenuScene looks its
 * row up when it is made, builds the chart through the row's function, and later uses the row's
 * command when a stage is entered. Loading ahead uses the same play types but only needs the names
 * of the pictures, which depend on the page the player will see.
 */
#include "map/Maps.h"

#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Modes.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "engine/Pictures.h"
#include "map/BookChart.h"
#include "map/EventChart.h"
#include "map/MervalaChart.h"
#include "map/Sea.h"
#include "map/StageChart.h"
#include "map/WeekChart.h"

#include <vector>

namespace {

// Gives every chart's creation the same signature, so that a row can hold it as a plain function
// pointer.
template <class T>
Ptr<Chart> make(MenuScene &map) {
    return create<T>(map);
}

const MapKind kinds[] = {
    {PlayType::Map, make<StageChart>, Cmd::StageInfo},
    {PlayType::Event, make<EventChart>, Cmd::EventInfo},
    {PlayType::Event2, make<EventChart>, Cmd::EventInfo},
    {PlayType::Week, make<WeekChart>, Cmd::WeekRankPage},
    {PlayType::Hollo, make<BookChart>, Cmd::SpecialInfo},
    {PlayType::Mervala, make<MervalaChart>, Cmd::SpecialInfo},
};

// The large pictures that the player sees first there.
std::vector<std::string> firstPictures(int playType) {
    const MapProgress &map = *ClsPublic::get().mMap;
    // Leaves are counted from 0 and their pictures from 1: leaf 0 shows mervala_map_01.webp.
    const int leaf = ClsPublic::get().mSpecial->mSpecialPageMap[0] + 1;
    switch (playType) {
    case PlayType::Event:
        return {formatText("map/m_event_map%d.webp", map.mEventStageNow / StagesOnPage + 1)};
    case PlayType::Event2:
        return {formatText("map/m_event_15_map%d.webp", map.mEventStageNow / StagesOnPage + 1)};
    case PlayType::Week:
        return {inLanguage("sprite/%s/ranking_map_01.webp"), inLanguage("sprite/%s/ranking_map_02.webp")};
    case PlayType::Hollo:
        return {"map/hollo_book_base.webp"};
    case PlayType::Mervala:
        return {formatText("map/mervala_map_%02d.webp", leaf)};
    default:
        break;
    }
    // The stage map's sea and its four islands share one letter, that of the page shown, made into
    // a string for the %s of the names.
    const std::string sea(1, seaLetter(ClsPublic::get().mShownStage / StagesOnPage));
    std::vector<std::string> pictures{formatText("map/map_sea02_%s.webp", sea)};
    for (const char *island : {"effect/sprite/map_island_02_%s.png", "scene/map/island_03_%s.png",
                               "scene/map/island_04_%s.png", "effect/sprite/map_island_05_%s.png"})
        pictures.push_back(formatText(island, sea));
    return pictures;
}

} // namespace

void loadMapAhead(int playType) {
    loadAhead(firstPictures(playType));
}

const MapKind &mapKind(int playType) {
    for (const MapKind &kind : kinds)
        if (kind.playType == playType)
            return kind;
    // A play type without a row gets the stage map, so that row must stay first. MenuScene::init
    // writes the row's play type back, which is how a themed world's player comes to stand there.
    return kinds[0];
}
