/*
 * Reads a notice for the signed-in player out of the back-end's JSON and builds the requests that
 * list, count, delete and send notices. SetData lets the base read its part first, then takes the
 * plain fields and lastly the two players nested in the data. The static methods touch no object:
 * each names its request, picks the path and passes the caller's Reply on.
 */
#include "client/catalogue/OV_Notification.h"

#include "client/core/Fields.h"

void OV_Notification::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "type", type, "value_type", value_type, "auction_id", auction_id, "message", message, "amount",
               amount);
    // The nested players go through SetDataMin and not through readFields, so they hold only what
    // that short form reads.
    player_to.SetDataMin(OV_Utility::ParseHashtable(data, "player_to"));
    player.SetDataMin(OV_Utility::ParseHashtable(data, "player"));
}

Task<WebRequest> OV_Notification::GetNotifications(std::string type_filters, Paging page, Reply to) {
    return request("GetNotifications").get("/notifications/me", page.with({{"type_filters", type_filters}}), to);
}

Task<WebRequest> OV_Notification::GetNotificationsCount(Reply to) {
    return request("GetNotificationsCount").get("/notifications/me/count", {}, to);
}

Task<WebRequest> OV_Notification::DeleteNotification(std::string notification_id, Reply to) {
    return request("DeleteNotification").post(path("/notifications/{}/delete", notification_id), {}, to);
}

Task<WebRequest> OV_Notification::DeleteAllNotifications(Reply to) {
    return request("DeleteAllNotifications").post("/notifications/delete/all", {}, to);
}

Task<WebRequest> OV_Notification::SendNotificationToPlayer(std::string player_id_to, std::string type,
                                                           std::string message, Reply to) {
    return request("SendNotificationToPlayer")
        .post(path("/notifications/send/players/{}", player_id_to), {{"type", type}, {"message", message}}, to);
}
