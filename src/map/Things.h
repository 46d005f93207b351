#pragma once

#include "map/Chart.h"

class MenuScene;

// What stands on a page of the stage map. Each draws itself and says what a tap on it does. The order in
// which they are put there, from the ground up, stands in StageChart.cpp.
using Thing = void (*)(MapPage &page, MenuScene &map);

void putWater(MapPage &page, MenuScene &map);   // sea, waves, creatures, islands
void putBuoys(MapPage &page, MenuScene &map);   // stages, with their numbers and stars
void putTraps(MapPage &page, MenuScene &map);   // the last stage of a section
void putKey(MapPage &page, MenuScene &map);     // the page's hidden stage
void putBooks(MapPage &page, MenuScene &map);   // chapters of the special worlds
void putBoxes(MapPage &page, MenuScene &map);   // coins and rubies to pick up
void forgetRubyBox();                           // it is opened, or its hour is over
void putFriends(MapPage &page, MenuScene &map); // who stands where

// It is won, and the player has seen it: until the ship sails on, the last one still looks as before.
bool looksWon(const MenuScene &map, int stage);

// Told with a stage: its photos fan out, all others fold. With anything else they only fold.
constexpr const char *PhotosFanned = "photos fanned";
