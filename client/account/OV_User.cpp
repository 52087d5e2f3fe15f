/*
 * Turns the back-end's JSON into accounts and friend requests, answers who is signed in,
 * befriended or blocked, and sends the requests about accounts. The answers have two sources: the
 * texts saved in OV_Profile, read again at each call, and the account that GlobalVariables holds
 * in memory. A request is built with its name, may get checkUser or checkUserAndPlayer for its
 * reply, and is then sent to its path. Those without such a check leave the account in use as it
 * was.
 */
#include "client/account/OV_User.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"

void OV_User::SetData(const Json& data) {
    OV_Resource::SetData(data);
    my_id = ID();  // an account is named by an object, never by a plain text
    readFields(data, "player_id", player_id, "country_code", country_code, "platform", platform, "locale", locale,
               "gender", gender, "username", username, "name", name, "email", email, "fb_id", fb_id, "ph_no", ph_no,
               "ph_ooredoo", ph_ooredoo, "ph_telenor", ph_telenor, "ph_mpt", ph_mpt, "ph_mytel", ph_mytel, "images",
               images, "fb_profile", fb_profile, "friends_list", friends_list, "blocks_list", blocks_list);
    // Has to follow readFields: the cover is taken out of the fb_profile just read, not out of the
    // data itself.
    cover = OV_Utility::ParseHashtable(fb_profile, "cover");
}

// ---- the saved session

bool OV_User::LoggedIn() {
    // All three texts must be there: a saved account without its player or access token counts as
    // signed out. Only emptiness is tested, not whether the back-end still accepts the token.
    return !OV_Profile::User().empty() && !OV_Profile::Player().empty() && !OV_Profile::AccessToken().empty();
}
OV_User OV_User::User() {
    const std::string saved = OV_Profile::User();
    // With nothing saved an empty account comes back, so the parser never gets an empty text and
    // Locale can read the field without a test.
    return saved.empty() ? OV_User() : OV_User(LoadJObject(saved));
}
std::string OV_User::Locale() {
    const std::string locale = User().locale;
    // Covers both cases: no saved account, and a saved one without a locale.
    return locale.empty() ? "n/a" : locale;
}
std::vector<OV_User> OV_User::Friends() {
    std::vector<OV_User> friends;
    if (const std::string saved = OV_Profile::Friends(); !saved.empty())
        for (auto& one : OV_Extensions::toJArrayList(saved)) friends.emplace_back(one);
    return friends;
}
std::vector<std::string> OV_User::FriendIDs() {
    std::vector<std::string> ids;
    for (auto& one : Friends()) ids.push_back(one.my_id);
    return ids;
}

static bool holds(const std::vector<std::string>& list, const std::string& id) {
    return std::find(list.begin(), list.end(), id) != list.end();
}
bool OV_User::IsFriend(const std::string& userID) { return holds(GlobalVariables::User().friends_list, userID); }
// Parses the whole saved list at each call, while the form above searches the friends_list in
// memory. The two can differ for one user if only one of the sources has been replaced.
bool OV_User::IsFriend(const OV_User& user) { return holds(FriendIDs(), user.my_id); }
bool OV_User::IsBlocked(const std::string& userID) { return holds(GlobalVariables::User().blocks_list, userID); }
// Unlike the friend tests, both forms end in the same blocks_list.
bool OV_User::IsBlocked(const OV_User& user) { return IsBlocked(user.my_id); }

// ---- requests

// Of the main server, also when another one is in use.
static std::int32_t bonusCredits() { return the<OV_Config>().serverConfig.BonusCredits; }

// The check runs after the callback, which therefore still sees the old account and must take new
// values from the reply.
Task<WebRequest> OV_User::GetUserInfo(Reply to) {
    return request("Get User Info", " total time").refreshingAfterCallback(checkUser).get("/users/me", {}, to);
}

Task<WebRequest> OV_User::GetUserWithPlayerInfo(Reply to) {
    return request("GetUserWithPlayerInfo").refreshingAfterCallback(checkUserAndPlayer).get("/users/me/player", {}, to);
}

