#include "client/lobby/LoadStartScene.h"

SCRIPT(LoadStartScene, Script, timeToComplete)

void LoadStartScene::started() { run(RadialProgress(static_cast<float>(timeToComplete))); }

Routine LoadStartScene::RadialProgress(float time) {
    for (float fill = 0; fill < 1;) {
        fill += client().delta() / time;
        if (picture_) picture_->fill = fill;
        co_await nextFrame();
    }
}
