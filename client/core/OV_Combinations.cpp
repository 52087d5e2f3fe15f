/*
 * Three GET requests under /combinations. Each goes to the shared request helper under its own
 * method's name, with the arguments or the page as its query and the Reply passed on, and returns
 * the request's task.
 */
#include "client/core/OV_Combinations.h"

Task<WebRequest> OV_Combinations::GetCombinationHome(std::string settings, std::string configurations, Reply to) {
    return request("GetCombinationHome")
        .get("/combinations/home", {{"settings", settings}, {"configurations", configurations}}, to);
}

Task<WebRequest> OV_Combinations::GetCombinationRequests(Paging page, Reply to) {
    return request("GetCombinationRequests").get("/combinations/requests", page, to);
}

Task<WebRequest> OV_Combinations::GetCombinationLeaderboards(std::string country_code, Reply to) {
    return request("GetCombinationLeaderboards")
        .get("/combinations/leaderboards", {{"country_code", country_code}}, to);
}
