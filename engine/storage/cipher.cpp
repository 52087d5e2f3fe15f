/*
 * Enciphers and deciphers with OpenSSL, and makes random bytes and digests. The four AES functions
 * differ only in direction and in the kind they choose by key length; one routine does the work
 * for all of them. Failures surface as exceptions, never as an empty result.
 */
#include "engine/storage/cipher.h"

#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <memory>
#include <stdexcept>

static const unsigned char* bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

// The length of the key picks the kind, 16 bytes meaning AES-128; null stands for a wrong length
// and becomes an exception in `work`.
static const EVP_CIPHER* chained(std::string_view key, std::string_view vector) {
    if (vector.size() != 16) return nullptr;
    return key.size() == 16   ? EVP_aes_128_cbc()
           : key.size() == 24 ? EVP_aes_192_cbc()
           : key.size() == 32 ? EVP_aes_256_cbc()
                              : nullptr;
}
static const EVP_CIPHER* inBlocks(std::string_view key) {
    return key.size() == 16   ? EVP_aes_128_ecb()
           : key.size() == 24 ? EVP_aes_192_ecb()
           : key.size() == 32 ? EVP_aes_256_ecb()
                              : nullptr;
}

static std::string work(bool enciphers, const EVP_CIPHER* kind, std::string_view text, std::string_view key,
                        std::string_view vector = {}) {
    if (!kind) throw std::invalid_argument("the key or the vector has a wrong length");

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so one block more is always enough: 20 bytes become 32, and 16
    // become 32 too.
    std::string made(text.size() + 16, '\0');
    auto* out = reinterpret_cast<unsigned char*>(made.data());
    int length = 0, last = 0;
    if (!EVP_CipherInit_ex(context.get(), kind, nullptr, bytes(key), bytes(vector), enciphers) ||
        !EVP_CipherUpdate(context.get(), out, &length, bytes(text), static_cast<int>(text.size())) ||
        !EVP_CipherFinal_ex(context.get(), out + length, &last))
        throw std::runtime_error("the text does not belong to this key");
    // Cuts off the spare room, and after deciphering the padding as well.
    made.resize(static_cast<std::size_t>(length + last));
    return made;
}

std::string encipher(std::string_view text, std::string_view key, std::string_view vector) {
    return work(true, chained(key, vector), text, key, vector);
}
std::string decipher(std::string_view text, std::string_view key, std::string_view vector) {
    return work(false, chained(key, vector), text, key, vector);
}

std::string encipherBlocks(std::string_view text, std::string_view key) { return work(true, inBlocks(key), text, key); }
std::string decipherBlocks(std::string_view text, std::string_view key) {
    return work(false, inBlocks(key), text, key);
}

// Throws rather than return the zeros that the text was filled with.
std::string randomBytes(std::size_t count) {
    std::string made(count, '\0');
    if (RAND_bytes(reinterpret_cast<unsigned char*>(made.data()), static_cast<int>(count)) != 1)
        throw std::runtime_error("the system gives no random numbers");
    return made;
}

static std::string hexadecimal(std::string_view text) {
    std::string digits;
    // Unsigned, so that a byte of 255 gives "ff" and not a negative number; the leading zero keeps
    // each byte at two digits.
    for (unsigned char c : text) digits += fmt::format("{:02x}", c);
    return digits;
}

// Counts bytes, not digits: 16 give a text of 32.
std::string randomText(std::size_t bytes) { return hexadecimal(randomBytes(bytes)); }

// SHA-256 gives 32 bytes, hence the size of the digest. There is no salt, so equal secrets give
// equal fingerprints and can be looked up.
std::string fingerprint(std::string_view secret) {
    std::string digest(32, '\0');
    EVP_Digest(secret.data(), secret.size(), reinterpret_cast<unsigned char*>(digest.data()), nullptr, EVP_sha256(),
               nullptr);
    return hexadecimal(digest);
}
