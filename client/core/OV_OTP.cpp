/*
 * Posts a phone number to request a code, and later the number with the code to check it.
 */
#include "client/core/OV_OTP.h"

Task<WebRequest> OV_OTP::GenerateOTP(std::string ph_no, Reply to) {
    return request("GenerateOTP").post("/otp/smspoh/generate", {{"ph_no", ph_no}}, to);
}

Task<WebRequest> OV_OTP::VerifyOTP(std::string ph_no, std::string code, Reply to) {
    // Only this request adds refreshing(checkUser); generating a code goes without.
    return request("VerifyOTP").refreshing(checkUser).post("/otp/verify", {{"ph_no", ph_no}, {"code", code}}, to);
}
