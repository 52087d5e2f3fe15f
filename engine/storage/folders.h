#pragma once
#include <string>
#include <string_view>

// Where the program finds what it ships: fonts, pictures, texts, layouts.
std::string assetPath(std::string_view name);
std::string shippedPath(std::string_view name);  // from the folder that holds them all
std::string layoutFolder();
