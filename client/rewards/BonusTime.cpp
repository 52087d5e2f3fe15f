#include "client/rewards/BonusTime.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/platform/OV_PushNotificationsManager.h"
#include "client/text/Localisation.h"
#include "engine/storage/dates.h"

std::optional<DateTime> BonusTime::Last() const {
    const auto date = OV_Utility::ReadDate(OV_Utility::ParseString(GlobalVariables::Player().custom_data, key));
    const DateTime now = client().utc();
    if (!date || *date <= now) return date;
    Save(now);
    return now;
}

void BonusTime::Save(DateTime time) const {
    OV_Player::UpdateCustomData("me", key, OV_Utility::ConvertToISODate(time)).letGo();
}

bool isOver(std::chrono::sys_days day) {
    const auto today = localDay(client().utc());
    return day < today || day > today + std::chrono::days(1);
}

std::chrono::seconds untilTomorrow() {
    const DateTime now = client().utc();
    return std::chrono::ceil<std::chrono::seconds>(beginOf(localDay(now) + std::chrono::days(1)) - now);
}

void remindLater(std::chrono::seconds delay, const std::string& textID) {
    auto* texts = Localisation::instance();
    if (texts)
        the<OV_PushNotificationsManager>().ScheduleLocalNotifications(
            client().utc() + delay, texts->GetText(textID, ELanguage::MyanmarOriginal));
}
