#pragma once
#include <string>
#include <string_view>

// AES in CBC mode with PKCS#7 padding. The key has 16, 24 or 32 bytes, the vector 16; anything else throws, and so does
// a text that was enciphered under another key and shows it.
std::string encipher(std::string_view text, std::string_view key, std::string_view vector);
std::string decipher(std::string_view text, std::string_view key, std::string_view vector);

// The same without a vector, each block by itself: only for what was stored like that.
std::string encipherBlocks(std::string_view text, std::string_view key);
std::string decipherBlocks(std::string_view text, std::string_view key);

std::string randomBytes(std::size_t count);  // fit for keys
std::string randomText(std::size_t bytes);   // the same in hexadecimal digits

// 64 hexadecimal digits: what is kept, or told, of a secret that is looked up by itself.
std::string fingerprint(std::string_view secret);
