/*
 * Tells what can be seen on the screen, where it is, what it says and whether a finger could reach
 * it. lookAround() walks the node tree in drawing order and gives a list of sights, clipped to the
 * windows they stand in, with digit pictures joined into numbers. The other functions work on that
 * list: named() searches it, wordsIn() reads a branch of it, and reachable() looks for a point to
 * touch. The order of the list matters, because isReached() takes what comes earlier to lie
 * beneath. isMoving() and the shorter describe() look at the nodes themselves.
 */
#include "lab/Sight.h"

#include "engine/Activity.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Input.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/PictureText.h"
#include "engine/ScrollView.h"
#include "engine/TextField.h"

#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>
#include <functional>

namespace {

// Rectangles that don't meet give a size of 0 and never a negative one, so the later test for an
// empty place works.
Rect common(const Rect &a, const Rect &b) {
    const float left = std::max(a.x, b.x), right = std::min(a.x + a.width, b.x + b.width);
    const float low = std::max(a.y, b.y), high = std::min(a.y + a.height, b.y + b.height);
    return {left, low, std::max(0.0f, right - left), std::max(0.0f, high - low)};
}

// An empty rectangle doesn't count; otherwise one at {0, 0} would stretch the result to the corner
// of the screen. If both are empty, the second is returned.
Rect around(const Rect &a, const Rect &b) {
    if (a.width <= 0 || a.height <= 0)
        return b;
    if (b.width <= 0 || b.height <= 0)
        return a;
    const float left = std::min(a.x, b.x), low = std::min(a.y, b.y);
    return {left, low, std::max(a.x + a.width, b.x + b.width) - left,
            std::max(a.y + a.height, b.y + b.height) - low};
}

// The upright rectangle round a node's own area.
Rect placeOf(const Node &node, const Affine &place) {
    // All four corners are needed, as a turned node can have its extremes at any of them: a square
    // of 10 turned by 45 degrees takes up about 14 by 14.
    const Vec2 corners[] = {
        {0, 0}, {node.size.width, 0}, {0, node.size.height}, {node.size.width, node.size.height}};
    Vec2 least = place.apply(corners[0]), most = least;
    for (const Vec2 corner : corners) {
        const Vec2 point = place.apply(corner);
        least = {std::min(least.x, point.x), std::min(least.y, point.y)};
        most = {std::max(most.x, point.x), std::max(most.y, point.y)};
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

bool isWindow(const Node &node) {
    const auto *list = dynamic_cast<const ScrollView *>(&node);
    // A scroll view cuts off its content only when told to, a Clip in any case.
    return list ? list->clips : dynamic_cast<const Clip *>(&node) != nullptr;
}

std::string wordsOf(const Node &node) {
    if (const auto *label = dynamic_cast<const Label *>(&node))
        return label->text();
    if (const auto *text = dynamic_cast<const PictureText *>(&node))
        return text->text();
    if (const auto *sprite = dynamic_cast<const Sprite *>(&node); sprite && !sprite->picture().empty())
        return wordsOn(sprite->picture());
    return {};
}

// Transform, window and opacity are handed down from the parents. A hidden or nearly invisible
// node ends the walk for its whole branch: 0.1 within 0.1 makes 0.01 and is left out.
void look(Node &node, const Affine &above, const Rect &window, float opacity, std::vector<Sight> &sights) {
    // Fainter than this, nobody would call it seen.
    if (!node.visible || opacity * node.opacity < 0.02f)
        return;
    const Affine place = above * node.toParent();
    const Rect own = common(placeOf(node, place), window);
    // Only a window narrows what its children may show; children of other nodes may reach beyond
    // their parent.
    const Rect &inside = isWindow(node) ? own : window;

    const auto lookAtChildren = [&](bool under) {
        for (const NodePtr &child : node.children())
            if ((child->z() < 0) == under)
                look(*child, place, inside, opacity * node.opacity, sights);
    };
    // Positions in the list are kept as indexes, since the list grows meanwhile and references
    // into it could go stale. Children with a negative z are drawn before their parent and so come
    // before it here.
    const size_t first = sights.size();
    lookAtChildren(true);
    const size_t self = sights.size();
    sights.push_back({&node, own, wordsOf(node)});
    lookAtChildren(false);

    // A node without a size of its own is as large as what stands in it.
    if (node.size == Size{})
        for (size_t i = first; i < sights.size(); ++i)
            sights[self].place = around(sights[self].place, sights[i].place);
}

// ---- numbers made of digit pictures

bool isPartOfNumber(const Sight &sight) {
    // The sign may be up to three characters long, so a picture for "10" counts and one for "1234"
    // doesn't. Only sprites qualify; labels hold their number whole already.
    return !sight.words.empty() && sight.words.size() <= 3 &&
           sight.words.find_first_not_of("0123456789+-/%.:,") == std::string::npos &&
           dynamic_cast<const Sprite *>(sight.node.get());
}

// Whether the second stands where the next digit of the same number would.
bool continues(const Sight &digit, const Sight &next) {
    // With digits 30 high, the middles may differ by less than 15 and the gap must stay below 10.
    // Overlapping digits give a negative gap and pass.
    const float height = std::max(digit.place.height, next.place.height);
    return digit.node->parent() == next.node->parent() &&
           std::abs(digit.middle().y - next.middle().y) < height / 2 &&
           next.place.x - (digit.place.x + digit.place.width) < height / 3;
}

// The first digit gets the whole number, the others fall silent. Thousands marks are not read.
void readNumbers(std::vector<Sight> &sights) {
    // The pointers lead into the list, so nothing may be added or removed until the end of this
    // function.
    std::vector<Sight *> digits;
    for (Sight &sight : sights)
        if (isPartOfNumber(sight))
            digits.push_back(&sight);
    std::stable_sort(digits.begin(), digits.end(), [](const Sight *a, const Sight *b) {
        const Node *left = a->node->parent(), *right = b->node->parent();
        // Digits of one parent have to stand together before they are compared. std::less gives
        // unrelated pointers a dependable order.
        return left != right ? std::less<>()(left, right) : a->place.x < b->place.x;
    });
    for (size_t i = 0; i < digits.size();) {
        Sight &number = *digits[i];
        const Sight *last = &number;
        std::string whole = number.words;
        // Each digit is compared with the one before it, not with the first, so a number can be of
        // any length. "1", ",", "2", "0", "0" become "1200", whose place spans all five. The
        // silent ones stay in the list, which keeps the drawing order.
        for (++i; i < digits.size() && continues(*last, *digits[i]); ++i) {
            last = digits[i];
            if (last->words != ",")
                whole += last->words;
            number.place = around(number.place, last->place);
            digits[i]->words.clear();
        }
        number.words = whole;
    }
}

// Line by line from the top, each from the left.
void putInReadingOrder(std::vector<Sight> &sights) {
    std::ranges::stable_sort(sights, std::greater(), [](const Sight &sight) { return sight.middle().y; });
    // The first of a line always belongs to it, so every round moves on. If it has its foot at 100
    // and its middle at 110, a sight with its middle at 101 is in the same line and one at 99
    // begins the next.
    for (auto line = sights.begin(); line != sights.end();) {
        // Whose middle is above the foot of the first belongs to its line.
        const auto next = std::find_if(line, sights.end(), [foot = line->place.y](const Sight &sight) {
            return sight.middle().y < foot;
        });
        std::stable_sort(line, next, [](const Sight &a, const Sight &b) { return a.place.x < b.place.x; });
        line = next;
    }
}

// ---- names

std::string withoutSpaces(std::string_view text) {
    std::string dense;
    std::copy_if(text.begin(), text.end(), std::back_inserter(dense),
                 [](char letter) { return letter != ' ' && letter != '\n' && letter != '\r'; });
    return dense;
}

// "sprite/tw/bt_ok.png": "bt_ok"
std::string_view stemOf(std::string_view picture) {
    // Without a slash, npos + 1 wraps to 0 and nothing is cut off; without a dot, substr() keeps
    // everything.
    picture.remove_prefix(std::min(picture.size(), picture.rfind('/') + 1));
    return picture.substr(0, picture.rfind('.'));
}

std::string_view pictureOf(const Node &node) {
    const auto *sprite = dynamic_cast<const Sprite *>(&node);
    return sprite ? std::string_view(sprite->picture()) : std::string_view();
}

// ---- what a finger would meet

// Whether a finger put down there would meet it, and nothing that lies over it.
bool isReached(const std::vector<Sight> &sights, const Sight &sight, Vec2 point) {
    // The first layer that settles the matter decides. A menu item under the finger takes the
    // touch, so the sight must be part of that item. Otherwise being inside the layer is enough,
    // and a layer that neither swallows nor covers is passed over.
    for (const Ptr<Layer> &layer : layersUnder(point)) {
        const auto *menu = dynamic_cast<const Menu *>(layer.get());
        if (const MenuItem *item = menu ? menu->itemAt(point) : nullptr)
            return sight.node->isWithin(item);
        if (sight.node->isWithin(layer.get()))
            return true;
        if (layer->swallows || layer->covering) {
            // What is drawn first lies beneath.
            const auto lower = std::ranges::find_if(sights, [&](const Sight &one) {
                return one.node == sight.node || one.node.get() == layer.get();
            });
            return lower != sights.end() && lower->node.get() == layer.get();
        }
    }
    return true;
}

} // namespace

std::vector<Sight> lookAround() {
    std::vector<Sight> sights;
    // The walk starts with the whole screen as window and full opacity.
    look(director().root(), {}, {0, 0, ScreenSize.width, ScreenSize.height}, 1, sights);
    // What lies outside its window has been clipped to nothing and goes. This has to happen before
    // readNumbers(), which would otherwise use digits that nobody sees.
    std::erase_if(sights,
                  [](const Sight &sight) { return sight.place.width <= 0 || sight.place.height <= 0; });
    readNumbers(sights);
    return sights;
}

std::vector<Sight> named(const std::vector<Sight> &sights, std::string_view what) {
    const std::string words = withoutSpaces(what);
    // From the strictest to the loosest: name, tag as in "#5", whole words, picture with or
    // without its path, and part of the words. The first way that finds something ends the search,
    // so a button saying just "OK" isn't mixed up with a sentence containing it.
    const std::function<bool(const Sight &)> ways[] = {
        [&](const Sight &sight) { return sight.node->name == what; },
        [&](const Sight &sight) { return what == "#" + std::to_string(sight.node->tag); },
        [&](const Sight &sight) { return !sight.words.empty() && withoutSpaces(sight.words) == words; },
        [&](const Sight &sight) {
            const std::string_view picture = pictureOf(*sight.node);
            return !picture.empty() && (picture == what || stemOf(picture) == what);
        },
        [&](const Sight &sight) { return withoutSpaces(sight.words).find(words) != std::string::npos; },
    };
    std::vector<Sight> found;
    // Empty words are part of every text, so the last way would find everything.
    if (words.empty())
        return found;
    for (const auto &fits : ways) {
        std::copy_if(sights.begin(), sights.end(), std::back_inserter(found), fits);
        if (!found.empty())
            break;
    }
    putInReadingOrder(found);
    return found;
}

std::string wordsIn(const std::vector<Sight> &sights, const Node &branch) {
    std::vector<Sight> lines;
    // Digits that readNumbers() silenced have no words and drop out here, so a number is read
    // once.
    std::ranges::copy_if(sights, std::back_inserter(lines), [&branch](const Sight &sight) {
        return !sight.words.empty() && sight.node->isWithin(&branch);
    });
    putInReadingOrder(lines);
    std::string words;
    for (const Sight &line : lines)
        words += (words.empty() ? "" : " ") + line.words;
    return words;
}

std::optional<Vec2> reachable(const std::vector<Sight> &sights, const Sight &sight) {
    // The middle is tried first, then points to the sides, below and above, in case something
    // covers part of the sight. In a place {100, 50, 200, 40} these are {200, 70}, {150, 70},
    // {250, 70}, {200, 58} and {200, 82}. If none can be reached, the result is empty.
    for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.2f}, {0.5f, 0.8f}}) {
        const Vec2 point{sight.place.x + sight.place.width * share.x,
                         sight.place.y + sight.place.height * share.y};
        if (isReached(sights, sight, point))
            return point;
    }
    return {};
}

