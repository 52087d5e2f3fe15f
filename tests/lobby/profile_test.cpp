#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/text/Localisation.h"
#include "online/backend/Accounts.h"
#include "tests/support/Phone.h"

class Profile : public testing::Test {
protected:
    // Signs somebody in by name, as people do, up to the hub.
    void signsIn(Phone& phone, const std::string& name) {
        phone.taps("btnLoginWithOthers");
        phone.taps("inputUsername");
        phone.types(name);
        phone.taps("inputPassword");
        phone.types("secret");
        phone.taps("btnLogin");
        phone.waitsForObject("btnTamrel");
        phone.settlesIn();
    }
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
    signsIn(phone, "aye");
    phone.picture("hub");
    phone.drags({540, 500}, {540, 1700});
    phone.waits(1);
    phone.taps("btnMyProfile");
    phone.waits(2);
    phone.picture("profile");
    phone.does([]{ Localisation::instance()->ChangeLanguage(ELanguage::Myanmar); });
    phone.waits(0.5);
    phone.picture("profile-my");
}
