#pragma once
#include <functional>
#include <string>

#include "engine/engine.h"
#include "engine/storage/json.h"
#include "engine/web/web.h"

enum class OV_HttpType { GET, POST, PUT, DELETE };

using RequestCallback = std::function<void(const WebRequest&)>;

// Who gets the answer to a request, and what the player sees meanwhile.
struct Reply {
    Reply() = default;
    template <class F>
    requires std::is_constructible_v<RequestCallback, F> Reply(F callback) : callback(std::move(callback)) {}
    Reply quietly() && { return bShowErrorToast = false, std::move(*this); }
    Reply awaited() && { return busy = Sign, std::move(*this); }  // with the busy sign until it has come
    Reply veiled() && { return busy = Veil, std::move(*this); }   // and a veil: the player may do nothing else

    RequestCallback callback;
    bool bShowErrorToast = true;  // when it has failed
    enum { None, Sign, Veil } busy = None;
};

// A callback that is dropped when its component has gone. Every callback into a screen or box is made with it:
//     OV_Auth::LoginAsGuest(answerTo(this, &LoginMenu::callBackAuthenticate).veiled()).letGo();
//     OV_Clan::QuitClan(answerTo(this, [this](const WebRequest& reply) { ... }).quietly()).letGo();
template <class C, class F>
Reply answerTo(C* component, F callback) {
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
//     Task<WebRequest> OV_Avater::GetAvaters(Paging page, Reply to) {
//         return request("GetAvaters").get("/avaters", page, to);
//     }
//     Task<WebRequest> OV_Player::TransferValues(std::string to_id, Reasons why, ..., Reply to) {
//         return request("TransferValues").withSignature().refreshingTwice(checkPlayer).post(
//             path("/players/{}/value/transfer", to_id), why.with({{"type", type}, {"amount", amount}}), to);
//     }
//
// It is sent at once. Await the task for the finished request, or leave it to itself with letGo().
class Request {
public:
    using Refresher = Task<WebRequest> (*)(WebRequest, Reply);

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

    Task<WebRequest> get(std::string path, Json query, Reply to);
    Task<WebRequest> post(std::string path, Json body, Reply to);
    Task<WebRequest> postWithoutBody(std::string path, Reply to);

private:
    static Task<WebRequest> send(Request, OV_HttpType, std::string path, Json data, Reply to);
    std::string label_;
    Refresher refresher_ = nullptr;
    std::string signedPath_;
    bool signed_ = false, callbackFirst_ = false, twice_ = false, inDetail_ = false;
};
