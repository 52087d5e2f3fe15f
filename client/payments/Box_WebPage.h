#pragma once
#include <memory>

#include "client/ui/HUDBox.h"
#include "engine/device/page.h"

// A page of the net over the whole screen. Where the device shows none itself, its text is read here.
class Box_WebPage : public HUDBox {
public:
    static Box_WebPage* instance() { return sceneSingleton<Box_WebPage>(); }

    struct Listener {
        std::function<void(const std::string& html)> finished;
        std::function<void(int key)> key;
        std::function<void()> closes;  // the player wants to leave it
    };
    // Takes the place of an earlier one. The address is kept nowhere.
    void Open(const std::string& address, Listener);
    void Close();
    bool IsOpen() const { return page != nullptr; }
    void onBack() override;

    Ref<FontSelector> txtPage;

private:
    std::unique_ptr<WebPage> page;
    Listener listener;
};
