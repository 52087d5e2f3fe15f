#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "client/core/ServerType.h"
#include "engine/scene/event.h"
#include "engine/storage/json.h"

class ChatMessage;

struct AndroidPermissionRequestResult {
    std::string Permission;
    std::int32_t RawStatus = 0;  // 0 granted, -1 denied
    bool NeverAskAgain = false;
};

// What changed in the back-end client. A screen adds its handler each time when it is enabled; it ends with that:
//     OV_Events::onPlayerRefresh += {this, &Box_MyProfile::onPlayerRefresh};
class OV_Events {
public:
    // ---- the session
    inline static thread_local Event<bool> onPlayerRefresh;  // the signed-in player has new values
    inline static thread_local Event<> onBalanceIsOld;       // it may have changed, and no answer has told
    inline static thread_local Event<bool> onUserRefresh;
    inline static thread_local Event<bool> onPlayerRefreshFailed;
    inline static thread_local Event<bool> onDashboardRefresh;
    inline static thread_local Event<bool> onUserRegistered;  // a login stored a new session
    inline static thread_local Event<bool> onUserAuthorised;  // false: the saved session was refused
    inline static thread_local Event<bool> onSessionEnded;    // the back-end knows it no longer; true: at a table
    inline static thread_local Event<> onSignedOut;           // the phone has forgotten it, for whichever reason
    inline static thread_local Event<bool> onCancelledLogin;
    inline static thread_local Event<bool> onUserPublishedPermission;
    static void FirePlayerRefreshEvent(bool val) { onPlayerRefresh(val); }
    static void FireBalanceIsOld() { onBalanceIsOld(); }
    static void FireUserRefreshEvent(bool val) { onUserRefresh(val); }
    static void FirePlayerRefreshFailedEvent(bool val) { onPlayerRefreshFailed(val); }
    static void FireDashboardRefreshEvent(bool val) { onDashboardRefresh(val); }
    static void FireUserRegisteredEvent(bool val) { onUserRegistered(val); }
    static void FireUserAuthorisedEvent(bool val) { onUserAuthorised(val); }
    static void FireSessionEnded(bool val) { onSessionEnded(val); }
    static void FireSignedOut() { onSignedOut(); }
    static void FireOnCancelledLogin(bool val) { onCancelledLogin(val); }
    static void FireUserPublishedPermissionEvent(bool val) { onUserPublishedPermission(val); }

    // ---- the app and its configuration
    inline static thread_local Event<bool> onConfigurationsLoaded;
    inline static thread_local Event<std::string> onAdvertisingIDRetrieved;
    inline static thread_local Event<ServerType> onServerChanged;
    inline static thread_local Event<bool> onAppUpgraded;
    static void FireConfigurationsLoaded(bool val) { onConfigurationsLoaded(val); }
    static void FireAdvertisingIDRetrievedEvent(const std::string& id) { onAdvertisingIDRetrieved(id); }
    static void FireOnServerChanged(ServerType type) { onServerChanged(type); }
    static void FireOnAppUpgraded(bool val) { onAppUpgraded(val); }

    // ---- the phone
    inline static thread_local Event<std::string> onSMSReceived;
    inline static thread_local Event<std::string> onSMSSent;
    inline static thread_local Event<std::string> onPhoneVerified;
    inline static thread_local Event<std::string> onVerificationCodeReceived;
    inline static thread_local Event<Json> ResumedURLSchemeEvent;
    inline static thread_local Event<std::vector<AndroidPermissionRequestResult>> OnAndroidPermissionCallback;
    static void FireSMSReceivedEvent(const std::string& val) { onSMSReceived(val); }
    static void FireSMSSentEvent(const std::string& val) { onSMSSent(val); }
    static void FirePhoneVerifiedEvent(const std::string& val) { onPhoneVerified(val); }
    static void FireVerificationCodeReceivedEvent(const std::string& val) { onVerificationCodeReceived(val); }
    static void FireResumedURLSchemeEvent(const Json& table) { ResumedURLSchemeEvent(table); }
    // The plug-in's answer: JSON objects with "Permission" and "RawStatus", joined by "|".
    static void FireAndroidPermissionCallback(const std::string& message);

    // ---- screens
    inline static thread_local Event<std::optional<std::string>> onCreditsPurchase;  // the product; none: it failed
    inline static thread_local Event<std::int32_t> onRotateWheelCompletedEvent;      // where the ball stopped
    inline static thread_local Event<bool> textUpdatedEvent;
    inline static thread_local Event<bool> auctionCreated;
    inline static thread_local Event<bool> auctionBid;
    inline static thread_local Event<bool> inviteAccepted;
    inline static thread_local Event<bool> chatChannelDisconnected;
    inline static thread_local Event<std::string> onClanLogoChanged;  // the picture's name
    inline static thread_local Event<ChatMessage> requestReplied;
    inline static thread_local Event<std::int32_t> onNotificationsUpdated;  // how many there are
    static void CreditsPurchaseEvent(const std::optional<std::string>& product) { onCreditsPurchase(product); }
    static void FireRotateWheelCompletedEvent(std::int32_t result) { onRotateWheelCompletedEvent(result); }
    static void FireTextUpdatedEvent(bool val) { textUpdatedEvent(val); }
    static void FireAuctionCreatedEvent(bool val) { auctionCreated(val); }
    static void FireAuctionBidEvent(bool val) { auctionBid(val); }
    static void FireInviteAccepted(bool val) { inviteAccepted(val); }
    static void FireChatChannelDisconnected(bool val) { chatChannelDisconnected(val); }
    static void FireClanLogoChanged(const std::string& picture) { onClanLogoChanged(picture); }
    static void FireRequestReplied(const ChatMessage& message) { requestReplied(message); }
    static void FireNotificationsUpdated(std::int32_t count) { onNotificationsUpdated(count); }
};