// Neither registration has a check, so a new account does not become the one in use here. The
// bonus is read from the configuration when the request is built.
Task<WebRequest> OV_User::RegisterNewUser(std::string name, std::string username, std::string email,
                                          std::string password, std::string gender, std::string ph_no, Reply to) {
    return request("RegisterNewUserInternal")
        .post("/users/register",
              {{"name", name},
               {"username", username},
               {"email", email},
               {"password", password},
               {"gender", gender},
               {"ph_no", ph_no},
               {"bonus_credits", bonusCredits()}},
              to);
}

Task<WebRequest> OV_User::RegisterNewUserWithPhone(std::string name, std::string password, std::string gender,
                                                   std::string ph_no, Reply to) {
    return request("RegisterNewUserWithPhoneInternal")
        .post("/users/register/phone",
              {{"name", name},
               {"password", password},
               {"gender", gender},
               {"ph_no", ph_no},
               {"bonus_credits", bonusCredits()}},
              to);
}

// Here the reply's account is in use before the callback runs, the reverse of GetUserInfo.
Task<WebRequest> OV_User::UpdatePhoneNumber(std::string ph_no, Reply to) {
    return request("UpdatePhoneNumberInternal").refreshing(checkUser).post("/users/phones", {{"ph_no", ph_no}}, to);
}

Task<WebRequest> OV_User::SubscribeToClub(std::string plan_type, int days_to_add, Reply to) {
    return request("SubscribeToClubInternal")
        .post("/users/subscriptions", {{"plan_type", plan_type}, {"days_to_add", days_to_add}}, to);
}

Task<WebRequest> OV_User::GetUsers(Paging page, Reply to) {
    return request("GetUsersInternal").get("/users", page, to);
}

Task<WebRequest> OV_User::FindUsers(std::string name, Paging page, Reply to) {
    // The name joins the page's own parameters, so a search is paged as GetUsers is.
    return request("FindUsersInternal").get("/users/find", page.with({{"name", name}}), to);
}

Task<WebRequest> OV_User::GetBlockedUsers(Paging page, Reply to) {
    return request("GetBlockedUsers").get("/users/blocked_users", page, to);
}

// In the callback IsBlocked already answers from the new account. For the id "7" this posts to
// /users/blocked_users/7, and RemoveBlockedUser to /users/blocked_users/7/remove.
Task<WebRequest> OV_User::BlockUser(std::string user_id, Reply to) {
    return request("BlockUser").refreshing(checkUser).post(path("/users/blocked_users/{}", user_id), {}, to);
}

Task<WebRequest> OV_User::RemoveBlockedUser(std::string user_id, Reply to) {
    return request("RemoveBlockUser")
        .refreshing(checkUser)
        .post(path("/users/blocked_users/{}/remove", user_id), {}, to);
}

Task<WebRequest> OV_User::GetFriendRequests(Paging page, Reply to) {
    return request("GetFriendRequests").get("/users/friend_requests", page, to);
}

Task<WebRequest> OV_User::GetFriends(Paging page, Reply to) {
    return request("GetFriends").get("/users/friends", page, to);
}

Task<WebRequest> OV_User::SendFriendRequest(std::string user_id, Reply to) {
    return request("SendFriendRequest").post(path("/users/friend_requests/{}", user_id), {}, to);
}

// Takes the id of the request itself, not that of the user who sent it.
Task<WebRequest> OV_User::RespondFriendRequest(std::string friend_request_id, bool respond_status, Reply to) {
    return request("ResponsdFriendRequest")
        .post(path("/users/friend_requests/{}/respond", friend_request_id), {{"respond_status", respond_status}}, to);
}

Task<WebRequest> OV_User::RemoveFriend(std::string user_id, Reply to) {
    return request("RemoveFriend").post(path("/users/friends/{}/remove", user_id), {}, to);
}

// Sender and receiver stay plain JSON; the two getters below pick what they need from the sender.
void OV_FriendRequest::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "sender", sender, "receiver", receiver, "replied", replied, "respond_status", respond_status);
}
std::string OV_FriendRequest::SenderName() const {
    const std::string nickname = OV_Utility::ParseString(sender, "nickname");
    return nickname.empty() ? OV_Utility::ParseString(sender, "name") : nickname;
}
// A sender with an fb_id gets the small social picture, any other the profile_url_100 of his
// images.
std::string OV_FriendRequest::SenderProfileIconURL() const { return PlayerUtility::GetPlayerProfileURL(sender); }
