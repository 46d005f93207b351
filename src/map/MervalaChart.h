#pragma once

#include "map/Chart.h"

class MenuScene;

// A chapter of Mervala's world: a drawn map with pins. A little flag marks the next one.
class MervalaChart : public Chart {
public:
    explicit MervalaChart(MenuScene &map);

    bool isBehind() const override;
    void sailOn(std::function<void()> there) override;

private:
    void fill(MapPage &page) override;
    void putStage(MapPage &page, int stage);

    MenuScene &mMap;
};
