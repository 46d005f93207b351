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

    // The pages that have opened last light up, and the player sees it.
    void openSea(std::function<void()> seen);
    void shipComes(std::function<void()> there); // the player's first one

private:
    bool init() override;
    void left() override;
    void open();
    void fill(MapPage &page) override;
    std::vector<Rect> sightsNear(Vec2 point) const override;
    void fillEnd(MapPage &page) const;
    void showCleared(int stage);

    MenuScene &mMap;
    Ptr<MapShip> mShip;
    const int mPages; // those that the server has opened; above them lies the end of the world
};
