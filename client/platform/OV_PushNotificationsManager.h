#pragma once
#include <chrono>
#include <string>
#include <vector>

#include "client/core/OV_Resource.h"

// Notices that reach a phone while the game is closed: reminders that the device sends to itself.
class OV_PushNotificationsManager : public Script {
public:
    static OV_PushNotificationsManager* instance() { return sceneSingleton<OV_PushNotificationsManager>(); }

    void InitialiseOneSignal();
    void ApplyTags();              // who uses this device
    void UpdateOneSignalUserID();  // after each configuration, and for whoever has just signed in
    // A reminder on this device when it is local and there is no list of push ids.
    void ScheduleLocalNotifications(std::chrono::system_clock::time_point, const std::string& message,
                                    const std::vector<std::string>& ids = {}, bool bLocal = true);
    void SendLocalNotification(const std::string& message, std::chrono::seconds delay,
                               const std::vector<std::string>& ids = {}, bool bLocal = true);

    void enabled() override;
    void started() override { InitialiseOneSignal(); }

    std::string OneSignalAppID;

private:
    void onUserRegistered(bool);
    bool bInitialised = false;
};

// A notice to other players. The requests send nothing; their callbacks never run.
class OV_PushNotification : public OV_Resource {
public:
    OV_PushNotification() = default;
    explicit OV_PushNotification(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string pw_msg, p, pri, vib, title, collapse_key;
    bool onStart = false, foreground = false;

    static void SendPushToAllSubscribers(std::string, std::string, std::string, Reply = {}) {}
    static void SendPushToFriends(std::string, std::string, std::string, Reply = {}) {}
    static void SendPushToPlayer(std::string, std::string, std::string, std::string, Reply = {}) {}
};
