#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/text/Localisation.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

class Profile : public testing::Test {
protected:
    std::string opens(const std::string& name, Accounts::State state) {
        state.name = name;
        return Accounts(stage.services.backEnd).ofName(name, "secret", state);
    }
    static const OV_Player& me() { return GlobalVariables::Player(); }

    Stage stage;
    Phone phone{stage};
};

TEST_F(Profile, IsSeen) {
    opens("aye", {.credits = 1250000, .gems = 400});
    phone.signsIn("aye", "secret");
    phone.picture("hub");
    phone.drags({540, 500}, {540, 1700});
    phone.waits(1);
    phone.taps("btnMyProfile");
    phone.waits(2);
    phone.picture("profile");
    phone.does([] { Localisation::instance()->ChangeLanguage(ELanguage::Myanmar); });
    phone.waits(0.5);
    phone.picture("profile-my");
}
