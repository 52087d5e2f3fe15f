/*
 * Shows one notice as a row with a picture and a text, opens what it is about and deletes it on
 * request. The type string steers both the look, in shownOf, and the tap, in onMyItem, so a new
 * type has to be added in both.
 */
#include "client/lobby/MyTransferItem.h"

#include "client/lobby/Box_NotificationsCount.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/social/Box_ClanChat.h"
#include "client/social/Box_PrivateChat.h"
#include "client/text/MyUtility.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

SCRIPT(MyTransferItem, PoolObject, defaultSprite, imgIcon, txtTitle, btnMyItem, btnDelete, Initialise, onMyItem,
       onDelete)

struct Shown {
    std::string picture, text;
};
static Shown shownOf(const OV_Notification& notice) {
    const auto& other = notice.player_to;
    const std::string amount = MyUtility::GetBankerCurrency(notice.amount);
    if (notice.type == "gift_credits_sent")
        return {notice.player.IconUrl(), translated(notice.message, {other.Name(), amount})};
    if (notice.type == "gift_credits_received")
        return {other.IconUrl(), translated(notice.message, {other.Name(), amount})};
    if (notice.type == "private_message") return {other.IconUrl(), translated(notice.message, {other.Name()})};
    if (notice.type == "clan_message") return {notice.player.IconUrl(), notice.message};
    if (notice.type == "keys_received") return {notice.player.IconUrl(), translated(notice.message, {amount})};
    // The currency is part of the text's key: "gems" appends "Gems", and any other value, an empty
    // one too, appends "Credits".
    if (notice.type == "banker_money_refunded")
        return {other.IconUrl(),
                translated(notice.message + (notice.value_type == "gems" ? "Gems" : "Credits"), {amount})};
    // An unknown type gives an empty text and no picture address, which leaves defaultSprite to
    // fill in.
    return {};
}

void MyTransferItem::Initialise(OV_Notification record) {
    notification = std::move(record);
    const auto [picture, text] = shownOf(notification);
    txtTitle->SetText(text);
    imgIcon->Show(picture, defaultSprite);
}

// Notices about keys and refunds have nothing to open, so a tap on them does nothing.
void MyTransferItem::onMyItem() {
    if (notification.type == "gift_credits_received" || notification.type == "gift_credits_sent") {
        the<Box_OtherPlayerProfile>().Show(notification.player_to, false);
    } else if (notification.type == "private_message") {
        the<Box_PrivateChat>().Show(notification.player_to);
    } else if (notification.type == "clan_message") {
        the<Box_ClanChat>().Show();
    }
}

// The row goes at once, whatever the back-end answers.
void MyTransferItem::onDelete() {
    // The callback captures nothing of the row, which may be gone or reused when the answer comes.
    OV_Notification::DeleteNotification(notification.my_id, [](const WebRequest&) {
        the<Box_NotificationsCount>().CheckNotifications();
    }).letGo();
    object().callUpwards("NotificationDeleted", notification);
}
