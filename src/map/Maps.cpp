#include "map/Maps.h"

#include "core/Commands.h"
#include "core/Modes.h"
#include "core/Sounds.h"
#include "map/StageChart.h"

namespace {

template <class T>
Ptr<Chart> make(MenuScene &map) {
    return create<T>(map);
}

const MapKind kinds[] = {
    {PlayType::Map, make<StageChart>, Cmd::StageInfo, Music::Main, "GAME_SUCCESS_STAGE"},
};

} // namespace

const MapKind &mapKind(int playType) {
    for (const MapKind &kind : kinds)
        if (kind.playType == playType)
            return kind;
    return kinds[0];
}
