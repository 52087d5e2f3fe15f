/*
 * Reads clans and join requests from JSON, answers questions about the player's own clan and
 * builds the clan requests for the server. Clan() parses the text saved in OV_Profile, and
 * IsPlayerTheOwner() compares that clan's player_id with the signed-in player in GlobalVariables.
 * The requests share one shape: request() takes a name, then a get or a post takes the path, the
 * parameters and the callback.
 */
#include "client/catalogue/OV_Clan.h"

#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Application.h"
#include "client/core/OV_Profile.h"

// Here title and description are this class's own strings, which hide the base members of the same
// names.
void OV_Clan::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "name", name, "title", title, "description", description, "logo_type", logo_type, "fees", fees,
               "credits", credits, "gems", gems, "player_id", player_id, "player", player, "members", members,
               "donators", donators, "active", active);
}

// The saved text is parsed anew at each call, so the result is a copy, and changing it leaves the
// saved clan as it was. An empty text gives an empty optional, which callers must test first.
std::optional<OV_Clan> OV_Clan::Clan() {
    const std::string saved = OV_Profile::Clan();
    if (saved.empty()) return {};
    return OV_Clan(LoadJObject(saved));
}
bool OV_Clan::IsPlayerTheOwner() {
    const auto clan = Clan();
    // The test of clan comes first because an empty optional must not be dereferenced; without a
    // saved clan the answer is false.
    return clan && clan->player_id == GlobalVariables::Player().my_id;
}
// An empty nickname gives way to the name: with nickname "" and name "Moe" the result is "Moe".
std::string OV_Clan::OwnerName() const {
    const std::string nickname = OV_Utility::ParseString(player, "nickname");
    return nickname.empty() ? OV_Utility::ParseString(player, "name") : nickname;
}

Task<WebRequest> OV_Clan::CreateNewClan(Reasons why, std::string logo_type, std::string title, std::string description,
                                        Reply to) {
    const auto& application = GlobalVariables::application;
    // Without a loaded application the fee is 0, and that 0 is what goes out as the price.
    const auto fee = application ? application->clan_creation_fees : 0;  // which he was shown
    return request("CreateNewClan")
        .refreshing(checkPlayer)
        .post("/clans",
              why.with({{"logo_type", logo_type}, {"title", title}, {"description", description}, {"price", fee}}), to);
}

Task<WebRequest> OV_Clan::QuitClan(Reply to) {
    return request("QuitClan").refreshing(checkPlayer).postWithoutBody("/clans/quit", to);
}

Task<WebRequest> OV_Clan::DonateToClan(Reasons why, std::string type, std::int32_t amount, Reply to) {
    return request("DonateToClan")
        .refreshing(checkPlayer)
        .post("/clans/donate", why.with({{"type", type}, {"amount", amount}}), to);
}

// The clan is the signed-in player's, taken from his clan_id, so callers can't choose another. The
// title isn't among the parameters.
Task<WebRequest> OV_Clan::UpdateClan(std::string logo_type, std::string description, Reply to) {
    return request("UpdateClan")
        .post(path("/clans/{}/update", GlobalVariables::Player().clan_id),
              {{"logo_type", logo_type}, {"description", description}}, to);
}

Task<WebRequest> OV_Clan::RequestToJoinClan(std::string clan_id, Reply to) {
    return request("RequestToJoinClan").post(path("/clans/{}/requests", clan_id), {}, to);
}

// The id in the path is that of the join request, not of the player or the clan.
Task<WebRequest> OV_Clan::RespondClanRequest(std::string clan_request_id, bool respond_status, Reply to) {
    return request("RespondClanRequest")
        .post(path("/clans/requests/{}/respond", clan_request_id), {{"respond_status", respond_status}}, to);
}

Task<WebRequest> OV_Clan::KickoutFromClan(std::string player_id_to, Reply to) {
    return request("KickoutFromClan").post(path("/clans/players/{}/kick", player_id_to), {}, to);
}

Task<WebRequest> OV_Clan::DistributeToClanMembers(Reasons why, Reply to) {
    return request("DistributeToClanMembers").post("/clans/distribute", why, to);
}

// This is a plain function, not a coroutine, so the badge is read at the moment of the call, even
// if the task is awaited later.
Task<WebRequest> OV_Clan::CreateNewClanMessage(std::string message, std::string sticker_id, std::string sticker_url,
                                               Reply to) {
    return request("CreateNewClanMessage")
        .post("/clans/messages",
              {{"message", message},
               {"sticker_id", sticker_id},
               {"sticker_url", sticker_url},
               {"badge_url", GlobalVariables::Player().BadgeUrl()}},
              to);
}

Task<WebRequest> OV_Clan::GetAllClans(Paging page, Reply to) { return request("GetAllClans").get("/clans", page, to); }

Task<WebRequest> OV_Clan::GetMyClanInfo(Reply to) { return request("GetMyClanInfo").get("/clans/me", {}, to); }

Task<WebRequest> OV_Clan::GetAllClanRequests(Paging page, Reply to) {
    return request("GetAllClanRequests").get("/clans/requests", page, to);
}

// The name joins the paging values in one set of parameters.
Task<WebRequest> OV_Clan::FindClans(std::string name, Paging page, Reply to) {
    return request("FindClans").get("/clans/find", page.with({{"name", name}}), to);
}

Task<WebRequest> OV_Clan::GetClanMembers(Paging page, Reply to) {
    return request("GetClanMembers").get("/clans/members", page, to);
}

Task<WebRequest> OV_Clan::GetClanChatMessages(Paging page, Reply to) {
    return request("GetClanChatMessages").get("/clans/messages", page, to);
}

void OV_ClanRequest::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "replied", replied, "respond_status", respond_status);
    // The nested player is filled through SetDataMin, apart from the flat fields above.
    player.SetDataMin(OV_Utility::ParseHashtable(data, "player"));
}
