#pragma once

#include <memory>

// An OpenGL ES 2 context without a window, drawn by the processor: for tests, pictures and the robot. It is
// current from the start.
class GraphicsContext {
public:
    explicit GraphicsContext(int width = 800, int height = 480);
    ~GraphicsContext();

    bool works() const; // false, with an error in the log, on a machine without one

    // Starts anew with that many pixels; everything in it is gone, as on a phone that took it away.
    void lose(int width, int height);

private:
    struct Parts;
    std::unique_ptr<Parts> mParts;
};
