#pragma once
#include <string>
#include <string_view>

// Texts under a key and a vector of the caller: see engine/storage/cipher.h. An empty argument throws.
class OV_Encryption {
public:
    static std::string EncryptStringToBytes(std::string_view plainText, std::string_view Key, std::string_view IV);
    static std::string DecryptStringFromBytes(std::string_view cipherText, std::string_view Key, std::string_view IV);
    static void TestEncryption();
};
