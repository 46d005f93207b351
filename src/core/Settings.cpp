#include "core/Settings.h"

GameSettings::GameSettings()
    : server(GAME_SERVER)
    , requestKey(GAME_REQUEST_KEY)
    , valueKey(GAME_VALUE_KEY) {}

GameSettings &gameSettings() {
    static GameSettings settings;
    return settings;
}
