#include "lab/Showcase.h"

#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Sound.h"
#include "lab/Board.h"

namespace {

// Where one can sail to, in the order of the route.
struct Buoy {
    const char *picture, *caption;
    Vec2 place;
    NodePtr (*room)();
};

const Buoy buoys[] = {
    {"buoy_nomal_normal.png", "彈出視窗", {95, 128}, popupRoom},
    {"buoy_nomal_scoll.png", "好友名單", {238, 168}, listRoom},
    {"buoy_nomal_same.png", "打字", {385, 130}, typingRoom},
    {"buoy_nomal_scratch.png", "刮刮樂", {535, 166}, scratchRoom},
    {"buoy_nomal_speed.png", "進度", {690, 150}, gaugeRoom},
    {"buoy_nomal_next.png", "動畫", {640, 282}, sceneRoom},
    {"buoy_nomal_match.png", "聲音", {495, 304}, soundRoom},
    {"buoy_nomal_reverse.png", "文字", {350, 272}, textRoom},
    {"buoy_nomal_rotate.png", "兩根手指", {205, 300}, fingerRoom},
    {"buoy_nomal_scope.png", "手機", {70, 262}, phoneRoom},
};

constexpr Vec2 BesideBuoy{4, 42};
constexpr float PointsPerSecond = 420;

// The ship waits where it was last.
int lastBuoy = 0;

class Harbour : public Board {
    bool init() override {
        if (!Board::init())
            return false;
        touchable = true;
        paintSea();
        for (int i = 0; i < int(std::size(buoys)); ++i)
            layBuoy(i);
        mShip = picture("ship/ship_03.webp", buoys[lastBuoy].place + BesideBuoy, 20);
        mShip->anchor = {0.5f, 0.15f};
        mShip->scale = {0.42f, 0.42f};
        mShip->run(forever(sequence(easeIn(rotateTo(1.1f, 2.5f)), easeIn(rotateTo(1.1f, -2.5f)))));
        playMusic("sound/bg01_main.mp3");
        return true;
    }

    void paintSea() {
        const Ptr<Sprite> sea = picture("map/map_sea01_l.webp", {400, 240}, -20);
        sea->scale = {1, ScreenSize.height / 2};
        picture("effect/sprite/map_island_02_l.png", {742, 392}, -10)->scale = {0.8f, 0.8f};
        picture("effect/sprite/map_island_04_l.png", {90, 398}, -10)->scale = {0.6f, 0.6f};
        for (const Vec2 wave : {Vec2{300, 215}, {590, 225}, {150, 200}, {420, 385}, {700, 222}}) {
            const Ptr<Sprite> crest = picture("map_ob1_wv1.png", wave, -9);
            crest->scale = {0.6f, 0.6f};
            crest->run(forever(sequence(moveBy(2.4f, {14, 0}), moveBy(2.4f, {-14, 0}))));
        }
        picture("map/map_start.webp", {400, 31}, -5);
        picture("ui/ranking_map_tag2.webp", {400, 436}, -5)->scale = {0.75f, 0.6f};
        title("大海找找看・練習港", {400, 440}, 26);
    }

    void layBuoy(int index) {
        const Buoy &buoy = buoys[index];
        if (index > 0)
            layTrail(buoys[index - 1].place, buoy.place);
        const Ptr<MenuItem> item = button(buoy.picture, buoy.place, [this, index] { sailTo(index); });
        item->name = buoy.caption;
        title(buoy.caption, buoy.place + Vec2{0, -42}, 17);
        item->run(
            forever(sequence(moveBy(0.9f + 0.07f * index, {0, 4}), moveBy(0.9f + 0.07f * index, {0, -4}))));
    }

    // Foam between two buoys.
    void layTrail(Vec2 from, Vec2 to) {
        const Vec2 way = to - from;
        for (const float part : {0.3f, 0.4f, 0.5f, 0.6f, 0.7f}) {
            const Ptr<Sprite> dot = picture("lab/foam.png", from + way * part, -4);
            dot->opacity = 0.8f;
        }
    }

    void sailTo(int index) {
        const Vec2 goal = buoys[index].place + BesideBuoy, way = goal - mShip->position;
        lastBuoy = index;
        if (way.length() > 1)
            playSound("sound/06_se08_ship_02.mp3");
        mShip->flipX = way.x < 0;
        mShip->stopAction(Sailing);
        mShip->run(sequence(easeOut(moveTo(0.1f + way.length() / PointsPerSecond, goal)),
                            call([index] { director().replaceScene(buoys[index].room()); })),
                   Sailing);
    }

    static constexpr int Sailing = 1;
    Ptr<Sprite> mShip;
};

} // namespace

NodePtr harbour() {
    return create<Harbour>();
}
