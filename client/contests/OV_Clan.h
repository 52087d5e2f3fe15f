/*
 * Declares a clan, a request to join one, and the calls to the server about both. An OV_Clan holds
 * one record, which SetData fills and OwnerName reads. The network calls are static and work
 * without such an object: the ids they need come from arguments or from the signed-in player. They
 * take a callback for the answer and also return a task.
 */
#pragma once
#include <optional>

#include "client/account/OV_Player.h"

// A group of players with a pool of money.
class OV_Clan : public OV_Resource {
public:
    OV_Clan() = default;
    // During construction the virtual SetData resolves to this class's own version, which also
    // calls the base's.
    explicit OV_Clan(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    static std::optional<OV_Clan> Clan();  // the signed-in player's, as the my-clan box last saved it
    // False as well when no clan is saved.
    static bool IsPlayerTheOwner();
    std::string OwnerName() const;

    std::string title, description;  // plain texts, in place of the tables by language
    // player_id is the owner's: IsPlayerTheOwner compares it with the signed-in player's id.
    std::string name, logo_type, player_id;
    std::int32_t fees = 0, credits = 0, gems = 0;
    // Raw record of the owner, from which OwnerName picks the name to show.
    Json player = Json::object();
    // Both start as empty arrays, so a loop over them does nothing until SetData has run.
    Json members = Json::array(), donators = Json::array();
    bool active = false;

    // The reply's player takes the place of the signed-in one before the callback runs; a failure always shows.
    static Task<WebRequest> CreateNewClan(std::string reason_primary, std::string reason_secondary, std::string note,
                                          std::string logo_type, std::string title, std::string description,
                                          RequestCallback callback = {}, bool bShowErrorToast = true);
    // The callback has a default, so a caller can rely on the returned task alone.
    static Task<WebRequest> QuitClan(RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> DonateToClan(std::string reason_primary, std::string reason_secondary, std::string note,
                                         std::string type, std::int32_t amount, RequestCallback callback = {},
                                         bool bShowErrorToast = true);

    // Changes the logo and the description; the title is not among the parameters. Which clan is
    // meant follows from the signed-in player's clan_id.
    static Task<WebRequest> UpdateClan(std::string logo_type, std::string description, RequestCallback callback = {},
                                       bool bShowErrorToast = true);
    static Task<WebRequest> RequestToJoinClan(std::string clan_id, RequestCallback callback = {},
                                              bool bShowErrorToast = true);
    // Takes the id of a request to join, not of the player who made it.
    static Task<WebRequest> RespondClanRequest(std::string clan_request_id, bool respond_status,
                                               RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> KickoutFromClan(std::string player_id_to, RequestCallback callback = {},
                                            bool bShowErrorToast = true);
    static Task<WebRequest> DistributeToClanMembers(std::string reason_primary, std::string reason_secondary,
                                                    std::string note, RequestCallback callback = {},
                                                    bool bShowErrorToast = true);
    // The method adds the sender's badge by itself, which is why there is no parameter for it.
    static Task<WebRequest> CreateNewClanMessage(std::string message, std::string sticker_id, std::string sticker_url,
                                                 RequestCallback callback = {}, bool bShowErrorToast = true);
    // The list calls share these five parameters. Neighbouring ones have the same type, so swapped
    // arguments still compile: order_by comes before order, and page_index before count_per_page.
    static Task<WebRequest> GetAllClans(std::string order_by, std::string order, int page_index, int count_per_page,
                                        std::string fields, RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> GetMyClanInfo(RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> GetAllClanRequests(std::string order_by, std::string order, int page_index,
                                               int count_per_page, std::string fields, RequestCallback callback = {},
                                               bool bShowErrorToast = true);
    // The name to look for comes ahead of the usual five.
    static Task<WebRequest> FindClans(std::string name, std::string order_by, std::string order, int page_index,
                                      int count_per_page, std::string fields, RequestCallback callback = {},
                                      bool bShowErrorToast = true);
    static Task<WebRequest> GetClanMembers(std::string order_by, std::string order, int page_index, int count_per_page,
                                           std::string fields, RequestCallback callback = {},
                                           bool bShowErrorToast = true);
    static Task<WebRequest> GetClanChatMessages(std::string order_by, std::string order, int page_index,
                                                int count_per_page, std::string fields, RequestCallback callback = {},
                                                bool bShowErrorToast = true);
};

// A player who asks to join the clan.
class OV_ClanRequest : public OV_Resource {
public:
    OV_ClanRequest() = default;
    explicit OV_ClanRequest(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    // Read from the request itself, while player is filled from the record nested in it.
    std::string player_id;
    OV_Player player;
    // Both are false in a fresh record, so a false respond_status says nothing until replied is
    // true.
    bool replied = false, respond_status = false;
};
