/*
 * Plays touches and the back key against small scenes and compares what was heard. A Screen puts
 * an empty Layer on stage, its helpers hang layers, popups, buttons and lists into it, and these
 * write into one log. The cases then drive the engine with touchDown, touchMove, touchUp and
 * backKey, stepping the director where a frame should pass. Each case gets a Screen of its own and
 * must match its log exactly, so silence is tested as strictly as sound. The director is shared,
 * which is why a Screen resets it when it goes.
 */
#include "engine/Input.h"

#include "engine/Action.h"
#include "engine/Clip.h"
#include "engine/Menu.h"
#include "engine/TableView.h"

#include <gtest/gtest.h>

namespace {

constexpr Vec2 Middle{400, 240}, Aside{700, 60};

// Writes down what its layers, buttons and lists hear.
class Screen {
public:
    class Ear : public Layer {
    public:
        Ear(Screen &screen, std::string name, bool takes)
            : mScreen(screen)
            , mTakes(takes) {
            this->name = std::move(name);
            touchable = true;
        }
        std::function<void()> then; // done at whatever it hears
        bool actsOnBack = false;

    private:
        // Adds one word to the log, the layer's name with a mark: + began, +2 began with a finger
        // other than 0, ~ moved, - ended, x cancelled, < back key. The result matters to
        // touchBegan alone, where it says whether the layer takes the finger.
        bool hear(const char *what) {
            mScreen.heard(name + what);
            // Runs on each event, so a `then` that removes its own layer runs again when the
            // cancel arrives. The layer must outlive the call, as mTakes is read afterwards.
            if (then)
                then();
            return mTakes;
        }
        bool touchBegan(const Touch &touch) override { return hear(touch.finger ? "+2" : "+"); }
        void touchMoved(const Touch &) override { hear("~"); }
        void touchEnded(const Touch &) override { hear("-"); }
        void touchCancelled(const Touch &) override { hear("x"); }
        bool backPressed() override {
            hear("<");
            return actsOnBack;
        }
        Screen &mScreen;
        bool mTakes;
    };

    Screen() {
        director().replaceScene(scene);
        // replaceScene alone leaves the change pending, and a scene hears no touches until a step
        // has carried it out.
        director().step();
    }
    // The nodes call back into this Screen, so the director lets go of them while `log` and `then`
    // still exist.
    ~Screen() { director().reset(); }

    Ptr<Ear> layer(const char *name, int z = 0, bool takes = true, Node *parent = nullptr) {
        const Ptr<Ear> made = create<Ear>(*this, name, takes);
        (parent ? *parent : *scene).add(made, z);
        return made;
    }
    Ptr<Ear> popup(const char *name, Node *parent = nullptr) {
        // The z of 100 only ranks it among its siblings; what shuts off the rest is `covering`.
        const Ptr<Ear> made = layer(name, 100, true, parent);
        made->covering = true;
        return made;
    }
    Ptr<MenuItem> button(const char *name, Node &parent, int z = 0, Vec2 place = Middle) {
        // Each button gets a Menu to itself, so `z` orders menus, not items. The press is logged
        // before `then` runs, so the word stands even if that tears down the scene.
        const Ptr<Menu> menu = create<Menu>();
        const Ptr<MenuItem> made = create<MenuItem>(Size{100, 40}, [=, this](MenuItem &item) {
            heard(name);
            if (then)
                then(item);
        });
        made->position = place;
        menu->add(made);
        parent.add(menu, z);
        return made;
    }
    // Ten rows of 60 in a window of 300 x 200 around the middle.
    Ptr<TableView> list(const char *name, Node &parent, int z = 0,
                        ScrollView::Way way = ScrollView::Vertical) {
        // Builds a row only when none is handed in to be used again. The button in a row logs the
        // bare name, a tap beside it the name with " row". At the start the top row reaches from y
        // 280 to 340, so {400, 310} hits its button and {300, 310} misses it.
        const Ptr<TableView> made =
            create<TableView>(Size{300, 200}, Size{300, 60}, [=, this](int, NodePtr row) {
                if (!row) {
                    row = create();
                    button(name, *row, 0, {150, 30});
                }
                return row;
            });
        made->way = way;
        made->position = {250, 140};
        made->tapped = [=, this](int) { heard(std::string(name) + " row"); };
        made->setCount(10);
        parent.add(made, z);
        return made;
    }

