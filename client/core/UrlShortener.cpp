#include "client/core/UrlShortener.h"

std::string UrlShortener::Encode(std::int32_t) { NOT_BUILT({}); }
std::int32_t UrlShortener::Decode(std::string_view) { NOT_BUILT({}); }
