/*
 * Writes amounts of money in short or grouped form, finds a room by its name and picks the address
 * of a person's picture. GetShortCurrency chooses the unit by size and language, while inUnits and
 * GetBankerCurrency write the digits. The picture methods try one source after another until an
 * address is not empty.
 */
#include "client/text/MyUtility.h"

#include <fmt/format.h>

#include <cstdlib>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/Localisation.h"
#include "client/text/MMText.h"

static constexpr const char* nothing = "-----";

std::string MyUtility::GetBankerCurrency(std::int64_t value) {
    std::string text = std::to_string(value);
    // Commas go in from the right, so the places still to come do not shift. The loop ends at 0,
    // or at 1 behind a minus sign: -123456 gets a comma at 4 and none at 1.
    for (auto i = static_cast<std::ptrdiff_t>(text.size()) - 3; i > (value < 0); i -= 3) text.insert(i, 1, ',');
    return text;
}

// value / unit with at most two decimals, rounded away from zero; nothing at all for zero.
static std::string inUnits(std::int64_t value, std::int64_t unit) {
    const auto whole = value / unit, rest = std::abs(value % unit);
    // 1500 in units of 1000 is 1 * 100 + (500 * 100 + 500) / 1000 = 150 hundredths, written as
    // 1.5. The sign is dropped here and put back when the text is made.
    const auto hundredths = std::abs(whole) * 100 + (rest * 100 + unit / 2) / unit;
    if (hundredths == 0) return {};
    // From a thousand units on the decimals go: 1,234,567,890 in millions is 123457 hundredths and
    // gives 1,235.
    if (unit > 1000 && hundredths >= 100'000)  // thousands of millions
        return MyUtility::GetBankerCurrency((value < 0 ? -1 : 1) * ((hundredths + 50) / 100));
    std::string text = fmt::format("{}{}.{:02}", value < 0 ? "-" : "", hundredths / 100, hundredths % 100);
    while (text.back() == '0') text.pop_back();
    if (text.back() == '.') text.pop_back();
    return text;
}

std::string MyUtility::toShortCurrency(std::int64_t value, bool bCheckThousand, bool bShowNegative) {
    return GetShortCurrency(value, bCheckThousand, bShowNegative);
}

std::string MyUtility::GetShortCurrency(std::int64_t value, bool bCheckThousand, bool bShowNegative) {
    if (PlayerProfile::Language() == nameOf(ELanguage::Myanmar)) {
        // 250,000 is written as 2.5 and the word; 99,999 stays in digits.
        constexpr std::int64_t hundredThousand = 100'000;
        if (value <= 0 && !bShowNegative) return nothing;
        if (value < hundredThousand) return GetBankerCurrency(value);
        return inUnits(value, hundredThousand) + MMText::processText("သိန်း", MMText::TEXT_UNICODE, true, false);
    }
    if (value == 0 && !bShowNegative) return nothing;
    if (value > 999'999) return inUnits(value, 1'000'000) + "M";
    const bool small = value > -1000 && value < 1000;
    return bCheckThousand && !small ? inUnits(value, 1000) + "K" : inUnits(value, 1);
}

// Returns the first room of that name. The result points at the entry itself, so it must not be
// used once that entry is gone.
const RoomInfo* MyUtility::GetRoomInfoFromName(const std::string& strRoomName) {
    for (auto& room : rooms().roomList())
        if (room.name == strRoomName) return &room;
    return nullptr;
}

// ---- pictures of people

static constexpr const char* large = "profile_icon_url_300";

static std::string socialPicture(const std::string& fb_id) {
    return fb_id.empty() ? "" : PlayerUtility::SocialPictureURL(fb_id, "large");
}

// The player's own picture comes first, then the social one, and the images of the user last.
std::string MyUtility::ProfileIconURL() {
    const std::string own = ProfileIconURL(&GlobalVariables::Player());
    return own.empty() ? OV_Utility::ParseString(GlobalVariables::User().images, large) : own;
}

std::string MyUtility::ProfileIconURL(const OV_Player* player) {
    if (!player) return {};
    const std::string own = OV_Utility::ParseString(player->images, large);
    return own.empty() ? socialPicture(player->fb_id) : own;
}

std::string MyUtility::ProfileIconURL(const Player& player) {
    if (!player) return {};
    const std::string own = PhotonUtility::ParseString(player->properties, PlayerKey::ProfileIconURL);
    return own.empty() ? socialPicture(PhotonUtility::ParseString(player->properties, PlayerKey::FacebookID)) : own;
}
