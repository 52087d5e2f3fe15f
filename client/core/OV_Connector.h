#pragma once
#include <string>

#include "client/core/Request.h"

// A reply as a status and its text. Nothing makes one: requests are told by their WebRequest.
struct OV_HttpResponse {
    std::int64_t status = 0;
    std::string body;
};

// Puts requests on their way and applies the common policy to what comes back.
class OV_Connector : public Script {
public:
    static OV_Connector* instance() { return sceneSingleton<OV_Connector>(); }

    // The address, escaped, with the table as its query (GET only). Whole numbers are written in decimal, flags as True
    // and False. What is escaped already stays as it is.
    static std::string BuildDirectURL(OV_HttpType type, std::string url, const Json& data);
    static std::string EscapeData(std::string_view text);  // as one component of an address

    static Task<WebRequest> HttpGetDirectAsync(std::string url, Json data, Json headers, Reply to = {});
    static Task<WebRequest> HttpPostDirectAsync(std::string url, Json headers, Json body, Reply to = {});
    static Task<WebRequest> HttpASyncCallDirect(OV_HttpType type, std::string url, Json data, Json headers, Json body,
                                                Reply to = {});

    static Task<WebRequest> DownloadProfilePicture(std::string url, RequestCallback callback);
    // A form with one file and these texts.
    static Task<WebRequest> HttpASyncCallFileUpload(std::string url, std::string fieldName, std::string fileName,
                                                    std::string contentType, std::string data, Json parameters,
                                                    RequestCallback callback);
};
