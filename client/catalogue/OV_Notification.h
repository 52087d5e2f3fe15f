#pragma once
#include "client/account/OV_Player.h"

// A notice to the signed-in player.
class OV_Notification : public OV_Resource {
public:
    OV_Notification() = default;
    explicit OV_Notification(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string type;  // "gift_credits_sent", "gift_credits_received", "private_message", "clan_message" ...
    std::string value_type, auction_id, message;
    std::int32_t amount = 0;
    OV_Player player_to, player;  // the other party, and who caused it; as in the rows of lists

    static Task<WebRequest> GetNotifications(std::string type_filters, Paging page, Reply to = {});
    // The reply's text is the bare number.
    static Task<WebRequest> GetNotificationsCount(Reply to = {});
    static Task<WebRequest> DeleteNotification(std::string notification_id, Reply to = {});
    static Task<WebRequest> DeleteAllNotifications(Reply to = {});
    static Task<WebRequest> SendNotificationToPlayer(std::string player_id_to, std::string type, std::string message,
                                                     Reply to = {});
};
