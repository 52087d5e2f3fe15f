#pragma once
#include "client/core/Newest.h"
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/Adapter_Items.h"

// What the back-end has to tell the player: presents, messages, returned stakes. The thirty newest.
class Box_Notifications : public ProfileTabBox {
public:
    static Box_Notifications* instance() { return sceneSingleton<Box_Notifications>(); }

    using HUDBox::Show;
    void Show() override;
    void onBack() override;
    void callbackItems(const WebRequest& request);
    void onClearNotifications();
    void onMessageBoxOKClicked(int returnedCode);
    void callbackDeleteAll(const WebRequest& request);
    void NotificationDeleted(const OV_Notification& notification);  // from a row

    Ref<UI_Button> btnClearNotifications;
    Ref<Adapter_MyTransferItems> adapterItems;
    Ref<SceneObject> objEmpty;  // shown while there is nothing to list

private:
    void Forget() override;
    void InitialiseItems(std::vector<OV_Notification> items);
    Newest newest;
};
