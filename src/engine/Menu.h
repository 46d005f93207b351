#pragma once

#include "engine/Layer.h"
#include "engine/Sprite.h"

// A button: what is seen of it, up, pressed and switched off, and what it does. It may also be an area
// without a picture. What lies on it, such as a price, is added to it and moves with it.
class MenuItem : public Sprite {
public:
    using Chosen = std::function<void(MenuItem &)>;

    MenuItem(std::string_view up, std::string_view pressed, Chosen chosen);
    MenuItem(Size area, Chosen chosen);

    // Without a pressed picture of its own it dips to nine tenths under the finger.
    void setPictures(std::string_view up, std::string_view pressed = {}, std::string_view off = {});
    void setEnabled(bool enabled);
    bool isEnabled() const { return mEnabled; }
    bool isPressed() const { return mPressed; }
    void setPressed(bool pressed);
    void choose(); // as if it was tapped

    Chosen chosen;

    void drawTree(Renderer &renderer, const Affine &parent, float opacity) override;

private:
    void showState();

    std::string mUp, mDown, mOff;
    bool mEnabled = true, mPressed = false;
};

// Buttons that belong together. Inside one layer its menus are asked before the layer itself. Switched off by
// `touchable`.
class Menu : public Layer {
public:
    Menu() { touchable = true; }
    MenuItem *item(int tag) const { return child<MenuItem>(tag); }
    MenuItem *itemAt(Vec2 world) const; // the one that a finger would meet there, also a switched off one

    bool covers(Vec2 world) const override { return itemAt(world); }

protected:
    bool touchBegan(const Touch &touch) override;
    void touchMoved(const Touch &touch) override;
    void touchEnded(const Touch &touch) override;
    void touchCancelled(const Touch &touch) override;

private:
    bool holdsPressed() const;

    Ptr<MenuItem> mUnderFinger;
};
