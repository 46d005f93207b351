/*
 * Puts together the lists of lessons for the popup about a stage and the one about items. A lesson
 * that led here from the map goes first; for items, a gift of the stage comes next, and otherwise
 * the list is empty. Texts are looked up while a list is being built, so readTexts has to run
 * before the first call of says.
 */
#include "stage/StageLessons.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/Localized.h"
#include "core/state/Play.h"
#include "core/words/Stage.h"
#include "engine/Sprite.h"
#include "stage/Launch.h"
#include "stage/rules/StartItems.h"

namespace {

// ---- what is shown

const Hole starsAndGoal{.at = {233, 154}, .picture = "tutorial/tuto_alpha3.webp"};
const Hole card{.at = {654, 218.5f}, .picture = "tutorial/tuto_alpha12.webp", .handAt = {53, -111.5f}};

Hole readyButton() {
    return {.at = {629.5f, 70},
            .button = create<Sprite>(inLanguage("sprite/%s/bt_ready.png")),
            .handAt = {70, -50}};
}

Hole startButton() {
    const Ptr<Sprite> button =
        create<Sprite>(inLanguage(costsKeys() ? "sprite/%s/bt_start_h.png" : "sprite/%s/bt_start.png"));
    // This is a second button, made for the lesson, so the keys have to be written on it as well
    // as on the popup's own.
    writeKeys(*button);
    return {.at = {627, 69}, .button = button, .handAt = {70, -50}};
}

Hole slotFor(int item) {
    // These are the places of the slots in SelItemLayer: item 3 is in slot 1, so x is 145 + 170 =
    // 315. If the slots move there, this must follow.
    return {.at = {145 + 170 * float(slotOf(item)), 218.5f},
            .picture = "tutorial/tuto_alpha12.webp",
            .handAt = {23, -101.5f}};
}

// ---- what happens

Lesson says(int text) {
    return {.text = tutorialText(text)};
}

Lesson looksAt(Hole hole, Vec2 hand = {80, -105.5f}) {
    hole.hand = "ccbi/tuto_touch2.ccbi";
    hole.handAt = hand;
    return {.holes = {hole}, .looksOnly = true};
}

Lesson presses(int button, const Hole &hole) {
    return {.holes = {hole}, .button = button};
}

// It names no button to press and isn't marked as only looking, so something else has to move it
// on. For the card that is cardAnswered, once the new card is shown.
Lesson waitsFor(Hole hole) {
    hole.hand = {};
    return {.holes = {hole}};
}

void readTexts(int tutorial) {
    // The number is set first, so that the texts loaded are those of this tutorial.
    ClsProfile::get().mTutorialNo = tutorial;
    ClsPublic::get().loadTutorialTextData();
}

// The one that has led here from the map; -1: none.
int fromMap() {
    const ClsProfile &player = ClsProfile::get();
    if (!player.mMenuTutorialActive)
        return -1;
    readTexts(player.mTutorialNo);
    return player.mTutorialNo;
}

} // namespace

std::vector<Lesson> stageInfoLessons() {
    switch (fromMap()) {
    case FirstStep::FirstStage:
        return {says(4), looksAt(starsAndGoal, {195, -50}), says(6), presses(Tag::Ready, readyButton())};
    case FirstStep::HiddenStage:
        return {says(3), looksAt(starsAndGoal, {195, -50}), says(5), presses(Tag::Ready, readyButton())};
    default:
        return {};
    }
}

std::vector<Lesson> itemLessons() {
    switch (fromMap()) {
    case FirstStep::FirstStage:
        return {says(8), presses(Tag::Start, startButton())};
    case FirstStep::HiddenStage:
        return {says(7), presses(Tag::Start, startButton())};
    default:
        break;
    }
    // Reached when no lesson came from the map, or one that has nothing to say about items.
    const StartGift *gift = giftOfStage();
    if (!gift)
        return {};
    readTexts(gift->step);
    // A gift with an item leads to that item's button; one without an item is the card.
    if (gift->item)
        return {looksAt(slotFor(gift->item)),
                says(1),
                says(2),
                says(3),
                presses(Tag::Item + gift->item - 1, slotFor(gift->item)),
                presses(Tag::Start, startButton())};
    if (ClsPublic::get().mPlay->mCompassCardId != -1) // it was drawn, but the game didn't begin
        return {says(6), presses(Tag::Start, startButton())};
    // Text 6 speaks of the drawn card, hence the waiting step between the press and it. With a
    // card already held, the list above starts right there.
    return {looksAt(card),
            says(1),
            says(2),
            says(3),
            presses(Tag::BuyCard, card),
            waitsFor(card),
            says(6),
            presses(Tag::Start, startButton())};
}
