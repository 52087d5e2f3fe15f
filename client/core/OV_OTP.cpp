#include "client/core/OV_OTP.h"

Task<WebRequest> OV_OTP::GenerateOTP(std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
Task<WebRequest> OV_OTP::VerifyOTP(std::string, std::string, RequestCallback, bool) {
    notBuilt(__PRETTY_FUNCTION__);
    co_return WebRequest{};
}
