#pragma once
#include "engine/engine.h"

// The logos of clans, each named as its picture. A clan's record has the name as its logo_type.
enum class ClanLogoType {
    icon_clan_a,
    icon_clan_b,
    icon_clan_c,
    icon_clan_d,
    icon_clan_e,
    icon_clan_f,
    icon_clan_g,
    icon_clan_h,
    icon_clan_i,
    icon_clan_j,
    icon_clan_k,
    icon_clan_l,
    icon_clan_m,
    icon_clan_n,
    icon_clan_o,
    icon_clan_p,
    icon_clan_q,
    icon_clan_r,
    icon_clan_s,
    icon_clan_t,
    icon_clan_u,
    icon_clan_v,
    icon_clan_w,
    icon_clan_x,
    icon_clan_y,
    icon_clan_z,
    icon_clan_pack01_01,
    icon_clan_pack01_02,
    icon_clan_pack01_03,
    icon_clan_pack01_04,
    icon_clan_pack01_05,
    icon_clan_pack01_06,
    icon_clan_pack01_07,
    icon_clan_pack01_08,
    icon_clan_pack01_09,
    icon_clan_pack01_10,
    Max,
};
NAMES(ClanLogoType, icon_clan_a, icon_clan_b, icon_clan_c, icon_clan_d, icon_clan_e, icon_clan_f, icon_clan_g,
      icon_clan_h, icon_clan_i, icon_clan_j, icon_clan_k, icon_clan_l, icon_clan_m, icon_clan_n, icon_clan_o,
      icon_clan_p, icon_clan_q, icon_clan_r, icon_clan_s, icon_clan_t, icon_clan_u, icon_clan_v, icon_clan_w,
      icon_clan_x, icon_clan_y, icon_clan_z, icon_clan_pack01_01, icon_clan_pack01_02, icon_clan_pack01_03,
      icon_clan_pack01_04, icon_clan_pack01_05, icon_clan_pack01_06, icon_clan_pack01_07, icon_clan_pack01_08,
      icon_clan_pack01_09, icon_clan_pack01_10, Max)

// Pictures by what they stand for. A picture is its name.
class IconManager : public Script {
public:
    static IconManager* instance() { return sceneSingleton<IconManager>(); }

    // By the name of a ClanLogoType in any case, or by its number; anything else shows icon_clan_j.
    std::string GetClanLogoFromString(const std::string& logoType) const;
};

enum class AvaterType;

class MyIconManager : public Script {
public:
    static MyIconManager* instance() { return sceneSingleton<MyIconManager>(); }

    std::string GetAvaterSprite(AvaterType avaterType) const;
};

// Where badges come from, best last: of the ranks, and of a player's own.
class BadgesIconManager : public Script {
public:
    static BadgesIconManager* instance() { return sceneSingleton<BadgesIconManager>(); }

    std::vector<std::string> Badges;
};

// The pictures of the back-end's own things.
class OV_IconManager : public Script {
public:
    static OV_IconManager* instance() { return sceneSingleton<OV_IconManager>(); }

    std::vector<std::string> Icons, Gifts;
};
