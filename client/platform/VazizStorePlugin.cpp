#include "client/platform/VazizStorePlugin.h"

#include "engine/engine.h"

std::string VazizStorePlugin::EncryptText(std::string_view, std::string_view) { NOT_BUILT({}); }
std::string VazizStorePlugin::DecryptText(std::string_view, std::string_view) { NOT_BUILT({}); }
