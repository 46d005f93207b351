#include "core/Settings.h"

GameSettings &gameSettings() {
    static GameSettings settings;
    return settings;
}
