#pragma once
#include "client/ui/HUDBox.h"
#include "client/ui/UI_BusyIndicator.h"

// There is a newer version of the game.
class Box_Download : public HUDBox {
public:
    static Box_Download* instance() { return sceneSingleton<Box_Download>(); }

    using HUDBox::Show;
    void Show() override;
    void onEnter() override;
    void onDirectDownload();
};

// Covers the screen while content is downloaded, for ten seconds at most.
class Box_Downloading : public UI_BusyIndicator {
public:
    static Box_Downloading* instance() { return sceneSingleton<Box_Downloading>(); }

    using UI_BusyIndicator::Hide;
    using UI_BusyIndicator::Show;
    void Show() override;
    void Hide(float delay);
    void onBack() override;
};
