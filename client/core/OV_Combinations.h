#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// Several answers of the back-end in one.
class OV_Combinations : public OV_Resource {
public:
    static Task<WebRequest> GetCombinationHome(std::string settings, std::string configurations,
                                               RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> GetCombinationRequests(std::string order_by, std::string order, int page_index,
                                                   int count_per_page, std::string fields, RequestCallback callback,
                                                   bool bShowErrorToast);
    static Task<WebRequest> GetCombinationLeaderboards(std::string country_code, RequestCallback callback,
                                                       bool bShowErrorToast);
};
