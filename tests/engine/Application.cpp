#include "engine/Application.h"

#include "engine/Menu.h"
#include "engine/PictureCosts.h"
#include "host/GraphicsContext.h"

#include <gtest/gtest.h>

#include <optional>
#include <random>

namespace {

// A button in the lower left quarter, and what the game is told.
class Harbour : public Application {
public:
    explicit Harbour(std::string &log)
        : mLog(log) {}

private:
    bool launched() override {
        mLog += "launched ";
        const Ptr<Menu> menu = create<Menu>();
        const Ptr<MenuItem> item = create<MenuItem>(Size{400, 240}, [&](MenuItem &) { mLog += "pressed "; });
        item->position = {200, 120};
        menu->add(item);
        director().replaceScene(menu);
        return true;
    }
    void background() override { mLog += "background "; }
    void foreground() override { mLog += "foreground "; }
    std::string &mLog;
};

} // namespace

TEST(Application, TakesSixtyStepsASecondOnAnyScreen) {
    const GraphicsContext context;
    std::string log;
    setApplication([&] { return std::make_unique<Harbour>(log); });
    app::frame(1); // before there is a surface nothing happens
    app::surface(800, 480);

    const struct {
        double pictures; // a second
        int steps, most; // in ten seconds, and to one picture
        int uneven;      // pictures with more or fewer steps than usual
    } screens[] = {
        {60, 600, 1, 0},  {59.94, 599, 1, 0}, {30, 600, 2, 0},   {20, 600, 3, 0},
        {120, 600, 1, 0}, {144, 600, 1, 600}, {50, 600, 2, 200}, {5, 300, 6, 0},
    };
    for (const auto &screen : screens) {
        std::mt19937 random(1);
        std::uniform_real_distribution<> tremble(-0.0004, 0.0004);
        const uint64_t begin = director().steps();
        int most = 0, uneven = 0;
        std::vector<int> steps;
        for (int i = 0; i < int(screen.pictures * 10); ++i) {
            const uint64_t before = director().steps();
            app::frame(1 / screen.pictures + tremble(random));
            steps.push_back(int(director().steps() - before));
            most = std::max(most, steps.back());
            // On a screen twice as fast every other picture has none.
            if (i >= 4 && steps[size_t(i)] != steps[size_t(i - 2)])
                ++uneven;
        }
        EXPECT_NEAR(int(director().steps() - begin), screen.steps, 2) << screen.pictures;
        EXPECT_EQ(most, screen.most) << screen.pictures;
        EXPECT_LE(uneven, screen.uneven) << screen.pictures;
    }

    const uint64_t before = director().steps();
    app::frame(20); // loading
    EXPECT_EQ(director().steps() - before, 6u);
    app::close();
}

TEST(Application, HearsTheWindow) {
    GraphicsContext context;
    std::string log;
    setApplication([&] { return std::make_unique<Harbour>(log); });
    app::touch(app::Finger::Down, 0, 1, 1);
    app::back();
    app::background();
    app::foreground();
    app::surface(1600, 960);
    app::step();
    const auto tap = [](float x, float y) {
        app::touch(app::Finger::Down, 3, x, y);
        app::touch(app::Finger::Up, 3, x, y);
    };
    tap(790, 490); // pixels from the top left
    tap(810, 490);
    tap(790, 470);
    app::surface(400, 240);
    tap(190, 130);
    app::touch(app::Finger::Down, 3, 190, 130);
    app::background();
    app::background();
    app::touch(app::Finger::Up, 3, 190, 130);
    app::foreground();
    app::close();
    app::surface(800, 480);
    director().end();
    const uint64_t before = director().steps();
    app::frame(1);
    EXPECT_EQ(director().steps(), before);
    app::surface(800, 480, true); // the phone has kept the program, and the player comes back
    app::frame(1);
    EXPECT_EQ(log, "launched pressed pressed background foreground launched launched ");
    EXPECT_FALSE(director().hasEnded());
    app::close();
}

// The old scene goes into the dark, and the new one comes out of it: when its pictures are there, or after a
// second.
TEST(Application, ChangesScenesInTheDark) {
    const GraphicsContext context;
    std::string log;
    setApplication([&] { return std::make_unique<Harbour>(log); });
    app::surface(800, 480, true);
    app::frame(StepSeconds);                                               // the first scene comes at once
    const auto light = [] { return renderer().screenPixels().pixels[0]; }; // the red of a corner
    const Ptr<ColorLayer> scenes[] = {create<ColorLayer>(Color{}), create<ColorLayer>(Color{})};
    for (const Ptr<ColorLayer> &scene : scenes) {
        director().replaceScene(scene);
        std::optional<Coming> slow;
        if (scene == scenes[1])
            slow.emplace();
        int steps = 0;
        for (; director().runningScene() != scene.get(); ++steps)
            app::frame(StepSeconds);
        EXPECT_NEAR(steps, slow ? StepsPerSecond : 7, 1);
        EXPECT_LT(light(), 40);
        for (int i = 0; i < 20; ++i)
            app::frame(StepSeconds);
        EXPECT_EQ(light(), 255);
    }
    app::close();
}
