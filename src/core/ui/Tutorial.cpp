/*
 * Leads the player through a list of lessons. The first is shown by begin; each next, called after
 * a tap or from outside, moves mNow on and rebuilds the spotlight and the gull. After the last one
 * the layer leaves its parent and calls what follows. The free functions keep the running
 * tutorial's number and step in ClsProfile and fit the player's name into its texts.
 */
#include "core/ui/Tutorial.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/Localized.h"
#include "core/ui/Panel.h"
#include "core/ui/Popup.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"

#include <utility>
#include <vector>

namespace {

constexpr float FadeSeconds = 0.1f;    // of the dark, as popups have it
constexpr float AnswerSeconds = 0.15f; // what a tap has led to is there by then

} // namespace

Tutorial::Tutorial(std::vector<Lesson> lessons, std::function<void()> learnt)
    : mLessons(std::move(lessons))
    , mLearnt(std::move(learnt)) {}

bool Tutorial::init() {
    touchable = true;
    locksLists = true;
    return Layer::init();
}

// Once a spotlight is there this does nothing, so a second call can't build the lesson anew.
void Tutorial::begin() {
    if (!mSpotlight)
        show();
}

const Lesson *Tutorial::lesson() const {
    return mNow < mLessons.size() ? &mLessons[mNow] : nullptr;
}

void Tutorial::next() {
    ++mNow;
    if (lesson())
        return show();
    // Needs parent(), so it has to come before the removal.
    leaveDark(*parent(), mSpotlight, z(), Popup::topmost() ? 0 : AnswerSeconds); // popups have their own
    removeFromParent();
    // Emptied before the call, so that what follows can't be run a second time from here.
    if (const auto learnt = std::exchange(mLearnt, nullptr))
        learnt();
}

void Tutorial::show() {
    removeAllChildren();
    mGull = nullptr;
    const Lesson *lesson = this->lesson();
    if (!lesson)
        return;
    add(mSpotlight = create<Spotlight>(lesson->holes));
    // Only the first lesson fades in, from the opacity that takeDark returns; later ones replace a
    // dark that is there already.
    if (mNow == 0) {
        mSpotlight->opacity = takeDark(*parent());
        mSpotlight->run(fadeTo(FadeSeconds, 1));
    }
    if (const auto shown = lesson->shown)
        shown();
    if (lesson->text.empty())
        return;

    const Ptr<Layer> gull = create<Layer>();
    playScene(*gull, "ccbi/tuto_bird.ccbi", "tuto_bird", {400, lesson->height});
    const Ptr<Label> words =
        create<Label>(lesson->text, TextStyle{.size = 16, .most = 28, .color = Brown, .box = {340, 80}});
    words->position = {380, lesson->height};
    gull->add(words, 1);
    gull->scale = {0, 0};
    gull->opacity = 0;
    // Pops up within 0.15 s: to 1.2 times its size while it fades in, then back to 1. As long as
    // this runs, touchEnded ignores taps.
    gull->run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
    add(gull, 1);
    mGull = gull;
}

// ---- touches

bool Tutorial::waitsForTap() const {
    const Lesson *lesson = this->lesson();
    return lesson && !lesson->button && (lesson->looksOnly || !lesson->text.empty());
}

// True keeps the touch here: before begin, while a tap leads on, and in the dark. A touch in a
// hole is let through to what lies beneath.
bool Tutorial::touchBegan(const Touch &touch) {
    return !mSpotlight || waitsForTap() || !mSpotlight->isBright(touch.position);
}

void Tutorial::touchEnded(const Touch &) {
    if (!mSpotlight || !waitsForTap() ||
        (mGull && mGull->runningActions())) // a tap that came too soon was not for this text
        return;
    director().acted();
    next();
}

std::vector<Vec2> Tutorial::hotSpots() const {
    std::vector<Vec2> spots;
    if (const Lesson *lesson = this->lesson(); lesson && !waitsForTap())
        for (const Hole &hole : lesson->holes) {
            // A swipe gives two points, its start and its end: a hole at {100, 200} with the usual
            // handAt adds {157, 155}.
            spots.push_back(hole.at);
            if (hole.swiped)
                spots.push_back(hole.at + hole.handAt);
        }
    return spots.empty() ? std::vector<Vec2>{{400, 240}} : spots;
}

std::string callByName(std::string text) {
    const ClsProfile &player = ClsProfile::get();
    if (player.mGuestFlag != 1)
        return formatText(text, ClsPublic::shortName(player.mNickname));
    // The comma goes with the placeholder, on whichever side it stands. The wide comma takes
    // several bytes, and size() counts them all.
    for (const std::string_view name : {"，%s", "%s，"})
        if (const size_t at = text.find(name); at != std::string::npos)
            text.erase(at, name.size());
    return text;
}

std::string tutorialText(int step) {
    return callByName(ClsProfile::get().mTutorialText[step]);
}

void beginTutorial(int tutorial) {
    ClsProfile &player = ClsProfile::get();
    player.mMenuTutorialActive = 1;
    player.mTutorialNo = tutorial;
    ClsPublic::get().loadTutorialTextData();
}

bool isTaught(int tutorial) {
    const ClsProfile &player = ClsProfile::get();
    return player.mMenuTutorialActive && player.mTutorialNo == tutorial;
}

void endTutorial() {
    ClsProfile &player = ClsProfile::get();
    // With the flag at 0, isTaught is false for every number, even for -1.
    player.mMenuTutorialActive = 0;
    player.mTutorialNo = -1;
}

void finishStep(int step) {
    ClsProfile::get().mMenuTutorialStep = stepAfter(step);
    endTutorial();
}
