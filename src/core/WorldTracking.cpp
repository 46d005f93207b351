/*
 * Looks the present play type up in a small table and reports the screen name beside it; a type
 * without a row reports nothing.
 */
#include "core/WorldTracking.h"

#include "core/ClsPublic.h"

void trackWorld() {
    // Both event types share one name, so the statistics don't tell them apart.
    constexpr struct {
        int world;
        const char *screen;
    } screens[] = {
        {PlayType::Map, "GAME_SUCCESS_STAGE"},
        {PlayType::Week, "GAME_SUCCESS_RANKING"},
        {PlayType::Event, "GAME_SUCCESS_EVENT"},
        {PlayType::Event2, "GAME_SUCCESS_EVENT"},
        {PlayType::Hollo, "MAIN_GAMEMODE_SPECIAL_HOLLO"},
        {PlayType::Mervala, "MAIN_GAMEMODE_SPECIAL_MERVALA"},
        {PlayType::Kelpy, "MAIN_GAMEMODE_KELPI"},
    };
    for (const auto &[world, screen] : screens)
        if (world == ClsPublic::get().mPlayType)
            ClsPublic::setScreenTracking(screen);
}
