#pragma once

#include "core/FirstSteps.h"
#include "core/Modes.h"
#include "core/Slots.h"

#include <string>
#include <string_view>
#include <vector>

struct StageBlock;

// What the gull explains to a player who meets a game, an obstacle or an item first. A tutorial's type is a
// FirstTime.

// The one that a game begins with; -1: there is nothing new in it.
int tutorialToBegin(int gameType, int playType, int stageNumber, const StageBlock &stage);

bool comesWithGift(int type); // it is over once it begins: nobody gets the gift twice

// What happens step by step. Step 3 says the third text, where it says something.
struct TutorialScript {
    enum Step {
        Nothing, // this one is left out
        Say,
        Film,     // says it under a small film of how it is played
        Counters, // shows what is counted at the bottom of the screen
        Clock,    // says it with the time still bright
        Find,     // the player finds a difference, or whatever the game is about
        FindKey,
        UseItem,
        PressNext, // the button of the games that have one
        Play,      // the mode shows something of its own, or lets the player do it
    };
    int type;
    std::string_view film;
    std::vector<Step> steps;
    int item = None;       // a present, to be tried at once
    bool practice = false; // its picture is put away afterwards

    bool has(Step step) const;
};
const TutorialScript &tutorialScript(int type);

// The texts, by step. The first one may greet the player: "%s" is his name.
Slots<std::string, 20> loadTutorialTextData(int type);

// The picture that is always played with a stage's tutorial, and what the gull points at in it.
struct TutorialImage {
    std::string img_name;           // empty: any picture will do
    std::vector<int> diff_img_name; // easy spots, in the order in which they are found
    int key_name = -1;
};
TutorialImage loadTutorialData(int type, int stageNumber);
