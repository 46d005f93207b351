/*
 * Drives a small tree of nodes through the director one step at a time and checks who is called,
 * in which order, and when a node is freed. The callbacks append to a log or set a flag, and the
 * test compares that with what the steps should have brought. A scene that is handed over begins
 * to run only at the end of a step, so the fixture steps once before a test begins.
 */
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/MainThread.h"
#include "engine/Notifications.h"

#include <gmock/gmock.h>

#include <random>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Life : public testing::Test {
protected:
    Life() {
        director().replaceScene(scene);
        director().step();
    }
    ~Life() override { director().reset(); }

    void steps(int count) {
        for (int i = 0; i < count; ++i)
            director().step();
    }
    NodePtr addNode(Node *parent = nullptr) {
        const NodePtr node = create();
        (parent ? *parent : *scene).add(node);
        return node;
    }

    const NodePtr scene = create();
};

// Tells when it ends.
class Mortal : public Node {
public:
    explicit Mortal(bool &alive)
        : mAlive(alive) {
        mAlive = true;
    }
    ~Mortal() override { mAlive = false; }

    std::function<void()> whenEntered, whenLeft;

private:
    void entered() override { whenEntered ? whenEntered() : void(); }
    void left() override { whenLeft ? whenLeft() : void(); }
    bool &mAlive;
};

} // namespace

TEST_F(Life, LivesToTheEndOfTheFrameInWhichItRemovesItself) {
    using Start = void (*)(Mortal &, std::function<void()> remove);
    const struct {
        const char *where;
        Start start;
    } callbacks[] = {
        {"schedule", [](Mortal &node, auto remove) { node.schedule("x", 0, remove); }},
        {"after", [](Mortal &node, auto remove) { node.after("x", 0, remove); }},
        {"action", [](Mortal &node, auto remove) { node.run(forever(call(remove))); }},
        {"notification",
         [](Mortal &node, auto remove) {
             node.hear("code", [=](const std::string &) { remove(); });
             director().root().after("post", 0, [] { notify("code", "1"); });
         }},
        {"main thread", [](Mortal &, auto remove) { runOnMain(remove); }},
        {"entered",
         [](Mortal &node, auto remove) {
             node.whenEntered = remove;
             // Without this pointer the removal could free the node before it is added again,
             // which is what makes it enter once more.
             const NodePtr held = &node;
             Node *parent = node.parent();
             node.removeFromParent();
             parent->add(held);
         }},
        {"left",
         [](Mortal &node, auto remove) {
             node.whenLeft = remove;
             node.after("x", 0, [&node] { node.removeFromParent(); });
         }},
    };
    for (const auto &[where, start] : callbacks) {
        bool alive = false, ranOn = false;
        Mortal *node = new Mortal(alive);
        scene->add(node, 0, 42);
        start(*node, [&, node] {
            // The other hands of the scene, or the node itself, may have let it go already.
            scene->removeAllChildren();
            node->removeFromParent();
            EXPECT_FALSE(scene->child(42)) << where;
            ranOn = alive;
        });
        steps(1);
        // ranOn is copied from alive after both removals, so it is true only if the callback ran
        // and the node still lived at that point.
        EXPECT_TRUE(ranOn) << where;
        EXPECT_FALSE(alive) << where;
    }
}

