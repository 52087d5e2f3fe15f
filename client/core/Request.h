#pragma once
#include <functional>
#include <string>

#include "engine/engine.h"
#include "engine/storage/json.h"
#include "engine/web/web.h"

enum class OV_HttpType { GET, POST, PUT, DELETE };

using RequestCallback = std::function<void(const WebRequest&)>;

// A callback that is dropped when its component has gone. Every callback into a screen or box is made with it:
//     OV_Auth::LoginAsGuest(answerTo(this, &LoginMenu::callbackLogin), true).letGo();
//     OV_Clan::Leave(answerTo(this, [this](const WebRequest& reply) { ... }), true).letGo();
template <class C, class F>
RequestCallback answerTo(C* component, F callback) {
    return [component = Ref<C>(component), callback = std::move(callback)](const WebRequest& reply) {
        if (!component) return;
        if constexpr (std::is_member_function_pointer_v<F>)
            (component.get()->*callback)(reply);
        else
            callback(reply);
    };
}

// One request to the back-end, told as its data. The default headers, the timing line and the error policy come with
// it:
//
//     Task<WebRequest> OV_Avater::GetAvaters(std::string order_by, std::string fields, RequestCallback callback,
//                                            bool bShowErrorToast) {
//         return request("GetAvaters").get("/avaters", {{"order_by", order_by}, {"fields", fields}}, callback,
//                                          bShowErrorToast);
//     }
//     Task<WebRequest> OV_Player::AddValue(std::string player_id, std::int64_t credits, RequestCallback callback,
//                                          bool bShowErrorToast) {
//         return request("AddValue").withSignature().refreshing(checkPlayer).post(
//             path("/players/{}/value", player_id), {{"credits", credits}}, callback, bShowErrorToast);
//     }
//
// It is sent at once. Await the task for the finished request, or leave it to itself with letGo().
class Request {
public:
    using Refresher = Task<WebRequest> (*)(WebRequest, RequestCallback, bool);

    Request(std::string label) : label_(std::move(label)) {}

    // For whatever changes money or custom data. A few are signed for another path than the one they are posted to.
    Request& withSignature(std::string path = {});
    // The reply holds the session as it stands now: it is taken over, then the callback runs. A failure shows its toast
    // whatever the caller asked for.
    Request& refreshing(Refresher);
    Request& refreshingTwice(Refresher);  // and once more after the callback: screens hear of the player again
    // The callback first, with the session from before.
    Request& refreshingAfterCallback(Refresher);
    Request& timedInDetail();  // its timing line needs GlobalVariables::enableDetailsRequestProfiler too

    Task<WebRequest> get(std::string path, Json query, RequestCallback callback, bool bShowErrorToast);
    Task<WebRequest> post(std::string path, Json body, RequestCallback callback, bool bShowErrorToast);
    Task<WebRequest> postWithoutBody(std::string path, RequestCallback callback, bool bShowErrorToast);

private:
    static Task<WebRequest> send(Request, OV_HttpType, std::string path, Json data, RequestCallback callback,
                                 bool bShowErrorToast);
    std::string label_;
    Refresher refresher_ = nullptr;
    std::string signedPath_;
    bool signed_ = false, callbackFirst_ = false, twice_ = false, inDetail_ = false;
};
