/*
 * Declares one announcement for two kinds of prize, a reward with a listener and a claimable item
 * without one.
 */
#pragma once
#include "client/catalogue/OV_ClaimableItem.h"
#include "client/catalogue/OV_Reward.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_Image.h"

// Announces what the player has just received.
class Box_ItemReceived : public HUDBox {
public:
    static Box_ItemReceived* instance() { return sceneSingleton<Box_ItemReceived>(); }

    using HUDBox::Hide;
    using HUDBox::Show;
    // The listener hears "OnItemReceivedBoxClosed" when the box closes.
    void Show(SceneObject* listener, const OV_Reward& reward);
    void Show(const OV_ClaimableItem& claimableItem);
    void Hide() override;
    // Goes through Hide, so the listener is told on this path too.
    void onEnter() override { Hide(); }
    void OnImageDownloaded();

    Ref<UI_Image> imgIcon;
    std::string defaultIcon;
    Ref<FontSelector> txtTitle;
    // Empty until a reward is shown, so Hide tests it before calling.
    Ref<SceneObject> listener;

private:
    void Announce(const OV_Resource& prize, const Json& images);
};
