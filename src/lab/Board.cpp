/*
 * Puts pictures, texts and buttons on a layer and hands each of them back, so that the caller can
 * go on changing it. All buttons of a board share one menu, and the coloured ones with text are
 * built from the plain picture ones. RoomPage calls these helpers in its init to lay out a page,
 * whose close button does the same as the back key.
 */
#include "lab/Board.h"

#include "engine/Director.h"
#include "engine/Sound.h"
#include "lab/Showcase.h"

namespace {

constexpr int MenuZ = 10;

// The line grows with the letters, 12 % of their size: 2.88 for letters of 24, 3.36 for 28.
Ptr<Label> outlined(std::string_view text, float letters) {
    return create<Label>(text, TextStyle{.size = letters,
                                         .color = Board::Cream,
                                         .outline = letters * 0.12f,
                                         .outlineColor = Board::Ink});
}

} // namespace

Ptr<Sprite> Board::picture(std::string_view name, Vec2 place, int z) {
    const Ptr<Sprite> sprite = create<Sprite>(name);
    sprite->position = place;
    add(sprite, z);
    return sprite;
}

Ptr<Label> Board::write(std::string_view text, Vec2 place, const TextStyle &style) {
    const Ptr<Label> label = create<Label>(text, style);
    label->position = place;
    add(label, 1);
    return label;
}

Ptr<Label> Board::title(std::string_view text, Vec2 place, float letters) {
    const Ptr<Label> label = outlined(text, letters);
    label->position = place;
    add(label, 1);
    return label;
}

Ptr<MenuItem> Board::button(std::string_view picture, Vec2 place, Chosen chosen) {
    // The first button brings the menu with it. At MenuZ it lies above the texts, which are at 1,
    // and above pictures at their usual 0.
    if (!mMenu)
        add(mMenu = create<Menu>(), MenuZ);
    const Ptr<MenuItem> item = create<MenuItem>(picture, "", [chosen = std::move(chosen)](MenuItem &) {
        playSound("sound/01_se01_button_push_05.mp3");
        chosen();
    });
    item->position = place;
    mMenu->add(item);
    return item;
}

Ptr<MenuItem> Board::button(std::string_view color, std::string_view text, Vec2 place, Chosen chosen) {
    const Ptr<MenuItem> item = button("lab/button_" + std::string(color) + ".png", place, std::move(chosen));
    const Ptr<Label> words = outlined(text, 22);
    words->position = {item->size.width / 2, item->size.height / 2 + 2};
    item->add(words, 1);
    return item;
}

bool RoomPage::init() {
    if (!Board::init())
        return false;
    touchable = swallows = true;
    picture("popup/pop_b2.webp", {400, 240}, -10);
    title(mTitle, {400, 446}, 28);
    button("effect/sprite/bt_x.png", {765, 446}, [this] { backPressed(); })->name = "close";
    return true;
}

bool RoomPage::backPressed() {
    director().replaceScene(backToHarbour());
    return true;
}
