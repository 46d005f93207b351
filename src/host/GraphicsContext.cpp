/*
 * Gives the game an OpenGL ES 2 context without a window, drawing into an offscreen EGL surface.
 * The constructor opens the display once; open and close then make and destroy the surface and
 * context on it, so that lose can replace both while the display stays. Failures are only logged,
 * and works tells whether there is a usable context.
 */
#include "host/GraphicsContext.h"

#include "engine/Log.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <cstdlib>

// A handle at its EGL_NO_ value means there is nothing to destroy. open needs a display that is
// already initialized.
struct GraphicsContext::Parts {
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLSurface surface = EGL_NO_SURFACE;
    EGLContext context = EGL_NO_CONTEXT;

    bool open(int width, int height);
    void close();
};

bool GraphicsContext::Parts::open(int width, int height) {
    constexpr EGLint wanted[] = {EGL_SURFACE_TYPE,
                                 EGL_PBUFFER_BIT,
                                 EGL_RENDERABLE_TYPE,
                                 EGL_OPENGL_ES2_BIT,
                                 EGL_RED_SIZE,
                                 8,
                                 EGL_GREEN_SIZE,
                                 8,
                                 EGL_BLUE_SIZE,
                                 8,
                                 EGL_ALPHA_SIZE,
                                 8,
                                 EGL_NONE};
    constexpr EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
    const EGLint size[] = {EGL_WIDTH, width, EGL_HEIGHT, height, EGL_NONE};

    EGLConfig config{};
    EGLint found = 0;
    // eglChooseConfig also succeeds when nothing matches, so the count has to be checked as well.
    if (!eglChooseConfig(display, wanted, &config, 1, &found) || !found)
        return false;
    surface = eglCreatePbufferSurface(display, config, size);
    context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
    return eglMakeCurrent(display, surface, surface, context);
}

void GraphicsContext::Parts::close() {
    // A context that is still current would only be marked for destruction, so it is let go first.
    eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    if (context != EGL_NO_CONTEXT)
        eglDestroyContext(display, context);
    if (surface != EGL_NO_SURFACE)
        eglDestroySurface(display, surface);
    // Reset, so that a second close destroys nothing twice and works says no.
    context = EGL_NO_CONTEXT;
    surface = EGL_NO_SURFACE;
}

GraphicsContext::GraphicsContext(int width, int height)
    : mParts(std::make_unique<Parts>()) {
    // The same pixels on every machine, whatever card is in it.
    setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
    // Comes after setenv, as the driver reads the variable when it is loaded.
    mParts->display = eglGetPlatformDisplay(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
    if (!eglInitialize(mParts->display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API) ||
        !mParts->open(width, height))
        logError("No graphics context without a window: EGL error %#x", eglGetError());
}

GraphicsContext::~GraphicsContext() {
    // The display stays open: closing it unloads the driver, whose own leaks then have no name.
    mParts->close();
}

bool GraphicsContext::works() const {
    // The current context belongs to a thread, so this is false on any other. Without the first
    // test, having no context at all would pass as equal.
    return mParts->context != EGL_NO_CONTEXT && eglGetCurrentContext() == mParts->context;
}

// Textures, programs and buffers go with the old context and have to be made again in the new one.
void GraphicsContext::lose(int width, int height) {
    mParts->close();
    if (!mParts->open(width, height))
        logError("No new graphics context: EGL error %#x", eglGetError());
}
