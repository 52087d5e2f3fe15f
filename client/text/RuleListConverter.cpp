// Compiles a list of regular expressions with PCRE2 and applies them to UTF-16 text: convert runs
// each rule over the result of the one before, firstMatch stops at the first that hits. The width
// has to be defined before pcre2.h is included, since the header picks its 16-bit functions by it.
// The compiled rules are kept, while the match data is made anew for each call.
#define PCRE2_CODE_UNIT_WIDTH 16
#include "client/text/RuleListConverter.h"

#include <pcre2.h>

#include <stdexcept>

#include "client/text/OV_CodeConverter.h"
#include "engine/storage/unicode.h"

template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* p) const {
        Free(p);
    }
};

struct RuleListConverter::Compiled {
    std::unique_ptr<pcre2_code, Freed<pcre2_code_free>> from;
    // Views the rule's own text, which has to outlive the converter.
    std::u16string_view to;

    // The next match from there on, in the pairs of its groups; false: none.
    bool find(std::u16string_view text, std::size_t start, pcre2_match_data* match) const {
        // Zero or less means no match, an error or too few pairs for the groups; all of these
        // count as no match.
        return pcre2_match(from.get(), reinterpret_cast<PCRE2_SPTR>(text.data()), text.size(), start, 0, match,
                           nullptr) > 0;
    }
};

static auto newMatch() {
    // The whole match and nine groups, as many as one digit behind a $ can name.
    constexpr int groups = 10;
    return std::unique_ptr<pcre2_match_data, Freed<pcre2_match_data_free>>(pcre2_match_data_create(groups, nullptr));
}

RuleListConverter::RuleListConverter(const std::vector<Rule>& rules) {
    for (auto& rule : rules) {
        int error = 0;
        std::size_t place = 0;
        auto* code = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(rule.from), PCRE2_ZERO_TERMINATED, PCRE2_UCP, &error,
                                   &place, nullptr);
        if (!code) throw std::logic_error("A text rule that is no expression: " + utf8(rule.from));
        // The result can be ignored: without JIT code pcre2_match interprets the expression.
        pcre2_jit_compile(code, PCRE2_JIT_COMPLETE);
        rules_.push_back(std::make_unique<Compiled>());
        rules_.back()->from.reset(code);
        rules_.back()->to = rule.to;
    }
}
RuleListConverter::~RuleListConverter() = default;

int RuleListConverter::firstMatch(std::u16string_view text) const {
    const auto match = newMatch();
    for (std::size_t i = 0; i < rules_.size(); ++i)
        if (rules_[i]->find(text, 0, match.get())) return static_cast<int>(i);
    return -1;
}

std::u16string RuleListConverter::convert(std::u16string text) const {
    const auto match = newMatch();
    const auto* group = pcre2_get_ovector_pointer(match.get());
    std::u16string result;
    for (auto& rule : rules_) {
        std::size_t done = 0;
        result.clear();
        // A rule must not match an empty stretch, or done would stand still and the loop would not
        // end. The search goes on in the old text, so a lookbehind sees what was there before this
        // rule.
        while (done < text.size() && rule->find(text, done, match.get())) {
            result.append(text, done, group[0] - done);
            const std::size_t groups = pcre2_get_ovector_count(match.get());
            for (std::size_t i = 0; i < rule->to.size(); ++i) {
                if (rule->to[i] != u'$') {
                    result += rule->to[i];
                    continue;
                }
                const std::size_t n = rule->to[++i] - u'0';
                // An optional group that took no part adds nothing.
                if (n < groups && group[2 * n] != PCRE2_UNSET)
                    result.append(text, group[2 * n], group[2 * n + 1] - group[2 * n]);
            }
            done = group[1];
        }
        if (done == 0) continue;
        result.append(text, done, text.npos);
        text.swap(result);
    }
    return text;
}

std::string RuleListConverter::uni2zg(std::string_view input) {
    return OV_CodeConverter::ConvertUnicodeToZawgyi(input);
}

std::string RuleListConverter::zg2uni(std::string_view input) {
    std::u16string text = utf16(input);
    // A zero-width space between two signs would keep the rules from matching them.
    std::erase(text, u'\u200b');
    return OV_CodeConverter::ConvertZawgyiToUnicode(utf8(text));
}
