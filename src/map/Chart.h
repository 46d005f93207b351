#pragma once

#include "core/ui/Panel.h"
#include "engine/ScrollView.h"

#include <map>
#include <set>
#include <vector>

// One page of a chart, a screen high. Places are counted from its upper left corner, y down, as the tables of
// the sea have them. What has changed is never looked up on it: the page is made anew.
//
// What has a z below 0 lies in the sea, under all that stands on any page; from `WaterZ` down it is the water
// itself.
class MapPage : public Panel {
public:
    MapPage(int number, bool appears);
    const int number;
    const bool appears; // before the player's eyes: what is new comes up one after another

    static constexpr int WaterZ = -1000;
    Ptr<Sprite> put(std::string_view picture, Vec2 place, int z = 0, Vec2 anchor = {0, 1});
    void put(const NodePtr &thing, Vec2 place, int z = 0);
    NodePtr play(std::string_view scene, std::string_view sequence, Vec2 place, int z = 0);

    // A tap on it counts only when the map is the player's. What lies on the button, such as its number, is
    // added to it and moves with it.
    Ptr<MenuItem> putButton(int tag, std::string_view picture, Vec2 place, std::function<void()> tapped);
    void putArea(int tag, Vec2 place, Size size, std::function<void()> tapped); // the same without a picture

    // Does nothing on a page that doesn't appear.
    void popUp(Node &node, float delay = 0) const;
    void fadeUp(Node &node, float seconds) const;

    Node &ground() const { return *mGround; } // under all that stands on any page: waves, islands

private:
    friend class Chart;
    bool init() override;
    void leaveChart();
    void menuClicked(int tag) override;
    Node &floor(int z);

    NodePtr mWater, mGround;
    std::map<int, std::function<void()>> mTapped;
};

// A map: pages one above another, the first one at the bottom. Only those near the window exist.
class Chart : public ScrollView {
public:
    explicit Chart(float height); // in points; the last page may reach beyond it

    static Vec2 pointOf(int page, Vec2 place); // of a place on a page; y up, from the foot of the first page

    // Brings it near the window's middle, where icons hide least of a stage there and then cut least off what
    // lies around it.
    void lookAt(Vec2 point, float seconds = 0);
    Vec2 offsetFor(Vec2 point) const;            // where that is
    bool sees(Vec2 point) const;                 // it is in the window
    void redraw(int page, bool appears = false); // one that doesn't exist appears when the player comes there
    void redraw();                               // all that exist
    void showNear();                             // makes those near the window

    // What travels: a ship behind all that can be pressed, balloons and effects between two stages above it.
    Node &afloat() const { return *mAfloat; }
    Node &above() const { return *mAbove; }

    // The player has come farther than the chart shows. On the way there a ship or a balloon moves, or only
    // the map.
    virtual bool isBehind() const { return false; }
    virtual void sailOn(std::function<void()> there); // at once

protected:
    bool init() override;
    void entered() override;
    void moved() override;
    virtual void fill(MapPage &page) = 0; // the one thing that a kind of map must say
    virtual std::vector<Rect> sightsNear(Vec2) const { return {}; } // better seen whole or not at all

private:
    void makePage(int number, bool appears);
    void removePage(int number);

    const float mHeight;
    NodePtr mWater, mGround, mAfloat, mPages, mAbove;
    std::map<int, Ptr<MapPage>> mShown;
    std::set<int> mAppearing; // as soon as they are made
};
