#include "client/core/OV_Resource.h"

std::string OV_Resource::ID() const { NOT_BUILT({}); }
std::string OV_Resource::Host() const { NOT_BUILT({}); }
void OV_Resource::SetData(const Json&) { NOT_BUILT(); }
void OV_Resource::SetDataFromTable(const Json&) { NOT_BUILT(); }
Json OV_Resource::LoadJObject(const std::string&) { NOT_BUILT({}); }
Json OV_Resource::LoadJArray(const std::string&) { NOT_BUILT({}); }
Task<Json> OV_Resource::LoadJObjectAsync(std::string) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return Json();
}
Task<Json> OV_Resource::LoadJArrayAsync(std::string) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return Json();
}
Task<WebRequest> OV_Resource::GetAsync(std::string, Json, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Resource::PostAsync(std::string, Json, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
void OV_Resource::AddDefaultHeaders(Json&) { NOT_BUILT(); }
void OV_Resource::AddAppDetails(Json&) { NOT_BUILT(); }
void OV_Resource::AddOneTimeToken(Json&, const std::string&) { NOT_BUILT(); }
std::string OV_Resource::AppID() { NOT_BUILT({}); }
std::string OV_Resource::AppKey() { NOT_BUILT({}); }
Task<> OV_Resource::checkPlayer(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
Task<> OV_Resource::checkPlayerFromField(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
Task<> OV_Resource::checkUser(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
Task<> OV_Resource::checkUserAndPlayer(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void OV_Resource::checkBan() { NOT_BUILT(); }
Task<WebRequest> OV_Resource::CheckInternetConnection(RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
void OV_Resource::callBackDefault(const WebRequest&) { NOT_BUILT(); }
void OV_Resource::fill(std::string&, std::string_view&, std::string_view) { NOT_BUILT(); }
