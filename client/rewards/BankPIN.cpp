#include "client/rewards/BankPIN.h"

#include <openssl/crypto.h>

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/platform/VazizStorePlugin.h"

static std::string key() { return OV_Config::setting("BankKey"); }

std::string BankPIN::Encipher(const std::string& pin) { return VazizStorePlugin::EncryptText(key(), pin); }

bool BankPIN::IsRight(const std::string& pin) {
    std::string kept;
    try {
        kept = VazizStorePlugin::DecryptText(key(), GlobalVariables::Player().bank_password);
    } catch (const std::exception&) {
        client().log("The PIN of the bank can't be read.");
        return false;
    }
    const bool bRight = kept.size() == pin.size() && CRYPTO_memcmp(kept.data(), pin.data(), pin.size()) == 0;
    OPENSSL_cleanse(kept.data(), kept.size());
    return bRight;
}
