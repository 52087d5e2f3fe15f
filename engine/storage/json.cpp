#include "engine/storage/json.h"

template class nlohmann::basic_json<nlohmann::ordered_map>;

static constexpr int deepest = 200;
static constexpr std::size_t longest = 2 << 20;  // many small objects take a hundred times as much memory as text

static bool tooDeep(std::string_view text) {
    int depth = 0;
    bool quoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (quoted && c == '\\')
            ++i;
        else if (c == '"')
            quoted = !quoted;
        else if (!quoted && (c == '[' || c == '{') && ++depth > deepest)
            return true;
        else if (!quoted && (c == ']' || c == '}'))
            --depth;
    }
    return false;
}

Json parseJson(std::string_view text) {
    if (text.size() > longest || tooDeep(text)) return {};
    Json data = Json::parse(text, nullptr, false);
    return data.is_discarded() ? Json() : data;
}
