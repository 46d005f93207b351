/*
 * Keeps the one settings object, filled from the build's macros when first asked for; all callers
 * share it and can change it.
 */
#include "core/Settings.h"

#include <string_view>

GameSettings::GameSettings()
    : server(std::string_view(GAME_SERVER)) // it may be empty
    , RequestCipherKey(GAME_REQUEST_KEY)
    , ValueCodecKey(GAME_VALUE_KEY)
    , messengerTerms(std::string_view(GAME_MESSENGER_TERMS))
    , gameTerms(std::string_view(GAME_TERMS)) {}

GameSettings &gameSettings() {
    static GameSettings settings;
    return settings;
}
