#pragma once
#include "client/core/OV_Resource.h"
#include "client/core/OV_Utility.h"

// A friend at the social network, as its list tells him.
class FBFriendProfile {
public:
    explicit FBFriendProfile(const Json& data);

    std::string id, name, picture_link;
};

// The login at the social network, and what it knows of the player.
class Orvanta : public Script {
public:
    static Orvanta* instance() { return sceneSingleton<Orvanta>(); }

    static void LoginWithFacebook();  // there, and then at the back-end with the profile from there
    static void LogoutFromFacebook();
    static bool bHasPublishPermission();
    static void LoginWithFacebookPublishAction();
    static void ShareLinkOnFacebook(const std::string& strLink);
    static void ShareFeed(const std::string& strLink, const std::string& strLinkName, const std::string& strLinkCaption,
                          const std::string& strDescription, const std::string& strPicture);

    // The ids of friends who play, and of those who could be invited, are kept among the settings.
    static Task<> RetrieveFriendsList();
    static Task<> RetrieveInvitableFriendsList();

    void created() override;

    static void InviteApp(const std::string& /*strAppLinkURL*/, const std::string& /*strPreviewURL*/) {}
    static void GameRequests(const std::string& /*strAppLinkURL*/, const std::string& /*strPreviewURL*/) {}
    static std::string getDataValueForKey(const Json& dict, const std::string& key) {
        return OV_Utility::ParseString(dict, key);
    }

    class btnGift;  // of the gift catalogue

private:
    static void signedIn();
    static void profileCame(const std::string& json, const std::string& error);
    static Task<bool> retrieve(std::string path, Json query, std::string key);
};

// Without behaviour.
class SignInWithAppleTest : public Script {};
