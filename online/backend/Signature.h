#pragma once
#include <chrono>
#include <string>

// Refuses a request whose signature, an HS256 JSON Web Token, was not made with this key for this path, or long ago.
void checkSignature(const std::string& signature, const std::string& key, const std::string& path,
                    std::chrono::system_clock::time_point now);
