#include "client/platform/VazizStorePlugin.h"

#include <openssl/evp.h>

#include <stdexcept>

#include "engine/scene/client.h"
#include "engine/storage/cipher.h"

static const unsigned char* bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::string VazizStorePlugin::EncryptText(std::string_view cipher, std::string_view textToEncrypt) {
    const std::string secret = encipherBlocks(textToEncrypt, cipher);
    std::string text((secret.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes(secret),
                                                         static_cast<int>(secret.size()))));
    return text;
}

std::string VazizStorePlugin::DecryptText(std::string_view cipher, std::string_view textToDecrypt) {
    std::string secret(textToDecrypt.size() / 4 * 3 + 1, '\0');
    const int length = textToDecrypt.size() % 4
                           ? -1
                           : EVP_DecodeBlock(reinterpret_cast<unsigned char*>(secret.data()), bytes(textToDecrypt),
                                             static_cast<int>(textToDecrypt.size()));
    if (length < 0) throw std::invalid_argument("the text is no Base64");
    const auto padding = textToDecrypt.ends_with("==") ? 2 : textToDecrypt.ends_with('=') ? 1 : 0;
    secret.resize(static_cast<std::size_t>(length - padding));
    return decipherBlocks(secret, cipher);
}

std::string VazizStorePlugin::RandomString(int length) {
    static constexpr std::string_view alphabet =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789!@#$%^&*<>+-=_";
    std::string text;
    for (int i = 0; i < length; ++i) text += alphabet[client().randomInt(0, static_cast<int>(alphabet.size()))];
    return text;
}
