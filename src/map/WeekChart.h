#pragma once

#include "map/Chart.h"

#include <bitset>

class MenuScene;

// The harbour of the week's race: a buoy for each of its games, the hall of fame and what there is to win.
class WeekChart : public Chart {
public:
    explicit WeekChart(MenuScene &map);

private:
    bool init() override;
    void fill(MapPage &page) override;
    void putGame(MapPage &page, int game);
    void putLeader(MapPage &page, Vec2 at, const std::string &userId);
    void putHall(MapPage &page);
    void enter(int game);
    void openHall();

    MenuScene &mMap;
    std::bitset<8> mOpens; // games whose lock opens now
    Ptr<Label> mTime;
};
