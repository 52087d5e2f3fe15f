/*
 * Takes a player from the social network's login to the back-end's, collects the ids of friends,
 * and shares links. LoginWithFacebook leads to signedIn, which asks for the profile, and
 * profileCame hands that to OV_Auth and starts both friend lists. These steps are static and keep
 * nothing in the object: the session lives in the device's social service, the ids in BaseProfile.
 * The service is started in created.
 */
#include "client/platform/Orvanta.h"

#include <algorithm>
#include <cmath>

#include "client/account/PlayerUtility.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Connector.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"
#include "engine/device/device.h"
#include "engine/web/web.h"

SCRIPT(Orvanta, Script)
SCRIPT(SignInWithAppleTest, Script)

static constexpr const char* publishing = "publish_actions";

// The picture's address is built from the member id, so id has to stay declared before
// picture_link.
FBFriendProfile::FBFriendProfile(const Json& data)
    : id(OV_Utility::ParseString(data, "id")),
      name(OV_Utility::ParseString(data, "name")),
      picture_link(PlayerUtility::SocialPictureURL(id, "large")) {}

void Orvanta::created() {
    // Scaled game time stands still while the network's window covers the game, and runs at 1
    // afterwards.
    client().device->social->start([](bool bCovered) { client().timeScale = bCovered ? 0.f : 1.f; });
}

// ---- in and out

void Orvanta::LoginWithFacebook() { client().device->social->signIn({"public_profile", "email"}, &Orvanta::signedIn); }

void Orvanta::signedIn() {
    auto& network = *client().device->social;
    // The callback brings no result of its own; an empty user id is the sign that nobody signed
    // in.
    if (network.userId().empty()) {
        OV_Events::FireOnCancelledLogin(true);
        client().log("User cancelled login");
        return;
    }
    client().log("Signed in at the social network : " + network.userId());
    // Stays up until profileCame, which frees it before anything else, so an error or a late
    // profile also lifts it.
    Notices::Veil();
    network.query("/me?fields=name,email,location,birthday,gender,cover,age_range", &Orvanta::profileCame);
}

// In full years of 365 days, the current one counted.
static int ageOn(const std::string& birthday) {
    const auto born = OV_Utility::ReadDate(birthday);
    // A missing or unreadable birthday gives 0, which therefore means unknown.
    if (!born) return 0;
    const std::chrono::duration<double, std::ratio<86400>> days = client().utc() - *born;
    // Rounded up: 7,400 days / 365 is about 20.27 and gives 21. Leap days are not allowed for, so
    // the number can rise some days before the birthday.
    return static_cast<int>(std::ceil(static_cast<float>(days.count() / 365)));
}

void Orvanta::profileCame(const std::string& json, const std::string& error) {
    Notices::Free();
    if (!error.empty()) return client().log(error);
    if (GlobalVariables::bInGame)
        return client().log("The profile came too late: nobody changes his account at a table");
    const Json profile = OV_Resource::LoadJObject(json);
    const auto text = [&](const char* name) { return OV_Utility::ParseString(profile, name); };
    const auto object = [&](const char* name) { return OV_Utility::ParseHashtable(profile, name); };
    const std::string id = text("id"), email = text("email");
    const int age = ageOn(text("birthday"));
    client().log("Age : " + std::to_string(age));
    // The whole profile goes along as one object; the lower bound of the age range is also put at
    // the top level, beside the range itself.
    const Json all = {{"id", id},
                      {"name", text("name")},
                      {"email", email},
                      {"birthday", text("birthday")},
                      {"gender", text("gender")},
                      {"age_range", object("age_range")},
                      {"minAgeRange", OV_Utility::ParseInt(object("age_range"), "min")},
                      {"location", object("location")},
                      {"cover", object("cover")},
                      {"age", age}};
    // Without an email the address is made of the id, "@" and the configured domain. It depends on
    // nothing else, so the same person gets the same one at each login while the setting stays.
    OV_Auth::AuthenticateWithFacebook(text("name"),
                                      email.empty() ? id + "@" + OV_Config::setting("SocialMailDomain") : email, id,
                                      all, Reply().veiled())
        .letGo();
    // Both lists need only the network's token, not the back-end's answer, so they start without
    // waiting for the login.
    RetrieveFriendsList().letGo();
    RetrieveInvitableFriendsList().letGo();
}

void Orvanta::LogoutFromFacebook() {
    auto& network = *client().device->social;
    if (!network.userId().empty()) network.signOut();
}

Task<> Orvanta::RetrieveFriendsList() {
    // The last argument is the key under which the ids are stored; the two lists must keep
    // different ones.
    auto retrieving = retrieve("/me/friends", Json::object(), "FriendIDs");
    if (co_await std::move(retrieving)) OV_Config::Log("Friends list retrieved");
}
Task<> Orvanta::RetrieveInvitableFriendsList() {
    auto retrieving = retrieve("/me/invitable_friends", {{"limit", 200}}, "InvitableFriendIDs");
    if (co_await std::move(retrieving)) OV_Config::Log("Invitable Friends list retrieved");
}

// The address holds the token: it is never logged.
Task<bool> Orvanta::retrieve(std::string path, Json query, std::string key) {
    // Path, query and key are taken by value, because this coroutine goes on after its caller's
    // temporaries are gone.
    OV_Config::Log("Getting friends list");
    const std::string token = client().device->social->token();
    if (token.empty()) {
        OV_Config::Log("Nobody is signed in at the social network.");
        co_return false;
    }
    query["access_token"] = token;
    WebRequest request;
    request.url = OV_Connector::BuildDirectURL(OV_HttpType::GET, OV_Config::setting("SocialGraphURL") + path, query);
    auto coming = fetch(std::move(request));
    const WebRequest reply = co_await std::move(coming);
    // Leaving here keeps the ids stored by an earlier success.
    if (reply.responseCode != 200) {
        OV_Config::Log("Error while getting the friends list : " + reply.error);
        co_return false;
    }
    std::string ids;
    // Each id is followed by a comma, the last one too: 12 and 34 become "12,34,". An empty list
    // stores an empty text over the old one.
    for (auto& record : OV_Resource::LoadJArray(reply.text)) ids += FBFriendProfile(record).id + ",";
    BaseProfile::SetStringValue(key, ids);
    co_return true;
}

// ---- telling others

bool Orvanta::bHasPublishPermission() {
    // Asked afresh each time, so a permission given or withdrawn since is noticed.
    const auto granted = client().device->social->permissions();
    return std::find(granted.begin(), granted.end(), publishing) != granted.end();
}

void Orvanta::LoginWithFacebookPublishAction() {
    // No event is fired on this path; it tells only of a permission that was newly given.
    if (bHasPublishPermission()) return client().log("Already have publish actions");
    client().device->social->signIn({publishing}, [] {
        // The sign-in callback carries no result, so the permissions are looked up again to learn
        // the answer.
        if (!bHasPublishPermission()) return client().log("User cancelled login");
        Notices::Free();
        OV_Events::FireUserPublishedPermissionEvent(true);
    });
}

void Orvanta::ShareLinkOnFacebook(const std::string& strLink) { ShareFeed(strLink, "", "", "", ""); }

void Orvanta::ShareFeed(const std::string& strLink, const std::string& strLinkName, const std::string&,
                        const std::string& strDescription, const std::string& strPicture) {
    // The caption is not passed on. The order in the braces is link, name, description, picture,
    // and the result is only logged.
    client().device->social->share({strLink, strLinkName, strDescription, strPicture}, [](bool shared) {
        client().log(shared ? "ShareLink success!" : "ShareLink Error: not shared");
    });
}
