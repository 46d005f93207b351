#include "core/ui/Screen.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/Steps.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Spinner.h"
#include "engine/Action.h"

namespace {

constexpr Color Brown{99, 31, 28};

// A press is seen before it acts.
constexpr float PressSeconds = 0.05f;

constexpr float TapSlop = 20;
constexpr int SpinnerZ = 1000;

} // namespace

bool Screen::init() {
    touchable = true;
    hear("notification", [this](const std::string &code) { doNotification(std::atoi(code.c_str())); });
    return Layer::init();
}

// ---- what stands on it

Ptr<Sprite> Screen::addPicture(const Picture &picture) {
    const Ptr<Sprite> sprite = create<Sprite>(inLanguage(picture.file));
    sprite->position = picture.at;
    sprite->anchor = picture.anchor;
    sprite->scale = {picture.scale, picture.scale};
    sprite->visible = !picture.hidden;
    board().add(sprite, picture.z, picture.tag);
    return sprite;
}

void Screen::addPictures(std::span<const Picture> pictures) {
    for (const Picture &picture : pictures)
        addPicture(picture);
}

Ptr<Label> Screen::addText(std::string_view text, Vec2 at, Size box, float size, int z) {
    return addText(text, at, {.size = size, .color = Brown, .box = box}, z);
}

Ptr<Label> Screen::addText(std::string_view text, Vec2 at, const TextStyle &style, int z, Vec2 anchor) {
    const Ptr<Label> label = create<Label>(text, style);
    label->position = at;
    label->anchor = anchor;
    board().add(label, z);
    return label;
}

void Screen::addButtons(int menuTag, std::span<const Button> buttons) {
    for (const Button &button : buttons) {
        const Press press = button.press;
        const Ptr<MenuItem> item = create<MenuItem>(inLanguage(button.file), std::string_view{},
                                                    [this, press](MenuItem &item) { pressed(item, press); });
        item->position = button.at;
        item->anchor = button.anchor;
        item->visible = !button.hidden;
        addItem(menuTag, item, button.tag, press);
    }
}

void Screen::addAreas(int menuTag, std::span<const Area> areas) {
    for (const Area &area : areas) {
        const Press press = area.press;
        const Ptr<MenuItem> item = create<MenuItem>(Size{area.rect.width, area.rect.height},
                                                    [this, press](MenuItem &item) { pressed(item, press); });
        item->position = {area.rect.x, area.rect.y};
        item->anchor = {0, 0};
        addItem(menuTag, item, area.tag, press);
    }
}

void Screen::addItem(int menuTag, const Ptr<MenuItem> &item, int tag, Press press) {
    Node *menu = board().child(menuTag);
    if (!menu) {
        const Ptr<Menu> made = create<Menu>();
        board().add(made, 0, menuTag);
        menu = made.get();
    }
    menu->add(item, 0, tag);
    if (press == Press::Close)
        mBackTag = tag;
}

MenuItem *Screen::button(int tag) const {
    for (const NodePtr &node : const_cast<Screen *>(this)->board().children())
        if (const Menu *menu = dynamic_cast<const Menu *>(node.get()))
            if (MenuItem *item = menu->item(tag))
                return item;
    return nullptr;
}

// ---- what the player does

void Screen::pressed(MenuItem &item, Press press) {
    if (mChosen || !acceptsChoices())
        return;
    ClsSound::playSound(Sound::Button);
    item.run(sequence(scaleTo(0.06f, 1.08f), scaleTo(0.08f, 1)));
    const int tag = item.tag;
    if (press == Press::Stay)
        return menuClicked(tag);
    mChosen = true;
    after("choice", PressSeconds, [this, tag] {
        mChosen = false;
        menuClicked(tag);
    });
}

void Screen::pressButton(int tag) {
    if (MenuItem *item = button(tag))
        item->choose();
}

bool Screen::backPressed() {
    if (!mBackTag || mChosen || !acceptsChoices() || ClsProfile::get().mMenuTutorialActive)
        return false;
    menuClicked(mBackTag);
    return true;
}

void Screen::touchEnded(const Touch &touch) {
    if (acceptsChoices() && (touch.position - touch.start).length() < TapSlop)
        tapped(touch.position);
}

// ---- the server

void Screen::startWaiting() {
    if (mWaits++)
        return;
    mSpinner = create<Spinner>();
    add(mSpinner, SpinnerZ);
}

void Screen::endWaiting() {
    if (mWaits == 0 || --mWaits)
        return;
    std::exchange(mSpinner, nullptr)->removeFromParent();
}

void Screen::request(int command, const Track &track) {
    Screen *asker = heir();
    if (asker && asker != this)
        return asker->request(command, track);
    int &step = ClsPublic::get().mFuncCase;
    const int found = step;
    step = Step::Answer;
    startWaiting();
    const Ptr<Screen> self = this;
    askServer(command, track, [self, found](const Outcome &outcome) {
        self->endWaiting();
        if (Screen *receiver = self->heir())
            receiver->hearAnswer(outcome, found);
    });
}

void Screen::hearAnswer(const Outcome &outcome, int found) {
    int &step = ClsPublic::get().mFuncCase;
    step = mGoesBySteps && outcome.step >= 0 ? outcome.step : found;
    if (!outcome.ok && !hasRuleFor(outcome.command, outcome.result)) {
        step = found;
        showMessage(localized("NETWORK_ERR_MSG4"));
    }
    answered(outcome.command, outcome.ok);
}

Screen *frontScreen() {
    if (Popup *top = Popup::topmost())
        return top;
    Node *scene = director().runningScene();
    if (!scene)
        return nullptr;
    Screen *screen = dynamic_cast<Screen *>(scene);
    return screen ? screen : scene->child<Screen>(Tag::Held);
}
