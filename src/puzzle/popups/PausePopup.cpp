/*
 * Lets the player go on, retry or give up. The tag of the clicked button is itself the value given
 * to close(), and moveScene() translates it into the PauseChoice that the caller receives.
 */
#include "core/ClsPublic.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "puzzle/GamePopups.h"
#include "puzzle/GamePublic.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_small_2.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {371, 401}, -900},
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close},
    {Tag::GoOn, "sprite/%s/bt_pause_1.png", {258, 316}},
    {Tag::Retry, "sprite/%s/bt_pause_2.png", {258, 232}},
    {Tag::GiveUp, "sprite/%s/bt_pause_3.png", {258, 152}},
};

class PausePopup : public Popup {
public:
    explicit PausePopup(std::function<void(PauseChoice)> closed)
        : mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        addPictures(pictures);
        addButtons(MenuTag::Pause, buttons);
        if (isThemed(ClsPublic::get().mPlayType)) { // the map that follows has no such stage
            // This has to follow addButtons(), which makes the button that is looked up here. It
            // stays visible with its "off" picture but can't be pressed.
            MenuItem &retry = *button(Tag::Retry);
            retry.setPictures(inLanguage("sprite/%s/bt_pause_2_off.png"));
            retry.setEnabled(false);
        }
        return true;
    }
    void menuClicked(int tag) override { close(tag); }
    void moveScene(int choice) override {
        // Whatever isn't Retry or GiveUp counts as going on, so the x in the corner resumes the
        // game just like the GoOn button.
        mClosed(choice == Tag::Retry    ? PauseChoice::Retry
                : choice == Tag::GiveUp ? PauseChoice::GiveUp
                                        : PauseChoice::GoOn);
    }

    std::function<void(PauseChoice)> mClosed;
};

} // namespace

void loadPauseScene(Screen &scene, std::function<void(PauseChoice)> closed) {
    scene.add(create<PausePopup>(std::move(closed)), 510);
}
