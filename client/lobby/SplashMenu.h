#pragma once
#include <string>

#include "client/ui/Menu.h"
#include "client/ui/UI_ProgressBar.h"

// Shown while the main scene loads. On the very first start of a device it wipes what was saved.
class SplashMenu : public Menu {
public:
    void created() override;
    void started() override;
    void eachFrame() override {}

    void CheckPermissions();
    Routine loadAsync(std::string levelName);

    Ref<UI_ProgressBar> progressBar;
};