    void down(Vec2 point = Middle, int finger = 0) { touchDown(finger, point); }
    void move(Vec2 point, int finger = 0) {
        touchMove(finger, point);
        director().step();
    }
    void up(Vec2 point = Middle, int finger = 0) { touchUp(finger, point); }
    void tap(Vec2 point = Middle) {
        down(point);
        director().step();
        up(point);
    }

    void heard(const std::string &what) { log += (log.empty() ? "" : " ") + what; }

    std::string log;
    std::function<void(MenuItem &)> then;
    const Ptr<Layer> scene = create<Layer>();
};

} // namespace

TEST(Touch, ReachesWhoItShould) {
    const struct {
        const char *what;
        // A plain function pointer, so a case can't capture anything and reaches its nodes through
        // the Screen.
        void (*play)(Screen &);
        const char *log;
    } cases[] = {
        {"front to back, until one takes it",
         [](Screen &s) {
             s.layer("back");
             s.layer("taker", 1);
             s.layer("glass", 2, false);
             s.tap();
         },
         "glass+ taker+ taker-"},
        {"a swallowing layer closes off what lies beneath, the menus of its own layer too",
         [](Screen &s) {
             s.button("under", *s.scene);
             s.layer("glass", 1, false)->swallows = true;
             s.tap();
         },
         "glass+"},
        {"but not a menu above it",
         [](Screen &s) {
             s.layer("glass", 1, false)->swallows = true;
             s.button("over", *s.scene, 2);
             s.tap();
         },
         "over"},
        {"inside one layer menus come first whatever their z, then lists, then the layer",
         [](Screen &s) {
             // The button wins over a list at z 5 although its own z is -900. In the second tap
             // the list is silent until the finger lifts, so its word stands between board+ and
             // board-.
             const auto board = s.layer("board");
             s.list("list", *board, 5);
             s.button("deep", *board, -900);
             s.tap();
             s.tap({300, 240});
         },
         "deep board+ list row board-"},
        {"a button keeps the finger from its layer, the empty space beside it does not",
         [](Screen &s) {
             const auto board = s.layer("board");
             s.button("ok", *board);
             s.tap();
             s.tap(Aside);
         },
         "ok board+ board-"},
        {"a finger that leaves a button lets it go, and may come back",
         [](Screen &s) {
             s.button("ok", *s.scene);
             s.down();
             s.move(Aside);
             s.up(Aside);
             // The first press ended outside and counts for nothing; this one returns before the
             // finger lifts. Hence one ok, not two.
             s.down();
             s.move(Aside);
             s.move(Middle);
             s.up();
         },
         "ok"},
        {"a button that is switched off still hides what lies beneath",
         [](Screen &s) {
             const auto board = s.layer("board");
             s.button("ok", *board)->setEnabled(false);
             s.tap();
         },
         ""},
        {"what is covered hears nothing, wherever the popup hangs",
         [](Screen &s) {
             const auto board = s.layer("board", 50);
             s.button("ok", *board);
             const NodePtr holder = create();
             s.layer("map")->add(holder);
             s.layer("front", 200, false);
             // Moves the board behind the map. Until then its 50 puts it before the map's 0, and
             // so before the popup, whose 100 counts inside `holder` only.
             board->setZ(-1);
             s.popup("popup", holder.get());
             s.tap();
         },
         "front+ popup+ popup-"},
        {"a hidden popup covers nothing",
         [](Screen &s) {
             s.button("ok", *s.scene);
             s.popup("popup")->visible = false;
             s.tap();
         },
         "ok"},
        {"covered under a finger: cancelled, at once",
         [](Screen &s) {
             s.layer("board");
             s.down();
             s.popup("popup");
             // By now the finger belongs to nobody: the board was cancelled, and the popup, which
             // came after the touch began, hears neither the move nor the end.
             s.move(Aside);
             s.up();
         },
         "board+ boardx"},
        {"removed under a finger, also by a parent",
         [](Screen &s) {
             const NodePtr page = create();
             s.scene->add(page);
             s.layer("board", 0, true, page.get());
             s.button("ok", *page, 0, Aside);
             s.down();
             s.down(Aside, 1);
             // Takes away both at once, the board under finger 0 and the button under finger 1.
             // The board logs its cancel; the button just doesn't act.
             page->removeFromParent();
             s.up();
             s.up(Aside, 1);
         },
         "board+ boardx"},
        {"a button that is hidden, switched off or taken away under the finger does nothing",
         [](Screen &s) {
             const auto item = s.button("ok", *s.scene);
             s.down();
             item->visible = false;
             s.up();
             // Each state is put back before the next press, so that each way of losing the button
             // is tried alone. The last removes it for good, and `item` keeps it alive until the
             // case ends.
             item->visible = true;
             s.down();
             item->setEnabled(false);
             s.up();
             item->setEnabled(true);
             s.down();
             item->parent()->asLayer()->touchable = false;
             s.up();
             item->parent()->asLayer()->touchable = true;
             s.down();
             item->removeFromParent();
             s.up();
         },
         ""},
        {"switched off under a finger: cancelled",
         [](Screen &s) {
             const auto board = s.layer("board");
             s.down();
             board->touchable = false;
             s.up();
         },
         "board+ boardx"},
        {"only who asks for it follows a second finger",
         [](Screen &s) {
             s.layer("board")->everyFinger = true;
             s.layer("glass", 1, false);
             s.down();
             s.down(Aside, 1);
             s.up();
             s.up(Aside, 1);
         },
         "glass+ board+ board+2 board- board-"},
        {"a second finger on a button doesn't fall through to the board",
         [](Screen &s) {
             s.layer("board")->everyFinger = true;
             s.button("ok", *s.scene, 1);
             s.down(Aside);
             // Neither ok nor board+2 may follow: the button doesn't act on a second finger, yet
             // keeps it from the board.
             s.down(Middle, 1);
             s.up(Middle, 1);
             s.up(Aside);
         },
         "board+ board-"},
        {"what holds a list hears the end of a tap in it and of a drag",
         [](Screen &s) {
             const auto popup = s.popup("popup");
             s.list("list", *popup);
             s.tap({300, 240});
             s.down({300, 240});
             s.move({300, 300});
             s.up({300, 300});
         },
         "popup+ list row popup- popup+ popup~ popup-"},
        {"a row's button acts alone; once the finger drags, the list has it",
         [](Screen &s) {
             const auto popup = s.popup("popup");
             s.list("list", *popup);
             s.tap({400, 310});
             s.down({400, 310});
             s.move({400, 250});
             // Back over the button before the finger lifts. Had the button kept the finger, it
             // would act now; the list took over, so the log holds only the word of the first tap.
             s.move({400, 310});
             s.up({400, 310});
         },
         "list"},
        {"rows are dead outside the list's window",
         [](Screen &s) {
             s.list("list", *s.scene)->setOffset({0, -390});
             s.tap({400, 349}); // the row's upper half lies beyond the edge
             s.tap({400, 330});
         },
         "list"},
        {"and so is what a clip cuts off",
         [](Screen &s) {
             const Ptr<Clip> window = create<Clip>(Size{100, 40});
             window->position = Middle;
             s.scene->add(window);
             s.button("ok", *window, 0, {100, 20}); // its right half lies beyond the edge
             s.tap({Middle.x + 70, Middle.y});
             s.tap({Middle.x + 30, Middle.y});
         },
         "ok"},
        {"a list may scroll while nothing in it can be pressed",
         [](Screen &s) {
             const auto list = s.list("list", *s.scene);
             // Taps on the button and beside it are both lost, yet the drag of 60 still has to
             // lift the offset above its least value.
             list->pressable = false;
             s.tap({400, 310});
             s.tap({300, 310});
             s.down();
             s.move({400, 300});
             s.up({400, 300});
             s.heard(list->offset().y > list->leastOffset().y ? "scrolled" : "stuck");
         },
         "scrolled"},
        {"of two lists in one another the one whose way it is moves",
         [](Screen &s) {
             const auto outer = s.list("outer", *s.scene);
             const auto inner = create<ScrollView>(Size{300, 200});
             inner->way = ScrollView::Horizontal;
             inner->setContentSize({900, 200});
             // The content is shifted by the scrolling, so the window's corner has to be turned
             // into the content's own coordinates.
             inner->position = outer->content().toLocal({250, 140}); // right over the window
             outer->content().add(inner);
             const Vec2 before = outer->offset();
             s.down({300, 240});
             // 60 to the left and 5 up belongs to the inner list; the later 5 to the right and 60
             // up belongs to the outer. The checks ask for more than 40 of the 60, so a little may
             // be lost before a drag begins.
             s.move({240, 245});
             s.up({240, 245});
             s.heard(inner->offset().x < -40 && outer->offset() == before ? "across" : "wrong");
             inner->setOffset({0, 0});
             s.down({300, 180});
             s.move({305, 240});
             s.up({305, 240});
             s.heard(inner->offset().x == 0 && outer->offset().y > before.y + 40 ? "up" : "wrong");
         },
         "across up"},
        {"a popup that a row opens keeps the same tap from the page",
         [](Screen &s) {
             const auto page = s.layer("page");
             const auto list = s.list("list", *page);
             // Replaces the helper's `tapped`, so "list row" isn't logged. It runs before the page
             // hears the end of the touch, and the popup turns that end into a cancel.
             list->tapped = [&](int) { s.popup("popup"); };
             s.tap({300, 240});
         },
         "page+ pagex"},
        {"a list may go while it tells of a tap",
         [](Screen &s) {
             const auto page = s.layer("page");
             const auto list = s.list("list", *page);
             // The list owns this function, so it captures a bare pointer: with a Ptr the list
             // would own itself, and livingNodes would not be empty at the end of the test.
             list->tapped = [list = list.get()](int) { list->removeFromParent(); };
             s.tap({300, 240});
             s.tap({300, 240});
         },
         "page+ page- page+ page-"},
        {"so may the whole scene",
         [](Screen &s) {
             s.list("list", *s.scene);
             s.then = [](MenuItem &) { director().replaceScene(create()); };
             s.tap({400, 310});
             // Falls between replaceScene and the step that carries it out, so nothing hears it.
             // The third tap meets the new scene, which is empty.
             s.tap({400, 310});
             director().step();
             s.tap({400, 310});
         },
         "list"},
        {"a screen that removes itself when touched is touched no more",
         [](Screen &s) {
             const auto board = s.layer("board");
             board->then = [board = board.get()] { board->removeFromParent(); };
             s.tap();
             s.tap();
         },
         "board+ boardx"},
        {"a button that removes its popup acts once",
         [](Screen &s) {
             const auto popup = s.popup("popup");
             s.button("ok", *popup);
             s.then = [popup = popup.get()](MenuItem &) { popup->removeFromParent(); };
             s.tap();
             s.tap();
         },
         "ok"},
        {"when the game loses its fingers",
         [](Screen &s) {
             s.layer("board");
             s.down();
             touchesLost();
             s.up();
         },
         "board+ boardx"},
        {"nothing is touched while scenes change, but what lies above them",
         [](Screen &s) {
             s.button("ok", *s.scene);
             s.button("above", director().overlay(), 0, Aside);
             director().replaceScene(create<Layer>());
             s.down();
             s.up();
             s.tap(Aside);
             director().fadeToScene(s.scene, 0.2f);
             // Falls at the start of the fade. The next tap comes after ten steps and is still
             // inside it; the last comes after twenty and finds it over, so ok is heard just once.
             s.tap();
             for (int i = 0; i < 9; ++i)
                 director().step();
             s.tap();
             for (int i = 0; i < 9; ++i)
                 director().step();
             s.tap();
         },
         "above ok"},
    };
    for (const auto &c : cases) {
        Screen screen;
        c.play(screen);
        EXPECT_EQ(screen.log, c.log) << c.what;
    }
    director().reset();
    // The last Screen is gone by now, so a node still alive would be held by the engine or by a
    // cycle.
    EXPECT_TRUE(director().livingNodes().empty());
}

