#pragma once
#include "client/core/OV_Auth.h"

// The account behind a player: how he signs in, his friends and whom he blocks.
class OV_User : public OV_Auth {
public:
    OV_User() = default;
    explicit OV_User(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id, country_code, platform, locale, gender, profile_picture;
    std::string username, name, email, fb_id;
    std::string ph_no, ph_ooredoo, ph_telenor, ph_mpt, ph_mytel;
    std::vector<std::string> friends_list, blocks_list;  // user ids
    Json images = Json::object(), fb_profile = Json::object(), cover = Json::object();

    // ---- the saved session, read anew at every call; GlobalVariables holds the account in use
    static bool LoggedIn();
    static OV_User User();
    static std::string Locale();
    static std::vector<OV_User> Friends();
    static std::vector<std::string> FriendIDs();

    // ---- by user id, as the account in use knows it
    static bool IsFriend(const std::string& userID);
    static bool IsFriend(const OV_User& user);  // among the saved friends
    static bool IsBlocked(const std::string& userID);
    static bool IsBlocked(const OV_User& user);

    // ---- the account itself
    static Task<WebRequest> GetUserInfo(Reply to = {});
    // The callback still sees the old account and player.
    static Task<WebRequest> GetUserWithPlayerInfo(Reply to = {});
    static Task<WebRequest> RegisterNewUser(std::string name, std::string username, std::string email,
                                            std::string password, std::string gender, std::string ph_no, Reply to = {});
    static Task<WebRequest> RegisterNewUserWithPhone(std::string name, std::string password, std::string gender,
                                                     std::string ph_no, Reply to = {});
    static Task<WebRequest> UpdatePhoneNumber(std::string ph_no, Reply to = {});
    static Task<WebRequest> SubscribeToClub(std::string plan_type, int days_to_add, Reply to = {});

    // ---- other accounts
    static Task<WebRequest> GetUsers(Paging page, Reply to = {});
    static Task<WebRequest> FindUsers(std::string name, Paging page, Reply to = {});

    // ---- blocks: the reply's account takes the place of the one in use before the callback runs
    static Task<WebRequest> GetBlockedUsers(Paging page, Reply to = {});
    static Task<WebRequest> BlockUser(std::string user_id, Reply to = {});
    static Task<WebRequest> RemoveBlockedUser(std::string user_id, Reply to = {});

    // ---- friends: the account in use learns of a change only when it is next replaced
    static Task<WebRequest> GetFriendRequests(Paging page, Reply to = {});
    static Task<WebRequest> GetFriends(Paging page, Reply to = {});
    static Task<WebRequest> SendFriendRequest(std::string user_id, Reply to = {});
    static Task<WebRequest> RespondFriendRequest(std::string friend_request_id, bool respond_status, Reply to = {});
    static Task<WebRequest> RemoveFriend(std::string user_id, Reply to = {});
};

class OV_FriendRequest : public OV_Resource {
public:
    OV_FriendRequest() = default;
    explicit OV_FriendRequest(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string SenderName() const;
    std::string SenderProfileIconURL() const;

    Json sender = Json::object(), receiver = Json::object();
    bool replied = false, respond_status = false;
};
