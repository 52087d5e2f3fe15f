#pragma once
#include <cstdint>
#include <string>

#include "client/core/GameType.h"
#include "client/core/OV_Resource.h"

struct Model_Cell_Place;

// A room tier of the server configuration.
class OV_RoomInfo : public OV_Resource {
public:
    OV_RoomInfo() = default;
    explicit OV_RoomInfo(const Json& data) { OV_RoomInfo::SetData(data); }
    void SetData(const Json& data) override;
    Model_Cell_Place toModelCellPlace() const;

    std::string name, image_url, environment_type;
    std::string clanwar_id, tournament_id;
    std::string secondary_type;                     // the one game it is for, in lower case; empty: for every game
    std::int32_t coins = 0, gems = 0, tickets = 0;  // the stake; 0: not for this currency
    std::int32_t min_build_code = 0;                // older builds do not list it
    EnvironmentType environmentType = EnvironmentType::None;
    bool is_vip_required = false, published = false;
};
