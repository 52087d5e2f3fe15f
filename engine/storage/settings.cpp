#include "engine/storage/settings.h"

#include <sqlite3.h>
#include <sys/stat.h>

#include <stdexcept>

namespace {

class Statement {
public:
    Statement(sqlite3* base, const char* text) : base_(base) {
        if (sqlite3_prepare_v2(base, text, -1, &statement_, nullptr) != SQLITE_OK) fail();
    }
    ~Statement() { sqlite3_finalize(statement_); }
    Statement(const Statement&) = delete;
    void bind(int at, const std::string& text) {
        sqlite3_bind_text(statement_, at, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
    }
    void bind(int at, std::int32_t number) { sqlite3_bind_int(statement_, at, number); }
    void bind(int at, float number) { sqlite3_bind_double(statement_, at, number); }
    bool step() {
        const int result = sqlite3_step(statement_);
        if (result != SQLITE_ROW && result != SQLITE_DONE) fail();
        return result == SQLITE_ROW;
    }
    sqlite3_stmt* operator*() const { return statement_; }

private:
    [[noreturn]] void fail() const { throw std::runtime_error(std::string("settings: ") + sqlite3_errmsg(base_)); }
    sqlite3* base_;
    sqlite3_stmt* statement_ = nullptr;
};

}  // namespace

Settings::Settings(const std::string& file, bool durable) {
    const mode_t before = umask(0077);
    const int opened = sqlite3_open(file.c_str(), &base_);
    if (opened == SQLITE_OK) {
        sqlite3_busy_timeout(base_, 2000);
        Statement(base_, durable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF").step();
        if (!durable) Statement(base_, "PRAGMA journal_mode = MEMORY").step();
        Statement(base_, "CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value)").step();
    }
    umask(before);
    if (opened != SQLITE_OK) throw std::runtime_error("cannot open " + file);
}

Settings::~Settings() { sqlite3_close(base_); }

std::optional<Settings::Value> Settings::get(const std::string& key) const {
    Statement s(base_, "SELECT value FROM settings WHERE key = ?");
    s.bind(1, key);
    if (!s.step()) return {};
    switch (sqlite3_column_type(*s, 0)) {
        case SQLITE_INTEGER: return sqlite3_column_int(*s, 0);
        case SQLITE_FLOAT: return static_cast<float>(sqlite3_column_double(*s, 0));
        default: {
            auto* text = reinterpret_cast<const char*>(sqlite3_column_text(*s, 0));
            return std::string(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(*s, 0)));
        }
    }
}

void Settings::set(const std::string& key, const Value& value) {
    Statement s(base_, "INSERT OR REPLACE INTO settings VALUES (?, ?)");
    s.bind(1, key);
    std::visit([&](const auto& v) { s.bind(2, v); }, value);
    s.step();
}

void Settings::remove(const std::string& key) {
    Statement s(base_, "DELETE FROM settings WHERE key = ?");
    s.bind(1, key);
    s.step();
}

void Settings::clear() { Statement(base_, "DELETE FROM settings").step(); }
