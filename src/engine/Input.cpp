#include "engine/Input.h"

#include "engine/Menu.h"
#include "engine/ScrollView.h"
#include "engine/TextField.h"

#include <algorithm>
#include <optional>
#include <ranges>

using LayerPtr = Ptr<Layer>;

// ---- who can be reached

namespace {

Menu *asMenu(const LayerPtr &layer) {
    return dynamic_cast<Menu *>(layer.get());
}

ScrollView *asList(const LayerPtr &layer) {
    return dynamic_cast<ScrollView *>(layer.get());
}

// Walks the tree front to back, until a layer closes off the rest.
class Reach {
public:
    enum For { Touches, Keys };

    explicit Reach(For purpose, std::optional<Vec2> point = {})
        : mPurpose(purpose)
        , mPoint(point) {
        size_t lists = None;
        visit(director().root(), lists);
    }
    std::vector<LayerPtr> layers; // in the order in which they are asked

private:
    static constexpr size_t None = SIZE_MAX;

    // `lists` is where those of the layer around it begin: its menus come before them, whatever their z.
    // False when nothing beneath can be reached.
    bool visit(Node &node, size_t &lists) {
        if (!node.visible || (mPoint && node.hides(*mPoint)))
            return true;
        if (&node == director().runningScene() && director().isChanging())
            return false;

        Layer *const layer = node.asLayer();
        if (!layer)
            return visitChildren(node, lists);

        const size_t begin = layers.size();
        const ScrollView *list = asList(layer);
        size_t ownLists = None;
        if ((!list || list->pressable || mPurpose == Keys) && !visitChildren(node, ownLists))
            return false;
        if (asMenu(layer) && lists != None)
            layers.insert(layers.begin() + ptrdiff_t(lists++), layer);
        else
            layers.push_back(layer);
        if (list)
            lists = std::min(lists, begin);
        return !layer->covering && !(layer->swallows && mPurpose == Touches);
    }

    bool visitChildren(Node &node, size_t &lists) {
        return std::ranges::all_of(std::views::reverse(node.children()),
                                   [&](const NodePtr &child) { return visit(*child, lists); });
    }

    For mPurpose;
    std::optional<Vec2> mPoint;
};

Vec2 middleOf(const Node &node) {
    return node.toWorld().apply({node.size.width / 2, node.size.height / 2});
}

// By a finger that was put down there: what covers another part of the screen is nothing to it.
bool canBeTouched(const LayerPtr &layer, Vec2 start) {
    return layer->touchable && std::ranges::count(Reach(Reach::Touches, start).layers, layer);
}

} // namespace

std::vector<LayerPtr> layersUnder(Vec2 point) {
    std::vector<LayerPtr> layers = Reach(Reach::Touches, point).layers;
    std::erase_if(layers, [](const LayerPtr &layer) { return !layer->touchable; });
    return layers;
}

// ---- fingers

namespace {

struct Finger {
    int id; // the phone's
    Touch touch;
    Vec2 next;                       // where it is by now
    std::vector<LayerPtr> followers; // front to back
};

std::vector<Finger> fingers;

Finger *findFinger(int id) {
    const auto found = std::ranges::find(fingers, id, &Finger::id);
    return found == fingers.end() ? nullptr : &*found;
}

int freeNumber() {
    const auto isFree = [](int number) {
        return std::ranges::none_of(fingers, [=](const Finger &one) { return one.touch.finger == number; });
    };
    int number = 0;
    while (!isFree(number))
        ++number;
    return number;
}

// Ends the touch for some of those who follow the finger.
template <class Which>
void cancel(int id, const Which &which) {
    Finger *finger = findFinger(id);
    if (!finger)
        return;
    std::vector<LayerPtr> leaving;
    std::ranges::copy_if(finger->followers, std::back_inserter(leaving), which);
    std::erase_if(finger->followers, which);
    const Touch touch = finger->touch;
    for (const LayerPtr &layer : leaving)
        layer->touchCancelled(touch);
}

// A list that slides has the finger for itself and for what holds it: nothing in it and no list around it
// follows any more.
void handOver(int id) {
    const Finger *finger = findFinger(id);
    if (!finger)
        return;
    const auto slides = [](const LayerPtr &layer) { return asList(layer) && asList(layer)->sliding(); };
    const auto found = std::ranges::find_if(finger->followers, slides);
    if (found == finger->followers.end())
        return;
    cancel(id, [list = *found](const LayerPtr &layer) {
        return layer != list && (asList(layer) || layer->isWithin(list.get()));
    });
}

void follow(int id) {
    Finger *finger = findFinger(id);
    if (!finger || finger->next == finger->touch.position)
        return;
    finger->touch.previous = std::exchange(finger->touch.position, finger->next);
    const Touch touch = finger->touch;
    const std::vector<LayerPtr> followers = finger->followers;
    for (const LayerPtr &layer : followers) {
        finger = findFinger(id);
        if (!finger || !std::ranges::count(finger->followers, layer))
            continue; // lost it to the one before
        layer->touchMoved(touch);
        handOver(id);
    }
}

} // namespace

