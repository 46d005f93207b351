#include "host/Window.h"

#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/Log.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <thread>

namespace {

class Window {
public:
    explicit Window(const WindowOptions &options);
    ~Window();

    bool isOpen() const { return mContext; }
    int run();

private:
    void resized();
    void handle(const SDL_Event &event);
    void pointed(app::Finger what, int finger, float x, float y);
    void typed(SDL_Keycode key);
    void leave();
    void comeBack();
    void frame();

    SDL_Window *mWindow = nullptr;
    SDL_GLContext mContext = nullptr;
    std::chrono::steady_clock::time_point mLast = std::chrono::steady_clock::now();
    bool mAway = false, mClosed = false;
};

Window::Window(const WindowOptions &options) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_Init(SDL_INIT_VIDEO) != 0)
        return;
    SDL_StopTextInput();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    mWindow =
        SDL_CreateWindow(options.title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                         options.height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!mWindow)
        return;
    SDL_SetWindowMinimumSize(mWindow, 400, 240);
    mContext = SDL_GL_CreateContext(mWindow);
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    if (mContext)
        SDL_GL_DeleteContext(mContext);
    if (mWindow)
        SDL_DestroyWindow(mWindow);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

int Window::run() {
    resized();
    while (!mClosed && !director().hasEnded()) {
        SDL_Event event;
        // Away, there is nothing to do but to wait until the player comes back.
        if (mAway && SDL_WaitEventTimeout(&event, 1000))
            handle(event);
        while (SDL_PollEvent(&event))
            handle(event);
        if (!mAway)
            frame();
    }
    return 0;
}

void Window::frame() {
    using namespace std::chrono;
    const auto now = steady_clock::now();
    app::frame(duration<double>(now - std::exchange(mLast, now)).count());
    SDL_GL_SwapWindow(mWindow);

    // Where the screen doesn't hold us back, a hidden window for instance, we do.
    const auto spent = steady_clock::now() - now;
    if (spent < 4ms)
        std::this_thread::sleep_for(4ms - spent);
}

void Window::resized() {
    int width, height;
    SDL_GL_GetDrawableSize(mWindow, &width, &height);
    if (width > 0 && height > 0)
        app::surface(width, height);
}

void Window::handle(const SDL_Event &event) {
    switch (event.type) {
    case SDL_QUIT:
        mClosed = true;
        break;
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            resized();
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
            leave();
            break;
        case SDL_WINDOWEVENT_RESTORED:
            comeBack();
            break;
        }
        break;

    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT || event.button.button == SDL_BUTTON_RIGHT)
            pointed(event.type == SDL_MOUSEBUTTONDOWN ? app::Finger::Down : app::Finger::Up,
                    event.button.button == SDL_BUTTON_RIGHT, float(event.button.x), float(event.button.y));
        break;
    case SDL_MOUSEMOTION:
        for (int button : {SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT})
            if (event.motion.state & SDL_BUTTON(button))
                pointed(app::Finger::Move, button == SDL_BUTTON_RIGHT, float(event.motion.x),
                        float(event.motion.y));
        break;

    case SDL_KEYDOWN:
        typed(event.key.keysym.sym);
        break;
    }
}

void Window::pointed(app::Finger what, int finger, float x, float y) {
    // The mouse counts in the window's units, which on a dense screen are several pixels.
    int width, height, pixelsWide, pixelsHigh;
    SDL_GetWindowSize(mWindow, &width, &height);
    SDL_GL_GetDrawableSize(mWindow, &pixelsWide, &pixelsHigh);
    app::touch(what, finger, x * float(pixelsWide) / float(width), y * float(pixelsHigh) / float(height));
}

void Window::typed(SDL_Keycode key) {
    if (key == SDLK_ESCAPE || key == SDLK_AC_BACK)
        app::back();
}

void Window::leave() {
    if (!std::exchange(mAway, true))
        app::background();
}

void Window::comeBack() {
    if (!std::exchange(mAway, false))
        return;
    mLast = std::chrono::steady_clock::now();
    app::foreground();
}

} // namespace

int runWindow(const WindowOptions &options) {
    Window window(options);
    if (!window.isOpen()) {
        logNote("no window: %s", SDL_GetError());
        return 1;
    }
    return window.run();
}
