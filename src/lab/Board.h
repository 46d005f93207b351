#pragma once

#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"

#include <functional>
#include <string_view>

// What the showcase's harbour, rooms and popups are put together from. Places are points in the layer.
class Board : public Layer {
public:
    static constexpr Color Ink{99, 31, 28}, Cream{255, 250, 232};

    Ptr<Sprite> picture(std::string_view name, Vec2 place, int z = 0);
    Ptr<Label> write(std::string_view text, Vec2 place, const TextStyle &style = {.size = 18, .color = Ink});
    Ptr<Label> title(std::string_view text, Vec2 place, float letters = 24); // white with a brown line

    using Chosen = std::function<void()>;
    Ptr<MenuItem> button(std::string_view picture, Vec2 place, Chosen chosen);

    // A plain button that any text fits on: leaf, sea, sun or coral.
    Ptr<MenuItem> button(std::string_view color, std::string_view text, Vec2 place, Chosen chosen);

private:
    Ptr<Menu> mMenu;
};

// A room: a page of ship's wood with a title, and the way back to the harbour.
class RoomPage : public Board {
public:
    explicit RoomPage(const char *title)
        : mTitle(title) {}

protected:
    bool init() override;
    bool backPressed() override;

private:
    const char *mTitle;
};
