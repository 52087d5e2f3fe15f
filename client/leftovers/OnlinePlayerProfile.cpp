/*
 * Reads a tank profile from JSON in two steps: the single values in one readFields call, then the
 * lists one by one through readList, which serves both bool and integer lists. The keys come from
 * PlayerProfileSyncType, apart from player_id, type and val_type. A new list needs a key there, a
 * member in the class and a line in SetData.
 */
#include "client/leftovers/OnlinePlayerProfile.h"

#include "client/core/Fields.h"

template <class T>
static void readList(const Json& data, const char* name, std::vector<T>& list) {
    // The list is replaced and not extended, so a second SetData leaves no elements from the
    // first.
    list.clear();
    for (auto& value : OV_Utility::ParseArray(data, name)) {
        // Value-initialised, so an element that readField does not set is false or 0 instead of
        // indeterminate. It is a local because std::vector<bool> packs its elements and cannot
        // hand out a bool& to fill.
        T element{};
        // readField looks a value up by name, so each element is wrapped in an object with one
        // field: true from tank_bodies becomes {"tank_bodies": true}.
        readField({{name, value}}, name, element);
        list.push_back(element);
    }
}

void OnlinePlayerProfile::SetData(const Json& data) {
    using Key = PlayerProfileSyncType;
    readFields(data, "player_id", player_id, "type", type, "val_type", val_type, Key::TankBodyType, tank_body_type,
               Key::PrimaryWeapon, primary_weapon, Key::SecondaryWeapon, secondary_weapon, Key::SpecialWeapon,
               special_weapon);
    readList(data, Key::TankBodies, tank_bodies);
    readList(data, Key::PrimaryWeapons, primary_weapons);
    readList(data, Key::SecondaryWeapons, secondary_weapons);
    readList(data, Key::SpecialWeapons, special_weapons);
    readList(data, Key::UpgradeTankHealth, upgrade_tank_health);
    readList(data, Key::UpgradeTankSpeed, upgrade_tank_speed);
    readList(data, Key::UpgradeTankArmor, upgrade_tank_armor);
    readList(data, Key::UpgradeTankSlotCannon, upgrade_tank_slot_cannon);
    readList(data, Key::UpgradeTankSlotMortar, upgrade_tank_slot_mortar);
    readList(data, Key::UpgradeTankSlotSpecial, upgrade_tank_slot_special);
    readList(data, Key::UpgradePrimaryWeaponDamage, upgrade_primary_weapon_damage);
    readList(data, Key::UpgradePrimaryWeaponRPM, upgrade_primary_weapon_rpm);
    readList(data, Key::UpgradePrimaryWeaponRange, upgrade_primary_weapon_range);
    readList(data, Key::UpgradePrimaryWeaponFreezeTime, upgrade_primary_weapon_freezetime);
    readList(data, Key::UpgradePrimaryWeaponDestroyTime, upgrade_primary_weapon_destroytime);
    readList(data, Key::UpgradeSecondaryWeaponDamage, upgrade_secondary_weapon_damage);
    readList(data, Key::UpgradeSecondaryWeaponRPM, upgrade_secondary_weapon_rpm);
    readList(data, Key::UpgradeSecondaryWeaponRange, upgrade_secondary_weapon_range);
    readList(data, Key::UpgradeSecondaryWeaponFreezeTime, upgrade_secondary_weapon_freezetime);
    readList(data, Key::UpgradeSecondaryWeaponDestroyTime, upgrade_secondary_weapon_destroytime);
    readList(data, Key::UpgradeSpecialWeaponDamage, upgrade_special_weapon_damage);
    readList(data, Key::UpgradeSpecialWeaponRPM, upgrade_special_weapon_rpm);
    readList(data, Key::UpgradeSpecialWeaponRange, upgrade_special_weapon_range);
    readList(data, Key::UpgradeSpecialWeaponFreezeTime, upgrade_special_weapon_freezetime);
    readList(data, Key::UpgradeSpecialWeaponDestroyTime, upgrade_special_weapon_destroytime);
}
