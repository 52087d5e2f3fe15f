#pragma once
#include "client/core/OV_Setting.h"

// A named block of the server configuration.
class OV_Configuration : public OV_Setting {
public:
    using OV_Setting::OV_Setting;

    static Task<WebRequest> GetConfiguration(std::string slug) {
        return request("GetConfiguration").get(path("/configurations/{}", slug), {}, {});
    }
};
