#pragma once
#include <string>

#include "engine/engine.h"
#include "engine/time/task.h"

// Sharing the game and inviting friends, for coins: a share once, invitations twice.
class FacebookManager : public Script {
public:
    static FacebookManager* instance() { return sceneSingleton<FacebookManager>(); }

    // Of the player's custom data: how often he was rewarded.
    static constexpr const char* ShareCount = "share_count";
    static constexpr const char* InviteCount = "invite_count";

    static bool Available();  // this device has the social network
    static bool LoggedIn();   // there

    // Both take ids of texts, and log in first when needed. An invitation then follows by itself.
    void ShareOnFacebook(const std::string& titleID, const std::string& descriptionID);
    void InviteFriends(const std::string& titleID, const std::string& descriptionID);
    void WatchRewardedAds();

    void enabled() override;

private:
    void onUserRegistered(bool);
    void onCoinsRewarded(bool);
    void shared(bool bShared);
    void invited(bool bSent, const std::vector<std::string>& ids);
    Task<> runAddCredits(std::string reason01, std::string reason02, std::string note, std::string type, int amount);

    std::string invitationTitle, invitationText;  // ids, while a login is under way
    int numFriends = 0;
};
