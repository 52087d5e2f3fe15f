/*
 * Reads a room tier on top of the shared record fields and turns it into a cell for display. The
 * stake is checked last, since the fields just read are compared with the 64-bit values of the
 * reply.
 */
#include "client/core/OV_RoomInfo.h"

#include "client/core/Fields.h"
#include "client/ui/ScrollView_Place.h"

void OV_RoomInfo::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "name", name, "image_url", image_url, "environment_type", environment_type, "clanwar_id",
               clanwar_id, "tournament_id", tournament_id, "secondary_type", secondary_type, "coins", coins, "gems",
               gems, "tickets", tickets, "min_build_code", min_build_code, "is_vip_required", is_vip_required,
               "published", published);
    environmentType = EnvironmentType::Yangon;
    parse(environment_type, environmentType);

    // Rooms carry a stake as 32 bits; a larger one would open a table that is free.
    if (OV_Utility::ParseLong(data, "coins") != coins || OV_Utility::ParseLong(data, "gems") != gems) {
        client().log("The stake of the room tier " + name + " is too large");
        published = false;
    }
}

Model_Cell_Place OV_RoomInfo::toModelCellPlace() const {
    return {name, image_url, coins, gems, tickets, is_vip_required, published};
}
