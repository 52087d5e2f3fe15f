#pragma once
#include <chrono>
#include <string>

#include "client/core/Paging.h"
#include "client/core/Reasons.h"
#include "client/core/Request.h"
#include "engine/engine.h"
#include "engine/storage/json.h"

using DateTime = std::chrono::system_clock::time_point;

// What every record of the back-end has, and what every request to it is made of.
//
// A record reads itself from a reply; its class calls the base first:
//     explicit OV_Gift(const Json& data) { SetData(data); }
//     void SetData(const Json& data) override {
//         OV_Resource::SetData(data);
//         readFields(data, "credits", credits);
//     }
// Records are values; who must share one keeps it in a shared_ptr.
class OV_Resource {
public:
    OV_Resource() = default;
    OV_Resource(const OV_Resource&) = default;
    OV_Resource& operator=(const OV_Resource&) = default;
    virtual ~OV_Resource() = default;

    std::string my_id;
    Json _id = Json::object();
    Json title = Json::object(), description = Json::object();  // by language code
    std::string localised_title, localised_description;         // shaped, as labels draw them
    std::string languageCode = "en";
    DateTime created_at, updated_at;
    bool HasPendingVisualSizeChange = false;  // a list measures the row that shows this record again

    std::string ID() const;  // of an "_id" that is an object
    virtual std::string Host() const;
    virtual void SetData(const Json& data);
    // For a table of OV_Extensions::toHashtable: takes no plain "_id", and English texts for a language without a code.
    virtual void SetDataFromTable(const Json& table);

    // ---- replies. What does not parse gives an empty object or array; the second pair works in the background.
    static Json LoadJObject(const std::string& text);
    static Json LoadJArray(const std::string& text);
    static Task<Json> LoadJObjectAsync(std::string text);
    static Task<Json> LoadJArrayAsync(std::string text);

    // ---- requests: write them with request(), below
    static Request request(std::string name, std::string ending = " Total Time") { return {std::move(name += ending)}; }
    // A path with ids in it, each escaped:  path("/avaters/{}/gift/{}", avater_id, player_id)
    template <class... Ids>
    static std::string path(std::string_view form, const Ids&... ids) {
        std::string made;
        (fill(made, form, ids), ...);
        return made.append(form);
    }

    // Status 200 is the only success. After a reply: the callback; a 401 leads to the sign-in, from a table by
    // leaving it; with bShowErrorToast any other status than 200 shows a toast; the busy indicator goes. One attempt.
    static Task<WebRequest> GetAsync(std::string relativeUrl, Json query, Json headers, Reply to);
    // Without a body (null) the request has none; an empty table is sent as one.
    static Task<WebRequest> PostAsync(std::string relativeUrl, Json headers, Json body, Reply to);
    static void AddDefaultHeaders(Json& table);
    static void AddAppDetails(Json& table);  // the same, but a key that is there already is an error
    // What a request would carry that is put together and sent nowhere: the default values and its own.
    static Json unsent(const Json& own);
    static void AddOneTimeToken(Json& headers, const std::string& base_url);
    static std::string AppID();
    static std::string AppKey();

    // ---- what a reply changes of the session: see Request::refreshing. Every one calls the callback at its end,
    // whatever the status. A reply that is no such record changes nothing; when it is no JSON at all (the page of a
    // hotel's network) it goes on as a failed request.
    static Task<WebRequest> checkPlayer(WebRequest request, Reply to);
    static Task<WebRequest> checkPlayerFromField(WebRequest request, Reply to);
    static Task<WebRequest> checkUser(WebRequest request, Reply to);
    static Task<WebRequest> checkUserAndPlayer(WebRequest request, Reply to);
    static void checkBan();  // tells a banned player so

    static Task<WebRequest> CheckInternetConnection(Reply to = {});
    static void callBackDefault(const WebRequest& request);  // only logs

protected:
    static Json taken(WebRequest& request, Json reply);      // without a reply the request has failed
    static void takeSession(Json user, const Json& player);  // null: that record stays as it is

private:
    void read(const Json& data, const char* otherLanguages);
    static void fill(std::string& made, std::string_view& form, std::string_view id);
};
