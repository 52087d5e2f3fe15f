#pragma once
#include <string>

// The game's own drawing of this name, as a PNG file; empty when there is none. For any thread: drawing one may take a
// tenth of a second, which nobody else is to wait for.
const std::string& pictureFile(const std::string& name);
