#pragma once
#include <string>
#include <string_view>

// The whole content; empty when there is no such file.
std::string readFile(const std::string& path);
// The file appears with all of its content or stays as it was, even when the program is killed meanwhile. Only its
// owner can read it. False when it could not be written.
bool writeFile(const std::string& path, std::string_view content);
// What cannot be read makes room for a new one and stays as NAME.damaged. The log says so.
void putAside(const std::string& path);
