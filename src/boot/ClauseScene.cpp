/*
 * Shows two pages of terms as web sheets of the phone and lets the player go on once both boxes
 * are ticked. A tap on a box flips its tick and fades the grey button; OK then waits for
 * registration. Both ways out go through shut, which hands the choice to close, and moveScene
 * calls the owner's function only for Accepted.
 */
#include "boot/ClauseScene.h"

#include "core/ClsAndroid.h"
#include "core/ClsKakao.h"
#include "core/Phone.h"
#include "core/Settings.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Action.h"

namespace {

enum Choice { Cancelled, Accepted };
// Less FirstBox, a tag is the index into mTicked and mMarks.
enum { FirstBox = 1, SecondBox = 2 }; // tags

const Area areas[] = {
    {FirstBox, {40, 60, 50, 40}},
    {SecondBox, {420, 60, 50, 40}},
    {Tag::Close, {115, 10, 185, 55}, Press::Close},
    {Tag::Ok, {505, 10, 185, 55}},
};

void takeSheetsOff() {
    ClsKakao::freeWebView_ForAndroid();
    ClsKakao::freeWebView_ForAndroid2();
}

} // namespace

bool ClauseScene::init() {
    if (!Popup::init())
        return false;
    addPicture({"clause/clause.png", {0, 480}});
    const Vec2 boxes[] = {{61, 84}, {448, 84}};
    for (int box = 0; box < 2; ++box)
        mMarks[box] = addPicture(
            {.file = "clause/check.png", .at = boxes[box], .z = 1, .anchor = {0.5f, 0.5f}, .hidden = true});
    mGreyButton = addPicture({"clause/bt_agree_gray.png", {505, 11}, 0, {0, 0}});
    addAreas(MenuTag::Login, areas);
    callPhone("displayWebView_", "(Ljava/lang/String;)V", {gameSettings().messengerTerms});
    callPhone("displayWebView_2", "(Ljava/lang/String;)V", {gameSettings().gameTerms});
    return true;
}

// The phone takes its pages off a moment later: they go first.
void ClauseScene::shut(int choice) {
    takeSheetsOff();
    close(choice);
}

// Covers a departure that didn't go through shut.
void ClauseScene::left() {
    takeSheetsOff();
    Popup::left();
}

void ClauseScene::menuClicked(int tag) {
    if (tag == Tag::Close)
        return shut(Cancelled);
    if (tag == FirstBox || tag == SecondBox) {
        const int box = tag - FirstBox;
        // The tick flips first, and the mark takes the new value.
        mMarks[box]->visible = mTicked[box] = !mTicked[box];
        mMarks[box]->scale = {0, 0};
        mMarks[box]->run(sequence(scaleTo(0.1f, 1.3f), scaleTo(0.05f, 1)));
        // Without this, a second quick tap would leave two fades pulling at the button.
        mGreyButton->stopActions();
        mGreyButton->run(fadeTo(0.15f, mTicked[0] && mTicked[1] ? 0 : 1)); // the live one lies beneath
        return;
    }
    // What remains is OK, which does nothing until both are ticked.
    if (!mTicked[0] || !mTicked[1])
        return;
    startWaiting();
    // The Ptr keeps the popup alive until the answer comes.
    ClsAndroid::whenRegistered([self = Ptr<ClauseScene>(this)] {
        self->endWaiting();
        self->shut(Accepted);
    });
}

void ClauseScene::moveScene(int choice) {
    if (choice == Accepted)
        mAccepted();
}
