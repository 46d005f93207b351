#pragma once

#include "core/ui/Popup.h"

// A stage before it is played: how, for what, and with which ship. In the race of the week it is one of its
// games, with those who play it too.
class GameReadyLayer : public Popup {
    bool init() override;
    void loadResource();
    void loadStage();
    void loadFilm();
    void loadStars();
    void showShip();
    void uncovered() override;
    void leaveStage();
    void menuClicked(int tag) override;
    void moveScene(int code) override { post(code); }

    // GameReadyWeek.cpp
    void loadWeek();
    void showWeek();
    void chooseTab(int tag);
    void answered(int command, bool ok) override;
    static void tellClosedGame();

    std::vector<NodePtr> mShip, mWeek; // what changes with the ship, and with the tab
    bool mLeaves = false;              // a themed world, if the player says so once more
};
