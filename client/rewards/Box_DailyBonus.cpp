/*
 * Shows the player's best car when the daily bonus has been granted, and leads on to the cars of
 * the store. The answer of the back-end arrives in callbackDailyBonus, which opens the box or
 * keeps the text it got instead.
 */
#include "client/rewards/Box_DailyBonus.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Box_BottomBar.h"

SCRIPT(Box_DailyBonus, Box_FacebookWrapper, txtCoins, imgCar, cars, btnInvite, btnBuyCars, onBuyCars)

// Words of the back-end, the best car first. Whoever has none of them drives the first picture.
static std::size_t rankOf(const Json& owned) {
    // The order is the ranking. With car_lexus (place 5) and car_hondafit (place 9) the search
    // stops at 5, so the rank is 10 - 5 = 5. The Ferrari gives 10, none of them 0.
    static constexpr const char* best[] = {"car_ferrari",       "car_chevrolet", "car_nissangtr", "car_nissanfairlady",
                                           "car_mitsubishievo", "car_lexus",     "car_mark2",     "car_mazdarx8",
                                           "car_hondacivic",    "car_hondafit"};
    const auto found = std::find_if(std::begin(best), std::end(best), [&](auto* car) {
        return std::find(owned.begin(), owned.end(), car) != owned.end();
    });
    return static_cast<std::size_t>(std::end(best) - found);
}

void Box_DailyBonus::Show() {
    HUDBox::Show();
    OV_Profile::CanShare = false;
    OV_Profile::CanInvite = false;
    OV_Profile::ShareCount = 0;
    OV_Profile::InviteCount = 0;
    const std::size_t rank = rankOf(OV_Utility::ParseArray(GlobalVariables::Player().custom_data, "cars"));
    // A rank beyond the list of pictures leaves the present one.
    if (rank < cars.size()) imgCar->sprite = cars[rank];
}

void Box_DailyBonus::onBuyCars() {
    Hide();
    the<Box_BottomBar>().GoToStore(ShopItemType::Cars);
}

void Box_DailyBonus::callbackDailyBonus(const WebRequest& request) {
    if (request.responseCode == 200)
        Show();
    else
        GlobalVariables::dailyLoginBonusTime = request.text;
}
