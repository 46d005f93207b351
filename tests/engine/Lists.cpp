#include "engine/Input.h"
#include "engine/TableView.h"

#include <gmock/gmock.h>

#include <set>

namespace {

constexpr Size Window{300, 200}, Row{300, 60};

class List : public testing::Test {
protected:
    List() {
        director().replaceScene(scene);
        director().step();
    }
    ~List() override { director().reset(); }

    // A row's tag is the index that it shows.
    Ptr<TableView> table(int count, Size row = Row, ScrollView::Way way = ScrollView::Vertical) {
        const Ptr<TableView> list =
            create<TableView>(Window, row, [this, row](int index, const NodePtr &used) {
                const NodePtr made = used ? used : create();
                made->size = row;
                rows.insert(made.get());
                made->tag = index;
                return made;
            });
        list->way = way;
        list->setCount(count);
        scene->add(list);
        return list;
    }
    void steps(int count) {
        for (int i = 0; i < count; ++i)
            director().step();
    }
    // From one point to the other, so many points a step.
    void drag(Vec2 from, Vec2 to, float speed) {
        touchDown(0, from);
        const float length = (to - from).length();
        for (float way = 0; way < length; way += speed) {
            touchMove(0, from + (to - from) * (way / length));
            director().step();
        }
        touchMove(0, to);
    }
    // The list has more rows, so that they are there when they come.
    static std::vector<int> shown(const TableView &list) {
        std::vector<int> tags;
        for (const NodePtr &row : list.content().children()) {
            const Affine at = row->toWorld();
            if (row->visible && at.tx < Window.width && at.tx + row->size.width > 0 &&
                at.ty < Window.height && at.ty + row->size.height > 0)
                tags.push_back(row->tag);
        }
        std::ranges::sort(tags);
        return tags;
    }

    const NodePtr scene = create();
    std::set<Node *> rows;
};

using testing::ElementsAre;

} // namespace

TEST_F(List, FollowsTheFingerAndComesToRest) {
    const struct {
        const char *what;
        Vec2 from, to;
        float speed;
        int rest;               // steps that the finger lies still before it leaves
        float dragged, settled; // how far from the top, least and most 15 points beside it
    } cases[] = {
        {"a tremble is no drag", {150, 100}, {150, 108}, 2, 0, 0, 0},
        {"across is no drag", {50, 100}, {250, 140}, 10, 0, 0, 0},
        {"point for point", {150, 20}, {150, 180}, 4, 10, 150, 150},
        {"thrown it glides on", {150, 20}, {150, 180}, 12, 0, 150, 400},
        {"held a moment it stays", {150, 20}, {150, 180}, 12, 10, 150, 150},
        {"beyond the end it gives way a little and comes back", {150, 180}, {150, 20}, 8, 0, -55, 0},
    };
    for (const auto &c : cases) {
        const Ptr<TableView> list = table(500);
        const auto fromTop = [&] { return list->offset().y - list->leastOffset().y; };
        drag(c.from, c.to, c.speed);
        steps(1 + c.rest);
        EXPECT_NEAR(fromTop(), c.dragged, 15) << c.what;
        EXPECT_EQ(list->sliding(), c.dragged != 0) << c.what;
        touchUp(0, c.to);
        steps(240);
        EXPECT_NEAR(fromTop(), c.settled, 15) << c.what;
        const float still = fromTop();
        steps(10);
        EXPECT_EQ(fromTop(), still) << c.what;
        list->removeFromParent();
    }
}

// The captain gull shows a place on the map while a finger still drags it.
TEST_F(List, LeavesTheFingerWhenTheGameMovesIt) {
    const Ptr<TableView> list = table(500);
    int taps = 0;
    list->tapped = [&taps](int) { ++taps; };
    drag({150, 20}, {150, 100}, 8);
    steps(1);
    const Vec2 shown{0, list->leastOffset().y + 1000};
    list->setOffset(shown);
    touchMove(0, {150, 180});
    steps(1);
    touchUp(0, {150, 190});
    steps(60);
    EXPECT_EQ(list->offset(), shown);
    EXPECT_EQ(taps, 0);
}

