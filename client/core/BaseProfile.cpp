#include "client/core/BaseProfile.h"

void BaseProfile::SetStringValue(const std::string&, const std::string&) { NOT_BUILT(); }
void BaseProfile::SetSecretValue(const std::string&, const std::string&) { NOT_BUILT(); }
void BaseProfile::SetIntValue(const std::string&, std::int32_t) { NOT_BUILT(); }
void BaseProfile::SetFloatValue(const std::string&, float) { NOT_BUILT(); }
void BaseProfile::SetBoolValue(const std::string&, bool) { NOT_BUILT(); }
void BaseProfile::AddIntValue(const std::string&, std::int32_t) { NOT_BUILT(); }
void BaseProfile::AddFloatValue(const std::string&, float) { NOT_BUILT(); }
std::string BaseProfile::GetStringValue(const std::string&) { NOT_BUILT({}); }
std::int32_t BaseProfile::GetIntValue(const std::string&) { NOT_BUILT({}); }
float BaseProfile::GetFloatValue(const std::string&) { NOT_BUILT({}); }
bool BaseProfile::GetBoolValue(const std::string&) { NOT_BUILT({}); }
bool BaseProfile::SetStringArrayValue(const std::string&, const std::vector<std::string>&) { NOT_BUILT({}); }
bool BaseProfile::SetIntArrayValue(const std::string&, const std::vector<std::int32_t>&) { NOT_BUILT({}); }
bool BaseProfile::SetFloatArrayValue(const std::string&, const std::vector<float>&) { NOT_BUILT({}); }
bool BaseProfile::SetBoolArrayValue(const std::string&, const std::vector<bool>&) { NOT_BUILT({}); }
std::string BaseProfile::GetStringArrayIndex(const std::string&, std::size_t) { NOT_BUILT({}); }
std::int32_t BaseProfile::GetIntArrayIndex(const std::string&, std::size_t) { NOT_BUILT({}); }
float BaseProfile::GetFloatArrayIndex(const std::string&, std::size_t) { NOT_BUILT({}); }
bool BaseProfile::GetBoolArrayIndex(const std::string&, std::size_t) { NOT_BUILT({}); }
void BaseProfile::SetStringArrayValueWithIndex(const std::string&, std::size_t, const std::string&) { NOT_BUILT(); }
void BaseProfile::SetIntArrayValueWithIndex(const std::string&, std::size_t, std::int32_t) { NOT_BUILT(); }
void BaseProfile::AddToIntArrayValueWithIndex(const std::string&, std::size_t, std::int32_t) { NOT_BUILT(); }
void BaseProfile::SetFloatArrayValueWithIndex(const std::string&, std::size_t, std::int32_t) { NOT_BUILT(); }
void BaseProfile::AddToFloatArrayValueWithIndex(const std::string&, std::size_t, std::int32_t) { NOT_BUILT(); }
