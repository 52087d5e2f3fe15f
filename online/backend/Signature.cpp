/*
 * Checks a token of three parts joined by dots: head, claims and signature. The HMAC is compared
 * before any JSON is read, so only text signed with the key reaches the parser. Then the
 * algorithm, the path and the time have to fit, and each failure throws a Refusal.
 */
#include "online/backend/Signature.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <array>

#include "online/backend/Books.h"

// Phones with a wrong clock may play.
static constexpr std::chrono::hours clockTolerance{24};

static std::string fromBase64Url(std::string_view text) {
    std::string bytes;
    unsigned held = 0;
    int bits = 0;
    for (char c : text) {
        const int value = c >= 'A' && c <= 'Z'   ? c - 'A'
                          : c >= 'a' && c <= 'z' ? c - 'a' + 26
                          : c >= '0' && c <= '9' ? c - '0' + 52
                          : c == '-'             ? 62
                          : c == '_'             ? 63
                                                 : -1;
        // Padding with = is refused too, as a JSON Web Token has none.
        if (value < 0) return {};
        held = held << 6 | static_cast<unsigned>(value);
        // A byte is taken as soon as eight bits are held, and bits left at the end are dropped:
        // QUI carries 18 bits and gives the two bytes AB.
        if ((bits += 6) >= 8) bytes += static_cast<char>(held >> (bits -= 8) & 0xff);
    }
    return bytes;
}

void checkSignature(const std::string& signature, const std::string& key, const std::string& path,
                    std::chrono::system_clock::time_point now) {
    const Refusal refusal(403, "This request is not signed as it should be.");
    const auto first = signature.find('.'), second = signature.rfind('.');
    if (first == std::string::npos || first == second) throw refusal;

    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned size = 0;
    // Signed is everything before the last dot, with the first dot included.
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(signature.data()), second, digest.data(), &size);
    const std::string given = fromBase64Url(std::string_view(signature).substr(second + 1));
    // The length is compared first, since CRYPTO_memcmp reads size bytes from both.
    if (given.size() != size || CRYPTO_memcmp(given.data(), digest.data(), size) != 0) throw refusal;

    const Json head = parseJson(fromBase64Url(std::string_view(signature).substr(0, first)));
    const Json claims = parseJson(fromBase64Url(std::string_view(signature).substr(first + 1, second - first - 1)));
    if (!head.is_object() || head.value("alg", "") != "HS256" || !claims.is_object()) throw refusal;
    using Millis = std::chrono::milliseconds;  // a finer clock cannot hold every number that may stand here
    // A missing timestamp counts as 0, the year 1970, and so fails as a wrong clock.
    const auto made = Millis(claims.value("timestamp", 0LL));
    const auto here = std::chrono::duration_cast<Millis>(now.time_since_epoch());
    if (claims.value("base_url", "") != path) throw refusal;
    if (made < here - clockTolerance || made > here + clockTolerance) throw Refusal(403, "ID_WrongClock");
}
