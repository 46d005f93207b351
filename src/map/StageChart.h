#pragma once

#include "map/Chart.h"
#include "map/MapShip.h"
class MenuScene;

// The sea with all its stages. The player's ship lies at the next one.
class StageChart : public Chart {
public:
    explicit StageChart(MenuScene &map);

    bool isBehind() const override;
    void sailOn(std::function<void()> there) override;

private:
    bool init() override;
    void open();
    void fill(MapPage &page) override;
    void fillEnd(MapPage &page) const;

    MenuScene &mMap;
    Ptr<MapShip> mShip;
    const int mPages; // those that the server has opened; above them lies the end of the world
};
