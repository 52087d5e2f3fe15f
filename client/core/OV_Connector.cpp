#include "client/core/OV_Connector.h"

SCRIPT(OV_Connector, Script)

std::string OV_Connector::BuildDirectURL(OV_HttpType, const std::string&, const Json&) { NOT_BUILT({}); }
std::string OV_Connector::EscapeData(std::string_view) { NOT_BUILT({}); }
Task<WebRequest> OV_Connector::HttpGetDirectAsync(std::string, Json, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Connector::HttpPostDirectAsync(std::string, Json, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Connector::HttpASyncCallDirect(OV_HttpType, std::string, Json, Json, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
