#pragma once

#include <span>

class MenuScene;

// Something that may come up when the player is on the map. It says whether it has. What made it due is put
// down first, so that nothing comes twice, even where its way leads nowhere yet.
using Greeting = bool (*)(MenuScene &map);
std::span<const Greeting> greetings();

// The last one: what the player wants there (Wishes.cpp).
bool followWish(MenuScene &map);
