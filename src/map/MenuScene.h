#pragma once

#include "core/Modes.h"
#include "core/ui/Screen.h"
#include "map/Chart.h"
#include "map/SideMenu.h"

// The world map, where the player is between two games. In a step in which it is idle, the first greeting
// that has something to say says it (Greetings.cpp). When none has, the map is the player's.
class MenuScene : public Screen {
public:
    static NodePtr scene();

    void enterStage(int stage, int gameType); // asks what it wants and shows that; in the race a WeekGame
    void sailTo(int playType);                // to another map
    void explain(int tutorial);               // MapTutorials.cpp
    void rewardTour();                        // for having learnt the map
    Chart &chart() const { return *mChart; }
    SideMenu &sideMenu() const { return *mSideMenu; }

    // Asks the server under a spinner. A refusal has been told by then.
    void ask(int command, std::function<void(bool ok)> answered = {}, const About &about = {});

    void forgetStage(); // none is looked at any more

    // The Tag of something on a page that opens before the player's eyes: it isn't there yet.
    int opens = 0;
    bool askedToRate = false, askedForTourCoins = false; // on this visit

    // The map was made after a lost game, which has not been shown yet.
    bool lostGame = false;

private:
    bool init() override;
    void greet();
    void doNotification(int code) override;
    void answered(int command, bool ok) override;
    bool backPressed() override;
    void tapped(Vec2 point) override;

    Ptr<Chart> mChart;
    Ptr<SideMenu> mSideMenu;
    std::map<int, std::function<void(bool)>> mAnswered; // by command
};
