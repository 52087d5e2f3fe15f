#include "client/core/OV_Combinations.h"

#include "client/core/Paging.h"

Task<WebRequest> OV_Combinations::GetCombinationHome(std::string settings, std::string configurations,
                                                     RequestCallback callback, bool bShowErrorToast) {
    return request("GetCombinationHome")
        .get("/combinations/home", {{"settings", settings}, {"configurations", configurations}}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_Combinations::GetCombinationRequests(std::string order_by, std::string order, int page_index,
                                                         int count_per_page, std::string fields,
                                                         RequestCallback callback, bool bShowErrorToast) {
    return request("GetCombinationRequests")
        .get("/combinations/requests", Paging{order_by, order, page_index, count_per_page, fields}, callback,
             bShowErrorToast);
}

Task<WebRequest> OV_Combinations::GetCombinationLeaderboards(std::string country_code, RequestCallback callback,
                                                             bool bShowErrorToast) {
    return request("GetCombinationLeaderboards")
        .get("/combinations/leaderboards", {{"country_code", country_code}}, callback, bShowErrorToast);
}
