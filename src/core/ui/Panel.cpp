/*
 * Turns tables of pictures, texts and buttons into nodes on board(), and leads the presses of all
 * its buttons through one gate. Buttons and areas become items of menus, which are made when first
 * needed. Their callbacks end in pressed, which asks the screen whether the press counts, shows
 * it, moves the tutorial on and then calls menuClicked, at once or by way of the screen's decide.
 */
#include "core/ui/Panel.h"

#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "core/ui/Screen.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "engine/Action.h"

namespace {

// It springs back from under the finger.
void showPress(MenuItem &item) {
    // Taken as the size at rest, which holds only while nothing runs: a second press at 0.9 would
    // otherwise leave the button at 0.9 for good.
    const Vec2 size = item.scale;
    if (item.runningActions() == 0)
        item.run(sequence(scaleTo(0.06f, size * 0.9f), scaleTo(0.08f, size * 1.05f), scaleTo(0.06f, size)));
}

} // namespace

Ptr<Sprite> Panel::addPicture(const Picture &picture) {
    const std::string file = inLanguage(picture.file);
    // The file is looked for only where something can stand in for it.
    const bool there = picture.standIn.empty() || hasFrame(file);
    const Ptr<Sprite> sprite = create<Sprite>(there ? file : inLanguage(picture.standIn));
    sprite->position = picture.at;
    sprite->anchor = picture.anchor;
    sprite->scale = {picture.scale, picture.scale};
    sprite->visible = !picture.hidden;
    board().add(sprite, picture.z, picture.tag);
    return sprite;
}

void Panel::addPictures(std::span<const Picture> pictures) {
    for (const Picture &picture : pictures)
        addPicture(picture);
}

Ptr<Label> Panel::addText(std::string_view text, Vec2 at, Size box, float size, int z) {
    // The default size of 17 may thus grow to 22.
    constexpr float growth = 5; // where there is room for larger letters, they are read with more ease
    return addText(text, at, {.size = size, .most = size + growth, .color = Brown, .box = box}, z);
}

Ptr<Label> Panel::addText(std::string_view text, Vec2 at, const TextStyle &style, int z, Vec2 anchor) {
    const Ptr<Label> label = create<Label>(text, style);
    label->position = at;
    label->anchor = anchor;
    board().add(label, z);
    return label;
}

Ptr<DigitRow> Panel::addNumber(int64_t number, Vec2 at, const DigitStyle &style, int z) {
    return writeNumber(board(), number, at, style, z);
}

Ptr<Photo> Panel::addPhoto(std::string_view address, Vec2 at, Size box, int z) {
    const Ptr<Photo> photo = create<Photo>(address, box);
    photo->anchor = {0, 1};
    photo->position = at;
    board().add(photo, z);
    return photo;
}

void Panel::addButtons(int menuTag, std::span<const Button> buttons) {
    for (const Button &button : buttons) {
        // Copied, since the callback outlives the table's loop. The panel is caught as a bare
        // pointer: a Ptr would let panel and button keep each other alive.
        const Press press = button.press;
        const Ptr<MenuItem> item = create<MenuItem>(inLanguage(button.file), std::string_view{},
                                                    [this, press](MenuItem &item) { pressed(item, press); });
        item->position = button.at;
        item->anchor = button.anchor;
        item->visible = !button.hidden;
        addItem(menuTag, item, button.tag, press);
    }
}

void Panel::layOn(int tag, Node &thing) {
    MenuItem &on = *button(tag);
    // The button must have been added before. toParent leads from it to its menu, which has no
    // position of its own, so the inverse turns a place on the board into one on the button.
    thing.position = on.toParent().inverse().apply(thing.position);
    on.add(&thing);
}

void Panel::addAreas(int menuTag, std::span<const Area> areas) {
    for (const Area &area : areas) {
        const Press press = area.press;
        const Ptr<MenuItem> item = create<MenuItem>(Size{area.rect.width, area.rect.height},
                                                    [this, press](MenuItem &item) { pressed(item, press); });
        item->position = {area.rect.x, area.rect.y};
        // The rect's lower left corner, while a button's place is its upper left one by default.
        item->anchor = {0, 0};
        addItem(menuTag, item, area.tag, press);
    }
}

void Panel::addItem(int menuTag, const Ptr<MenuItem> &item, int tag, Press press) {
    Node *menu = board().child(menuTag);
    if (!menu) {
        const Ptr<Menu> made = create<Menu>();
        board().add(made, 0, menuTag);
        menu = made.get();
    }
    menu->add(item, 0, tag);
    item->name = tag == Tag::Close ? "close" : tag == Tag::Ok ? "ok" : "";
    // If several are added with Press::Close, the last one has the back key.
    if (press == Press::Close)
        mBackTag = tag;
}

MenuItem *Panel::button(int tag) const {
    // Looks only in menus directly on the board and takes the first match, so a tag used in two
    // menus finds just one of its buttons.
    for (const NodePtr &node : const_cast<Panel *>(this)->board().children())
        if (const Menu *menu = dynamic_cast<const Menu *>(node.get()))
            if (MenuItem *item = menu->item(tag))
                return item;
    return nullptr;
}

void Panel::changeButton(int tag, std::string_view file, bool enabled) {
    if (MenuItem *item = button(tag)) {
        item->setPictures(inLanguage(file));
        item->setEnabled(enabled);
    }
}

void Panel::pressed(MenuItem &item, Press press) {
    // Read at the press and not when the button was made, because the tag may be changed while it
    // is shown; Tag::Off makes it dead.
    const int tag = item.tag;
    Screen *screen = Screen::of(*this);
    if (tag == Tag::Off || (screen && !screen->admits(tag)))
        return;
    if (screen && screen->isBeingRead() && press != Press::Close)
        return;
    showPress(item);
    if (Tutorial *tutorial = screen ? screen->tutorial() : nullptr)
        tutorial->next();
    // Without a screen there is nobody to decide, so every press acts at once. Otherwise the
    // choice goes to the screen, and self keeps the panel alive until it has been dealt with.
    if (press == Press::Stay || !screen)
        menuClicked(tag);
    else
        screen->decide([self = Ptr<Panel>(this), tag] { self->menuClicked(tag); });
    ClsSound::playSound(Sound::Button); // last: it may just have switched sounds on or off
}
