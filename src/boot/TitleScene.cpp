/*
 * Plays the story and the title as chains of animations, where an end or a tap starts the next
 * link. IntroScene shows an opening, swaps it for the story at a tap, adds its button when the
 * story ends and goes to the title from there. TitleScene runs a first background, then a second
 * one with the logo, and takes taps once the logo has finished. Both offer a hot spot just while a
 * tap would do something.
 */
#include "boot/TitleScene.h"

#include "boot/WayIn.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/words/Start.h"
#include "engine/Director.h"

namespace {

constexpr Vec2 Middle{400, 240}, Logo{606, 350}, Prompt{400, 91};
constexpr int StoryZ = -1000;

const Button startButton[] = {{Tag::Intro, "sprite/%s/bt_intro.png", {301, 183}}};

} // namespace

bool IntroScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Intro);
    ClsSound::playBgm(Music::Main);
    mOpening = playScene(*this, inLanguage("ccbi/%s/intro_s.ccbi"), "intro", Middle, {.z = StoryZ});
    return true;
}

std::vector<Vec2> IntroScene::hotSpots() const {
    return mOpening ? std::vector{Middle} : std::vector<Vec2>();
}

void IntroScene::tapped(Vec2) {
    if (!mOpening)
        return;
    director().acted();
    // The exchange empties mOpening before the node goes, so a second tap stops at the check above
    // and can't start the story twice.
    std::exchange(mOpening, nullptr)->removeFromParent();
    playScene(*this, inLanguage("ccbi/%s/intro.ccbi"), "intro", Middle,
              {.z = StoryZ, .onEnd = [this] { addButtons(MenuTag::Intro, startButton); }, .stays = true});
}

void IntroScene::menuClicked(int) {
    toTitle();
}

bool TitleScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Title);
    ClsSound::playBgm(Music::Main);
    playScene(*this, "ccbi/title_bg0.ccbi", "title", Middle, {.onEnd = [this] {
        playScene(*this, "ccbi/title_bg.ccbi", "title", Middle);
        playScene(*this, inLanguage("ccbi/%s/title_logo.ccbi"), "title_logo", Logo,
                  {.onEnd =
                       [this] {
                           // Set when the logo has ended, together with the prompt: until then
                           // tapped ignores the player.
                           mStands = true;
                           playScene(*this, inLanguage("ccbi/%s/title_touch.ccbi"), "title_touch", Prompt,
                                     {.z = 1});
                       },
                   .stays = true});
    }});
    return true;
}

std::vector<Vec2> TitleScene::hotSpots() const {
    return mStands ? std::vector{Middle} : std::vector<Vec2>();
}

void TitleScene::tapped(Vec2) {
    // A second tap while the scenes change would otherwise ask for ConnectScene again.
    if (!mStands || director().isChanging())
        return;
    director().acted();
    wayIn::afterTitle();
}
