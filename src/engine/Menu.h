#pragma once

#include "engine/Layer.h"

// A button: what is seen of it, up, pressed and switched off, and what it does. It may also be an area
// without a picture. What lies on it, such as a price, is added to it and moves with it.
class MenuItem : public Node {
public:
    MenuItem(std::string_view up, std::string_view pressed, std::function<void(MenuItem &)> chosen);
    MenuItem(Size area, std::function<void(MenuItem &)> chosen);

    void setPictures(std::string_view up, std::string_view pressed = {}, std::string_view off = {});
    void setEnabled(bool enabled);
    bool isEnabled() const { return mEnabled; }
    bool isPressed() const { return mPressed; }
    void setPressed(bool pressed);
    void choose(); // as if it was tapped

    // Its finger goes over to a list around it once it moves; see ScrollView.
    std::function<void(MenuItem &)> chosen;

private:
    void showState();

    std::string mUp, mDown, mOff;
    Ptr<Node> mPicture;
    bool mEnabled = true, mPressed = false;
};

// Buttons that belong together. Inside one layer its menus are asked before the layer itself.
class Menu : public Node {
public:
    Menu();
    bool enabled = true;
    MenuItem *item(int tag) const { return child<MenuItem>(tag); }
};