bool isMoving(const Node &branch, bool waits) {
    // A held node counts as still, together with everything below it.
    if (branch.isHeld())
        return false;
    const auto moves = [waits](const auto &activity) {
        // Activities that go on forever don't count, or a screen with an endless animation would
        // never come to rest. Schedules count only if the caller asks for waits too.
        return !activity->ended && activity->ends() && (waits || activity->kind != Activity::Schedule);
    };
    const auto *list = dynamic_cast<const ScrollView *>(&branch);
    return (list && list->isMoving()) || std::ranges::any_of(branch.activities(), moves) ||
           std::ranges::any_of(branch.children(),
                               [waits](const NodePtr &child) { return isMoving(*child, waits); });
}

std::string describe(const Node &node) {
    int status = 0;
    // The name comes in memory from malloc, so it is copied into the string and then freed. On
    // failure it is null, which std::free accepts, and the raw type name is used.
    char *kind = abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, &status);
    std::string text = kind ? kind : typeid(node).name();
    std::free(kind);
    if (!node.name.empty())
        text += " '" + node.name + "'";
    // Tag 0 means no tag here and is left out. A full answer looks like "Sprite 'ok' #5 bt_ok".
    if (node.tag)
        text += " #" + std::to_string(node.tag);
    if (const std::string_view picture = pictureOf(node); !picture.empty())
        text += " " + std::string(stemOf(picture));
    return text;
}

std::string describe(const std::vector<Sight> &sights, const Sight &sight) {
    // The words come from the whole branch, so a button without words of its own is described by
    // the label inside it.
    const std::string words = wordsIn(sights, *sight.node);
    return describe(*sight.node) + (words.empty() ? "" : " " + words);
}
