#pragma once

#include "map/Chart.h"

class MenuScene;

// An island of its own for some weeks, with up to 36 stages: candy or pumpkins. Nothing sails here; the map
// moves on. When all is won, its last page changes before the player's eyes, once.
class EventChart : public Chart {
public:
    explicit EventChart(MenuScene &map);

    bool isBehind() const override;
    void sailOn(std::function<void()> there) override;

private:
    bool init() override;
    Vec2 lastPage() const;
    void fill(MapPage &page) override;
    void putStage(MapPage &page, int stage);
    std::vector<Rect> sightsNear(Vec2 point) const override;
    void celebrate(std::function<void()> there);

    MenuScene &mMap;
    const struct Island &mIsland;
};
