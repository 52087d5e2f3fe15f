/*
 * Reads rows of standings, taking the player's id out of the nested player record, and picks the
 * name to show.
 */
#include "client/contests/OV_LeaderboardScore.h"

#include "client/core/Fields.h"

void OV_LeaderboardScore::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "player", player, "fb_id", fb_id, "category", category, "bundle_code", bundle_code, "score",
               score);
    // Lets OV_Resource find the id in the nested record, so it's read the same way as any other
    // my_id.
    OV_Resource who;
    who.SetData(player);
    player_id = who.my_id;
}

std::string OV_LeaderboardScore::Name() const {
    const std::string nickname = OV_Utility::ParseString(player, "nickname");
    return nickname.empty() ? OV_Utility::ParseString(player, "name") : nickname;
}

void OV_ClanWarScore::SetData(const Json& data) {
    OV_LeaderboardScore::SetData(data);
    readFields(data, "clan_war_id", clan_war_id, "clan_id", clan_id, "clan", clan);
}
