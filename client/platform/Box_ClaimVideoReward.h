#pragma once
#include "client/ui/HUDBox.h"

// What a watched video has brought: coins, or else gems.
class Box_ClaimVideoReward : public HUDBox {
public:
    static Box_ClaimVideoReward* instance() { return sceneSingleton<Box_ClaimVideoReward>(); }

    using HUDBox::Show;
    void Show(int coins, int gems);

    Ref<SceneObject> objCoins, objGems;
    Ref<FontSelector> txtAmount;
};
