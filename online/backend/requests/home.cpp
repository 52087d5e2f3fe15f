#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

static Json application(Call& call) {
    Json application = settings("application");
    for (auto* key : {"app_secret", "content_key"}) application[key] = call.books.remembered(key);
    return application;
}

// The whole configuration: `settings` names one block, `configurations` several.
static Json home(Call& call) {
    Json answer = Json::object();
    std::string name;
    for (char c : call.asked("configurations") + "," + call.asked("settings") + ",")
        if (c != ',')
            name += c;
        else if (const std::string one = std::exchange(name, {});
                 one == "game" || one == "iap" || one == "global-settings")
            answer[one] = settings(one);
    answer["application"] = application(call);
    return answer;
}

static Json requests(Call& call) {
    return {{"friend_requests", friendRequests(call)},
            {"clan_requests", clanRequests(call)},
            {"tournaments", tournaments(call)}};
}

std::span<const Route> homeRoutes() {
    static const Route routes[] = {
        {"GET", "/combinations/home", home, Route::Nobody},
        {"GET", "/combinations/requests", requests},
    };
    return routes;
}
