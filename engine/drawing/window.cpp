/*
 * Runs a client, in an SDL window or without one, and shows its picture in the shape of a phone.
 * run() repeats the same steps: take the events, let the client's time go on, draw the canvas,
 * copy what changed to the screen, and wait. resize() sets phone_, the rectangle that both the
 * drawing and the touches are measured by. exposed_ asks for the whole window to be painted again,
 * and restedFor_ counts the frames without a change or an event, which slows the loop down.
 */
#include "engine/drawing/window.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <optional>
#include <stdexcept>
#include <string>
#include <thread>

#include "engine/interface/input.h"
#include "engine/scene/client.h"

using Clock = std::chrono::steady_clock;

static constexpr int unseenWidth = 702, unseenHeight = 1248;

Window::Window(Client& client, const std::string& title) : client_(client) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // else a desktop may end all its effects for it
    SDL_Rect screen{0, 0, unseenWidth, unseenHeight};
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen") {
        // X copies the picture itself, without a whole OpenGL for it. Wayland has no other way.
        if (std::string_view(SDL_GetCurrentVideoDriver()) == "x11") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        SDL_GetDisplayUsableBounds(0, &screen);
        // On a screen with 1000 usable rows this gives a window of 506 x 900.
        const int height = std::min(unseenHeight, screen.h * 9 / 10), width = height * 9 / 16;
        window_ = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                   SDL_WINDOW_RESIZABLE);
        // Asked for at once, because show() merely returns when there is no surface, and the
        // window would stay empty without a word.
        if (window_ && !SDL_GetWindowSurface(window_))
            throw std::runtime_error(std::string("The window can't show a picture: ") + SDL_GetError());
    }
    // Asks for the size it really got, which the desktop may have chosen differently. If no window
    // came up, the screen's bounds read above must not be used.
    if (window_)
        SDL_GetWindowSize(window_, &screen.w, &screen.h);
    else
        screen = {0, 0, unseenWidth, unseenHeight};
    resize(screen.w, screen.h);
}

Window::~Window() {
    if (window_) SDL_DestroyWindow(window_);
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// The picture keeps the phone's shape, in the middle of whatever room there is.
void Window::resize(int width, int height) {
    // A window of 1000 x 800 gives a phone of 450 x 800 that begins at x = 275. The minimum of 90
    // keeps the width above zero, by which unitsAt() divides.
    const int w = std::max(90, std::min(width, height * 9 / 16)), h = w * 16 / 9;
    phone_ = {(width - w) / 2, (height - h) / 2, w, h};
    resized_ = Clock::now();
    exposed_ = true;
}

Vec2 Window::unitsAt(int x, int y) const {
    const float scale = referenceScreen.x / static_cast<float>(phone_.w);
    // SDL counts rows from the top down, units go from the bottom up.
    return {static_cast<float>(x - phone_.x) * scale, referenceScreen.y - static_cast<float>(y - phone_.y) * scale};
}

static std::optional<Key> keyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_BACKSPACE:
            return Key::Erase;
        case SDLK_TAB:
            return Key::Next;
        default:
            return {};
    }
}

