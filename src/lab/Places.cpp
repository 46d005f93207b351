/*
 * Walks down a tree of nodes, carrying the combined transform along, and prints labels and sprites
 * indented by depth. An invisible node hides everything below it.
 */
#include "lab/Places.h"

#include "engine/Label.h"
#include "engine/Sprite.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <string>

namespace {

// None for what only holds others.
std::string nameOf(Node &node) {
    if (const auto *label = dynamic_cast<const Label *>(&node)) {
        std::string text = label->text();
        // A line break in a label would split its entry.
        std::ranges::replace(text, '\n', '|');
        return "\"" + text + "\"";
    }
    const auto *sprite = dynamic_cast<const Sprite *>(&node);
    return sprite ? sprite->picture() : "";
}

void print(Node &node, const Affine &above, int depth) {
    if (!node.visible)
        return;
    const Affine place = above * node.toParent();
    if (const std::string name = nameOf(node); !name.empty()) {
        // Two opposite corners are enough unless the node is turned. A flip may swap them, hence
        // min, max and abs; y grows upwards. From 10,20 and 110,60 come corner 10,60, middle 60,40
        // and size 100x40.
        const Vec2 one = place.apply({0, 0}), other = place.apply({node.size.width, node.size.height});
        std::printf("%*s%s\tcorner %.1f,%.1f\tmiddle %.1f,%.1f\tsize %.1fx%.1f\tat %.1f,%.1f\tscale %.2f\n",
                    depth, "", name.c_str(), std::min(one.x, other.x), std::max(one.y, other.y),
                    (one.x + other.x) / 2, (one.y + other.y) / 2, std::abs(other.x - one.x),
                    std::abs(other.y - one.y), node.position.x, node.position.y, node.scale.x);
    }
    for (const NodePtr &child : node.children())
        print(*child, place, depth + 1);
}

} // namespace

void printPlaces(Node &node) {
    print(node, {}, 0);
}
