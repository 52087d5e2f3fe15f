/*
 * Lists the player's notifications and lets him clear them. Show asks for them and InitialiseItems
 * puts the answer on show. Clearing first puts a question, and the deletion is sent when its OK
 * comes back with the code clearAll. Leaving the box or clearing the list has
 * Box_NotificationsCount ask for the number again, so that the badge follows.
 */
#include "client/lobby/Box_Notifications.h"

#include "client/account/OV_Player.h"
#include "client/lobby/Box_NotificationsCount.h"
#include "client/ui/Notices.h"

SCRIPT(Box_Notifications, ProfileTabBox, btnClearNotifications, adapterItems, objEmpty, onClearNotifications,
       onMessageBoxOKClicked, NotificationDeleted)

static constexpr int clearAll = 5;

void Box_Notifications::Show() {
    ProfileTabBox::Show();
    OV_Notification::GetNotifications("", {"updated_at", "desc", 0, 30, ""},
                                      newest(this, &Box_Notifications::callbackItems).awaited())
        .letGo();
}

void Box_Notifications::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    std::vector<OV_Notification> items;
    for (auto& record : OV_Resource::LoadJArray(request.text)) items.emplace_back(record);
    InitialiseItems(std::move(items));
    OV_Player::GetPlayerInfo(Reply().quietly()).letGo();  // with the money that they tell of
}

void Box_Notifications::InitialiseItems(std::vector<OV_Notification> items) {
    // These two lines have to read items before it is moved into the adapter below; after that its
    // contents can't be relied upon.
    objEmpty->setActive(items.empty());
    btnClearNotifications->SetInteractable(!items.empty());
    adapterItems->ResetItems(std::move(items));
    adapterItems->ScrollTo(0);
}

void Box_Notifications::onClearNotifications() { Notices::Ask(object(), "ID_ConfirmClearNotifications", clearAll); }
void Box_Notifications::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == clearAll)
        OV_Notification::DeleteAllNotifications(answerTo(this, &Box_Notifications::callbackDeleteAll).awaited())
            .letGo();
}
void Box_Notifications::callbackDeleteAll(const WebRequest& request) {
    if (request.responseCode != 200) return;
    InitialiseItems({});
    the<Box_NotificationsCount>().CheckNotifications();
}

void Box_Notifications::NotificationDeleted(const OV_Notification& notification) {
    const auto& items = adapterItems->Data();
    // With a single row left the box closes instead of showing an empty list. With three rows the
    // matching one is taken out by its index and the box stays open.
    if (items.size() == 1) return onBack();
    const auto found =
        std::find_if(items.begin(), items.end(), [&](auto& item) { return item.my_id == notification.my_id; });
    if (found != items.end()) adapterItems->RemoveItem(static_cast<std::size_t>(found - items.begin()));
}

// The sign for an empty list is switched off too, since no answer has yet said that there is
// nothing.
void Box_Notifications::Forget() {
    adapterItems->ResetItems({});
    objEmpty->setActive(false);
}

void Box_Notifications::onBack() {
    ProfileTabBox::onBack();
    the<Box_NotificationsCount>().CheckNotifications();
}
