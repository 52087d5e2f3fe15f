/*
 * Reads the fields that every record shares out of a reply, parses reply texts and sends GET and
 * POST requests. SetData and SetDataFromTable both go through read(), which settles the language
 * code before it picks the texts in that language. Requests get their address from the configured
 * host, the version and a relative path, whose ids fill() has escaped, and leave through
 * OV_Connector.
 */
#include "client/core/OV_Resource.h"

#include "client/core/OV_Config.h"
#include "client/core/OV_Connector.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/text/MMText.h"

static constexpr const char* apiVersion = "v1";

std::string OV_Resource::ID() const { return OV_Utility::ParseString(_id, "$oid"); }
std::string OV_Resource::Host() const { return the<OV_Config>().Host(); }

// These are the keys of the text tables: Myanmar is "mm" and "my" belongs to Malaysia, so ISO
// language codes cannot take their place. The caller decides through others what an unlisted
// language gets.
static std::string languageCodeOf(const std::string& language, const char* others) {
    if (language == "English") return "en";
    if (language == "Myanmar") return "mm";
    if (language == "Thailand") return "th";
    return language == "Malaysia" ? "my" : others;
}

static std::string localised(const Json& texts, const std::string& languageCode) {
    const std::string text = OV_Utility::ParseString(texts, languageCode);
    return languageCode == "mm" ? MMText::processText(text, MMText::TEXT_UNICODE, true, true) : text;
}

void OV_Resource::read(const Json& data, const char* otherLanguages) {
    _id = OV_Utility::ParseHashtable(data, "_id");
    // ID() reads _id, so it has to be called after the line above.
    my_id = ID();
    created_at = OV_Utility::ParseDate(data, "created_at");
    updated_at = OV_Utility::ParseDate(data, "updated_at");
    languageCode = languageCodeOf(PlayerProfile::Language, otherLanguages);
    title = OV_Utility::ParseHashtable(data, "title");
    description = OV_Utility::ParseHashtable(data, "description");
    localised_title = localised(title, languageCode);
    localised_description = localised(description, languageCode);
}

void OV_Resource::SetData(const Json& data) {
    read(data, "my");
    // A plain "_id" is no object, so read() leaves my_id empty and the text is taken here: {"_id":
    // "5f"} gives "5f", while {"_id": {"$oid": "5f"}} was found already.
    if (my_id.empty()) my_id = OV_Utility::ParseString(data, "_id");
}

void OV_Resource::SetDataFromTable(const Json& table) { read(table, "en"); }

// ---- replies

Json OV_Resource::LoadJObject(const std::string& text) {
    Json data = parseJson(text);
    return data.is_object() ? data : Json::object();
}
Json OV_Resource::LoadJArray(const std::string& text) {
    Json data = parseJson(text);
    return data.is_array() ? data : Json::array();
}
Task<Json> OV_Resource::LoadJObjectAsync(std::string text) {
    // The closure owns the text, so the background work does not depend on this coroutine's
    // parameter.
    auto work = inBackground([text = std::move(text)] { return LoadJObject(text); });
    co_return co_await std::move(work);
}
Task<Json> OV_Resource::LoadJArrayAsync(std::string text) {
    auto work = inBackground([text = std::move(text)] { return LoadJArray(text); });
    co_return co_await std::move(work);
}

// ---- requests

void OV_Resource::fill(std::string& made, std::string_view& form, std::string_view id) {
    // Works off one place per call: "/avaters/{}/gift/{}" puts "/avaters/" and the escaped id into
    // made and leaves "/gift/{}" for the next id. What remains after the last id is appended by
    // path() as it is.
    const auto place = form.find("{}");
    if (place == form.npos) throw std::invalid_argument("a path with too few places for its ids");
    made.append(form.substr(0, place)) += OV_Connector::EscapeData(id);
    form.remove_prefix(place + 2);
}

static std::string addressOf(const std::string& relativeUrl) {
    // Only the version gets a slash before it, so relativeUrl has to begin with its own.
    return the<OV_Config>().Host() + "/" + apiVersion + relativeUrl;
}

Task<WebRequest> OV_Resource::GetAsync(std::string relativeUrl, Json query, Json headers, Reply to) {
    return OV_Connector::HttpGetDirectAsync(addressOf(relativeUrl), std::move(query), std::move(headers),
                                            std::move(to));
}
Task<WebRequest> OV_Resource::PostAsync(std::string relativeUrl, Json headers, Json body, Reply to) {
    return OV_Connector::HttpPostDirectAsync(addressOf(relativeUrl), std::move(headers), std::move(body),
                                             std::move(to));
}

Task<WebRequest> OV_Resource::CheckInternetConnection(Reply to) {
    return request("CheckInternetConnection").get("/heartbeats/check_connection", {}, to);
}

void OV_Resource::callBackDefault(const WebRequest& request) {
    OV_Config::Log(request.responseCode == 200 ? request.text : request.error);
}
