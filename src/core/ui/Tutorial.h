#pragma once

#include "core/ui/Spotlight.h"
#include "engine/Label.h"

#include <string>

// One step of a tutorial: the gull says something, or something is shown, or both.
struct Lesson {
    std::string text;        // empty: she is away
    float height = 240;      // where she speaks
    std::vector<Hole> holes; // what stays bright; none: all is dark
    int button = 0;          // the only one that can be pressed, and it leads on; 0: a tap anywhere does
};

// The captain gull explains something to a new player. Screens say `teach(lessons)`, and all else is done for
// them; who counts taps in a way of its own, such as a game, shows it and calls `next`.
class Tutorial : public Node {
public:
    explicit Tutorial(std::vector<Lesson> lessons);

    const Lesson *lesson() const; // the one that is shown; none when it is over
    bool isReadable() const;      // long enough there for a tap to be meant for it
    void next();

private:
    void show();

    std::vector<Lesson> mLessons;
    size_t mNow = 0;
    NodePtr mGull;
};

// Text `step` of the tutorial that runs, counted from 0, with the player's name where it belongs.
std::string tutorialText(int step);
