/*
 * Draws buttons in their states and lets a menu follow one finger from button to task. A touch
 * picks the frontmost item and presses it, moving releases or presses it again, and lifting the
 * finger runs its task if it is still pressed. The menu asks anew at these steps whether the item
 * may be pressed, because it can be hidden, removed or switched off in between.
 */
#include "engine/Menu.h"

#include <ranges>

namespace {

constexpr float Dip = 0.9f;    // of its size, while it is pressed
constexpr float Straying = 20; // points that a finger may leave its button by

} // namespace

MenuItem::MenuItem(std::string_view up, std::string_view pressed, Chosen chosen)
    : chosen(std::move(chosen)) {
    setPictures(up, pressed);
}

MenuItem::MenuItem(Size area, Chosen chosen)
    : chosen(std::move(chosen)) {
    size = area;
}

void MenuItem::setPictures(std::string_view up, std::string_view pressed, std::string_view off) {
    mUp = up;
    mDown = pressed;
    mOff = off;
    showState();
}

void MenuItem::setEnabled(bool enabled) {
    mEnabled = enabled;
    // Switching off also lets go of a press; switching on does not bring it back.
    mPressed &= enabled;
    showState();
}

void MenuItem::setPressed(bool pressed) {
    if (pressed == mPressed)
        return;
    mPressed = pressed;
    showState();
}

void MenuItem::showState() {
    // A missing picture for a state falls back to the next one, at last to mUp.
    const std::string &now = !mEnabled && !mOff.empty() ? mOff : mPressed && !mDown.empty() ? mDown : mUp;
    if (now != picture())
        setPicture(now);
}

void MenuItem::choose() {
    // It may be given another task, or taken away, while this one runs.
    const NodePtr self = this;
    if (const Chosen task = chosen; task && mEnabled) {
        director().acted();
        task(*this);
    }
}

void MenuItem::drawTree(Renderer &renderer, const Affine &parent, float above) {
    if (!mPressed || (!mDown.empty() && mDown != mUp))
        return Node::drawTree(renderer, parent, above);
    // Shifts the shrunken button so that its middle stays put: one 100 wide moves by 50 * 0.1 = 5
    // and reaches from 5 to 95.
    const Vec2 middle = toParent().apply({size.width / 2, size.height / 2}) * (1 - Dip);
    Node::drawTree(renderer, parent * Affine{Dip, 0, 0, Dip, middle.x, middle.y}, above);
}

// ---- menus

MenuItem *Menu::itemAt(Vec2 world) const {
    for (const NodePtr &node : std::views::reverse(children()))
        if (auto *item = dynamic_cast<MenuItem *>(node.get()); item && item->visible && item->covers(world))
            return item;
    return nullptr;
}

bool Menu::holdsPressed() const {
    return mUnderFinger && mUnderFinger->parent() == this && mUnderFinger->visible &&
           mUnderFinger->isEnabled();
}

bool Menu::touchBegan(const Touch &touch) {
    mUnderFinger = itemAt(touch.position);
    if (holdsPressed())
        mUnderFinger->setPressed(true);
    return bool(mUnderFinger); // a button that is switched off still hides what lies beneath it
}

void Menu::touchMoved(const Touch &touch) {
    if (!mUnderFinger)
        return;
    const auto [width, height] = mUnderFinger->size;
    // In the button's own points: one of 100 by 40 holds the finger within 140 by 80.
    const Rect near{-Straying, -Straying, width + 2 * Straying, height + 2 * Straying};
    mUnderFinger->setPressed(holdsPressed() && near.contains(mUnderFinger->toLocal(touch.position)));
}

void Menu::touchEnded(const Touch &touch) {
    touchMoved(touch);
    // Let go before the task runs, which may change this menu; the local pointer keeps the item
    // until the end.
    const Ptr<MenuItem> item = std::exchange(mUnderFinger, nullptr);
    if (!item || !item->isPressed())
        return;
    item->setPressed(false);
    item->choose();
}

void Menu::touchCancelled(const Touch &) {
    if (const Ptr<MenuItem> item = std::exchange(mUnderFinger, nullptr))
        item->setPressed(false);
}
