/*
 * Draws the title band of a stage popup and the stage's number on it. The play type picks the
 * band, or the game type if no special map fits, and the band's own map then decides where the
 * number comes from: a record's name, the stage counted from 1, or chapter and stage.
 */
#include "stage/StageTitle.h"

#include "core/ClsPublic.h"
#include "core/state/SpecialWorlds.h"

#include <algorithm>

namespace {

struct Band {
    int map;
    std::string_view title;
    Vec2 at;
    Vec2 number;
    float pitch = 18;
};

const Band bands[] = {
    {PlayType::Event, "sprite/%s/m_event_14_title2.webp", {304, 413}, {463, 411}},
    {PlayType::Event2, "sprite/%s/m_event_15_title2.webp", {332, 409}, {453, 413}},
    {PlayType::Hollo, "sprite/%s/pop_title_hollotome.png", {332, 412}, {434, 414}, 15},
    {PlayType::Mervala, "sprite/%s/pop_title_mervala.png", {307, 413}, {434, 414}, 15},
};
// These two stand outside the table because they are fallbacks. With None as its map, the hidden
// band ends in the default case below and shows the plain count.
const Band hidden{None, "sprite/%s/pop_title_hiddenstage.webp", {355, 413}, {438, 411}};
const Band plain{PlayType::Map, "sprite/%s/pop_title_stage.webp", {326, 418}, {443, 411}};

const Band &bandOf(int map, int gameType) {
    // A special map goes before the game type, so a hidden stage there still gets the map's band.
    const Band *const found = std::ranges::find(bands, map, &Band::map);
    return found != std::end(bands) ? *found : gameType == GameMode::Hidden ? hidden : plain;
}

} // namespace

bool StageTitle::init() {
    if (!Panel::init())
        return false;
    const ClsPublic &game = ClsPublic::get();
    const Band &band = bandOf(game.mPlayType, game.mGameType);
    const DigitStyle digits{.digits = "numimg/num_stage_%d.webp", .pitch = band.pitch};
    addPicture({band.title, band.at, -1});

    const int stage = game.mStage;
    switch (band.map) {
    case PlayType::Hollo:
    case PlayType::Mervala: { // chapter and stage: 12-5
        const int chapter = game.mSpecial->mSpecialId;
        // The dash moves with the length of the chapter: 12 has two digits of pitch 15, so it
        // stands 2 * 15 + 17 = 47 to the right, at x 481, and the stage follows at 488. The stage
        // counts from 0, hence the 1 added to it.
        const Vec2 dash = band.number + Vec2{band.pitch * float(std::to_string(chapter).size()) + 17, 0};
        addNumber(chapter, band.number, digits);
        addPicture({"numimg/num_stage_-.png", dash});
        addNumber(stage + 1, dash + Vec2{7, 0}, digits);
        break;
    }
    case PlayType::Event:
    case PlayType::Event2:
        addNumber(game.mMap->mEventStageRecords[stage].name, band.number, digits);
        break;
    case PlayType::Map:
        addNumber(game.mMap->mStageRecords[stage].name, band.number, digits);
        break;
    default:
        addNumber(stage + 1, band.number, digits);
    }
    return true;
}
