#pragma once
#include <optional>

#include "client/account/OV_Player.h"

// A group of players with a pool of money.
class OV_Clan : public OV_Resource {
public:
    OV_Clan() = default;
    explicit OV_Clan(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    static std::optional<OV_Clan> Clan();  // the signed-in player's, as the my-clan box last saved it
    static bool IsPlayerTheOwner();
    std::string OwnerName() const;

    std::string title, description;  // plain texts, in place of the tables by language
    std::string name, logo_type, player_id;
    std::int32_t fees = 0, credits = 0, gems = 0;
    Json player = Json::object();
    Json members = Json::array(), donators = Json::array();
    bool active = false;

    // The reply's player takes the place of the signed-in one before the callback runs; a failure always shows.
    static Task<WebRequest> CreateNewClan(Reasons why, std::string logo_type, std::string title,
                                          std::string description, Reply to = {});
    static Task<WebRequest> QuitClan(Reply to = {});
    static Task<WebRequest> DonateToClan(Reasons why, std::string type, std::int32_t amount, Reply to = {});

    static Task<WebRequest> UpdateClan(std::string logo_type, std::string description, Reply to = {});
    static Task<WebRequest> RequestToJoinClan(std::string clan_id, Reply to = {});
    static Task<WebRequest> RespondClanRequest(std::string clan_request_id, bool respond_status, Reply to = {});
    static Task<WebRequest> KickoutFromClan(std::string player_id_to, Reply to = {});
    static Task<WebRequest> DistributeToClanMembers(Reasons why, Reply to = {});
    static Task<WebRequest> CreateNewClanMessage(std::string message, std::string sticker_id, std::string sticker_url,
                                                 Reply to = {});
    static Task<WebRequest> GetAllClans(Paging page, Reply to = {});
    static Task<WebRequest> GetMyClanInfo(Reply to = {});
    static Task<WebRequest> GetAllClanRequests(Paging page, Reply to = {});
    static Task<WebRequest> FindClans(std::string name, Paging page, Reply to = {});
    static Task<WebRequest> GetClanMembers(Paging page, Reply to = {});
    static Task<WebRequest> GetClanChatMessages(Paging page, Reply to = {});
};

// A player who asks to join the clan.
class OV_ClanRequest : public OV_Resource {
public:
    OV_ClanRequest() = default;
    explicit OV_ClanRequest(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string player_id;
    OV_Player player;
    bool replied = false, respond_status = false;
};
