#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Rewrites a text by a list of regular expressions over its UTF-16 units. Each rule replaces every match in the result
// of the rule before; $1 to $9 in a replacement stand for the groups.
class RuleListConverter {
public:
    struct Rule {
        const char16_t* from;
        const char16_t* to;
    };

    explicit RuleListConverter(const std::vector<Rule>&);
    ~RuleListConverter();
    std::u16string convert(std::u16string text) const;
    int firstMatch(std::u16string_view text) const;  // the first rule that matches anywhere; -1: none

    static std::string uni2zg(std::string_view input);
    static std::string zg2uni(std::string_view input);

private:
    struct Compiled;
    std::vector<std::unique_ptr<Compiled>> rules_;
};
