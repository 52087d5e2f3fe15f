#pragma once
#include "client/ui/UI_BusyIndicator.h"

// Blocks the interface while a request runs; hides itself 10 s after each show, or with the last `Waiting`.
class Box_BusyIndicator : public UI_BusyIndicator {
public:
    static Box_BusyIndicator* instance() { return sceneSingleton<Box_BusyIndicator>(); }

    using UI_BusyIndicator::Hide;
    using UI_BusyIndicator::Show;
    void Show() override;
    void ShowWithoutBackground();
    void Show(const std::string& idStatus, bool bLocalise);
    void Hide(float delay);
    void onBack() override;

    Ref<SceneObject> objBackground;
    Ref<FontSelector> txtStatus;

private:
    void open(bool bBackground);
    Routine hideAfter(float delay);
};
