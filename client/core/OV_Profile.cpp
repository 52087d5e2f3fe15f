#include "client/core/OV_Profile.h"

#include "engine/scene/not_built.h"

std::string OV_Profile::Region::operator()() const {
    const auto saved = GetStringValue("Locale");
    return saved.empty() ? "mm" : saved;
}

void OV_Profile::AddAdsShowedCount(const std::string&) { NOT_BUILT(); }
int OV_Profile::GetAdsShowedCount(const std::string&) { NOT_BUILT({}); }
