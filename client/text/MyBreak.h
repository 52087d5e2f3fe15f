#pragma once
#include <string>
#include <string_view>

// Syllables in the display form of Myanmar texts: see MMText.
class MyBreak {
public:
    // Marks the end of each syllable with a zero-width space, where a line may break. What is stacked stays together.
    static std::u16string parser(std::u16string_view s);
    static int classReturner(char16_t ch);  // 0 base, 1 behind it, 2 before it, 3 asat, 4 virama, 5 kinzi, -1 others
    static bool exists(std::u16string_view ch_ar, char16_t test) { return ch_ar.find(test) != ch_ar.npos; }

    // Back to Unicode, for a text whose syllables are marked.
    static std::u16string XPartial2Unicode(std::u16string_view s);
    static int classReturner2(char16_t ch);
    static std::u16string NormalizeCon(char16_t);
    static std::u16string NormalizeVowels(char16_t);
    static std::u16string NormalizeMesials(char16_t);
    static std::u16string NormalizeStackers(char16_t);
    static std::u16string NormalizeTones(char16_t);
    // The characters of `order` that occur in p, each once.
    static std::u16string Regulate(std::u16string_view order, std::u16string_view p);
    static std::u16string RegulateVowels(std::u16string_view p);
    static std::u16string RegulateMesials(std::u16string_view p);

    static std::u16string decode(std::u16string_view s);  // every unit lowered by 0x1041
};
