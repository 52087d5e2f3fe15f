/*
 * Builds web requests, sends them and judges the replies. The direct GET and POST calls meet in
 * HttpASyncCallDirect, which waits for the reply, turns stray web pages into errors, runs the
 * callback and then applies the common policy: ending the session on a 401, and toasts. Picture
 * downloads and form uploads go through sendPlain instead, where a failure is logged and the rest
 * is left to the callback.
 */
#include "client/core/OV_Connector.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Auth.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Profiler.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(OV_Connector, Script)

static bool isUnreserved(char c) {
    // The cast matters: std::isalnum is undefined for negative values, which bytes beyond ASCII
    // can have.
    return std::isalnum(static_cast<unsigned char>(c)) || std::string_view("-._~").find(c) != std::string_view::npos;
}
static void escape(std::string& out, char c) { out += fmt::format("%{:02X}", static_cast<unsigned char>(c)); }

// Works byte by byte: "a b&c" becomes "a%20b%26c". A "%" is escaped too, so text that is escaped
// already would be escaped twice.
std::string OV_Connector::EscapeData(std::string_view text) {
    std::string escaped;
    for (char c : text)
        if (isUnreserved(c))
            escaped += c;
        else
            escape(escaped, c);
    return escaped;
}

static std::string escapeAddress(std::string_view url) {
    // These keep their meaning in an address. "#" is not among them and becomes "%23", so nothing
    // is cut off as a fragment.
    static constexpr std::string_view delimiters = ":/?[]@!$&'()*+,;=";
    std::string escaped;
    for (std::size_t i = 0; i < url.size(); ++i) {
        // Drops line breaks of this pair; a lone "\r" or "\n" is escaped instead.
        if (url.substr(i, 2) == "\r\n") continue;
        // A "%" stays if two hex digits follow: "%41" is kept, while "%4" at the end becomes
        // "%254".
        const bool isEscape = url[i] == '%' && i + 2 < url.size() &&
                              std::isxdigit(static_cast<unsigned char>(url[i + 1])) &&
                              std::isxdigit(static_cast<unsigned char>(url[i + 2]));
        if (isUnreserved(url[i]) || delimiters.find(url[i]) != delimiters.npos || isEscape)
            escaped += url[i];
        else
            escape(escaped, url[i]);
    }
    return escaped;
}

std::string OV_Connector::BuildDirectURL(OV_HttpType type, std::string url, const Json& data) {
    url = escapeAddress(url);
    if (type != OV_HttpType::GET) return url;
    // The first pair follows "?", the later ones "&": a = 1 and b = "x y" give "?a=1&b=x%20y". An
    // empty table adds nothing.
    char separator = '?';
    for (auto& [key, value] : data.items())
        url += std::exchange(separator, '&') + EscapeData(key) + "=" + EscapeData(OV_Utility::ParseString(data, key));
    return url;
}

Task<WebRequest> OV_Connector::HttpGetDirectAsync(std::string url, Json data, Json headers, Reply to) {
    return HttpASyncCallDirect(OV_HttpType::GET, std::move(url), std::move(data), std::move(headers), {},
                               std::move(to));
}
Task<WebRequest> OV_Connector::HttpPostDirectAsync(std::string url, Json headers, Json body, Reply to) {
    return HttpASyncCallDirect(OV_HttpType::POST, std::move(url), {}, std::move(headers), std::move(body),
                               std::move(to));
}

// A web page is the word of somebody on the way, who wants a login, for example. One that is out of order says so by
// its status.
static void dropPage(WebRequest& reply) {
    // Even a page with status 200 becomes a failure with status 0. As the status is replaced, a
    // 401 page does not end the session, and the emptied text keeps its markup out of the toast.
    if (reply.responseCode >= 500 || !trimmed(reply.text).starts_with('<')) return;
    reply.responseCode = 0;
    reply.text.clear();
    reply.error = "This is no answer of the back-end.";
}

static bool isOfThisSession(const WebRequest& reply) {
    // Compares with the token in use now, so a late 401 to a request with an earlier token does
    // not count. Without a token nothing matches.
    const std::pair<std::string, std::string> session{"x-auth-token", OV_Profile::AccessToken()};
    return !session.second.empty() && std::ranges::count(reply.headers, session) > 0;
}

