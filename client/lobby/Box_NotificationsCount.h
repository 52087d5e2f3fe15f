#pragma once
#include "client/core/Request.h"
#include "client/ui/HUDBox.h"

// The number of notices, on a badge. It is asked for after a sign-in and whenever the notices were looked at.
class Box_NotificationsCount : public HUDBox {
public:
    static Box_NotificationsCount* instance() { return sceneSingleton<Box_NotificationsCount>(); }

    void OnScriptEnable() override;
    using HUDBox::Hide;
    using HUDBox::Show;
    void Show() override;  // no pop-up: whatever else is open stays in front and keeps the back key
    void Hide() override;
    void Forget() override { ShowCount(0); }
    void CheckNotifications();
    void onUserAuthorised(bool) { CheckNotifications(); }
    void callbackCount(const WebRequest& request);
    void ShowCount(std::int32_t count);

    inline static thread_local std::int32_t notificationsCount = 0;
    Ref<FontSelector> txtNotificationCount;
};