TEST_F(Life, TimersKeepTheirPromises) {
    std::vector<std::string> log;
    int now = 0;
    const auto note = [&](std::string what) {
        return [&, what] { log.push_back(what + std::to_string(now)); };
    };
    const auto run = [&](int to) {
        while (now < to) {
            ++now;
            director().step();
        }
        return std::exchange(log, {});
    };
    const NodePtr node = addNode();

    node->schedule("each", 1.0f / 120, note("early"));
    node->schedule("each", 1.0f / 60, note("each")); // the same key: one call a step
    node->after("once", 0.05f, note("never"));
    // Takes no step, as now is already 0, so the second request replaces the first before it can
    // fire: 0.05 s are three steps of 1/60 s, hence once3 and no never.
    run(0);
    node->after("once", 0.05f, note("once"));
    EXPECT_THAT(run(4), ElementsAre("each1", "each2", "each3", "once3", "each4"));

    node->cancel("each");
    node->schedule("long", 0.1f, note("long"));
    EXPECT_THAT(run(16), ElementsAre("long10", "long16"));
    node->cancelAll();

    // The same key may be asked for again in its own call, and waits anew.
    node->after("chain", 0, [&] {
        note("first")();
        node->after("chain", 0, note("second"));
    });
    // A delay of 0 means the next step: asked for during step 17, the second call waits until 18
    // and does not join the running one.
    EXPECT_THAT(run(20), ElementsAre("first17", "second18"));

    // Held by its parent twice, released once too often; what starts meanwhile stands too.
    const NodePtr child = addNode(node.get());
    child->after("late", 0.05f, note("late"));
    node->hold();
    node->hold();
    node->release();
    child->after("later", 0.1f, note("later"));
    // Holds are counted, so one is still in force, and no time passes for the child below it
    // either. Released at step 30, both timers have their whole delay ahead: three steps to 33 and
    // six to 36.
    EXPECT_THAT(run(30), IsEmpty());
    node->release();
    node->release();
    EXPECT_THAT(run(40), ElementsAre("late33", "later36"));

    // Outside the running scene it waits; moved within it, it goes on; removed, it ends.
    const NodePtr other = create();
    other->after("wait", 0.05f, note("wait"));
    run(50);
    scene->add(other);
    run(51);
    node->add(other);
    // Ten steps passed outside without counting. Added at step 50, it uses up one step before the
    // move and two after it, which makes 53.
    EXPECT_THAT(run(60), ElementsAre("wait53"));
    other->after("gone", 0, note("gone"));
    // The timer sits on a child of the node that is removed. It is dropped with the whole branch,
    // even though the branch is back before the next step.
    node->removeFromParent();
    scene->add(node);
    EXPECT_THAT(run(70), IsEmpty());
}

TEST_F(Life, WhoLeavesDuringACallIsNotCalledAndWhoJoinsNotYet) {
    std::vector<std::string> log;
    const auto listen = [&](const char *name, std::function<void()> then = {}) {
        const NodePtr node = addNode();
        node->hear("code", [&log, name, then](const std::string &text) {
            log.push_back(name + text);
            if (then)
                then();
        });
        return node;
    };
    NodePtr poster, last;
    listen("a", [&] {
        // The nested message reaches this listener too, when the log already holds a1 and a2, and
        // without this return it would post without end.
        if (log.size() > 1)
            return;
        last->removeFromParent();
        poster->removeFromParent();
        listen("new");
        notify("code", "2");
    });
    listen("b");
    last = listen("last");
    poster = addNode();
    poster->after("post", 0, [&] {
        notify("code", "1");
        log.push_back("ran on");
    });
    steps(1);
    // The nested 2 is delivered in full before the outer 1 goes on to b. The new node hears 2,
    // which was posted after it joined, but not 1; last hears neither. The poster's own call runs
    // to its end although it was removed.
    EXPECT_THAT(log, ElementsAre("a1", "a2", "b2", "new2", "b1", "ran on"));
}

TEST_F(Life, ScenesChangeAtTheEndOfTheFrame) {
    std::vector<std::string> log;
    const NodePtr next = create();
    next->hear("code", [&](const std::string &text) { log.push_back("next " + text); });
    next->after("first", 0, [&] { log.push_back("next runs"); });
    scene->after("leave", 0, [&] {
        director().replaceScene(next);
        // A node outside the running scene hears messages at once, while its timer waits for the
        // step after the scenes have changed.
        notify("code", "already");
        log.push_back(director().runningScene() == scene.get() ? "still here" : "gone");
    });
    steps(2);
    EXPECT_THAT(log, ElementsAre("next already", "still here", "next runs"));
    EXPECT_FALSE(scene->isRunning());
}

