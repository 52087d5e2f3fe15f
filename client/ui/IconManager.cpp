/*
 * Turns the clan logos and avatar types of the records into names of pictures.
 */
#include "client/ui/IconManager.h"

SCRIPT(IconManager, Script)
SCRIPT(MyIconManager, Script)
SCRIPT(BadgesIconManager, Script, Badges)
SCRIPT(OV_IconManager, Script, Icons, Gifts)

std::string IconManager::GetClanLogoFromString(const std::string& logoType) const {
    int number = -1;
    auto type = ClanLogoType::icon_clan_j;
    // A number is tried before a name: "3" gives icon_clan_d, while "36" equals Max, is out of
    // range and leaves icon_clan_j.
    if (parse(logoType, number)) {
        if (number >= 0 && number < static_cast<int>(ClanLogoType::Max)) type = static_cast<ClanLogoType>(number);
    } else {
        parseAnyCase(logoType, type);
    }
    return nameOf(type);
}

std::string MyIconManager::GetAvaterSprite(AvaterType avaterType) const {
    // The number is the enum's value, so a type of value 3 gives "face3".
    return "face" + std::to_string(static_cast<int>(avaterType));
}
