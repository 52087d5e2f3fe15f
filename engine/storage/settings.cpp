/*
 * Keeps the settings in a map that answers every get(), and writes changes through to two SQLite
 * tables, one plain and one enciphered. The constructor fills the map from both. Later changes
 * reach the map first and the disk second, so a refused write still holds in memory. The key for
 * the secrets comes from a file beside the database and is loaded or made when it is first needed.
 */
#include "engine/storage/settings.h"

#include <stdexcept>
#include <utility>

#include "engine/scene/client.h"
#include "engine/storage/cipher.h"
#include "engine/storage/files.h"

static constexpr std::size_t vectorSize = 16, keySize = 32;

// The value column has no declared type, so SQLite keeps the kind in which a value was bound. That
// kind picks the alternative here.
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

// The file gets two tries: when the first finds it damaged and puts it aside, the second begins a
// new one. The last try uses no file.
Settings::Settings(const std::string& file, bool durable) : keyFile_(file.empty() ? "" : file + ".key") {
    for (const std::string& from : {file, file, std::string()}) try {
            read(from, durable);
            return;
        } catch (const DatabaseError& error) {
            client().log(std::string("The settings cannot be read: ") + error.what());
            values_.clear();
            // The database object goes before putAside renames its files. Errors other than damage
            // leave the file where it is.
            base_.reset();
            if (error.damaged) putAside(file);
        }
}

void Settings::read(const std::string& file, bool durable) {
    base_ = std::make_unique<Database>(file);
    auto& base = *base_;
    base.run(durable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
    base.run(durable ? "PRAGMA journal_mode = WAL" : "PRAGMA journal_mode = MEMORY");  // WAL waits once for each write
    base.run("CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value)");
    base.run("CREATE TABLE IF NOT EXISTS secrets (key TEXT PRIMARY KEY, value)");
    for (auto row = base("SELECT key, value FROM settings"); row.next();) values_[row.text(0)] = valueOf(row);
    for (auto row = base("SELECT key, value FROM secrets"); row.next();) try {
            // The name stands before the text, which tells a wrong key of the device and an exchanged value.
            const std::string name = row.text(0) + '\n', held = row.text(1);
            // The first 16 bytes are the vector, the rest is the enciphered text. A value shorter
            // than that makes substr throw, and the secret is skipped like any unreadable one.
            const std::string text = decipher(held.substr(vectorSize), deviceKey(), held.substr(0, vectorSize));
            if (text.starts_with(name)) values_[row.text(0)] = text.substr(name.size());
        } catch (const std::exception&) {
            // A secret that nobody can read any more is a missing one.
        }
}

// A key file that is missing or does not hold exactly 32 bytes gives way to a new random key;
// secrets written under the former key are then skipped by read(). Without a file name the key
// lives only as long as this object.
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

template <class Work>
bool Settings::onDisk(Work work) {
    try {
        work(*base_);
        return true;
    } catch (const std::exception& error) {
        // The exchange lets only the first refusal reach the log.
        if (!std::exchange(refused_, true))
            client().log(std::string("Settings are lost when the game ends: ") + error.what());
        return false;
    }
}

bool Settings::set(const std::string& key, const Value& value) {
    values_[key] = value;
    return onDisk([&](Database& base) {
        std::visit([&](const auto& v) { base.run("INSERT OR REPLACE INTO settings VALUES (?, ?)", key, v); }, value);
    });
}

void Settings::setSecret(const std::string& key, const std::string& text) {
    values_[key] = text;
    onDisk([&](Database& base) {
        // A fresh vector for each write makes the same text look different each time.
        const std::string vector = randomBytes(vectorSize);
        base.run("INSERT OR REPLACE INTO secrets VALUES (?, ?)", key,
                 vector + encipher(key + '\n' + text, deviceKey(), vector));
    });
}

void Settings::remove(const std::string& key) {
    values_.erase(key);
    onDisk([&](Database& base) {
        // Set and setSecret write to different tables, so the key has to go from both.
        base.run("DELETE FROM settings WHERE key = ?", key);
        base.run("DELETE FROM secrets WHERE key = ?", key);
    });
}

void Settings::clear() {
    values_.clear();
    onDisk([](Database& base) {
        Database::Change all(base);
        base.run("DELETE FROM settings");
        base.run("DELETE FROM secrets");
        all.keep();
    });
}
