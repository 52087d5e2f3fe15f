#include "client/catalogue/OV_Notification.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_Notification::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "type", type, "value_type", value_type, "auction_id", auction_id, "message", message, "amount",
               amount);
    player_to.SetDataMin(OV_Utility::ParseHashtable(data, "player_to"));
    player.SetDataMin(OV_Utility::ParseHashtable(data, "player"));
}

Task<WebRequest> OV_Notification::GetNotifications(std::string type_filters, std::string order_by, std::string order,
                                                   int page_index, int count_per_page, std::string fields,
                                                   RequestCallback callback, bool bShowErrorToast) {
    return request("GetNotifications")
        .get("/notifications/me",
             Paging{order_by, order, page_index, count_per_page, fields}.with({{"type_filters", type_filters}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Notification::GetNotificationsCount(RequestCallback callback, bool bShowErrorToast) {
    return request("GetNotificationsCount").get("/notifications/me/count", {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Notification::DeleteNotification(std::string notification_id, RequestCallback callback,
                                                     bool bShowErrorToast) {
    return request("DeleteNotification")
        .post(path("/notifications/{}/delete", notification_id), {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Notification::DeleteAllNotifications(RequestCallback callback, bool bShowErrorToast) {
    return request("DeleteAllNotifications").post("/notifications/delete/all", {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Notification::SendNotificationToPlayer(std::string player_id_to, std::string type,
                                                           std::string message, RequestCallback callback,
                                                           bool bShowErrorToast) {
    return request("SendNotificationToPlayer")
        .post(path("/notifications/send/players/{}", player_id_to), {{"type", type}, {"message", message}}, callback,
              bShowErrorToast);
}
