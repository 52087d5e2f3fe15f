/*
 * Checks the calls from the game to the phone's own code, first with no plug-in and then with one
 * that the test plays. Without an answer the wrapper falls back on the configuration, so the same
 * questions are put in both states and the answers compared. The order matters, since the plug-in
 * stays in place once it is set.
 */
#include <gtest/gtest.h>

#include "client/core/OV_Config.h"
#include "client/platform/OV_NativeWrapper.h"
#include "engine/device/device.h"

TEST(NativeWrapper, AnswersWithAndWithoutAPhone) {
    Client c;
    c.device = std::make_unique<Device>();
    auto& config = c.root.add<OV_Config>();
    config.locale = "sg";
    EXPECT_EQ(OV_NativeWrapper::NetworkCountryISO(), "sg");
    EXPECT_EQ(OV_NativeWrapper::GetCurAppBundleVersion(), config.curBundleVersion);
    EXPECT_EQ(OV_NativeWrapper::DeviceID(), config.simulatedDeviceID);
    EXPECT_EQ(OV_NativeWrapper::GetPermissionStatus("android.permission.SEND_SMS"), 0);
    OV_NativeWrapper::Initialise("a", "A");
    // With no plug-in to receive it, the project's ID is not kept.
    EXPECT_EQ(OV_NativeWrapper::gcmProjectID, "");

    Sharing given;
    c.device->share = [&](const Sharing& what) { given = what; };
    OV_NativeWrapper::Share("Look", "My hand", "", {"/hand.png"}, "image/png", true, "Send with");
    EXPECT_EQ(given.files, std::vector<std::string>{"/hand.png"});
    // Joined so that one comparison covers text, kind and chooser.
    EXPECT_EQ(given.text + given.kind + given.chooser.value_or(""), "Lookimage/pngSend with");

    std::vector<std::string> asked;
    c.device->plugIn = [&](std::string_view method, const PlugIn::Arguments& arguments) -> PlugIn::Answer {
        asked.emplace_back(method);
        // An empty string must count as no answer, so the country falls back to the locale "sg"
        // below.
        if (method == "GetNetworkCountryISO") return std::string();  // no answer
        if (method == "GetPermissionStatus") return 2;
        // Comes as a floating-point 7.0 and must reach the caller as the whole number 7. Any other
        // version than "1.0" would give 0.
        if (method == "GetCurAppVersionCode") return std::get<std::string>(arguments.at(0)) == "1.0" ? 7.0 : 0.0;
        // Returns the length, which proves that a list travels as one argument.
        if (method == "Count") return static_cast<int>(std::get<std::vector<std::string>>(arguments.at(0)).size());
        if (method == "RequestPermissions") asked.back() += " " + std::get<std::string>(arguments.at(0));
        return {};
    };
    EXPECT_EQ(OV_NativeWrapper::NetworkCountryISO(), "sg");
    EXPECT_EQ(OV_NativeWrapper::GetPermissionStatus("x"), 2);
    EXPECT_EQ(OV_NativeWrapper::GetCurAppBundleVersion(), 7);
    EXPECT_EQ(OV_NativeWrapper::CallJavaMethodIntegerWithParams("Count", std::vector<std::string>(3)), 3);
    OV_NativeWrapper::RequestPermissions({"one", "two"});
    // The names reach the plug-in joined with nothing between them.
    EXPECT_EQ(asked.back(), "RequestPermissions onetwo");
    OV_NativeWrapper::Initialise("a", "A");
    OV_NativeWrapper::Initialise("c", "C");
    // The later call replaces what the earlier one had set.
    EXPECT_EQ(OV_NativeWrapper::gcmProjectID, "c");
}
