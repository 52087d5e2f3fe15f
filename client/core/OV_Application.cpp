#include "client/core/OV_Application.h"

void OV_Application::SetData(const Json&) { NOT_BUILT(); }
Task<WebRequest> OV_Application::GetApplications(std::string, std::string, int, int, std::string, RequestCallback,
                                                 bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Application::GetMyApplications(std::string, std::string, int, int, std::string, RequestCallback,
                                                   bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_Application::GetApplicationInfo(RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
