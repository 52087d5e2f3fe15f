#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <variant>

#include "engine/storage/database.h"

// The saved preferences of one person on one device: a text, a whole number or a float under each key. Every write is
// on the disk before it returns, whole or not at all; only the owner can read the file.
class Settings {
public:
    using Value = std::variant<std::string, std::int32_t, float>;

    // "" keeps everything in memory. `durable` off: for tests, which need no disk to be waited for.
    explicit Settings(const std::string& file, bool durable = true);

    std::optional<Value> get(const std::string& key) const;
    void set(const std::string& key, const Value&);
    // Stands enciphered in the file, under a key of this device that lies beside it.
    void setSecret(const std::string& key, const std::string& text);
    void remove(const std::string& key);
    void clear();

private:
    std::string deviceKey();

    Database base_;
    std::string keyFile_, deviceKey_;
    std::map<std::string, Value> values_;
};
