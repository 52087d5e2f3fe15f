/*
 * Asks the back-end for this client's location, public address and web id, each by a named GET
 * request without query values or callback.
 */
#pragma once
#include "client/core/OV_Resource.h"

// What the back-end sees of this client's connection.
class OV_UnitTesting : public OV_Resource {
public:
    static Task<WebRequest> GetGeolocation() {
        return request("GetGeolocation").get("/unit_tests/ip2location", {}, {});
    }
    static Task<WebRequest> GetPublicIP() { return request("GetPublicIP").get("/unit_tests/public/ip", {}, {}); }
    static Task<WebRequest> GetWebID() { return request("GetWebID").get("/unit_tests/web/id", {}, {}); }
};