// The session was ended on another phone, or by weeks of sleep. A table is left first; a login judges for itself.
static void endSession(const WebRequest& reply) {
    // During a game the event is all that happens: the flag stays and none of the checks below is
    // made.
    if (GlobalVariables::bInGame) return OV_Events::FireSessionEnded(true);
    if (!GlobalVariables::bAuthorised || !isOfThisSession(reply) || reply.url.find("/auth") != reply.url.npos) return;
    // Cleared before anything else, so that further 401 replies still on their way stop at the
    // check above and the player is told once.
    GlobalVariables::bAuthorised = false;
    OV_Auth::checkLogout({}, {}).letGo();
    OV_Events::FireSessionEnded(false);
    Notices::Toast("ID_SignInAgain");
}

static void applyPolicy(const WebRequest& reply, const Reply& to) {
    if (reply.responseCode == 401) endSession(reply);
    if (to.busy) tellIfUnanswered(reply);  // he has waited for it
    // A 502 gets a text of its own instead of what the gateway wrote. An empty text shows no
    // toast, whatever the status.
    const std::string text(reply.responseCode == 502 ? "ID_NoInternetConnection" : trimmed(reply.text));
    if (to.bShowErrorToast && reply.responseCode != 200 && !text.empty()) Notices::Toast(text);
    Notices::Free();
}

Task<WebRequest> OV_Connector::HttpASyncCallDirect(OV_HttpType type, std::string url, Json data, Json headers,
                                                   Json body, Reply to) {
    const auto time = OV_Profiler::startRecordTime(false);
    WebRequest request;
    // A POST uses its address as given and ignores the data table; a null body leaves the request
    // without one.
    if (type == OV_HttpType::POST) {
        request.method = "POST";
        request.url = std::move(url);
        if (!body.is_null()) request.body = OV_Extensions::toJson(body);
    } else {
        request.url = BuildDirectURL(type, std::move(url), data);
    }
    for (auto& [name, value] : headers.items()) request.setHeader(name, OV_Utility::ParseString(headers, name));
    if (GlobalVariables::enableWebRequestProfiler) client().log("Request URL : " + request.url);

    // Lives in the coroutine across the wait, and goes away with it should the fetch throw.
    std::optional<Waiting> sign;
    if (to.busy) sign.emplace(to.busy == Reply::Veil ? Waiting::Veil : Waiting::Sign);
    auto sent = fetch(std::move(request));
    WebRequest reply = co_await std::move(sent);
    dropPage(reply);
    // Runs before the policy: on a 401 the callback still finds the session standing, and the
    // waiting sign is still up. The sign is gone before any toast appears.
    if (to.callback) to.callback(reply);
    sign.reset();
    applyPolicy(reply, to);
    time.EndRecordTime(reply.url);
    co_return reply;
}

// Without the common policy: the callback judges.
static Task<WebRequest> sendPlain(WebRequest request, RequestCallback callback) {
    auto sent = fetch(std::move(request));
    const WebRequest reply = co_await std::move(sent);
    if (!reply.error.empty()) client().log(reply.error);
    if (callback) callback(reply);
    co_return reply;
}

Task<WebRequest> OV_Connector::DownloadProfilePicture(std::string url, RequestCallback callback) {
    WebRequest request;
    request.url = std::move(url);
    // The coroutine takes request and callback by value and so keeps them while it waits, long
    // after this function has returned.
    return sendPlain(std::move(request), std::move(callback));
}

Task<WebRequest> OV_Connector::HttpASyncCallFileUpload(std::string url, std::string fieldName, std::string fileName,
                                                       std::string contentType, std::string data, Json parameters,
                                                       RequestCallback callback) {
    // Letters and digits need no quotes in the header. The contents are not searched for the
    // boundary; 40 characters drawn from 60 make a clash very unlikely.
    const std::string boundary = OV_Config::GenerateUniqueID(40);
    WebRequest request;
    request.method = "POST";
    request.url = std::move(url);
    request.setHeader("Content-Type", "multipart/form-data; boundary=" + boundary);
    // One section of the form: boundary, headers, an empty line, then the content as it is. Names
    // are escaped so that a quote or line break in them can't end the header early.
    const auto part = [&](const std::string& name, const std::string& more, const std::string& content) {
        request.body += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + EscapeData(name) + "\"" +
                        more + "\r\n\r\n" + content + "\r\n";
    };
    for (auto& [key, value] : parameters.items()) part(key, "", OV_Utility::ParseString(parameters, key));
    part(fieldName, "; filename=\"" + EscapeData(fileName) + "\"\r\nContent-Type: " + contentType, data);
    // The two extra dashes close the form; it must come after the last section.
    request.body += "--" + boundary + "--\r\n";
    return sendPlain(std::move(request), std::move(callback));
}
