/*
 * Sets up the push service, ties the device to its user and posts reminders that the service
 * delivers later. Starting the script runs the setup and enabling it listens for registrations,
 * after which the push id is stored with the player. Scheduling by a point in time ends in
 * SendLocalNotification, which works with a delay.
 */
#include "client/platform/OV_PushNotificationsManager.h"

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "engine/device/device.h"
#include "engine/storage/dates.h"

SCRIPT(OV_PushNotificationsManager, Script, OneSignalAppID)

void OV_PushNotificationsManager::InitialiseOneSignal() {
    // The flag is set and its old value tested in one step, so a repeated call neither starts the
    // service nor adds a second watcher.
    if (std::exchange(bInitialised, true)) return;
    auto& push = *client().device->push;
    push.start(OneSignalAppID);
    push.showWhileOpen(false);
    push.watch([](const PushService::State& now) {
        client().log("stateChanges.to.status: " + now.permission);
        client().log("stateChanges.to.userId: " + now.userId);
        client().log(std::string("stateChanges.to.subscribed: ") + (now.subscribed ? "True" : "False"));
    });
    push.shareLocation(false);
    ApplyTags();
    // ApplyTags does nothing while the user has no my_id; this second call reaches a user who was
    // filled in meanwhile.
    callLater(5, [this] { ApplyTags(); });
    client().log("The push service is set up.");
}

void OV_PushNotificationsManager::ApplyTags() {
    const auto& user = GlobalVariables::User();
    if (user.my_id.empty()) return;
    auto& push = *client().device->push;
    push.tag({{"name", user.name}, {"email", user.email}, {"platform", user.platform}});
    // Who came through the social network may have an address that was made up for him.
    if (user.email.find("facebook") == std::string::npos) push.registerEmail(user.email);
}

void OV_PushNotificationsManager::enabled() {
    OV_Events::onUserRegistered += {this, &OV_PushNotificationsManager::onUserRegistered};
}
void OV_PushNotificationsManager::onUserRegistered(bool) { UpdateOneSignalUserID(); }

void OV_PushNotificationsManager::UpdateOneSignalUserID() {
    if (!OV_User::LoggedIn()) return;
    const std::string id = client().device->push->userId();
    // An id that is still empty is not sent, so it can't replace one stored before. Nobody waits
    // for the update.
    if (!id.empty()) OV_Player::UpdateCustomData("me", "onesignal_userid", id).letGo();
}

void OV_PushNotificationsManager::ScheduleLocalNotifications(std::chrono::system_clock::time_point when,
                                                             const std::string& message,
                                                             const std::vector<std::string>& ids, bool bLocal) {
    // The cast drops fractions, so 90.7 seconds become 90. A time already past gives a negative
    // delay.
    SendLocalNotification(message, std::chrono::duration_cast<std::chrono::seconds>(when - client().utc()), ids,
                          bLocal);
}

void OV_PushNotificationsManager::SendLocalNotification(const std::string& message, std::chrono::seconds delay,
                                                        const std::vector<std::string>& ids, bool bLocal) {
    client().log("Trying to send local push notifications");
    auto& push = *client().device->push;
    if (push.token().empty()) return client().log("ERROR: Device is not registered.");
    // Either condition is enough: a local notice ignores a given list, and a notice that isn't
    // local but has no list also goes to this device.
    const auto receivers = bLocal || ids.empty() ? std::vector{push.userId()} : ids;
    // The delay is added to the present time again, and the result is written in UTC, not in the
    // phone's local time.
    const Json notice = {{"contents", {{"en", message}}},
                         {"include_player_ids", receivers},
                         {"send_after", utcText(client().utc() + delay, "%A, %d %B %Y %H:%M:%S")}};
    client().log("Posting test notification now.");
    // The answer comes through a callback that captures nothing, so it doesn't depend on this
    // object.
    push.post(notice.dump(), [](bool good, const std::string& answer) {
        client().log((good ? "Notification posted successful!" : "Notification failed to post:\n") + answer);
    });
}

void OV_PushNotification::SetDataFromTable(const Json& table) {
    // Names and members go in pairs; a new field needs both, side by side.
    readFields(table, "pw_msg", pw_msg, "p", p, "pri", pri, "vib", vib, "title", title, "collapse_key", collapse_key,
               "onStart", onStart, "foreground", foreground);
}
