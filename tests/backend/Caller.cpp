/*
 * Signs in as a guest straight at the BackEnd object, with no network between, and then sends it
 * plain or signed requests. All of them pass through ask, which adds the sign-in headers and reads
 * the answer as JSON. The constructor gathers what later calls need: the token for the headers and
 * the key for the signatures.
 */
#include "tests/backend/Caller.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

static std::string base64Url(const std::string& bytes) {
    // Room for the padded text and the zero that OpenSSL writes after it. A digest of 32 bytes
    // becomes 44 characters, and 43 once the padding is gone.
    std::string text(bytes.size() * 4 / 3 + 4, '\0');
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                                         reinterpret_cast<const unsigned char*>(bytes.data()),
                                                         static_cast<int>(bytes.size()))));
    while (text.ends_with('=')) text.pop_back();
    for (char& c : text) c = c == '+' ? '-' : c == '/' ? '_' : c;
    return text;
}

Caller::Caller(BackEnd& backEnd, std::string name) : device(std::move(name)), backEnd_(backEnd) {
    const Json application = get("/combinations/home?settings=global-settings&configurations=game,iap")["application"];
    const Json session = post("/auth/guest", {{"guest_device_id", device}, {"bonus_credits", 500}});
    token = session["token"];
    id = session["player"]["_id"];
    user = session["user"]["_id"]["$oid"];
    // The player's id is part of the key, so a signature made here does not fit another player's
    // session.
    key_ = application["app_secret"].get<std::string>() + application["content_key"].get<std::string>() + id;
}

Json Caller::ask(WebRequest request) {
    request.url = "https://any.host/v1" + request.url;
    request.setHeader("x-auth-token", token);
    request.setHeader("device_id", device);
    const auto answer = backEnd_.answer(request);
    if (answer.status != 200) return {{"refused", answer.status}, {"text", answer.body}};
    return Json::parse(answer.body);
}

Json Caller::get(const std::string& path) { return ask({"GET", path}); }
Json Caller::post(const std::string& path, Json body) { return ask({"POST", path, {}, body.dump()}); }

Json Caller::signedPost(const std::string& path, Json body, std::string signedPath) {
    // Taken from the back-end's own clock, so a test that moves it ahead still signs with the
    // present time.
    const auto time = std::chrono::duration_cast<std::chrono::milliseconds>(backEnd_.now.time_since_epoch()).count();
    const Json claims = {{"app_id", "1"},
                         {"app_key", "app_key"},
                         {"timestamp", time},
                         {"base_url", signedPath.empty() ? path : signedPath}};
    // The signature is an HMAC over exactly this text, header and claims joined by a dot, so the
    // same string must be sent on unchanged.
    const std::string said = base64Url(R"({"alg":"HS256","typ":"JWT"})") + "." + base64Url(claims.dump());
    std::string digest(32, '\0');
    unsigned size = 0;
    HMAC(EVP_sha256(), key_.data(), static_cast<int>(key_.size()), reinterpret_cast<const unsigned char*>(said.data()),
         said.size(), reinterpret_cast<unsigned char*>(digest.data()), &size);
    return ask({"POST", path, {{"x-auth-signature", said + "." + base64Url(digest)}}, body.dump()});
}

Json Caller::add(const std::string& player, const std::string& type, std::int64_t amount) {
    return signedPost("/players/" + player + "/value", {{"reason_primary", "Tamrel"},
                                                        {"reason_secondary", "Tamrel_1234"},
                                                        {"note", ""},
                                                        {"type", type},
                                                        {"amount", amount}});
}
