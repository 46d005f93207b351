#pragma once

#include "engine/Node.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// One thing on the screen, as a player would point at it.
struct Sight {
    NodePtr node;

    // What of it shows: cut at the screen's edges and at the window of a list.
    Rect place;

    // A text, what is painted on a picture, or a number made of digit pictures.
    std::string words;

    Vec2 middle() const { return {place.x + place.width / 2, place.y + place.height / 2}; }
};

// All that shows now, in the order of drawing: what comes later lies over it.
std::vector<Sight> lookAround();

// What of it goes by that name: the name of a node, its tag as "#12", its words, the name of its picture
// ("bt_ok" or whole), or a part of its words. The first of these that fits anything counts; spaces and line
// ends make no difference. In reading order.
std::vector<Sight> named(const std::vector<Sight> &sights, std::string_view what);

// All words in that branch of the tree, in reading order.
std::string wordsIn(const std::vector<Sight> &sights, const Node &branch);

// Where a finger would meet it, if anywhere: not where something lies over it.
std::optional<Vec2> reachable(const std::vector<Sight> &sights, const Sight &sight);

// Whether something in that branch of the tree moves that will come to rest by itself. With `waits`, a call
// that comes once counts too.
bool isMoving(const Node &branch, bool waits = false);

// "MenuItem 'ok' #12 bt_ok", for messages; and with what is written on it.
std::string describe(const Node &node);
std::string describe(const std::vector<Sight> &sights, const Sight &sight);
