#pragma once
#include <string>

#include "client/core/OV_Resource.h"

// Opens and closes the session. After a login with status 200 the token, account and player are stored and
// OV_Events::onUserRegistered is raised before the callback runs. A failure shows its toast also when asked quietly.
class OV_Auth : public OV_Resource {
public:
    OV_Auth() = default;
    explicit OV_Auth(const Json& data) { OV_Resource::SetData(data); }

    static Task<WebRequest> Authorize(Reply to = {});  // the saved session again
    static Task<WebRequest> LoginAsGuest(Reply to = {});
    static Task<WebRequest> Authenticate(std::string email, std::string password, Reply to = {});
    // The same: the device is told by a header of every request.
    static Task<WebRequest> AuthenticateWithDevice(std::string email, std::string password,
                                                   std::string custom_device_id, Reply to = {});
    static Task<WebRequest> AuthenticateWithFacebook(std::string name, std::string email, std::string fb_id,
                                                     Json fb_profile, Reply to = {});
    static Task<WebRequest> AuthenticateWithAppleID(std::string apple_user_id, std::string name, std::string email,
                                                    Reply to = {});
    // Empties the saved session whatever the reply; the records in GlobalVariables stay until the next login.
    static Task<WebRequest> Logout(Reply to = {});

    static Task<WebRequest> checkAuthenticate(WebRequest request, Reply to);
    static Task<WebRequest> checkLogout(WebRequest request, Reply to);
    virtual void callbackAuthenticate(const WebRequest& request);
};
