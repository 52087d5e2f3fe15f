#pragma once
#include <chrono>
#include <string>
#include <vector>

#include "engine/engine.h"

class OV_PushNotificationsManager : public Script {
public:
    static OV_PushNotificationsManager* instance() { return sceneSingleton<OV_PushNotificationsManager>(); }

    void UpdateOneSignalUserID();
    // A reminder on this device when it is local and there is no list of push ids.
    void ScheduleLocalNotifications(std::chrono::system_clock::time_point, const std::string& message,
                                    const std::vector<std::string>& ids = {}, bool bLocal = true);
};
