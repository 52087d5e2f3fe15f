#include "client/core/OV_Combinations.h"

Task<WebRequest> OV_Combinations::GetCombinationHome(std::string, std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Combinations::GetCombinationRequests(std::string, std::string, int, int, std::string,
                                                         RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Combinations::GetCombinationLeaderboards(std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