// Whatever is added, removed, moved, held and scheduled in whatever order: nobody is called who has left, and
// nothing stays alive.
TEST_F(Life, TenThousandThingsAtRandom) {
    std::mt19937 random(7);
    const auto upTo = [&](size_t most) { return int(random() % (most + 1)); };
    std::vector<NodePtr> kept;
    int left = 10000, calls = 0;
    std::function<void(const NodePtr &)> something;

    // Calls hold their node, which must not keep it alive, and go on from within.
    const auto work = [&](const NodePtr &node) {
        return [&, node] {
            EXPECT_TRUE(node->isRunning() && !node->isHeld());
            ++calls;
            something(node);
        };
    };
    const auto any = [&] {
        Node *node = scene.get();
        // At each level the walk stops with a chance of one in six, otherwise it goes down into a
        // random child, so deep nodes are reached as well as the scene.
        while (!node->children().empty() && upTo(5))
            node = node->children()[size_t(upTo(node->children().size() - 1))].get();
        return NodePtr(node);
    };
    const std::vector<std::function<void(const NodePtr &)>> things = {
        [&](const NodePtr &node) {
            for (int i = upTo(9); i >= 0; --i)
                node->add(create(), upTo(4) - 2, upTo(5));
        },
        [&](const NodePtr &node) { node->removeFromParent(); },
        [&](const NodePtr &node) { node->removeChild(upTo(5)); },
        [&](const NodePtr &node) { node->schedule(std::to_string(upTo(3)), upTo(3) / 60.0f, work(node)); },
        [&](const NodePtr &node) { node->after(std::to_string(upTo(3)), upTo(9) / 60.0f, work(node)); },
        [&](const NodePtr &node) {
            node->run(sequence(delay(upTo(9) / 99.0f), call(work(node)), removeSelf()));
        },
        [&](const NodePtr &node) { node->run(forever(sequence(call(work(node)), delay(upTo(9) / 9.0f)))); },
        [&](const NodePtr &node) {
            // Hearing, unlike a timer, is not bound to the running scene, so the condition that
            // work checks has to be asked here first.
            node->hear("code", [node, call = work(node)](const std::string &) {
                if (node->isRunning() && !node->isHeld())
                    call();
            });
        },
        [&](const NodePtr &) { upTo(20) ? void() : notify("code", ""); },
        [&](const NodePtr &node) { node->hold(); },
        [&](const NodePtr &node) { node->release(); },
        [&](const NodePtr &node) { node->setZ(upTo(4) - 2); },
        [&](const NodePtr &node) { kept.push_back(node); },
        [&](const NodePtr &node) {
            const NodePtr back = kept.empty() ? create() : kept[size_t(upTo(kept.size() - 1))];
            // Adding a node below itself would close a loop in the tree, so an ancestor of the new
            // parent is left where it is.
            if (!node->isWithin(back.get()))
                node->add(back);
        },
    };
    something = [&](const NodePtr &near) {
        // The budget of 10000 is shared by the loop and the calls that go on from within, which
        // ends their chains. Three times in four the thing happens to a node picked from the whole
        // tree.
        if (left-- > 0)
            things[size_t(upTo(things.size() - 1))](upTo(3) ? any() : near);
    };

    while (left > 0) {
        if (!scene->parent())
            director().replaceScene(scene); // it may have removed itself, or been put into another
        while (scene->isHeld())
            scene->release();
        for (int i = 0; i < 5; ++i)
            something(scene);
        steps(1);
    }
    EXPECT_GT(calls, 2000);
    kept.clear();
    scene->removeFromParent();
    scene->removeAllChildren();
    // Removed nodes are freed by the end of a step, so the count is only right after one more.
    steps(1);
    // The scene, the root and the overlay.
    EXPECT_EQ(director().livingNodes().size(), 3u);
}
