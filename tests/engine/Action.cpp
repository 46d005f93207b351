/*
 * Drives nodes with actions in a running scene, one director step at a time, and checks what
 * becomes of them. The first test goes through a table of actions and reads one value of the node
 * after given numbers of steps; the second lets calls write a log, which shows the step and the
 * order they come in. Both put the scene in place and take one step before an action runs, and
 * reset the director when a scene is done with.
 */
#include "engine/Action.h"

#include "engine/Director.h"
#include "engine/ProgressBar.h"

#include <gmock/gmock.h>

// What a node looks like after so many sixtieths of a second.
TEST(Action, LeadsValuesWhereTheyShouldBe) {
    const auto x = [](Node &node) { return node.position.x; };
    const auto scale = [](Node &node) { return node.scale.x; };
    const auto opacity = [](Node &node) { return node.opacity; };
    const auto rotation = [](Node &node) { return node.rotation; };
    const auto visible = [](Node &node) { return float(node.visible); };

    // Nodes begin at x 100, fully opaque.
    const struct {
        const char *what;
        Action (*action)();
        float (*value)(Node &);
        // Steps must rise within a case, as the node is driven forward and not started anew. For
        // example, 0.025 s is 1.5 steps, so a move from 100 to 200 is at 166.67 after one; the
        // half step left over then takes the next move 100 * 0.5 / 6 = 8.33 further, to 208.33.
        std::vector<std::pair<int, float>> expected; // steps, value
    } cases[] = {
        {"move", [] { return moveTo(0.5f, {130, 0}); }, x, {{0, 100}, {15, 115}, {30, 130}, {40, 130}}},
        {"no time at all", [] { return moveTo(0, {130, 0}); }, x, {{1, 130}}},
        {"a tenth of a second is six steps",
         [] { return sequence(scaleTo(0.1f, 1.2f), scaleTo(0.05f, 1)); },
         scale,
         {{3, 1.1f}, {6, 1.2f}, {9, 1}}},
        {"what is left of a step goes to the next action",
         [] { return sequence(moveTo(0.025f, {200, 0}), moveBy(0.1f, {100, 0})); },
         x,
         {{1, 166.67f}, {2, 208.33f}, {7, 291.67f}, {8, 300}}},
        {"repeating goes on from where it is now",
         [] { return repeat(3, sequence(moveBy(0.1f, {10, 0}), delay(0.1f))); },
         x,
         {{6, 110}, {12, 110}, {18, 120}, {36, 130}, {60, 130}}},
        {"for ever",
         [] { return forever(sequence(moveTo(0.1f, {0, 0}), moveTo(0.1f, {60, 0}))); },
         x,
         {{6, 0}, {9, 30}, {12, 60}, {15, 30}, {6006, 0}}},
        {"together, the longest counts",
         [] { return sequence(together(fadeOut(0.1f), moveBy(0.2f, {10, 0})), fadeTo(0.1f, 0.5f)); },
         opacity,
         {{6, 0}, {12, 0}, {15, 0.25f}, {18, 0.5f}}},
        {"fading in begins unseen, from the first picture on",
         [] { return fadeIn(0.1f); },
         opacity,
         {{0, 0}, {3, 0.5f}, {6, 1}}},
        {"a turn", [] { return forever(rotateBy(1, 360)); }, rotation, {{15, 90}, {3615, 90}}},
        {"a curve", [] { return bezierTo(1, {100, 50}, {200, 50}, {200, 0}); }, x, {{30, 150}, {60, 200}}},
        {"eased: most of the way at first",
         [] { return easeOut(moveTo(0.5f, {200, 0})); },
         x,
         {{3, 150}, {30, 200}}},
        {"blinking ends as it was",
         [] { return blink(0.4f, 2); },
         visible,
         {{3, 0}, {9, 1}, {15, 0}, {21, 1}, {24, 1}}},
    };
    for (const auto &c : cases) {
        const NodePtr scene = create(), node = create();
        scene->add(node);
        director().replaceScene(scene);
        director().step();
        // Set before the action runs, since a move sets out from where the node is.
        node->position = {100, 0};
        node->run(c.action());
        int steps = 0;
        for (const auto &[at, expected] : c.expected) {
            // Goes on from the last check; with 0 steps the value is read straight after run().
            for (; steps < at; ++steps)
                director().step();
            EXPECT_NEAR(c.value(*node), expected, 0.01f) << c.what << " after " << at << " steps";
        }
        director().reset();
    }
}

TEST(Action, CallsComeInTheirStep) {
    const NodePtr scene = create(), node = create();
    scene->add(node);
    director().replaceScene(scene);
    director().step();

    std::vector<std::string> log;
    int now = 0;
    // Takes now by reference, so a note tells the step it is called in, not the one it was made
    // in.
    const auto note = [&](const char *what) {
        return call([&, what] { log.push_back(what + std::to_string(now)); });
    };
    node->run(sequence(note("start"), delay(0.1f), note("tenth"), delay(0.05f), note("end")));
    node->run(repeat(2, note("twice")));
    // A call takes no time, yet for ever it comes once a step and does not hold the step up. The 5
    // is what stopAction is given below.
    node->run(forever(note("each")), 5);
    // What follows a call that stops, holds or removes the node waits, or never comes.
    const NodePtr stopped = create(), held = create(), removed = create();
    for (const NodePtr &other : {stopped, held, removed})
        scene->add(other);
    stopped->run(sequence(call([&] { stopped->stopActions(); }), note("never")));
    held->run(sequence(call([&] { held->hold(); }), note("released")));
    removed->run(sequence(removeSelf(), note("never")));

    for (now = 1; now <= 12; ++now) {
        // Both changes come ahead of the step, so step 3 has no "each" any more and step 4 already
        // has "released".
        if (now == 3)
            node->stopAction(5);
        if (now == 4)
            held->release();
        director().step();
    }
    EXPECT_THAT(log, testing::ElementsAre("start1", "twice1", "twice1", "each1", "each2", "released4",
                                          "tenth6", "end9"));
    EXPECT_EQ(node->runningActions(), 0);
    director().reset();
}
