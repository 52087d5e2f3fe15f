// What replies change of the session: the records in use and their saved copies.
#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Profiler.h"
#include "client/core/OV_Resource.h"
#include "client/core/OV_Utility.h"
#include "client/text/Localisation.h"
#include "client/ui/Notices.h"

// The record under this name, or the whole reply when that is one itself. Null for anything else, such as the page of a
// hotel's network: what is signed in then stays as it is.
static Json record(const Json& reply, std::string_view name) {
    // A nested object wins over the reply around it. Callers whose reply is normally the record
    // itself pass an empty name and get it through its "_id".
    if (reply.is_object() && reply.contains(name) && reply[name].is_object()) return reply[name];
    return reply.contains("_id") ? reply : Json();
}

// Answers overtake each other on their way: one that was given before another of this session is no news after it.
static bool isOvertaken(const Json& player) {
    // The highest "as_of" seen, together with the access token it belongs to. Another token starts
    // again at 0, so a new sign-in is not measured against the last one.
    static thread_local std::pair<std::string, double> newest;
    if (newest.first != OV_Profile::AccessToken()) newest = {OV_Profile::AccessToken(), 0};
    const double asOf = OV_Utility::ParseDouble(player, "as_of");
    if (asOf == 0) return false;  // this house does not count them
    // The exchange stores the higher value and returns the former one. With 7 stored, a 5 leaves 7
    // and is overtaken; a 9 is stored and taken; a second 7 is taken again.
    return std::exchange(newest.second, std::max(newest.second, asOf)) > asOf;
}

// The saved copy and the record in use change together, or neither does when the answer is
// overtaken.
static void takePlayer(const Json& player) {
    if (isOvertaken(player)) return;
    OV_Profile::Player = player.dump();
    GlobalVariables::setPlayer(OV_Player(player));
}
static void takeUser(const Json& user) {
    OV_Profile::User = user.dump();
    GlobalVariables::setUser(OV_User(user));
}

static void logStep(OV_Profiler& time, const char* step) {
    if (GlobalVariables::enableDetailsRequestProfiler) time.EndRecordTime(step);
    // Reset even when nothing is logged, so that the next step is timed from here and not from the
    // start.
    time.ResetRecordTime();
}

// LoadJObject gives an empty object for what does not parse, and a reply of "{}" counts the same.
// The request is changed in place, so this has to run before the callback is given the request.
Json OV_Resource::taken(WebRequest& request, Json reply) {
    if (!reply.empty()) return reply;
    request.responseCode = 0;
    request.error = "This is no answer of the back-end.";
    return reply;
}

Task<WebRequest> OV_Resource::checkPlayer(WebRequest request, Reply to) {
    if (request.responseCode == 200) {
        auto time = OV_Profiler::startRecordTime(false);
        auto parsing = LoadJObjectAsync(request.text);
        const Json player = record(taken(request, co_await std::move(parsing)), "");
        logStep(time, "Player Data parsing");
        if (!player.is_null()) {
            // An overtaken player is dropped inside, yet the event and the ban check below still
            // run, on the player already in use.
            takePlayer(player);
            logStep(time, "Saving to pref");
            OV_Events::FirePlayerRefreshEvent(true);
            checkBan();
        }
    }
    if (to.callback) to.callback(request);
    co_return request;
}

Task<WebRequest> OV_Resource::checkPlayerFromField(WebRequest request, Reply to) {
    if (request.responseCode == 200) {
        auto parsing = LoadJObjectAsync(request.text);
        const Json reply = taken(request, co_await std::move(parsing));
        // Only a "player" object inside the reply counts; a bare player record changes nothing.
        // There is no ban check on this way.
        if (const Json player = OV_Utility::ParseHashtable(reply, "player"); !player.empty()) {
            takePlayer(player);
            OV_Events::FirePlayerRefreshEvent(true);
        }
    }
    if (to.callback) to.callback(request);
    co_return request;
}

Task<WebRequest> OV_Resource::checkUser(WebRequest request, Reply to) {
    if (request.responseCode == 200) {
        auto parsing = LoadJObjectAsync(request.text);
        if (const Json user = record(taken(request, co_await std::move(parsing)), ""); !user.is_null()) takeUser(user);
    }
    if (to.callback) to.callback(request);
    co_return request;
}

Task<WebRequest> OV_Resource::checkUserAndPlayer(WebRequest request, Reply to) {
    if (request.responseCode == 200) {
        auto time = OV_Profiler::startRecordTime(false);
        auto parsing = LoadJObjectAsync(request.text);
        const Json reply = taken(request, co_await std::move(parsing));
        time.EndRecordTime("Data parsing");
        time.ResetRecordTime();
        // Either record may be missing from the reply. The ban check afterwards looks at the
        // player in use, even when this reply brought none, and no refresh event is fired here.
        takeSession(record(reply, "user"), record(reply, "player"));
        checkBan();
        time.EndRecordTime("checkUserAndPlayer");
    }
    if (to.callback) to.callback(request);
    co_return request;
}

// The player goes first because the user is given the id of the player in use. When the player is
// null or overtaken, that is the id of the one already there. The user comes by value since it is
// changed before it is saved.
void OV_Resource::takeSession(Json user, const Json& player) {
    if (!player.is_null()) takePlayer(player);
    if (user.is_null()) return;
    user["player_id"] = GlobalVariables::Player().my_id;
    takeUser(user);
}

void OV_Resource::checkBan() {
    const OV_Player& player = GlobalVariables::Player();
    if (!player.is_banned) return;
    Notices::Message(nullptr, "ID_Warning",
                     translated("ID_BannedMessage") + "\n\nReason : " + translated(player.banned_reason),
                     MessageBoxType::NO_BUTTONS, -1);
}
