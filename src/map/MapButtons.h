#pragma once

#include "core/ui/Panel.h"

class MenuScene;

std::vector<Rect> iconsOverMap(); // that are there now, and those of the worlds

// The buttons at the map's edges: what they are, when they are there and where they lead is one table.
class MapButtons : public Panel {
public:
    explicit MapButtons(MenuScene &map)
        : mMap(map) {}

private:
    bool init() override;
    void menuClicked(int tag) override;
    void look();
    void glint();

    MenuScene &mMap;
    Ptr<Label> mTimeLeft; // of the race
};
