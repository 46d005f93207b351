#pragma once

#include "core/Localized.h"
#include "core/ui/DigitRow.h"
#include "core/ui/Photo.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"

#include <span>

// What stands on a screen. "%s" in a picture's name is the language folder.
struct Picture {
    std::string_view file;
    Vec2 at;
    int z = 0;
    Vec2 anchor{0, 1};
    float scale = 1;
    int tag = 0;
    bool hidden = false;
    std::string_view standIn{}; // shown when there is no such file: the server names pictures too
};

enum class Press {
    Ok,    // one choice only: no other button acts any more until the choice has been dealt with
    Close, // the same, and the back key presses it too
    Stay,  // a tab or a switch: acts at once, as often as it is pressed
};

struct Button {
    int tag;
    std::string_view file;
    Vec2 at;
    Press press = Press::Ok;
    Vec2 anchor{0, 1};
    bool hidden = false;
};

// A button without a picture.
struct Area {
    int tag;
    Rect rect;
    Press press = Press::Stay;
};

constexpr Color Brown{99, 31, 28}; // what most texts are written in

// Something that pictures, texts and buttons stand on, written down as tables: a screen, a popup, a row of a
// list.
class Panel : public Layer {
public:
    // A button with that tag, to change its picture, tag or visibility while it is shown.
    MenuItem *button(int tag) const;
    void changeButton(int tag, std::string_view file, bool enabled = true); // another picture for it

protected:
    // Where the content goes: a popup's is a board that opens and closes.
    virtual Node &board() { return *this; }

    Ptr<Sprite> addPicture(const Picture &picture);
    void addPictures(std::span<const Picture> pictures);
    Ptr<Label> addText(std::string_view text, Vec2 at, Size box, float size = 17, int z = 0);
    Ptr<Label> addText(std::string_view text, Vec2 at, const TextStyle &style, int z = 0,
                       Vec2 anchor = {0.5f, 0.5f});
    Ptr<DigitRow> addNumber(int64_t number, Vec2 at, const DigitStyle &style = {}, int z = 0);
    Ptr<Photo> addPhoto(std::string_view address, Vec2 at, Size box, int z = 0);
    void addButtons(int menuTag, std::span<const Button> buttons);
    void layOn(int tag, Node &thing); // what was added is that button's from now on, and moves with it
    void addAreas(int menuTag, std::span<const Area> areas);

    virtual void menuClicked(int /*tag*/) {}

    int mBackTag = 0; // what the back key chooses: set by a button with Press::Close

private:
    friend class Screen;
    void addItem(int menuTag, const Ptr<MenuItem> &item, int tag, Press press);
    void pressed(MenuItem &item, Press press);
};
