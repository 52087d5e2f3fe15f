#include "engine/storage/settings.h"

Settings::Settings(const std::string& file, bool durable) : base_(file) {
    base_.run(durable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
    if (!durable) base_.run("PRAGMA journal_mode = MEMORY");
    base_.run("CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value)");
}

std::optional<Settings::Value> Settings::get(const std::string& key) const {
    auto row = base_("SELECT value FROM settings WHERE key = ?", key);
    if (!row.next()) return {};
    switch (row.kind(0)) {
        case Database::Rows::Kind::Integer:
            return static_cast<std::int32_t>(row.number(0));
        case Database::Rows::Kind::Real:
            return static_cast<float>(row.real(0));
        default:
            return row.text(0);
    }
}

void Settings::set(const std::string& key, const Value& value) {
    std::visit([&](const auto& v) { base_.run("INSERT OR REPLACE INTO settings VALUES (?, ?)", key, v); }, value);
}

void Settings::remove(const std::string& key) { base_.run("DELETE FROM settings WHERE key = ?", key); }

void Settings::clear() { base_.run("DELETE FROM settings"); }
