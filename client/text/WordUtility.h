#pragma once
#include <string>
#include <string_view>

class WordUtility {
public:
    // Masks the listed insults with "*"; the count is that of the different words found.
    static std::string ReplaceBadWords(std::string_view data, int& badWordCount);
    static std::string ExpandBadWordToIncludeIntentionalMisspellings(std::string_view word);
};
