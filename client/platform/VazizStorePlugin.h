#pragma once
#include <string>
#include <string_view>

// Enciphers short texts, such as the PIN of the bank. The key has 16 characters.
class VazizStorePlugin {
public:
    static std::string EncryptText(std::string_view key, std::string_view text);  // in Base64
    static std::string DecryptText(std::string_view key, std::string_view text);  // throws on what it cannot read
};