TEST(BackKey, GoesFrontToBack) {
    const struct {
        const char *what;
        void (*arrange)(Screen &);
        const char *log;
    } cases[] = {
        {"to the first that acts",
         [](Screen &s) {
             s.layer("deaf", 3);
             s.layer("acts", 2)->actsOnBack = true;
             s.layer("back", 1)->actsOnBack = true;
         },
         "deaf< acts<"},
        {"not past an open popup, even a deaf one",
         [](Screen &s) {
             s.layer("back")->actsOnBack = true;
             // Turns the key down, as actsOnBack is off by default, and stops it all the same
             // because it covers.
             s.popup("popup");
         },
         "popup<"},
        {"past layers that only swallow touches",
         [](Screen &s) {
             s.layer("back")->actsOnBack = true;
             s.layer("glass", 1)->swallows = true;
         },
         "glass< back<"},
        {"to the layers as they stood, but for those that have left",
         [](Screen &s) {
             const auto back = s.layer("back");
             const auto gone = s.layer("gone", 1);
             // A bare pointer will do: the scene holds the layer until the key arrives, and `then`
             // runs just once. "new" enters at the z where "gone" stood, but too late for this key
             // press, which goes on to "back".
             s.layer("front", 2)->then = [&s, gone = gone.get()] {
                 gone->removeFromParent();
                 s.layer("new", 1);
             };
         },
         "front< back<"},
    };
    for (const auto &c : cases) {
        Screen screen;
        c.arrange(screen);
        backKey();
        EXPECT_EQ(screen.log, c.log) << c.what;
    }
}
