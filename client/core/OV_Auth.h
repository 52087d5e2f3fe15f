#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// Opens and closes the session. After a login with status 200 the token, account and player are stored and
// OV_Events::onUserRegistered is raised before the callback runs. A failure shows its toast whatever the flag says.
class OV_Auth : public OV_Resource {
public:
    OV_Auth() = default;
    explicit OV_Auth(const Json& data) { OV_Resource::SetData(data); }

    static Task<WebRequest> Authorize(RequestCallback callback, bool bShowErrorToast);  // the saved session again
    static Task<WebRequest> LoginAsGuest(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> Authenticate(std::string email, std::string password, RequestCallback callback,
                                         bool bShowErrorToast);
    // The same: the device is told by a header of every request.
    static Task<WebRequest> AuthenticateWithDevice(std::string email, std::string password,
                                                   std::string custom_device_id, RequestCallback callback,
                                                   bool bShowErrorToast);
    static Task<WebRequest> AuthenticateWithFacebook(std::string name, std::string email, std::string fb_id,
                                                     Json fb_profile, RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> AuthenticateWithAppleID(std::string apple_user_id, std::string name, std::string email,
                                                    RequestCallback callback, bool bShowErrorToast);
    // Empties the saved session whatever the reply; the records in GlobalVariables stay until the next login.
    static Task<WebRequest> Logout(RequestCallback callback, bool bShowErrorToast);

    static Task<WebRequest> checkAuthenticate(WebRequest request, RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> checkLogout(WebRequest request, RequestCallback callback, bool bShowErrorToast);
    virtual void callbackAuthenticate(const WebRequest& request);
};
