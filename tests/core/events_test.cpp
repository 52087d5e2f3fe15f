/*
 * Feeds the text of an Android permission answer into OV_Events and checks what a subscribed
 * script is told. The listener adds up what it hears, so an unchanged text shows that nothing was
 * reported.
 */
#include <gtest/gtest.h>

#include "client/core/OV_Events.h"
#include "engine/device/device.h"
#include "engine/engine.h"

class PermissionListener : public Script {
public:
    void heard(const std::vector<AndroidPermissionRequestResult>& results) {
        for (auto& r : results)
            said += r.Permission + (r.RawStatus ? " no" : " yes") + (r.NeverAskAgain ? " never, " : ", ");
    }
    std::string said;
};
SCRIPT(PermissionListener, Script)

TEST(Events, ThePhoneAnswersForSeveralPermissionsAtOnce) {
    Client phone;
    phone.device->plugIn = [](std::string_view method, const PlugIn::Arguments&) -> PlugIn::Answer {
        // With no rationale to show, a refusal counts as final, hence "never" after CALL; SMS was
        // granted and is not affected.
        if (method == "ShouldShowRequestPermissionRationale") return false;
        return {};
    };
    auto& listener = phone.root.addChild("listener").add<PermissionListener>();
    OV_Events::OnAndroidPermissionCallback += {&listener, &PermissionListener::heard};
    // The answers are separate JSON objects joined by a bar; RawStatus 0 is a yes and -1 a no.
    OV_Events::FireAndroidPermissionCallback(
        R"({"Permission":"SMS", "RawStatus":0}|{"Permission":"CALL", "RawStatus":-1})");
    EXPECT_EQ(listener.said, "SMS yes, CALL no never, ");
    OV_Events::FireAndroidPermissionCallback("nonsense");
    EXPECT_EQ(listener.said, "SMS yes, CALL no never, ") << "an answer that nobody can read tells nothing";

    // Removal takes the same pair of object and method that was added.
    OV_Events::OnAndroidPermissionCallback -= {&listener, &PermissionListener::heard};
    OV_Events::FireAndroidPermissionCallback("nobody is left to be troubled by this");
}
