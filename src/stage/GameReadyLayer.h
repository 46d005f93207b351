#pragma once

#include "core/ui/Popup.h"

// A stage before it is played: how, for what, and with which ship. In the race of the week it is one of its
// games, with those who play it too.
class GameReadyLayer : public Popup {
public:
    static NodePtr scene() { return holderOf<GameReadyLayer>(); }

private:
    bool init() override;
    void loadResource();
    void loadStage();
    void loadFilm();
    void loadStars();
    void loadTheme(int world);
    void showShip();

    void uncovered() override { showShip(); }
    void menuClicked(int tag) override;
    void moveScene(int code) override { post(code); }

    std::vector<NodePtr> mShip; // what changes with it
};
