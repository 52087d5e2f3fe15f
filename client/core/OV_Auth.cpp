/*
 * Sends the various logins and the logout, and changes the stored session when their replies come.
 * The logins share one helper, which adds the bonus and hands the reply to checkAuthenticate;
 * Logout hands its reply to checkLogout. Both of these finish their work on the session before
 * they call the caller's callback, so a callback finds the new state.
 */
#include "client/core/OV_Auth.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"

static Task<WebRequest> login(std::string name, std::string path, Json body, Reply to) {
    // Added here so that no login can leave it out; Authorize, whose own body is empty, sends just
    // this.
    body["bonus_credits"] = the<OV_Config>().serverConfig.BonusCredits;
    return OV_Resource::request(std::move(name), " total time")
        .timedInDetail()
        .refreshing(OV_Auth::checkAuthenticate)
        .post(std::move(path), std::move(body), std::move(to));
}

Task<WebRequest> OV_Auth::Authorize(Reply to) { return login("Authorize", "/auth/authorize", {}, to); }

Task<WebRequest> OV_Auth::LoginAsGuest(Reply to) {
    // Only the first guest login records the device; later ones leave the stored id alone.
    if (OV_Profile::GuestDevice().empty()) OV_Profile::GuestDevice = GlobalVariables::advertisingId;
    return login("Login as guest", "/auth/guest", {{"guest_device_id", GlobalVariables::advertisingId}}, to);
}

Task<WebRequest> OV_Auth::Authenticate(std::string email, std::string password, Reply to) {
    return login("Auth with email", "/auth", {{"email", email}, {"password", password}}, to);
}

// The custom device id is accepted but not used, hence the parameter without a name.
Task<WebRequest> OV_Auth::AuthenticateWithDevice(std::string email, std::string password, std::string, Reply to) {
    return Authenticate(std::move(email), std::move(password), std::move(to));
}

Task<WebRequest> OV_Auth::AuthenticateWithFacebook(std::string name, std::string email, std::string fb_id,
                                                   Json fb_profile, Reply to) {
    return login("Auth with facebook", "/auth/facebook",
                 {{"name", name}, {"email", email}, {"fb_id", fb_id}, {"fb_profile", fb_profile}}, to);
}

Task<WebRequest> OV_Auth::AuthenticateWithAppleID(std::string apple_user_id, std::string name, std::string email,
                                                  Reply to) {
    return login("Auth with appleID", "/auth/appleid",
                 {{"apple_user_id", apple_user_id}, {"name", name}, {"email", email}}, to);
}

Task<WebRequest> OV_Auth::Logout(Reply to) {
    // Logout does not go through login(), since it has no body and must end in checkLogout.
    return request("Logged out", " total time")
        .timedInDetail()
        .refreshing(checkLogout)
        .postWithoutBody("/auth/logout", to);
}

// Takes the request by value: the coroutine stops while the text is parsed, and a reference could
// be dead by the time it goes on.
Task<WebRequest> OV_Auth::checkAuthenticate(WebRequest request, Reply to) {
    if (request.responseCode == 200) {
        auto parsing = LoadJObjectAsync(request.text);
        Json reply = co_await std::move(parsing);
        const std::string token = OV_Utility::ParseString(reply, "token");
        const Json user = OV_Utility::ParseHashtable(reply, "user"),
                   player = OV_Utility::ParseHashtable(reply, "player");
        // A status of 200 is not enough. If the token, the user or the player is missing, nothing
        // is stored and no event is raised, so a half-filled session cannot arise.
        if (token.empty() || user.empty() || player.empty()) {
            taken(request, {});
        } else {
            OV_Profile::AccessToken = token;  // first: what another house has said before is no newer
            takeSession(user, player);
            checkBan();
            // Comes last, so that listeners already find the token, the account and the player in
            // place.
            OV_Events::FireUserRegisteredEvent(true);
        }
    }
    // Reached on every path, failures included, so the callback has to look at the reply itself.
    if (to.callback) to.callback(request);
    co_return request;
}

Task<WebRequest> OV_Auth::checkLogout(WebRequest request, Reply to) {
    // All three are emptied before the event, so whoever hears it finds no saved session.
    OV_Profile::Player = "";
    OV_Profile::User = "";
    OV_Profile::AccessToken = "";
    OV_Events::FireSignedOut();
    if (to.callback) to.callback(request);
    co_return request;
}

// Raises the authorised event for a reply with status 200 and ignores others. It does not store
// anything; that is the work of checkAuthenticate.
void OV_Auth::callbackAuthenticate(const WebRequest& request) {
    if (request.responseCode != 200) return;
    client().log("Player authorized!");
    OV_Events::FireUserAuthorisedEvent(true);
}
