#pragma once
#include "client/ui/TouchInfo.h"
#include "engine/engine.h"

// Watches a content that is pulled beyond its ends. After half a second it calls OnNextPageFromScrollbar or
// OnRefreshFromScrollbar on its listener, once for each pull.
class ScrollviewController : public Script {
public:
    void CalculateHeight(SceneObject* listener) { this->listener = listener; }
    void OnCancelledOnScreen(const TouchInfo&);

    void enabled() override;
    void eachFrame() override;

    Ref<SceneObject> contents;
    float offsetPosY = 800;  // how far past half its height the content must move
    float elapsedTime = 0;
    bool bRefreshing = false;  // pulled down past the top
    bool bLoading = false;     // pulled up past the bottom
    bool bCompleted = false;   // nothing more to load
    bool bShowingLoadingBar = false;
    float contentHeight = -1;
    Ref<SceneObject> listener;

private:
    void forget();
};
