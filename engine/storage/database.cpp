#include "engine/storage/database.h"

#include <sqlite3.h>
#include <sys/stat.h>

#include <stdexcept>

Database::Database(const std::string& file) {
    const mode_t before = umask(0077);
    const int opened = sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &base_);
    umask(before);
    if (opened != SQLITE_OK) {
        sqlite3_close(base_);
        throw std::runtime_error("cannot open " + file);
    }
    sqlite3_busy_timeout(base_, 2000);
}

Database::~Database() { sqlite3_close(base_); }

int Database::changed() const { return sqlite3_changes(base_); }

Database::Rows::Rows(sqlite3* base, std::string_view statement) : base_(base) {
    if (sqlite3_prepare_v2(base, statement.data(), static_cast<int>(statement.size()), &statement_, nullptr) !=
        SQLITE_OK)
        throw std::runtime_error(std::string("database: ") + sqlite3_errmsg(base));
}
Database::Rows::~Rows() { sqlite3_finalize(statement_); }

void Database::Rows::bind(int at, std::string_view text) {
    sqlite3_bind_text(statement_, at, text.data() ? text.data() : "", static_cast<int>(text.size()), SQLITE_TRANSIENT);
}
void Database::Rows::bind(int at, std::int64_t number) { sqlite3_bind_int64(statement_, at, number); }
void Database::Rows::bind(int at, double number) { sqlite3_bind_double(statement_, at, number); }

bool Database::Rows::next() {
    const int result = sqlite3_step(statement_);
    if (result != SQLITE_ROW && result != SQLITE_DONE)
        throw std::runtime_error(std::string("database: ") + sqlite3_errmsg(base_));
    return result == SQLITE_ROW;
}

Database::Rows::Kind Database::Rows::kind(int column) const {
    switch (sqlite3_column_type(statement_, column)) {
        case SQLITE_INTEGER:
            return Kind::Integer;
        case SQLITE_FLOAT:
            return Kind::Real;
        case SQLITE_NULL:
            return Kind::None;
        default:
            return Kind::Text;
    }
}
std::string Database::Rows::text(int column) const {
    auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column));
    return std::string(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(statement_, column)));
}
std::int64_t Database::Rows::number(int column) const { return sqlite3_column_int64(statement_, column); }
double Database::Rows::real(int column) const { return sqlite3_column_double(statement_, column); }

void Database::Change::keep() {
    base_.run("COMMIT");
    kept_ = true;
}
Database::Change::~Change() {
    if (kept_) return;
    try {
        base_.run("ROLLBACK");
    } catch (const std::exception&) {
        // A failed COMMIT may have undone everything already.
    }
}
