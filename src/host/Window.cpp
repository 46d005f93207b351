/*
 * Runs the game in a desktop window through SDL. Events are translated into the native calls that
 * the phone's activity would make, and each turn of the loop draws one frame. Three measures meet
 * here: SDL's window units, the pixels of the drawing surface, and the game's picture, which keeps
 * its shape and is centred in those pixels. The constructor may give up halfway; runWindow() then
 * finds no context and logs SDL's last error. Because resized() and the input handlers call into
 * the game, its Java side has to be started before run().
 */
#include "host/Window.h"

#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "host/JavaMachine.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

using java::callGame;
using namespace std::chrono_literals;

namespace {

class Window {
public:
    explicit Window(const WindowOptions &options);
    ~Window();

    bool isOpen() const { return mContext; }
    void run();

private:
    float pixelsPerUnit() const;

    void showKeyboard(const PhoneValues &field);
    void handle(const SDL_Event &event);
    void resized();
    void moused(app::Finger what, int button, int x, int y);
    void pointed(app::Finger what, int finger, float x, float y);
    void turned(const SDL_MouseWheelEvent &wheel);
    void pressed(SDL_Keycode key);
    void frame();

    SDL_Window *mWindow = nullptr;
    SDL_GLContext mContext = nullptr;
    int mWidth = 0, mHeight = 0; // in pixels
    // Measured from the top left; resized() sets it, and touches and the text field are placed by
    // it.
    Rect mPicture;               // the part of them that is the game's
    std::chrono::nanoseconds mShortestFrame = std::chrono::nanoseconds(1s) / 60; // seconds would be none
    // mComposing holds while an input method has an unfinished word, and keeps pressed() from
    // acting on its keys.
    bool mComposing = false, mMinimised = false, mClosed = false;
};

Window::Window(const WindowOptions &options) {
    // Otherwise SDL would report each touch a second time as a mouse click, and the game would get
    // two fingers for one.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return;
    // Where it finds no screen, SDL would let the game run for nobody.
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen" && !SDL_getenv("SDL_VIDEODRIVER")) {
        SDL_SetError("there is no screen");
        return;
    }
    // On a desktop SDL starts with text input on. It should be on only while the game shows a
    // field, which showKeyboard() sees to.
    SDL_StopTextInput();
    // These count only for windows made after them, so they come before SDL_CreateWindow.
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
    // At 60 Hz a frame lasts 16.7 ms, at 144 Hz 6.9 ms. Where the rate isn't known, the default of
    // 60 stays.
    if (SDL_DisplayMode mode; SDL_GetWindowDisplayMode(mWindow, &mode) == 0 && mode.refresh_rate > 0)
        mShortestFrame = std::chrono::nanoseconds(1s) / mode.refresh_rate;

    // The method holds this, so the game may call it only while the window lives.
    java::addMethod("showKeyboard", "(ZIIII)V", [this](const PhoneValues &field) {
        showKeyboard(field);
        return PhoneValue();
    });
}

// The context goes before the window it was made for.
Window::~Window() {
    if (mContext)
        SDL_GL_DeleteContext(mContext);
    if (mWindow)
        SDL_DestroyWindow(mWindow);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::run() {
    // The game needs to know its surface before the first frame, and no size event has to come for
    // a new window.
    resized();
    while (!mClosed && !director().hasEnded()) {
        SDL_Event event;
        // Nothing is drawn while minimised, so the loop sleeps here until an event comes; after a
        // second at most it checks again whether the game has ended.
        if (mMinimised && SDL_WaitEventTimeout(&event, 1000))
            handle(event);
        while (SDL_PollEvent(&event))
            handle(event);
        if (!mMinimised)
            frame();
    }
    callGame("gameBackground"); // nobody leaves a phone's game otherwise
    app::close();               // while its pictures' graphics context is still there
}

// Sleeps only if drawing and swapping took less than three quarters of a frame. At 60 Hz that is
// 12.5 ms: after 5 ms it sleeps for the other 11.7, while after 14 ms the driver has evidently
// waited itself, and a further sleep could miss the next picture.
void Window::frame() {
    const auto start = std::chrono::steady_clock::now();
    callGame("gameFrame");
    SDL_GL_SwapWindow(mWindow);

    // Some drivers don't wait for the screen.
    if (const auto spent = std::chrono::steady_clock::now() - start; spent < mShortestFrame * 3 / 4)
        std::this_thread::sleep_for(mShortestFrame - spent);
}

// ---- Sizes. The mouse counts in the window's units, which on a dense screen are several pixels.

float Window::pixelsPerUnit() const {
    int width, height;
    SDL_GetWindowSize(mWindow, &width, &height);
    return float(mWidth) / float(width);
}

void Window::resized() {
    SDL_GL_GetDrawableSize(mWindow, &mWidth, &mHeight);
    mPicture = pictureIn(mWidth, mHeight);
    callGame("gameSurface", int(mPicture.width), int(mPicture.height), false);
    // OpenGL counts from the bottom, mPicture from the top. With 801 pixels of height and a
    // picture 720 high at 40, the corner is at 801 - 760 = 41.
    renderer().setCorner(int(mPicture.x), mHeight - int(mPicture.y + mPicture.height));
}

// ---- Input

void Window::handle(const SDL_Event &event) {
    switch (event.type) {
    case SDL_QUIT:
        mClosed = true;
        break;
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        // SDL sends this for every change of size, by the user or not, so its RESIZED event needs
        // no case of its own.
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            resized();
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            callGame("callPre");
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            callGame("callNext");
            break;
        case SDL_WINDOWEVENT_MINIMIZED:
            mMinimised = true;
            callGame("gameBackground");
            break;
        case SDL_WINDOWEVENT_RESTORED:
            // Also sent when a maximised window shrinks back; the flag makes sure that each
            // gameForeground follows a gameBackground.
            if (std::exchange(mMinimised, false))
                callGame("gameForeground");
            break;
        default:
            break;
        }
        break;

    case SDL_MOUSEBUTTONDOWN:
        moused(app::Finger::Down, event.button.button, event.button.x, event.button.y);
        break;
    case SDL_MOUSEBUTTONUP:
        moused(app::Finger::Up, event.button.button, event.button.x, event.button.y);
        break;
    case SDL_MOUSEMOTION:
        // With both buttons held one motion moves two fingers, so each button gets its own call.
        for (const int button : {SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT})
            if (event.motion.state & SDL_BUTTON(button))
                moused(app::Finger::Move, button, event.motion.x, event.motion.y);
        break;
    case SDL_MOUSEWHEEL:
        turned(event.wheel);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        // SDL gives touches as fractions of the window, from 0 to 1, hence the factors.
        pointed(event.type == SDL_FINGERDOWN ? app::Finger::Down
                : event.type == SDL_FINGERUP ? app::Finger::Up
                                             : app::Finger::Move,
                int(event.tfinger.fingerId), event.tfinger.x * float(mWidth),
                event.tfinger.y * float(mHeight));
        break;

    case SDL_KEYDOWN:
        // Comes again while a key is held, so a held backspace goes on erasing.
        pressed(event.key.keysym.sym);
        break;
    case SDL_TEXTINPUT:
        mComposing = false;
        callGame("gameTyped", event.text.text);
        break;
    case SDL_TEXTEDITING:
        // An empty text means that the word under way is gone, and the keys belong to the game
        // again.
        mComposing = event.edit.text[0];
        callGame("gameComposed", event.edit.text);
        break;

    default:
        break;
    }
}

