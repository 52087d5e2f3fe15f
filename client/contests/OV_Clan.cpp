/*
 * Reads clans and requests to join them, and makes the calls under /clans. SetData fills a record
 * from Json; Clan() rebuilds the signed-in player's clan from the text kept in OV_Profile, and
 * IsPlayerTheOwner works on that copy. The network methods start with request and the call's name,
 * add a path with a body or a query where one is needed, and hand on the callback and the toast
 * flag. CreateNewClan, QuitClan and DonateToClan also pass checkPlayer to refreshing; the rest do
 * not.
 */
#include "client/contests/OV_Clan.h"

#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/Paging.h"
#include "client/core/Reasons.h"

void OV_Clan::SetData(const Json& data) {
    // The base class gets the same record first; readFields then takes pairs of a key and the
    // member for it.
    OV_Resource::SetData(data);
    readFields(data, "name", name, "title", title, "description", description, "logo_type", logo_type, "fees", fees,
               "credits", credits, "gems", gems, "player_id", player_id, "player", player, "members", members,
               "donators", donators, "active", active);
}

// No saved text means no clan. Otherwise the text is parsed anew on each call, so the caller gets
// a copy of its own, and changes to it do not reach the saved one.
std::optional<OV_Clan> OV_Clan::Clan() {
    const std::string saved = OV_Profile::Clan();
    if (saved.empty()) return {};
    return OV_Clan(LoadJObject(saved));
}
bool OV_Clan::IsPlayerTheOwner() {
    const auto clan = Clan();
    // The test of clan comes first, since reading player_id from an empty optional is undefined;
    // without a clan the answer is false.
    return clan && clan->player_id == GlobalVariables::Player().my_id;
}
// The nickname wins, and the name steps in when the nickname is empty.
std::string OV_Clan::OwnerName() const {
    const std::string nickname = OV_Utility::ParseString(player, "nickname");
    return nickname.empty() ? OV_Utility::ParseString(player, "name") : nickname;
}

Task<WebRequest> OV_Clan::CreateNewClan(std::string reason_primary, std::string reason_secondary, std::string note,
                                        std::string logo_type, std::string title, std::string description,
                                        RequestCallback callback, bool bShowErrorToast) {
    // withReasons puts the two reasons and the note together with the new clan's fields to make
    // one body.
    return request("CreateNewClan")
        .refreshing(checkPlayer)
        .post("/clans",
              withReasons(reason_primary, reason_secondary, note,
                          {{"logo_type", logo_type}, {"title", title}, {"description", description}}),
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::QuitClan(RequestCallback callback, bool bShowErrorToast) {
    // No body and no clan id go along; the path alone says what is meant.
    return request("QuitClan").refreshing(checkPlayer).postWithoutBody("/clans/quit", callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::DonateToClan(std::string reason_primary, std::string reason_secondary, std::string note,
                                       std::string type, std::int32_t amount, RequestCallback callback,
                                       bool bShowErrorToast) {
    return request("DonateToClan")
        .refreshing(checkPlayer)
        .post("/clans/donate",
              withReasons(reason_primary, reason_secondary, note, {{"type", type}, {"amount", amount}}), callback,
              bShowErrorToast);
}

Task<WebRequest> OV_Clan::UpdateClan(std::string logo_type, std::string description, RequestCallback callback,
                                     bool bShowErrorToast) {
    // The clan is the one in the signed-in player's clan_id at the time of the call, so that must
    // be filled in and current; the caller cannot choose another.
    return request("UpdateClan")
        .post(path("/clans/{}/update", GlobalVariables::Player().clan_id),
              {{"logo_type", logo_type}, {"description", description}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::RequestToJoinClan(std::string clan_id, RequestCallback callback, bool bShowErrorToast) {
    // Here the caller names the clan, in contrast to UpdateClan. The body is empty because the
    // path says it all.
    return request("RequestToJoinClan").post(path("/clans/{}/requests", clan_id), {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::RespondClanRequest(std::string clan_request_id, bool respond_status, RequestCallback callback,
                                             bool bShowErrorToast) {
    // The id in the path is the request's, not the asking player's. The answer goes out as a Json
    // boolean.
    return request("RespondClanRequest")
        .post(path("/clans/requests/{}/respond", clan_request_id), {{"respond_status", respond_status}}, callback,
              bShowErrorToast);
}

Task<WebRequest> OV_Clan::KickoutFromClan(std::string player_id_to, RequestCallback callback, bool bShowErrorToast) {
    // The path holds the id of the player to remove, and no clan id is sent.
    return request("KickoutFromClan").post(path("/clans/players/{}/kick", player_id_to), {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::DistributeToClanMembers(std::string reason_primary, std::string reason_secondary,
                                                  std::string note, RequestCallback callback, bool bShowErrorToast) {
    // The body holds just the reasons and the note: no amount and no list of members is sent.
    return request("DistributeToClanMembers")
        .post("/clans/distribute", withReasons(reason_primary, reason_secondary, note), callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::CreateNewClanMessage(std::string message, std::string sticker_id, std::string sticker_url,
                                               RequestCallback callback, bool bShowErrorToast) {
    // The badge is not an argument: it is read from the signed-in player when the call is made, so
    // a message carries the badge of that moment.
    return request("CreateNewClanMessage")
        .post("/clans/messages",
              {{"message", message},
               {"sticker_id", sticker_id},
               {"sticker_url", sticker_url},
               {"badge_url", GlobalVariables::Player().BadgeUrl()}},
              callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::GetAllClans(std::string order_by, std::string order, int page_index, int count_per_page,
                                      std::string fields, RequestCallback callback, bool bShowErrorToast) {
    // The five values fill Paging by position, in the order of the parameters.
    return request("GetAllClans")
        .get("/clans", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::GetMyClanInfo(RequestCallback callback, bool bShowErrorToast) {
    // Empty braces stand where the list calls pass a Paging, so no order, page or fields are
    // given.
    return request("GetMyClanInfo").get("/clans/me", {}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::GetAllClanRequests(std::string order_by, std::string order, int page_index,
                                             int count_per_page, std::string fields, RequestCallback callback,
                                             bool bShowErrorToast) {
    return request("GetAllClanRequests")
        .get("/clans/requests", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::FindClans(std::string name, std::string order_by, std::string order, int page_index,
                                    int count_per_page, std::string fields, RequestCallback callback,
                                    bool bShowErrorToast) {
    // with adds the name to the paging values, so both go out in one query.
    return request("FindClans")
        .get("/clans/find", Paging{order_by, order, page_index, count_per_page, fields}.with({{"name", name}}),
             callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::GetClanMembers(std::string order_by, std::string order, int page_index, int count_per_page,
                                         std::string fields, RequestCallback callback, bool bShowErrorToast) {
    // Neither this call nor the one for chat messages names a clan, whereas the path of UpdateClan
    // does.
    return request("GetClanMembers")
        .get("/clans/members", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_Clan::GetClanChatMessages(std::string order_by, std::string order, int page_index,
                                              int count_per_page, std::string fields, RequestCallback callback,
                                              bool bShowErrorToast) {
    return request("GetClanChatMessages")
        .get("/clans/messages", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

void OV_ClanRequest::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player_id", player_id, "replied", replied, "respond_status", respond_status);
    // The asking player comes as a nested record and is read by OV_Player itself; OV_Clan, by
    // contrast, keeps its player as raw Json.
    player.SetDataMin(OV_Utility::ParseHashtable(data, "player"));
}
