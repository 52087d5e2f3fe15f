#include "engine/storage/settings.h"

#include <stdexcept>

#include "engine/storage/cipher.h"
#include "engine/storage/files.h"

static constexpr std::size_t vectorSize = 16, keySize = 32;

static Settings::Value valueOf(const Database::Rows& row) {
    switch (row.kind(1)) {
        case Database::Rows::Kind::Integer:
            return static_cast<std::int32_t>(row.number(1));
        case Database::Rows::Kind::Real:
            return static_cast<float>(row.real(1));
        default:
            return row.text(1);
    }
}

Settings::Settings(const std::string& file, bool durable) : base_(file), keyFile_(file.empty() ? "" : file + ".key") {
    base_.run(durable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
    if (!durable) base_.run("PRAGMA journal_mode = MEMORY");
    base_.run("CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value)");
    base_.run("CREATE TABLE IF NOT EXISTS secrets (key TEXT PRIMARY KEY, value)");
    for (auto row = base_("SELECT key, value FROM settings"); row.next();) values_[row.text(0)] = valueOf(row);
    for (auto row = base_("SELECT key, value FROM secrets"); row.next();) try {
            // The name stands before the text, which tells a wrong key of the device and an exchanged value.
            const std::string name = row.text(0) + '\n', held = row.text(1);
            const std::string text = decipher(held.substr(vectorSize), deviceKey(), held.substr(0, vectorSize));
            if (text.starts_with(name)) values_[row.text(0)] = text.substr(name.size());
        } catch (const std::exception&) {
            // A secret that nobody can read any more is a missing one.
        }
}

std::string Settings::deviceKey() {
    if (deviceKey_.empty() && !keyFile_.empty()) deviceKey_ = readFile(keyFile_);
    if (deviceKey_.size() != keySize) {
        deviceKey_ = randomBytes(keySize);
        if (!keyFile_.empty() && !writeFile(keyFile_, deviceKey_)) throw std::runtime_error("cannot write " + keyFile_);
    }
    return deviceKey_;
}

std::optional<Settings::Value> Settings::get(const std::string& key) const {
    const auto found = values_.find(key);
    if (found == values_.end()) return {};
    return found->second;
}

void Settings::set(const std::string& key, const Value& value) {
    std::visit([&](const auto& v) { base_.run("INSERT OR REPLACE INTO settings VALUES (?, ?)", key, v); }, value);
    values_[key] = value;
}

void Settings::setSecret(const std::string& key, const std::string& text) {
    const std::string vector = randomBytes(vectorSize);
    base_.run("INSERT OR REPLACE INTO secrets VALUES (?, ?)", key,
              vector + encipher(key + '\n' + text, deviceKey(), vector));
    values_[key] = text;
}

void Settings::remove(const std::string& key) {
    base_.run("DELETE FROM settings WHERE key = ?", key);
    base_.run("DELETE FROM secrets WHERE key = ?", key);
    values_.erase(key);
}

void Settings::clear() {
    Database::Change all(base_);
    base_.run("DELETE FROM settings");
    base_.run("DELETE FROM secrets");
    all.keep();
    values_.clear();
}
