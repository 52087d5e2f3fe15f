#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Numbers as base-62 texts. Every text has a number, but different texts may share one.
class UrlShortener {
public:
    static constexpr std::string_view ALPHABET = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    static constexpr int BASE = 62;
    static std::string Encode(std::int32_t num);
    static std::int32_t Decode(std::string_view str);
};
