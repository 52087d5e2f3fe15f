#pragma once
#include <string>
#include <string_view>

// Enciphers short texts, such as the PIN of the bank: equal texts give equal ciphers, and stored ones are read back.
// The key has 16, 24 or 32 bytes. Both throw on what they cannot read.
class VazizStorePlugin {
public:
    static std::string EncryptText(std::string_view cipher, std::string_view textToEncrypt);  // in Base64
    static std::string DecryptText(std::string_view cipher, std::string_view textToDecrypt);
    static std::string RandomString(int length);  // not fit for secrets
};
