#pragma once
#include "client/ui/HUDBox.h"

// Hides itself when a scene starts and tells when it has. The fades asked for around a change of scene show nothing.
class FadeManager : public HUDBox {
public:
    static FadeManager* instance() { return sceneSingleton<FadeManager>(); }

    void FadeIn() {}
    void FadeOut() {}
    void onHided() override;

    Ref<SceneObject> objQuad;
};

class FadeInOut : public Script {};
