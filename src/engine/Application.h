#pragma once

#include <functional>
#include <memory>
#include <string_view>

// What the game does when it starts, and when the player leaves it and comes back.
class Application {
public:
    virtual ~Application() = default;
    virtual bool launched() = 0; // shows the first scene
    virtual void background() = 0;
    virtual void foreground() = 0;
};

// Who the game is: defined once, by the game itself. Another can be put in its place before the first
// surface, such as a single room to try things in.
std::unique_ptr<Application> makeGame();
void setApplication(std::function<std::unique_ptr<Application>()> make);

// What the phone, or the window of a desktop, tells the game. All of it on one thread.
namespace app {

// A graphics context of that many pixels is current. The first call starts the game, and so does one after
// its end; all others mean that the size has changed, or, with `lost`, that the context is a new one and
// everything in the old is gone.
void surface(int width, int height, bool lost = false);

void frame(double seconds); // steps as many times as are due, then draws
bool inRealTime();          // during such a frame or a touch; tests and the robot take steps by themselves
void step();                // one step, without drawing
void draw();

enum class Finger { Down, Move, Up, Lost };
void touch(Finger what, int finger, float x, float y); // pixels from the top left
void wheel(float x, float y, float right, float up);   // the mouse's, in notches
void back();
void background();
void foreground();

// Ends the game and drops everything that it has shown; the next surface starts it anew.
void close();

} // namespace app
