#include "client/core/OV_Auth.h"

Task<WebRequest> OV_Auth::Authorize(RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::LoginAsGuest(RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::Authenticate(std::string, std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::AuthenticateWithDevice(std::string, std::string, std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::AuthenticateWithFacebook(std::string, std::string, std::string, Json, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::AuthenticateWithAppleID(std::string, std::string, std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Auth::Logout(RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<> OV_Auth::checkAuthenticate(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
Task<> OV_Auth::checkLogout(WebRequest, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return;
}
void OV_Auth::callbackAuthenticate(const WebRequest&) { NOT_BUILT(); }
