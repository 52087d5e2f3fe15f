/*
 * Gathers settings, lists and small facts about the caller into the answers that phones ask for.
 * Configuration blocks go through block(), which may lower some rewards, and home() sends several
 * of them at once along with the application's own data. The lists in requests() are made by the
 * handlers for friends, clans and competitions. The only records saved directly here are the
 * counters of advertisements.
 */
#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"

static Json application(Call& call) {
    Json application = settings("application");
    for (auto* key : {"app_secret", "content_key"}) application[key] = call.books.remembered(key);
    return application;
}

// What is paid for, phones offer.
static Json block(const Call& call, const std::string& name) {
    // This is a copy, so the zeros set below do not reach the settings that other code reads.
    Json block = settings(name);
    if (name == "game" && !call.witness)
        for (auto* deed : {"bonus_facebook_share", "bonus_facebook_invite", "bonus_watch_video"})
            block["configs"][deed] = 0;
    return block;
}

// The whole configuration: `settings` names one block, `configurations` several.
static Json home(Call& call) {
    Json answer = Json::object();
    std::string name;
    // The comma between the two texts keeps them apart, and the last one closes the final name.
    // "game,iap" with no settings becomes "game,iap,,", which gives game, iap and an empty name
    // that matches nothing. Unknown names are passed over, and one asked for twice appears once.
    for (char c : call.asked("configurations") + "," + call.asked("settings") + ",")
        if (c != ',')
            name += c;
        else if (const std::string one = std::exchange(name, {});
                 one == "game" || one == "iap" || one == "global-settings")
            answer[one] = block(call, one);
    answer["application"] = application(call);
    return answer;
}

static Json requests(Call& call) {
    // Looking at the tournaments can end a season and pay its winners, so this GET may write to
    // the books.
    return {{"friend_requests", friendRequests(call)},
            {"clan_requests", clanRequests(call)},
            {"tournaments", tournaments(call)}};
}

static Json leaderboards(Call& call) {
    Json boards = Json::object();
    for (auto* points : {"rank_points", "gift_points"}) {
        boards[points] = Json::array();
        // The points lie inside custom_data, so the path names both levels. Each board is sorted
        // by its own points and holds at most ten players.
        for (auto& player : call.books.list("players", {}, {std::string("custom_data.") + points, true, 0, 10, {}})) {
            Json row = asRow(call.books, player["_id"]);
            // The default is a Json, so the stored number keeps its type; a player without such
            // points shows 0.
            row["score"] = player["custom_data"].value(points, Json(0));
            boards[points].push_back(row);
        }
    }
    return boards;
}

// ---- who asks, and from where

static Json publicAddress(Call& call) { return {{"ip", call.caller}}; }
static Json location(Call& call) {  // a house serves its own country
    return {{"ip", call.caller}, {"country_code", settings("house")["country_code"]}};
}
static Json webId(Call&) { return {{"id", randomText(12)}}; }

// ---- what else describes this application

static Json publicApplication() { return settings("application"); }
static Json applications(Call&) { return Json::array({publicApplication()}); }
static Json applicationInfo(Call&) { return publicApplication(); }
static Json configuration(Call& call) {
    const std::string slug = call.id();
    // These are the names that home() knows as well, but there an unknown one is left out in
    // silence and here it is refused.
    if (slug != "game" && slug != "iap" && slug != "global-settings") throw Refusal(404, "Nothing is here.");
    return block(call, slug);
}
// The books are indexed whenever they are opened.
static Json buildIndexes(Call&) { return Json::object(); }

// ---- advertisements of the studio's own, and how often they were seen and followed

static Json advertisements(Call& call) {
    call.addFields("bundle_id");  // phones leave out what they have installed
    return call.list("advertisements");
}
template <const char* counter>
static Json count(Call& call) {
    const std::string id = call.id();
    // The advertisement must exist before anything is counted for it. Its counts are a record of
    // another kind under the same id, so counting leaves the advertisement itself unchanged.
    call.books.need("advertisements", id);
    Json counts = call.books.find("advertisement_counts", id);
    // Counters appear with their first use: the first view gives a record with views at 1 and no
    // member for clicks.
    if (counts.is_null()) counts = {{"_id", id}};
    counts[counter] = counts.value(counter, 0) + 1;
    call.books.save("advertisement_counts", counts);
    return counts;
}
// A string literal cannot be a template argument, so each counter's name is an array of its own
// for count<> to take.
static constexpr char views[] = "views", clicks[] = "clicks", fullViews[] = "interstitial_views",
                      fullClicks[] = "interstitial_clicks";

std::span<const Route> homeRoutes() {
    static const Route routes[] = {
        {"GET", "/combinations/home", home, Route::Nobody},
        {"GET", "/combinations/requests", requests},
        {"GET", "/combinations/leaderboards", leaderboards},
        {"GET", "/unit_tests/ip2location", location, Route::Nobody},
        {"GET", "/unit_tests/public/ip", publicAddress, Route::Nobody},
        {"GET", "/unit_tests/web/id", webId, Route::Nobody},
        {"GET", "/applications", applications, Route::Nobody},
        {"GET", "/applications/me", applications, Route::Nobody},
        {"GET", "/applications/info", applicationInfo, Route::Nobody},
        {"GET", "/configurations/{}", configuration, Route::Nobody},
        {"POST", "/indexes/{}", buildIndexes},
        {"POST", "/indexes/application/{}", buildIndexes},
        {"GET", "/ads_campaigns/advertisements", advertisements, Route::Nobody},
        {"POST", "/ads_campaigns/advertisements/{}/increase_view_count", count<views>, Route::Nobody},
        {"POST", "/ads_campaigns/advertisements/{}/increase_click_count", count<clicks>, Route::Nobody},
        {"POST", "/ads_campaigns/advertisements/{}/interstitial_ads/increase_view_count", count<fullViews>,
         Route::Nobody},
        {"POST", "/ads_campaigns/advertisements/{}/interstitial_ads/increase_click_count", count<fullClicks>,
         Route::Nobody},
    };
    return routes;
}
