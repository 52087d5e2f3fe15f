#include "client/core/OV_Config.h"

SCRIPT(OV_Config, Script)

std::string OV_Config::setting(std::string_view) { NOT_BUILT({}); }
void OV_Config::Log(const std::string&) { NOT_BUILT(); }
std::string OV_Config::Host() const { NOT_BUILT({}); }
std::string OV_Config::PartnerID() const { NOT_BUILT({}); }
std::string OV_Config::PartnerKey() const { NOT_BUILT({}); }
std::string OV_Config::EasyPointHost() const { NOT_BUILT({}); }
std::string OV_Config::ServerLocale() { NOT_BUILT({}); }
PhoneOperatorType OV_Config::OperatorType() { NOT_BUILT({}); }
std::string OV_Config::DeviceID() { NOT_BUILT({}); }
std::string OV_Config::AppSupport() { NOT_BUILT({}); }
std::string OV_Config::GenericUserID() { NOT_BUILT({}); }
void OV_Config::SetGenericUserID(const std::string&) { NOT_BUILT(); }
std::string OV_Config::GenerateUniqueID(int) { NOT_BUILT({}); }
std::string OV_Config::GenerateUniqueSessionName(int) { NOT_BUILT({}); }
void OV_Config::created() { NOT_BUILT(); }
