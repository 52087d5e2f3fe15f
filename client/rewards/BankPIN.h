#pragma once
#include <string>

// The PIN of the bank, as the player's record keeps it: enciphered under a key of the deployment.
struct BankPIN {
    static std::string Encipher(const std::string& pin);
    static bool IsRight(const std::string& pin);  // of the signed-in player; never for a record that can't be read
};
