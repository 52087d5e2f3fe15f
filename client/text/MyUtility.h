#pragma once
#include <cstdint>
#include <string>

#include "online/rooms/RoomClient.h"

class OV_Player;

class MyUtility {
public:
    // 1500 is 1.5K and nothing is "-----"; in Myanmar hundreds of thousands have a word of their own.
    static std::string toShortCurrency(std::int64_t longValue, bool bCheckThousand = true, bool bShowNegative = false);
    static std::string GetShortCurrency(std::int64_t value, bool bCheckThousand = true, bool bShowNegative = false);
    static std::string GetBankerCurrency(std::int64_t longValue);  // 1,234,567

    static const RoomInfo* GetRoomInfoFromName(const std::string& strRoomName);  // none: no such room in the lobby

    // The address of a picture, or an empty text.
    static std::string ProfileIconURL();  // of the signed-in player
    static std::string ProfileIconURL(const OV_Player*);
    static std::string ProfileIconURL(const Player&);
};
