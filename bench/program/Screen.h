#pragma once
#include <optional>
#include <string>

#include "bench/program/Process.h"
#include "bench/program/Scratch.h"

// A display that nobody sees, by Xvfb; the whole program draws on it as on any other.
class Screen {
public:
    Screen();  // throws without Xvfb
    ~Screen();
    Screen(const Screen&) = delete;

    std::string name() const { return name_; }  // for DISPLAY
    bool showsPicture() const;                  // more than a few colours

    // What a person does with the window that it shows; both throw when there is none.
    void click(float across, float down) const;  // as parts of its width and height
    void closeWindow() const;                    // by the button of its frame

private:
    const Scratch folder_;
    std::optional<Process> server_;
    std::string name_;
    const unsigned char* dump_ = nullptr;  // its picture, in the format of xwd
    std::size_t size_ = 0;
};
