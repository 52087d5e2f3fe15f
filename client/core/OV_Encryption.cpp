/*
 * Checks that no argument is empty and hands the work to encipher and decipher, which must be
 * given the same key and vector to get a text back. TestEncryption logs one such round trip.
 */
#include "client/core/OV_Encryption.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <stdexcept>

#include "engine/scene/client.h"
#include "engine/storage/cipher.h"

static void need(std::string_view argument, const char* name) {
    // The message is just the argument's name, such as "IV". With several empty, the first one
    // checked is reported.
    if (argument.empty()) throw std::invalid_argument(name);
}

std::string OV_Encryption::EncryptStringToBytes(std::string_view plainText, std::string_view Key, std::string_view IV) {
    need(plainText, "plainText");
    need(Key, "Key");
    need(IV, "IV");
    return encipher(plainText, Key, IV);
}

std::string OV_Encryption::DecryptStringFromBytes(std::string_view cipherText, std::string_view Key,
                                                  std::string_view IV) {
    need(cipherText, "cipherText");
    need(Key, "Key");
    need(IV, "IV");
    return decipher(cipherText, Key, IV);
}

void OV_Encryption::TestEncryption() {
    // Key and vector are drawn anew, so the enciphered line differs from run to run.
    const std::string original = "Here is some data to encrypt!", key = randomBytes(32), vector = randomBytes(16);
    const std::string enciphered = EncryptStringToBytes(original, key, vector);
    client().log("Original: " + original);
    // Read as unsigned bytes, each gives two digits: 10 is written "0a".
    client().log(
        fmt::format("Encrpted: {:02x}",
                    fmt::join(reinterpret_cast<const unsigned char*>(enciphered.data()),
                              reinterpret_cast<const unsigned char*>(enciphered.data()) + enciphered.size(), "")));
    client().log("Decrypted: " + DecryptStringFromBytes(enciphered, key, vector));
}
