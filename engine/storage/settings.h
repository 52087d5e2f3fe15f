#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <variant>

#include "engine/storage/database.h"

// The saved preferences of one person on one device: a text, a whole number or a float under each key. Every write is
// on the disk before it returns, whole or not at all; only the owner can read the file. What the disk refuses holds
// until the program ends, and the log says so once. A damaged file is put aside, as NAME.damaged, and a new one begun.
class Settings {
public:
    using Value = std::variant<std::string, std::int32_t, float>;

    // "" keeps everything in memory. `durable` off: for tests, which need no disk to be waited for.
    explicit Settings(const std::string& file, bool durable = true);

    std::optional<Value> get(const std::string& key) const;
    bool set(const std::string& key, const Value&);  // false: the disk refuses it
    // Stands enciphered in the file, under a key of this device that lies beside it.
    void setSecret(const std::string& key, const std::string& text);
    void remove(const std::string& key);
    void clear();

private:
    void read(const std::string& file, bool durable);
    template <class Work>
    bool onDisk(Work);
    std::string deviceKey();

    std::unique_ptr<Database> base_;
    std::string keyFile_, deviceKey_;
    bool refused_ = false;
    std::map<std::string, Value> values_;
};
