#include "client/platform/OV_PushNotificationsManager.h"

SCRIPT(OV_PushNotificationsManager, Script)

void OV_PushNotificationsManager::UpdateOneSignalUserID() { NOT_BUILT(); }
void OV_PushNotificationsManager::ScheduleLocalNotifications(std::chrono::system_clock::time_point, const std::string&,
                                                             const std::vector<std::string>&, bool) {
    NOT_BUILT();
}
