/*
 * A profile made of strings and lists, the keys it is read under, and a sync manager whose methods
 * do nothing. OnlinePlayerProfile::SetData joins the first two: it looks up each
 * PlayerProfileSyncType key and stores the value in the member spelled like the key. The pairs are
 * written out by hand, so a key and its member have to be changed together.
 */
#pragma once
#include "client/core/OV_Resource.h"

// The profile of a game with tanks that the app once was. Nothing reads it.
class OnlinePlayerProfile : public OV_Resource {
public:
    OnlinePlayerProfile() = default;
    explicit OnlinePlayerProfile(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    // SetData reads these three under literal names; they have no constant in
    // PlayerProfileSyncType.
    std::string player_id, type, val_type;
    std::string tank_body_type, primary_weapon, secondary_weapon, special_weapon;
    // std::vector<bool> packs its elements, so they can be read by value but not bound to a bool&.
    std::vector<bool> tank_bodies, primary_weapons, secondary_weapons, special_weapons;
    // SetData takes lists of whatever length arrives and does not compare them with each other, so
    // test the size before indexing.
    std::vector<std::int32_t> upgrade_tank_health, upgrade_tank_speed, upgrade_tank_armor, upgrade_tank_slot_cannon,
        upgrade_tank_slot_mortar, upgrade_tank_slot_special, upgrade_primary_weapon_damage, upgrade_primary_weapon_rpm,
        upgrade_primary_weapon_range, upgrade_primary_weapon_freezetime, upgrade_primary_weapon_destroytime,
        upgrade_secondary_weapon_damage, upgrade_secondary_weapon_rpm, upgrade_secondary_weapon_range,
        upgrade_secondary_weapon_freezetime, upgrade_secondary_weapon_destroytime, upgrade_special_weapon_damage,
        upgrade_special_weapon_rpm, upgrade_special_weapon_range, upgrade_special_weapon_freezetime,
        upgrade_special_weapon_destroytime;
};

// The names under which its values are kept.
struct PlayerProfileSyncType {
    // The strings are field names in the JSON. Changing one makes SetData look under another name,
    // and values kept under the old one are no longer found.
    static constexpr const char* TankBodyType = "tank_body_type";
    static constexpr const char* PrimaryWeapon = "primary_weapon";
    static constexpr const char* SecondaryWeapon = "secondary_weapon";
    static constexpr const char* SpecialWeapon = "special_weapon";
    // The singular and plural keys differ in kind as well as in spelling: PrimaryWeapon names one
    // string, PrimaryWeapons a list of bools.
    static constexpr const char* TankBodies = "tank_bodies";
    static constexpr const char* PrimaryWeapons = "primary_weapons";
    static constexpr const char* SecondaryWeapons = "secondary_weapons";
    static constexpr const char* SpecialWeapons = "special_weapons";
    static constexpr const char* UpgradeTankHealth = "upgrade_tank_health";
    static constexpr const char* UpgradeTankSpeed = "upgrade_tank_speed";
    static constexpr const char* UpgradeTankArmor = "upgrade_tank_armor";
    static constexpr const char* UpgradeTankSlotCannon = "upgrade_tank_slot_cannon";
    static constexpr const char* UpgradeTankSlotMortar = "upgrade_tank_slot_mortar";
    static constexpr const char* UpgradeTankSlotSpecial = "upgrade_tank_slot_special";
    // Primary, secondary and special weapons have the same five upgrades, so a sixth has to be
    // added three times, here and in the profile.
    static constexpr const char* UpgradePrimaryWeaponDamage = "upgrade_primary_weapon_damage";
    static constexpr const char* UpgradePrimaryWeaponRPM = "upgrade_primary_weapon_rpm";
    static constexpr const char* UpgradePrimaryWeaponRange = "upgrade_primary_weapon_range";
    // The string has freezetime as one word, so it cannot be worked out by splitting the
    // constant's name at its capitals. The destroytime keys are written the same way.
    static constexpr const char* UpgradePrimaryWeaponFreezeTime = "upgrade_primary_weapon_freezetime";
    static constexpr const char* UpgradePrimaryWeaponDestroyTime = "upgrade_primary_weapon_destroytime";
    static constexpr const char* UpgradeSecondaryWeaponDamage = "upgrade_secondary_weapon_damage";
    static constexpr const char* UpgradeSecondaryWeaponRPM = "upgrade_secondary_weapon_rpm";
    static constexpr const char* UpgradeSecondaryWeaponRange = "upgrade_secondary_weapon_range";
    static constexpr const char* UpgradeSecondaryWeaponFreezeTime = "upgrade_secondary_weapon_freezetime";
    static constexpr const char* UpgradeSecondaryWeaponDestroyTime = "upgrade_secondary_weapon_destroytime";
    static constexpr const char* UpgradeSpecialWeaponDamage = "upgrade_special_weapon_damage";
    static constexpr const char* UpgradeSpecialWeaponRPM = "upgrade_special_weapon_rpm";
    static constexpr const char* UpgradeSpecialWeaponRange = "upgrade_special_weapon_range";
    static constexpr const char* UpgradeSpecialWeaponFreezeTime = "upgrade_special_weapon_freezetime";
    static constexpr const char* UpgradeSpecialWeaponDestroyTime = "upgrade_special_weapon_destroytime";
};

// SetData reads val_type but compares it with none of these; the type of each member decides
// whether a list is read as bools or integers.
struct SyncVariableType {
    static constexpr const char* PlayerProfile = "player_profile";
    static constexpr const char* String = "string";
    static constexpr const char* BoolArray = "bool_array";
    static constexpr const char* IntArray = "int_array";
};

class PlayerProfileSyncManager {
public:
    static void SyncPlayerProfile() {}
    // The request is not looked at, so the result is 0 whether it succeeded or failed.
    static int callBackPlayerProfile(const WebRequest&) { return 0; }
};