void Window::take(const SDL_Event& e) {
    // Any event ends the slow frames, even one that is not handled below.
    restedFor_ = 0;
    auto& input = *client_.input;
    switch (e.type) {
        case SDL_QUIT:
            client_.quit();
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (e.button.button == SDL_BUTTON_LEFT) input.touch(Touch::Began, unitsAt(e.button.x, e.button.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (e.button.button == SDL_BUTTON_LEFT) input.touch(Touch::Ended, unitsAt(e.button.x, e.button.y));
            if (e.button.button == SDL_BUTTON_RIGHT) input.rightClick(unitsAt(e.button.x, e.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (e.motion.state & SDL_BUTTON_LMASK) input.touch(Touch::Moved, unitsAt(e.motion.x, e.motion.y));
            break;
        case SDL_MOUSEWHEEL: {
            constexpr float step = 120;  // units for one notch
            int x = 0, y = 0;
            SDL_GetMouseState(&x, &y);
            input.wheel(unitsAt(x, y), -e.wheel.preciseY * step);
            break;
        }
        case SDL_TEXTINPUT:
            input.type(e.text.text);
            break;
        case SDL_KEYDOWN:
            // A key held down counts once, except for erasing, which repeats.
            if (const auto key = keyOf(e.key.keysym.sym); key && (!e.key.repeat || key == Key::Erase))
                input.press(*key);
            break;
        case SDL_WINDOWEVENT:
            switch (e.window.event) {
                case SDL_WINDOWEVENT_SIZE_CHANGED:
                    resize(e.window.data1, e.window.data2);
                    break;
                case SDL_WINDOWEVENT_EXPOSED:
                    exposed_ = true;
                    break;
                case SDL_WINDOWEVENT_MINIMIZED:
                    client_.pause(true);
                    break;
                case SDL_WINDOWEVENT_RESTORED:
                    client_.pause(false);
                    break;
                default:
                    break;
            }
            break;
        default:
            break;
    }
}

// All pictures are drawn anew for another size, which takes a moment. While somebody drags the window's edge, what is
// there is stretched.
bool Window::fits() {
    constexpr auto dragRests = std::chrono::milliseconds(150);
    // Comparing widths is enough, as the height follows from the width in resize().
    if (canvas_ && canvas_->surface()->w == phone_.w) return true;
    // False means that show() must stretch the old canvas. Without a canvas there is nothing to
    // stretch, so the first one is made without waiting.
    if (canvas_ && Clock::now() - resized_ < dragRests) return false;
    canvas_ = std::make_unique<Canvas>(phone_.w, phone_.h);
    exposed_ = true;
    return true;
}

void Window::show() {
    const bool fitting = fits();
    // Drawn even without a window, so that the client's picture and the count of resting frames go
    // on alike.
    const auto& changes = canvas_->draw(client_.root);
    restedFor_ = changes.empty() ? restedFor_ + 1 : 0;
    if (!window_ || (changes.empty() && !exposed_)) return;
    auto* screen = SDL_GetWindowSurface(window_);
    if (!screen) return;
    std::vector<SDL_Rect> shown;
    // The changes are measured in pixels of the canvas. While that has another size than phone_,
    // they don't fit the screen, so the whole picture is scaled and the border filled anew.
    if (exposed_ || !fitting) {
        SDL_FillRect(screen, nullptr, SDL_MapRGB(screen->format, 5, 20, 15));
        SDL_Rect to = phone_;
        SDL_BlitScaled(canvas_->surface(), nullptr, screen, &to);
        shown.push_back({0, 0, screen->w, screen->h});
    } else {
        for (SDL_Rect from : changes) {
            SDL_Rect to{from.x + phone_.x, from.y + phone_.y, from.w, from.h};
            // SDL cuts `to` down to what it really copied, so the rectangle kept for the update
            // stays within the screen.
            SDL_BlitSurface(canvas_->surface(), &from, screen, &to);
            shown.push_back(to);
        }
    }
    SDL_UpdateWindowSurfaceRects(window_, shown.data(), static_cast<int>(shown.size()));
    exposed_ = false;
}

// While the picture rests, a frame takes four times as long, until something moves or somebody touches it.
void Window::waitForNext(std::chrono::steady_clock::time_point frame) const {
    constexpr auto shortest = std::chrono::microseconds(16667);
    constexpr int shortRest = 15;
    if (restedFor_ <= shortRest) return std::this_thread::sleep_until(frame + shortest);
    // Rounded up to whole milliseconds, as SDL takes no smaller ones. It is negative after a slow
    // frame, and a timeout of -1 would make SDL wait without end, hence the test below.
    const auto rest = std::chrono::ceil<std::chrono::milliseconds>(frame + 4 * shortest - Clock::now());
    if (!window_)
        std::this_thread::sleep_for(rest);
    else if (rest.count() > 0)
        SDL_WaitEventTimeout(nullptr, static_cast<int>(rest.count()));
}

void Window::run(const std::function<bool()>& until) {
    if (window_) SDL_StartTextInput();
    auto last = Clock::now();
    while (!client_.ended && !(until && until())) {
        for (SDL_Event event; window_ && SDL_PollEvent(&event);) take(event);
        const auto now = Clock::now();
        constexpr double longest = 0.25;  // after the machine has slept, time goes on where it stood
        // After a long stop the client gets a quarter of a second at most, and the rest of the
        // time is left out.
        client_.frame(std::min(longest, std::chrono::duration<double>(now - last).count()));
        last = now;
        show();
        waitForNext(now);
    }
}

void Window::save(const std::string& pngFile) {
    // Makes the canvas if nothing has been shown yet; the picture is then drawn as it is now, not
    // as it last stood on the screen.
    fits();
    canvas_->draw(client_.root);
    canvas_->save(pngFile);
}
