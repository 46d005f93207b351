#pragma once

#include "engine/Node.h"
#include "puzzle/rules/Tutorials.h"

#include <functional>

class PuzzleScene;
struct Lesson;

// The gull explains a game, an obstacle or an item when the player meets it first. Only what she points at
// can be touched, and the game hears of it.
class GameTutorial : public Node {
public:
    GameTutorial(PuzzleScene &game, int type, std::function<void()> closed);

    void tapped(Vec2 point); // on the pictures
    void found();            // it has been shown
    void taught();           // a step that the mode led through is done

    bool lets(int item) const { return step() == TutorialScript::UseItem && item == mScript.item; }
    void used(int item);
    bool isPlayed() const { return step() == TutorialScript::Play; } // the mode lets the player do something
    int step() const;

private:
    bool init() override;
    void updateGameTutorial();
    void explain(const Lesson &lesson);
    void light(const std::vector<Vec2> &places, bool pointing);
    void watch(float seconds);
    void showFilm(bool shown);
    std::vector<Vec2> places() const;

    PuzzleScene &mGame;
    const TutorialScript &mScript;
    Slots<std::string, 20> mTutorialTexts;
    std::function<void()> mClosed;
    size_t mTutorialSubStep = 0;
    NodePtr mFilm;
};
