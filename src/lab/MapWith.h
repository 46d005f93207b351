#pragma once

#include "map/MapPopups.h"
#include "map/MenuScene.h"

#include <functional>

// The map as it is now, with one of its popups open before any greeting comes.
NodePtr mapWith(std::function<void(MenuScene &map)> popup);
