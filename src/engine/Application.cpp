#include "engine/Application.h"

#include "engine/Director.h"
#include "engine/Input.h"
#include "engine/MainThread.h"
#include "engine/Renderer.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double MostStepsToAPicture = 6;

std::function<std::unique_ptr<Application>()> makeApplication;
std::unique_ptr<Application> application;

Size pixels;
double stepsDue = 0;
bool away = false, realTime = false;

struct RealTime {
    RealTime() { realTime = true; }
    RealTime(const RealTime &) = delete;
    RealTime &operator=(const RealTime &) = delete;
    ~RealTime() { realTime = false; }
};

Vec2 toPoint(float x, float y) {
    return {x * ScreenSize.width / pixels.width, (pixels.height - y) * ScreenSize.height / pixels.height};
}

} // namespace

void setApplication(std::function<std::unique_ptr<Application>()> make) {
    makeApplication = std::move(make);
}

void app::surface(int width, int height, bool lost) {
    pixels = {float(width), float(height)};
    renderer().setSurface(width, height, lost);
    // The phone may keep the program of a game that has ended, and the player come back to it.
    if (application && director().hasEnded())
        close();
    if (application)
        return;
    application = makeApplication ? makeApplication() : makeGame();
    if (!application->launched())
        director().end();
}

void app::frame(double seconds) {
    if (!application || director().hasEnded())
        return;
    // Nothing goes on while the player is away, but what the phone says is heard: it may be the way back.
    if (away) {
        runWaitingCalls();
        return draw(); // whoever asks for a frame shows it
    }
    // Pictures come in an even rhythm, but the clock's readings tremble. Whole halves of a step are taken as
    // such, and a step is due a little early: else a screen of 60 pictures a second would now and then show
    // one twice.
    double passed = seconds * StepsPerSecond;
    if (const double even = std::round(passed * 2) / 2; std::abs(passed - even) < 0.03)
        passed = even;
    stepsDue = std::min(stepsDue + passed, MostStepsToAPicture);
    {
        const RealTime now;
        for (; stepsDue >= 0.75; --stepsDue)
            step();
    }
    draw();
}

bool app::inRealTime() {
    return realTime;
}

void app::step() {
    director().step();
}

void app::draw() {
    renderer().drawScreen(director().root());
}

void app::touch(Finger what, int finger, float x, float y) {
    if (!application)
        return;
    const RealTime now;
    const Vec2 point = toPoint(x, y);
    switch (what) {
    case Finger::Down:
        return touchDown(finger, point);
    case Finger::Move:
        return touchMove(finger, point);
    case Finger::Up:
        return touchUp(finger, point);
    case Finger::Lost:
        return touchLost(finger);
    }
}

void app::wheel(float x, float y, float right, float up) {
    if (application)
        turnWheel(toPoint(x, y), {right, up});
}

void app::back() {
    const RealTime now;
    if (application)
        backKey();
}

void app::background() {
    if (!application || std::exchange(away, true))
        return;
    touchesLost();
    application->background();
}

void app::foreground() {
    if (std::exchange(away, false))
        application->foreground();
}

void app::close() {
    touchesLost();
    director().reset();
    application.reset();
    stepsDue = 0;
    away = false;
}
