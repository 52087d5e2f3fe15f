#pragma once
#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/drawing/canvas.h"

class Client;
struct SDL_Window;
union SDL_Event;

// One client as a person at a desk uses it: a phone-shaped window, the mouse as finger, Escape as the back key. Without
// a display everything goes on unseen.
class Window {
public:
    Window(Client&, const std::string& title);
    ~Window();
    Window(const Window&) = delete;

    bool seen() const { return window_; }
    // Frames at the speed of the real clock, until the client ends, the window is closed, or this becomes true.
    void run(const std::function<bool()>& until = {});
    void save(const std::string& pngFile);

private:
    void take(const SDL_Event&);
    void resize(int width, int height);
    bool fits();
    void show();
    void waitForNext(std::chrono::steady_clock::time_point frame) const;
    Vec2 unitsAt(int x, int y) const;

    Client& client_;
    SDL_Window* window_ = nullptr;
    std::unique_ptr<Canvas> canvas_;
    SDL_Rect phone_{};  // where the picture lies in the window
    std::chrono::steady_clock::time_point resized_;
    bool exposed_ = false;  // what the window shows has been lost
    int restedFor_ = 0;     // frames without a change
};
