/*
 * Shows a harbour of islands that are buttons: a press sends the ship there, and on its arrival
 * the island's room replaces the scene. One row of the islands table gives addIsland, berthOf and
 * sailTo what they need, so a new island takes no more than a new row. backToHarbour gives the
 * scene for the way back, which stayIn can change.
 */
#include "lab/Showcase.h"

#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Sound.h"
#include "lab/Board.h"

namespace {

// Where one can sail to. The further away, the smaller.
struct Island {
    const char *picture, *caption;
    Vec2 place;
    float size;
    NodePtr (*room)();
};

const Island islands[] = {
    {"lab/island_puzzle.png", "找找看", {402, 136}, 1.15f, puzzleRoom},
    {"lab/island_popups.png", "彈出視窗", {88, 150}, 0.95f, popupRoom},
    {"lab/island_list.png", "好友名單", {236, 110}, 0.95f, listRoom},
    {"lab/island_scratch.png", "刮刮樂", {580, 110}, 0.95f, scratchRoom},
    {"lab/island_gauges.png", "進度", {714, 150}, 0.95f, gaugeRoom},
    {"lab/island_typing.png", "打字", {726, 270}, 0.75f, typingRoom},
    {"lab/island_scenes.png", "動畫", {598, 292}, 0.75f, sceneRoom},
    {"lab/island_sounds.png", "聲音", {466, 272}, 0.75f, soundRoom},
    {"lab/island_texts.png", "文字", {334, 292}, 0.75f, textRoom},
    {"lab/island_fingers.png", "兩根手指", {202, 272}, 0.75f, fingerRoom},
    {"lab/island_phone.png", "手機", {76, 292}, 0.75f, phoneRoom},
};

constexpr float ShipSize = 0.3f, PointsPerSecond = 420;

// Beside the island and a little below it, by an amount that shrinks with the island. The one at
// {714, 150} with size 0.95 has its berth on the left: 714 - 79.8 = 634.2 and 150 - 15.2 = 134.8.
Vec2 berthOf(const Island &island) {
    const float side = island.place.x > 700 ? -1 : 1; // there is no sea beyond the last one
    return island.place + Vec2{side * 84, -16} * island.size;
}

// The ship waits where it sailed last.
int lastIsland = 0;

NodePtr (*home)() = nullptr; // where who leaves a room arrives; none: in the harbour

class Harbour : public Board {
    bool init() override {
        if (!Board::init())
            return false;
        picture("lab/harbour.webp", {400, 240}, -20);
        const Ptr<Sprite> name = picture("lab/title.png", {400, 418});
        name->run(forever(sequence(scaleTo(1.4f, 1.03f), scaleTo(1.4f, 1))));
        for (int i = 0; i < int(std::size(islands)); ++i)
            addIsland(i);

        mShip = picture("ship/ship_03.webp", berthOf(islands[lastIsland]), ShipZ);
        mShip->anchor = {0.5f, 0.15f};
        mShip->scale = Vec2{1, 1} * (ShipSize * islands[lastIsland].size);
        mShip->run(forever(sequence(rotateTo(1.1f, 2.5f), rotateTo(1.1f, -2.5f))));
        playMusic("sound/bg01_main.mp3");
        return true;
    }

    void addIsland(int index) {
        const Island &island = islands[index];
        const Ptr<MenuItem> item = button(island.picture, island.place, [this, index] { sailTo(index); });
        item->name = island.caption;
        item->scale = {island.size, island.size};
        // Between 1.2 and 1.5 seconds, so that neighbours in the table do not bob in step.
        const float seconds = 1.2f + 0.1f * float(index % 4);
        item->run(forever(sequence(moveBy(seconds, {0, 3}), moveBy(seconds, {0, -3}))));
        title(island.caption, island.place + Vec2{0, -66} * island.size, 17 + 3 * (island.size - 0.75f));
    }

    void sailTo(int index) {
        const Island &island = islands[index];
        const Vec2 goal = berthOf(island), way = goal - mShip->position;
        // The 0.1 gives the voyage some length even when the ship is there already; 420 points
        // take 1.1 seconds.
        const float seconds = 0.1f + way.length() / PointsPerSecond;
        lastIsland = index;
        if (way.length() > 1)
            playSound("sound/06_se08_ship_02.mp3");
        mShip->flipX = way.x < 0;
        // A press during a voyage ends that one first, or its call would still open the earlier
        // room. The rocking was started without this tag and goes on.
        mShip->stopAction(Sailing);
        // The room opens when both moving and scaling are done. The island may be held by
        // reference, since the table lasts as long as the program.
        mShip->run(
            sequence(together(easeOut(moveTo(seconds, goal)), scaleTo(seconds, ShipSize * island.size)),
                     call([&island] { director().replaceScene(island.room()); })),
            Sailing);
    }

    static constexpr int ShipZ = 20;
    static constexpr int Sailing = 1;
    Ptr<Sprite> mShip;
};

} // namespace

NodePtr harbour() {
    lastIsland = 0;
    return create<Harbour>();
}

NodePtr backToHarbour() {
    return home ? home() : harbour();
}

// Null makes backToHarbour lead to the harbour again.
void stayIn(NodePtr (*room)()) {
    home = room;
}