void Window::moused(app::Finger what, int button, int x, int y) {
    const float across = float(x) * pixelsPerUnit(), down = float(y) * pixelsPerUnit();
    if (button == SDL_BUTTON_LEFT)
        return pointed(what, button, across, down);
    // Opposite the first finger the second one can turn and stretch things.
    const bool isSecond = SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    // The right button is a second finger, mirrored through the window's middle: at 300, 200 of
    // 1200 by 800 pixels it touches 900, 600. It can go down only while the left one is held, but
    // its moves and release always pass, so a finger that went down also comes up when the left
    // one was let go first.
    if (button == SDL_BUTTON_RIGHT && (isSecond || what != app::Finger::Down))
        pointed(what, button, float(mWidth) - across, float(mHeight) - down);
}

// Moves and releases may therefore carry coordinates below zero or beyond the picture's size.
void Window::pointed(app::Finger what, int finger, float x, float y) {
    // A phone has no bars to touch, but a finger may slide onto one.
    if (what != app::Finger::Down || mPicture.contains({x, y}))
        callGame("gameTouch", int(what), finger, x - mPicture.x, y - mPicture.y);
}

void Window::turned(const SDL_MouseWheelEvent &wheel) {
    const float scale = pixelsPerUnit();
    app::wheel(float(wheel.mouseX) * scale - mPicture.x, float(wheel.mouseY) * scale - mPicture.y,
               wheel.preciseX, wheel.preciseY);
}

// The field holds whether to show, then left, bottom, width and height in the game's points,
// counted from below. SDL wants window units from the top, to place the input method's list of
// words: in a screen 480 high, a field at 100 with height 40 begins 480 - 100 - 40 = 340 points
// down.
void Window::showKeyboard(const PhoneValues &field) {
    const auto number = [&field](size_t index) { return float(std::get<int>(field[index])); };
    if (!std::get<bool>(field[0])) {
        mComposing = false; // nobody tells when a word under way is given up
        return SDL_StopTextInput();
    }
    const float unitsPerPoint = mPicture.width / ScreenSize.width / pixelsPerUnit();
    const float left = mPicture.x / pixelsPerUnit(), top = mPicture.y / pixelsPerUnit();
    const SDL_Rect place{int(left + number(1) * unitsPerPoint),
                         int(top + (ScreenSize.height - number(2) - number(4)) * unitsPerPoint),
                         int(number(3) * unitsPerPoint), int(number(4) * unitsPerPoint)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Window::pressed(SDL_Keycode key) {
    // An input method that is composing has its own use for these.
    if (mComposing)
        return;
    if (key == SDLK_ESCAPE || key == SDLK_AC_BACK)
        callGame("gameBack");
    else if (key == SDLK_BACKSPACE)
        callGame("gameErased");
    else if (key == SDLK_RETURN || key == SDLK_KP_ENTER)
        callGame("gameTypingDone");
}

} // namespace

// The smaller scale lets the whole screen fit, and what is left over is split into two bars. For a
// screen of 800 by 480, 1200 by 800 pixels give a scale of 1.5 and a picture of 1200 by 720 with
// 40 above and below. Whole pixels keep its edges sharp.
Rect pictureIn(int width, int height) {
    const float scale = std::min(float(width) / ScreenSize.width, float(height) / ScreenSize.height);
    const float wide = std::round(ScreenSize.width * scale), high = std::round(ScreenSize.height * scale);
    return {std::floor((float(width) - wide) / 2), std::floor((float(height) - high) / 2), wide, high};
}

int runWindow(const WindowOptions &options) {
    Window window(options);
    if (!window.isOpen()) {
        logNote("no window: %s", SDL_GetError());
        return 1;
    }
    window.run();
    return 0;
}
