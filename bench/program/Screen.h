#pragma once
#include <string>

// A display that nobody sees, by Xvfb; the whole program draws on it as on any other.
class Screen {
public:
    Screen();  // throws without Xvfb
    ~Screen();
    Screen(const Screen&) = delete;

    std::string name() const { return name_; }  // for DISPLAY
    bool showsPicture() const;                  // more than a few colours

private:
    std::string folder_, name_;
    int process_ = 0;
    const unsigned char* dump_ = nullptr;  // its picture, in the format of xwd
    std::size_t size_ = 0;
};
