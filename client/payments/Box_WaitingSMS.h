#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// Shown while the operator's SMS is on its way. Closing it looks whether the gems have come.
class Box_WaitingSMS : public HUDBox {
public:
    static Box_WaitingSMS* instance() { return sceneSingleton<Box_WaitingSMS>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;
    void Hide() override;
    void onBack() override;

    std::int64_t oldGems = 0;

private:
    void callBackRefresh(const WebRequest&);
};
