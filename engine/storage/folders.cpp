#include "engine/storage/folders.h"

// SOURCE_FOLDER is set by the build: the game runs from its checkout.
std::string assetPath(std::string_view name) { return SOURCE_FOLDER "/assets/" + std::string(name); }
std::string layoutFolder() { return SOURCE_FOLDER "/client"; }
