#pragma once

#include "core/ui/Spotlight.h"
#include "engine/Layer.h"

#include <functional>
#include <string>

// One step of a tutorial: the gull says something, or something is shown, or both.
struct Lesson {
    std::string text;        // empty: she is away
    float height = 240;      // where she speaks
    std::vector<Hole> holes; // what stays bright; none: all is dark

    // What has to be pressed in there: a button of the screen, which then leads on. Without one a tap
    // anywhere leads on from a text, and a silent step waits for `next`, as when a difference is to be found.
    int button = 0;
    bool looksOnly = false; // a tap leads on from a silent step too

    std::function<void()> shown{}; // when it is: a menu opens by itself, for instance
};

// The captain gull explains something to a new player. What is dark can't be touched. Screens say
// `teach(lessons)`, and nobody has to switch anything off.
class Tutorial : public Layer {
public:
    Tutorial(std::vector<Lesson> lessons, std::function<void()> learnt);

    void begin();                 // until then it only keeps touches off
    const Lesson *lesson() const; // the one that is shown; none when it is over
    void next();

    std::vector<Vec2> hotSpots() const override;

protected:
    bool init() override;
    bool touchBegan(const Touch &touch) override;
    void touchEnded(const Touch &touch) override;

private:
    void show();
    bool waitsForTap() const;

    std::vector<Lesson> mLessons;
    std::function<void()> mLearnt;
    size_t mNow = 0;
    Ptr<Spotlight> mSpotlight;
    NodePtr mGull;
};

// With the player's name in the place of "%s". A guest has none: "嗨，%s！" greets him with "嗨！".
std::string callByName(std::string text);

// Text `step` of the tutorial that runs, counted from 0.
std::string tutorialText(int step);

// A FirstStep, or a FirstTime of the worlds. Some lead from one screen to the next, which goes on teaching
// and ends them; a step that is finished makes room for the next one.
void beginTutorial(int tutorial);
bool isTaught(int tutorial);
void endTutorial();
void finishStep(int step);