// Its neighbours peep in at both edges. Pages rest where they are left, and the first and the last in the
// middle.
TEST_F(List, LeavesRoomAtItsEnds) {
    const struct {
        const char *what;
        float from, to, speed, offset;
        int rest; // steps that the finger lies still before it leaves
    } cases[] = {
        {"less than half a page", 200, 120, 4, -225 - 70, 10},
        {"more than half", 280, 100, 4, -225 - 170, 10},
        {"a throw to the right end", 290, 60, 60, 25 - 750, 0},
        {"a throw back to the left one", 60, 290, 60, 25, 0},
    };
    for (const auto &c : cases) {
        const Ptr<TableView> list = table(4, {250, 200}, ScrollView::Horizontal);
        list->roomBefore = list->roomAfter = 25;
        list->setOffset({25 - 250, 0});
        drag({c.from, 100}, {c.to, 100}, c.speed);
        steps(c.rest);
        touchUp(0, {c.to, 100});
        steps(240);
        EXPECT_NEAR(list->offset().x, c.offset, 1) << c.what;
        list->removeFromParent();
    }
}

TEST_F(List, OpensAtItsLowerEnd) {
    const Ptr<TableView> list = table(10);
    list->setOffset({0, 0});
    EXPECT_THAT(shown(*list), ElementsAre(6, 7, 8, 9));
}

TEST_F(List, ATapStopsTheGlideAndChoosesNothing) {
    const Ptr<TableView> list = table(500);
    int tapped = -1;
    list->tapped = [&](int index) { tapped = index; };
    drag({150, 20}, {150, 180}, 20);
    touchUp(0, {150, 180});
    steps(10);
    const Vec2 before = list->offset();
    touchDown(0, {150, 100});
    steps(5);
    touchUp(0, {150, 100});
    steps(60);
    EXPECT_EQ(list->offset(), before);
    EXPECT_EQ(tapped, -1);

    // Caught on its way home from beyond an end it still gets there.
    list->setOffset(list->leastOffset());
    drag({150, 180}, {150, 20}, 8);
    touchUp(0, {150, 20});
    steps(3);
    touchDown(0, {150, 100});
    touchUp(0, {150, 100});
    steps(60);
    EXPECT_EQ(list->offset(), list->leastOffset());

    list->setOffset(list->leastOffset() + Vec2{0, 90}); // the first row in view is cut in half
    touchDown(0, {150, 185});
    touchUp(0, {150, 185});
    EXPECT_EQ(tapped, 1);
}

TEST_F(List, ShowsWhatIsInViewWithFewRows) {
    const Ptr<TableView> list = table(500);
    EXPECT_THAT(shown(*list), ElementsAre(0, 1, 2, 3));
    for (int i = 0; i < 500 * 60 - 200; i += 37) {
        list->setOffset(list->leastOffset() + Vec2{0, float(i)});
        ASSERT_EQ(shown(*list).front(), i / 60);
        ASSERT_EQ(shown(*list).back(), std::min(499, (i + 199) / 60));
    }
    EXPECT_LE(rows.size(), 8u);

    // The game may put it anywhere, move it over time, and change how many there are.
    list->setOffset({0, 123});
    steps(60);
    EXPECT_EQ(list->offset().y, 123);
    EXPECT_THAT(shown(*list), ElementsAre(498, 499));
    list->removeFromParent(); // and show it again later
    scene->add(list);
    list->slideTo(list->leastOffset(), 0.5f);
    steps(30);
    EXPECT_THAT(shown(*list), ElementsAre(0, 1, 2, 3));
    list->setOffset(list->leastOffset() + Vec2{0, 60});
    list->setCount(400);
    EXPECT_THAT(shown(*list), ElementsAre(1, 2, 3, 4));
    list->setCount(2);
    EXPECT_THAT(shown(*list), ElementsAre(0, 1));
    EXPECT_EQ(list->cellAtIndex(0)->position, (Vec2{0, 60})) << "few rows stand at the top";
    EXPECT_NEAR(list->cellAtIndex(0)->toWorld().ty, 140, 0.01f);
    list->setCount(0);
    EXPECT_THAT(shown(*list), ElementsAre());

    const Ptr<TableView> across = table(50, {120, 200}, ScrollView::Horizontal);
    EXPECT_THAT(shown(*across), ElementsAre(0, 1, 2));
    across->setOffset({-130, 0});
    EXPECT_THAT(shown(*across), ElementsAre(1, 2, 3));

    const Ptr<TableView> grid = table(8, {90, 100});
    EXPECT_THAT(shown(*grid), ElementsAre(0, 1, 2, 3, 4, 5));
    EXPECT_EQ(grid->cellAtIndex(4)->position, (Vec2{105, 100}));
}
