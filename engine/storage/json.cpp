#include "engine/storage/json.h"

#include <array>

template class nlohmann::basic_json<nlohmann::ordered_map>;

static constexpr int deepest = 200;
static constexpr int widest = 1000;              // members of one object: each new one is compared with all before it
static constexpr std::size_t longest = 2 << 20;  // many small objects take a hundred times as much memory as text

// Deeper or wider than any real text. What is no JSON may count as that, too.
static bool isMonstrous(std::string_view text) {
    std::array<int, deepest + 1> members{};  // of what stands open, by depth
    std::size_t depth = 0;
    bool quoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (quoted && c == '\\')
            ++i;
        else if (c == '"')
            quoted = !quoted;
        else if (quoted)
            continue;
        else if (c == '[' || c == '{') {
            if (++depth > deepest) return true;
            members[depth] = 0;
        } else if (c == ']' || c == '}') {
            if (depth-- == 0) return true;
        } else if (c == ':' && ++members[depth] > widest) {
            return true;
        }
    }
    return false;
}

Json parseJson(std::string_view text) {
    if (text.size() > longest || isMonstrous(text)) return {};
    Json data = Json::parse(text, nullptr, false);
    return data.is_discarded() ? Json() : data;
}
