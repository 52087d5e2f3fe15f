/*
 * Declares the two steps of a phone check: generate, then verify with the same number.
 */
#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// One-time passwords by SMS.
class OV_OTP : public OV_Resource {
public:
    // The reply handler may be left out.
    static Task<WebRequest> GenerateOTP(std::string ph_no, Reply to = {});
    static Task<WebRequest> VerifyOTP(std::string ph_no, std::string code, Reply to = {});
};