void touchDown(int id, Vec2 point) {
    touchLost(id); // it can't be down twice: its end never came
    if (TextField *field = typingField(); field && !field->covers(point))
        field->closeKeyboard();

    Touch touch{freeNumber(), point, point, point};
    std::vector<LayerPtr> followers;
    bool taken = false; // by something that is no list
    for (const LayerPtr &layer : layersUnder(point)) {
        const bool list = asList(layer);
        if (touch.finger > 0 && !layer->everyFinger) {
            // Buttons and lists let no second finger through to the board beneath them.
            if ((list || asMenu(layer)) && layer->covers(point))
                break;
            continue;
        }
        // A list doesn't keep the finger to itself: what holds it follows too.
        if (!followers.empty() && ((taken && !list) || !followers.back()->isWithin(layer.get())))
            continue;
        if (layer->isRunning() && layer->touchBegan(touch)) {
            followers.push_back(layer);
            taken |= !list;
        }
        touch.locksLists |= layer->locksLists;
    }
    fingers.push_back({id, touch, point, followers});
    handOver(id);
}

void touchMove(int id, Vec2 point) {
    if (Finger *finger = findFinger(id))
        finger->next = point;
}

void touchUp(int id, Vec2 point) {
    touchMove(id, point);
    followHands();
    const Finger *found = findFinger(id);
    if (!found)
        return;
    const Finger finger = *found;
    std::erase_if(fingers, [id](const Finger &one) { return one.id == id; });

    const auto tookFrom = [&](const LayerPtr &list) {
        return std::ranges::any_of(finger.followers, [&](const LayerPtr &layer) {
            return !asList(layer) && layer->isWithin(list.get());
        });
    };
    for (const LayerPtr &layer : finger.followers) {
        // What the one before has done may have closed this one off.
        if (canBeTouched(layer, finger.touch.start) && !(asList(layer) && tookFrom(layer)))
            layer->touchEnded(finger.touch);
        else
            layer->touchCancelled(finger.touch);
    }
}

void touchLost(int id) {
    cancel(id, [](const LayerPtr &) { return true; });
    std::erase_if(fingers, [id](const Finger &finger) { return finger.id == id; });
}

void touchesLost() {
    while (!fingers.empty())
        touchLost(fingers.back().id);
}

void followHands() {
    if (TextField *field = typingField();
        field && field->isRunning() && !canBeTouched(field, middleOf(*field)))
        field->closeKeyboard();
    if (fingers.empty())
        return;
    std::vector<int> ids;
    std::ranges::transform(fingers, std::back_inserter(ids), &Finger::id);
    for (int id : ids)
        if (const Finger *finger = findFinger(id)) {
            const std::vector<LayerPtr> reached = Reach(Reach::Touches, finger->touch.start).layers;
            cancel(id, [&](const LayerPtr &layer) {
                return !layer->touchable || !std::ranges::count(reached, layer);
            });
        }
    for (int id : ids)
        follow(id);
}

// ---- wheel and back key

void turnWheel(Vec2 point, Vec2 notches) {
    constexpr float NotchPoints = 60;
    for (const LayerPtr &layer : layersUnder(point)) {
        if (layer->locksLists)
            return;
        ScrollView *list = asList(layer);
        if (!list)
            continue;
        // Most wheels turn one way only.
        const float across = list->way == ScrollView::Horizontal && notches.x == 0 ? -notches.y : notches.x;
        return list->push({across * -NotchPoints, notches.y * -NotchPoints});
    }
}

void backKey() {
    for (const LayerPtr &layer : Reach(Reach::Keys).layers) {
        if (layer->isRunning() && layer->isShown() && layer->backPressed()) {
            director().acted();
            return;
        }
    }
}

// ---- typing

void textTyped(std::string_view text) {
    if (TextField *field = typingField())
        field->type(text);
}

void textComposed(std::string_view text) {
    if (TextField *field = typingField())
        field->compose(text);
}

void textErased() {
    if (TextField *field = typingField())
        field->erase();
}

void textFinished() {
    if (TextField *field = typingField())
        field->finish();
}
