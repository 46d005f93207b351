#pragma once

#include "engine/Geometry.h"

#include <functional>

class Screen;
struct GameValues;

// The popups of a game. Each lies over the scene, sees its own business through, and says how it closed; the
// game stands meanwhile. The class of each is known to its own file in puzzle/popups only.

// What the stage asks for. Closes by itself, or sooner with a tap.
void runAnimation_MissionCheck(Screen &scene, const GameValues &game, std::function<void()> closed);

// Items that the server gave for this game fly into their button.
void loadFreeItemLayer(Screen &scene, int item, int count, Vec2 button, std::function<void()> closed);

// One more item before the game, for coins. Whether there is something to offer, and how it closed: the
// item bought, 0 none.
bool checkRecommendItem(int stage);
void loadRecommendItem(Screen &scene, std::function<void(int item)> closed);

enum class PauseChoice { GoOn, Retry, GiveUp };
void loadPauseScene(Screen &scene, std::function<void(PauseChoice)> closed);

// Three packs of an item that the player has none of, if the server sells it.
bool sellsItem(int item);
void loadActiveitemBuy(Screen &scene, int item, std::function<void()> closed);

// More time for rubies, or for free where the ship grants it.
void loadChance(Screen &scene, const GameValues &game, std::function<void(bool goesOn)> closed);
