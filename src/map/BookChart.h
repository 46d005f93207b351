#pragma once

#include "map/Chart.h"

class MenuScene;

// A chapter of Hollo's world: a book with one or two leaves to turn. A balloon flies from stage to stage.
class BookChart : public Chart {
public:
    explicit BookChart(MenuScene &map);

    bool isBehind() const override;
    void sailOn(std::function<void()> there) override;

private:
    bool init() override;
    void fill(MapPage &page) override;
    void touchEnded(const Touch &touch) override;
    void putStage(MapPage &page, int stage);
    void turnTo(int leaf, std::function<void()> turned = {});

    MenuScene &mMap;
    NodePtr mBalloon;
};
