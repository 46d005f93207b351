/*
 * Leads the player through a script, one step at a time, with mTutorialSubStep as the place in it.
 * updateGameTutorial() shows the current step as a lesson that it hands to the game, and the
 * lesson's callback moves on to the next. Where the player has to act, the game reports through
 * tapped(), found(), used() or taught(). After the last step the closing callback goes out.
 */
#include "puzzle/GameTutorial.h"

#include "core/Localized.h"
#include "core/ui/Tutorial.h"
#include "engine/Director.h"
#include "engine/SceneFile.h"
#include "engine/Sprite.h"
#include "puzzle/ItemBar.h"
#include "puzzle/PuzzleScene.h"

#include <algorithm>

namespace {

constexpr float SpeechHeight = 240, SpeechUnderFilm = 120;

// A tap that has led to nothing by then may be tried again.
constexpr float AnswerSeconds = 3;

// So long nobody speaks: an item plays by itself, or a find is enjoyed, its ring and its points.
constexpr float ItemSeconds = 1.5f, FindSeconds = 0.9f;

constexpr std::string_view Dark = "ui/tuto_alpha.webp", Cover = "ui/blkcover.webp";

const Hole nextButton{.at = {400, 40}, .handAt = {30, -30}, .handSize = 0.5f, .dark = Dark};

// One whose picture has its upper left corner there.
Hole openingAt(Vec2 corner, std::string_view picture, std::string_view dark) {
    // The sprite is made just to learn the size of the picture in the player's language. Heights
    // grow upwards, so the middle lies below the corner.
    const Size size = create<Sprite>(inLanguage(picture))->size;
    const Vec2 middle = corner + Vec2{size.width / 2, -size.height / 2};
    return {.at = middle, .picture = picture, .hand = {}, .dark = dark};
}

Hole itemButton(Vec2 place) {
    // The item bar has its buttons at 502 and 592, so 550 tells the left one from the right.
    const Vec2 corner{place.x < 550 ? 440.0f : 527.0f, 113};
    Hole hole = openingAt(corner, "tutorial/pop_item_alpha.webp", Cover);
    hole.hand = "ccbi/tuto_touch3.ccbi";
    // Measured from the middle of the hole: 35 to the left of the picture's upper right corner and
    // 105 below it. For a picture of 120 by 100 that is {25, -55}.
    hole.handAt = Vec2{hole.at.x - corner.x - 35, corner.y - hole.at.y - 105}; // by the picture's upper right
    hole.handSize = 0.5f;
    return hole;
}

} // namespace

GameTutorial::GameTutorial(PuzzleScene &game, int type, std::function<void()> closed)
    : mGame(game)
    , mScript(tutorialScript(type))
    , mTutorialTexts(loadTutorialTextData(type))
    , mClosed(std::move(closed)) {
    mTutorialTexts[0] = callByName(mTutorialTexts[0]);
}

bool GameTutorial::init() {
    // The first step calls back into the game, so it waits until init() has returned.
    after("begin", 0, [this] { updateGameTutorial(); });
    return Node::init();
}

// Past the end this gives Nothing, so taps and reports that come while the lesson closes find no
// step to act on.
int GameTutorial::step() const {
    return mTutorialSubStep < mScript.steps.size() ? mScript.steps[mTutorialSubStep]
                                                   : TutorialScript::Nothing;
}

// ---- what is shown

void GameTutorial::updateGameTutorial() {
    // Sent by a timer, so the call that finished the last step has returned before the owner hears
    // of the end.
    if (mTutorialSubStep >= mScript.steps.size())
        return after("close", 0, std::exchange(mClosed, nullptr));

    // Texts and steps share one index, so a step that shows no text still needs its place among
    // them.
    const std::string &text = mTutorialTexts[int(mTutorialSubStep)];
    showFilm(step() == TutorialScript::Film);
    switch (step()) {
    case TutorialScript::Say:
        return explain({.text = text, .height = SpeechHeight});
    case TutorialScript::Film:
        return explain({.text = text, .height = SpeechUnderFilm});
    case TutorialScript::Clock:
        return explain({.text = text,
                        .height = SpeechHeight,
                        .holes = {openingAt({0, 98}, "tutorial/tuto_alpha9.webp", Cover)}});
    case TutorialScript::Counters:
        return explain(
            {.holes = {openingAt({0, 154}, "sprite/%s/tuto_alpha4.webp", Dark)}, .looksOnly = true});
    case TutorialScript::Find:
    case TutorialScript::FindKey:
        return light(places(), true);
    case TutorialScript::UseItem:
        return explain({.holes = {itemButton(mGame.itemBar().placeOf(mScript.item))}});
    case TutorialScript::PressNext:
        return explain({.holes = {nextButton}});
    case TutorialScript::Play:
        // Tells the mode which of its exercises is due, from 0: in Say, Play, Say, Play the step
        // at index 3 has one Play before it and gets 1.
        return mGame.playLesson(
            int(std::count(mScript.steps.begin(), mScript.steps.begin() + long(mTutorialSubStep), step())));
    default:
        return taught();
    }
}

