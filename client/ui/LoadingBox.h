#pragma once
#include "client/ui/HUDBox.h"

// Shows a tip and the progress while another scene is loaded, then goes.
class LoadingBox : public HUDBox {
public:
    static LoadingBox* instance() { return sceneSingleton<LoadingBox>(); }

    void StartLoadLevelAsync(std::string levelName);
    void Started() override;
    void DeactivatePopupBox() override {}

    void eachFrame() override;

    Ref<FontSelector> txtProgress, txtTip;
    std::shared_ptr<const SceneLoad> async;
    bool bLoaded = false;

private:
    Routine load(std::string levelName);
};
