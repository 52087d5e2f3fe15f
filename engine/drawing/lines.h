#pragma once
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Where a text may be broken. Myanmar writes no spaces between words; there a line may also start with any syllable.
struct LineStart {
    std::size_t at = 0;  // in bytes
    bool afterGap = false;
};
std::vector<LineStart> lineStarts(std::string_view text);

// The text in lines no wider than `limit`: broken at the last gap that fits, else at the last syllable, else anywhere.
std::vector<std::string> breakLines(std::string_view text, float limit,
                                    const std::function<float(std::string_view)>& widthOf);