void GameTutorial::explain(const Lesson &lesson) {
    // This callback is one of two places where the step moves on; taught() moves it itself when no
    // lesson is shown.
    mGame.teach({lesson}, [this] {
        ++mTutorialSubStep;
        updateGameTutorial();
    });
}

void GameTutorial::light(const std::vector<Vec2> &places, bool pointing) {
    Lesson lesson;
    for (const Vec2 place : places) {
        lesson.holes.push_back({.at = place, .dark = Dark});
        if (!pointing)
            lesson.holes.back().hand = {};
    }
    explain(lesson);
}

void GameTutorial::showFilm(bool shown) {
    // The film runs on through neighbouring Film steps and goes with the first step of another
    // kind.
    if (!shown && mFilm)
        std::exchange(mFilm, nullptr)->removeFromParent();
    if (!shown || mFilm || mScript.film.empty())
        return;
    mFilm = create();
    playScene(*mFilm, inLanguage(mScript.film), {}, {400, 304});
    const Ptr<Sprite> frame = create<Sprite>(inLanguage("sprite/%s/tuto_preview.webp"));
    frame->position = {380, 320};
    mFilm->add(frame);
    add(mFilm);
}

// What the player has to find now.
std::vector<Vec2> GameTutorial::places() const {
    if (step() == TutorialScript::FindKey)
        return mGame.keyPoints();
    return step() == TutorialScript::Find ? mGame.hintPoints() : std::vector<Vec2>{};
}

// ---- what the player does

// All that is bright counts as its middle: nobody misses here. The hands make room for the mark.
void GameTutorial::tapped(Vec2 point) {
    const std::vector<Vec2> places = this->places();
    // Steps without places ignore taps, and so does the time while a find is being answered or
    // enjoyed; a second tap would otherwise start another check.
    if (places.empty() || isScheduled("answer") || isScheduled("watch"))
        return;
    director().acted();
    // Set before checkPiece(), so that a find reported from within it can still cancel the timer.
    // If nothing comes, the step is shown again, with its hands.
    after("answer", AnswerSeconds, [this] { updateGameTutorial(); });
    light(places, false);
    // The nearest place wins, however far the finger was: with places at 100 and 300 on one
    // height, a tap at 180 counts for the first.
    mGame.checkPiece(
        *std::ranges::min_element(places, {}, [&](Vec2 place) { return (place - point).length(); }));
}

void GameTutorial::found() {
    // The player also finds things in steps that the mode leads, and those must not move the
    // script on.
    if (step() == TutorialScript::Find || step() == TutorialScript::FindKey)
        watch(FindSeconds);
}

void GameTutorial::used(int item) {
    if (item != ActiveItem::GodFinger)
        return taught();
    watch(ItemSeconds);
}

// All is bright meanwhile.
void GameTutorial::watch(float seconds) {
    cancel("answer");
    // Removed without next(), so its callback does not move the step; when the time is up,
    // taught() finds no lesson and does it.
    if (Tutorial *shown = mGame.tutorial())
        shown->removeFromParent();
    after("watch", seconds, [this] { taught(); });
}

void GameTutorial::taught() {
    cancel("answer");
    // A lesson on show is told to go on, and its callback advances the step. Advancing here as
    // well would leave one out.
    if (Tutorial *shown = mGame.tutorial())
        return shown->next();
    ++mTutorialSubStep;
    updateGameTutorial();
}
