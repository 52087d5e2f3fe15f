/*
 * Turns the text that answers a permission request into a list and fires the event once with all
 * of it. The parts are JSON objects separated by "|".
 */
#include "client/core/OV_Events.h"

#include <sstream>

#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"
#include "client/platform/OV_NativeWrapper.h"

void OV_Events::FireAndroidPermissionCallback(const std::string& message) {
    client().log("AndroidPermissions - Response received from requesting native permissions: " + message);
    if (OnAndroidPermissionCallback.empty()) return;
    std::vector<AndroidPermissionRequestResult> results;
    std::istringstream parts(message);
    for (std::string part; std::getline(parts, part, '|');) {
        const Json answer = OV_Extensions::toHashtable(part);
        // One unreadable part drops the whole answer: listeners never get half a list.
        if (!answer.is_object()) return client().log("AndroidPermissions - This is no answer: " + part);
        AndroidPermissionRequestResult result{OV_Utility::ParseString(answer, "Permission"),
                                              OV_Utility::ParseInt(answer, "RawStatus")};
        // Android reports a refusal as -1; if it then wants no rationale shown, asking again is
        // pointless.
        result.NeverAskAgain =
            result.RawStatus == -1 && !OV_NativeWrapper::ShouldShowRequestPermissionRationale(result.Permission);
        results.push_back(std::move(result));
    }
    OnAndroidPermissionCallback(results);
}
