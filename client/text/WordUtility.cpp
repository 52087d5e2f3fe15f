#include "client/text/WordUtility.h"

#include "engine/engine.h"

std::string WordUtility::ReplaceBadWords(std::string_view data, int& badWordCount) {
    badWordCount = 0;
    NOT_BUILT(std::string(data));
}
std::string WordUtility::ExpandBadWordToIncludeIntentionalMisspellings(std::string_view) { NOT_BUILT({}); }
