#pragma once
#include <functional>
#include <memory>
#include <string>

// A page of the net inside the game, over the whole screen. It closes when it is freed.
class WebPage {
public:
    virtual ~WebPage() = default;
    // The address may hold a session: it goes into no log and no command line.
    virtual void load(const std::string& address) = 0;

    std::function<void(const std::string& html)> onFinished;  // after each page: what its body holds
    std::function<void(int key)> onKey;                       // 4: back
    std::function<bool()> onShouldClose;
};

// Without a browser inside the game a page is only read. Whoever opens it shows its text.
class PageReader : public WebPage {
public:
    void load(const std::string& address) override;

private:
    std::shared_ptr<PageReader*> open_ = std::make_shared<PageReader*>(this);
};

std::string readableText(const std::string& html);  // without its tags
