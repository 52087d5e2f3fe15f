/*
 * Collects the options of one request through chained setters, then sends it as a coroutine. The
 * verbs all end in send, which adds the headers, waits for the reply and hands it to the refresher
 * if one is set. The caller's callback goes either with the first reply or to the refresher,
 * depending on the setters. A reply that outlives its session skips the refresher.
 */
#include "client/core/Request.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Profiler.h"
#include "client/core/OV_Resource.h"

Request& Request::withSignature(std::string path) {
    signed_ = true;
    signedPath_ = std::move(path);
    return *this;
}

Request& Request::refreshing(Refresher refresher) {
    refresher_ = refresher;
    return *this;
}

Request& Request::refreshingTwice(Refresher refresher) {
    twice_ = true;
    return refreshing(refresher);
}

Request& Request::refreshingAfterCallback(Refresher refresher) {
    callbackFirst_ = true;
    return refreshing(refresher);
}

Request& Request::timedInDetail() {
    inDetail_ = true;
    return *this;
}

Task<WebRequest> Request::get(std::string path, Json query, Reply to) {
    return send(*this, OV_HttpType::GET, std::move(path), std::move(query), std::move(to));
}

Task<WebRequest> Request::post(std::string path, Json body, Reply to) {
    // A null body becomes an empty object here; postWithoutBody is the way to pass null on.
    if (body.is_null()) body = Json::object();
    return send(*this, OV_HttpType::POST, std::move(path), std::move(body), std::move(to));
}

Task<WebRequest> Request::postWithoutBody(std::string path, Reply to) {
    return send(*this, OV_HttpType::POST, std::move(path), {}, std::move(to));
}

// The request is taken by value because the caller's is usually a temporary, gone before the
// coroutine resumes.
Task<WebRequest> Request::send(Request request, OV_HttpType type, std::string path, Json data, Reply to) {
    const auto time = OV_Profiler::startRecordTime(false);
    Json headers = Json::object();
    OV_Resource::AddDefaultHeaders(headers);
    if (request.signed_)
        OV_Resource::AddOneTimeToken(headers, request.signedPath_.empty() ? path : request.signedPath_);

    // Copied before anything is sent, to be compared with the token that is saved once the reply
    // is in.
    const std::string session = OV_Profile::AccessToken;
    const bool callbackLast = request.refresher_ && !request.callbackFirst_;
    Reply first = to;
    // Only the copy loses its callback; the original in "to" keeps it for the refresher or for a
    // late reply.
    if (callbackLast) {
        first.callback = nullptr;
        first.bShowErrorToast = true;
    }
    auto sent = type == OV_HttpType::POST
                    ? OV_Resource::PostAsync(std::move(path), std::move(headers), std::move(data), std::move(first))
                    : OV_Resource::GetAsync(std::move(path), std::move(data), std::move(headers), std::move(first));
    auto reply = co_await std::move(sent);
    // It may have been carried out, and nobody asks again but the player who has waited for it.
    const bool bUnanswered = type == OV_HttpType::POST && reply.responseCode == 0;
    if (request.refresher_ && to.busy && bUnanswered) OV_Events::FireBalanceIsOld();

    // What comes after a logout, or when somebody else has signed in, is not of the session that is open now.
    const bool bLate = session != OV_Profile::AccessToken() && request.refresher_ != &OV_Auth::checkAuthenticate;
    // A late reply still reaches a callback that was held back, so its caller is not left waiting,
    // but the refresher takes nothing over from it.
    if (request.refresher_ && bLate) {
        if (callbackLast && to.callback) to.callback(reply);
    } else if (request.refresher_) {
        // The callback has already gone with the first reply, and passing it on could run it
        // twice.
        if (!callbackLast) to.callback = nullptr;
        auto refreshed = request.refresher_(reply, std::move(to));
        reply = co_await std::move(refreshed);
    }
    if (!request.inDetail_ || GlobalVariables::enableDetailsRequestProfiler) time.EndRecordTime(request.label_);
    // The second pass gets an empty Reply and its result is dropped, so the caller receives that
    // of the first. It comes after the timing line and is not counted in it.
    if (request.twice_ && !bLate) {
        auto again = request.refresher_(reply, {});
        co_await std::move(again);
    }
    co_return reply;
}
