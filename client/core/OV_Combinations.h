/*
 * Static calls that each return the task of one GET; a caller who wants no callback or sign leaves
 * the Reply out.
 */
#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// Several answers of the back-end in one.
class OV_Combinations : public OV_Resource {
public:
    static Task<WebRequest> GetCombinationHome(std::string settings, std::string configurations, Reply to = {});
    static Task<WebRequest> GetCombinationRequests(Paging page, Reply to = {});
    static Task<WebRequest> GetCombinationLeaderboards(std::string country_code, Reply to = {});
};
