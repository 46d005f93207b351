#pragma once

#include "engine/Node.h"

class MenuScene;

// The ways to the event island and to the themed worlds: a board that slides in from the right, and Tarisa
// above it.
NodePtr worldPanel(MenuScene &map);
std::vector<Rect> worldIcons(); // where they lie now
