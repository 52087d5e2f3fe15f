#pragma once
#include <string>
#include <string_view>

// The whole content; empty when there is no such file.
std::string readFile(const std::string& path);
// The file appears with all of its content or stays as it was, even when the program is killed meanwhile. Only its
// owner can read it. False when it could not be written.
bool writeFile(const std::string& path, std::string_view content);
