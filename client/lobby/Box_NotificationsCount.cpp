/*
 * Keeps the number of notifications and shows it on a badge. CheckNotifications asks for it,
 * callbackCount parses the answer, and ShowCount stores it, tells the listeners of OV_Events and
 * shows or hides the badge.
 */
#include "client/lobby/Box_NotificationsCount.h"

#include "client/account/OV_User.h"
#include "client/catalogue/OV_Notification.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"

SCRIPT(Box_NotificationsCount, HUDBox, txtNotificationCount, CheckNotifications)

void Box_NotificationsCount::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onUserAuthorised += {this, &Box_NotificationsCount::onUserAuthorised};
    CheckNotifications();  // its bar is switched off until somebody has signed in
}

void Box_NotificationsCount::Show() {
    // Only the children are switched, here and in Hide; the object that holds this script is left
    // as it is.
    object().setChildrenActive(true);
    canvasGroup->alpha = 1;
}
void Box_NotificationsCount::Hide() { object().setChildrenActive(false); }

void Box_NotificationsCount::CheckNotifications() {
    if (!OV_User::LoggedIn()) return Hide();
    OV_Notification::GetNotificationsCount(answerTo(this, &Box_NotificationsCount::callbackCount)).letGo();
}

void Box_NotificationsCount::callbackCount(const WebRequest& request) {
    // A failed request leaves the last known number on the badge.
    if (request.responseCode == 200) ShowCount(OV_Utility::ParseInt(request.text));
}

void Box_NotificationsCount::ShowCount(std::int32_t count) {
    notificationsCount = count;
    txtNotificationCount->Text(std::to_string(notificationsCount));
    OV_Events::FireNotificationsUpdated(notificationsCount);
    // Listeners have been told by now, also of a 0, which hides the badge.
    if (notificationsCount < 1)
        Hide();
    else
        Show();
}
