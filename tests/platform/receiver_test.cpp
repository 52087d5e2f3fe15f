/*
 * Checks three pieces that speak to the phone's system, without a back-end or a signed-in player.
 * The first two tests build a bare client with a device, add the script to its root and let the
 * plugIn function play the system's part. The last one needs no client, as it only turns text into
 * its stored form and back.
 */
#include <gtest/gtest.h>

#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/OrvantaManager.h"
#include "client/platform/PermissionsManager.h"
#include "client/platform/VazizStorePlugin.h"
#include "engine/device/device.h"

// Events are bound to an object and one of its methods, so listening takes a script of its own.
class Ear : public Script {
public:
    void hears(const std::string& code) { codes.push_back(code); }
    std::vector<std::string> codes;
};
SCRIPT(Ear, Script)

TEST(OrvantaManager, FindsTheCodeInAnSms) {
    Client c;
    c.device = std::make_unique<Device>();
    c.device->plugIn = [](auto, auto&) { return PlugIn::Answer(); };
    c.root.add<OV_Config>();
    OV_NativeWrapper::Initialise("cards", "Cards");
    auto& ear = c.root.add<Ear>();
    OV_Events::onVerificationCodeReceived += {&ear, &Ear::hears};
    auto& phone = c.root.add<OrvantaManager>();
    // Tells two failures apart: "nothing" means that the event never came, an empty string that it
    // came without a code.
    const auto code = [&](const char* message) {
        ear.codes.clear();
        phone.CheckVerification(message);
        return ear.codes.empty() ? "nothing" : ear.codes[0];
    };
    // The message has three parts: a number, the text, and the name given to Initialise. The
    // number in front must not be taken for the code, even with five digits as in the next line.
    EXPECT_EQ(code("1234,Your verification code is 54321,cards"), "54321");
    EXPECT_EQ(code("12345,Your verification code is 54321,cards"), "54321");
    // Commas within the text don't end it.
    EXPECT_EQ(code("1234,Hello, your verification code is 54321, bye,cards"), "54321");
    // Myanmar digits are turned into 0 to 9, so ၅၄၃၂၁ is heard as 54321.
    EXPECT_EQ(code("1234,VenDrake: verify with ၅၄၃၂၁,cards"), "54321");
    // Six digits are no code and must not be cut down to five; the event still comes, but empty.
    EXPECT_EQ(code("1234,Your verification code is 654321,cards"), "");
    EXPECT_EQ(code("1234,Verification 54321,cards"), "nothing");
    EXPECT_EQ(code("1234,Your verification code is 54321,another"), "nothing");
    EXPECT_EQ(code("Your verification code is 54321"), "nothing");
}

TEST(PermissionsManager, AsksAndWaitsForAnotherTry) {
    Client c;
    c.device = std::make_unique<Device>();
    c.root.add<OV_Config>();
    auto& permissions = c.root.add<PermissionsManager>();
    // Without a plug-in there is nobody to ask, and calling is allowed.
    EXPECT_TRUE(permissions.CanCallPhone());
    int status = 0;
    std::string asked;
    c.device->plugIn = [&](std::string_view method, auto&) -> PlugIn::Answer {
        if (method == "GetPermissionStatus") return status;
        asked = method;
        return {};
    };
    // Status 0 allows the call and asks for nothing. Status 2 asks the player, status 1 sends him
    // to the settings, and both refuse this call without waiting for the outcome.
    for (auto [answer, allowed, then] :
         {std::tuple(0, true, ""), {2, false, "RequestPermissions"}, {1, false, "GotoAppSettings"}}) {
        status = answer;
        asked.clear();
        EXPECT_EQ(permissions.CanCallPhone(), allowed);
        EXPECT_EQ(asked, then);
    }
}

TEST(VazizStorePlugin, ReadsWhatWasStored) {
    const std::string key = "0123456789abcdef";
    // Fixed results pin the stored form: another key use, padding or encoding would make older
    // values unreadable, which the round trip below can't notice.
    EXPECT_EQ(VazizStorePlugin::EncryptText(key, "1234"), "viKTaeCj0ERaBaHNY/317l==");
    // A text of exactly 16 bytes grows to 32, here 44 characters of Base64, because padding is
    // added even to a full block.
    EXPECT_EQ(VazizStorePlugin::EncryptText(key, key), "cnJ+iB7c/QEApxhoeQm1ZTdyIuBhqSTFkc2cJ+oWPtQ=");
    for (const std::string text : {"", "1234", "မြန်မာ"})
        EXPECT_EQ(VazizStorePlugin::DecryptText(key, VazizStorePlugin::EncryptText(key, text)), text);
    EXPECT_ANY_THROW(VazizStorePlugin::EncryptText("short", "1234"));
    EXPECT_ANY_THROW(VazizStorePlugin::DecryptText(key, "no Base64!"));
    // The wrong key has to throw instead of returning some other text.
    EXPECT_ANY_THROW(VazizStorePlugin::DecryptText("fedcba9876543210", "viKTaeCj0ERaBaHNY/317l=="));
}
