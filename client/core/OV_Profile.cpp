/*
 * Supplies the default region and counts how often each advertisement was shown, in one saved JSON
 * table keyed by advertisement id.
 */
#include "client/core/OV_Profile.h"

#include "client/core/OV_Utility.h"

std::string OV_Profile::Region::operator()() const {
    const auto saved = GetStringValue("Locale");
    return saved.empty() ? "mm" : saved;
}

// Reads, changes and writes back the whole table: {"a":2} becomes {"a":3}.
void OV_Profile::AddAdsShowedCount(const std::string& advertisementID) {
    Json table = OV_Resource::LoadJObject(AdsCountTable);
    table[advertisementID] = OV_Utility::ParseInt(table, advertisementID) + 1;
    AdsCountTable = table.dump();
}

int OV_Profile::GetAdsShowedCount(const std::string& advertisementID) {
    return OV_Utility::ParseInt(OV_Resource::LoadJObject(AdsCountTable), advertisementID);
}
