/*
 * Wraps an SQLite connection and keeps its prepared statements for reuse. Rows takes a statement
 * out of the resting ones by its text, or prepares it, and puts it back when its life ends. A Rows
 * must therefore end before its Database does.
 */
#include "engine/storage/database.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <cerrno>

// Reads the connection's latest error, so it must be called before anything else is asked of that
// connection.
static const char* reason(sqlite3* base) {
    const int code = sqlite3_errcode(base);
    const bool full = code == SQLITE_FULL || (code == SQLITE_IOERR && sqlite3_system_errno(base) == ENOSPC);
    return code == SQLITE_BUSY ? "another program is using it" : full ? "the disk is full" : sqlite3_errmsg(base);
}

DatabaseError::DatabaseError(sqlite3* base, const std::string& file)
    : std::runtime_error("database" + (file.empty() ? "" : " " + file) + ": " + reason(base)),
      damaged(sqlite3_errcode(base) == SQLITE_NOTADB || sqlite3_errcode(base) == SQLITE_CORRUPT) {}

// A new file is its owner's alone, and its log becomes what the file is. One that is there stays closed: closing it
// would end the locks of whoever has it open in this process.
static void makePrivate(const std::string& file) {
    // O_EXCL makes this fail on a file that exists, which leaves that file untouched.
    if (const int made = open(file.c_str(), O_CREAT | O_EXCL | O_CLOEXEC | O_RDWR, 0600); made >= 0) close(made);
}

Database::Database(const std::string& file) : file_(file) {
    const bool inMemory = file.empty() || file == ":memory:";
    if (!inMemory) makePrivate(file);
    if (sqlite3_open(inMemory ? ":memory:" : file.c_str(), &base_) != SQLITE_OK) {
        // SQLite hands out a connection even when opening fails; the reason is read from it before
        // it is closed.
        const DatabaseError why(base_, file);
        sqlite3_close(base_);
        throw why;
    }
    // Waits up to 2 seconds for another's lock before SQLITE_BUSY is reported.
    sqlite3_busy_timeout(base_, 2000);
    int keeps = 1;  // a write-ahead log, so that the file can be read on a full disk, too
    sqlite3_file_control(base_, "main", SQLITE_FCNTL_PERSIST_WAL, &keeps);
}

Database::~Database() {
    // Statements go first: sqlite3_close refuses while any is left.
    resting_.clear();
    sqlite3_close(base_);
}

void Database::End::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

// Counts for INSERT, UPDATE and DELETE; a SELECT leaves the earlier number standing.
int Database::changed() const { return sqlite3_changes(base_); }

Database::Rows::Rows(Database& base, std::string_view statement) : base_(base) {
    if (const auto known = base.resting_.find(statement); known != base.resting_.end()) {
        // Taken out of the map, not shared: if the same text is run again while these rows are
        // being read, it gets a statement of its own.
        borrowed_ = base.resting_.extract(known);
        statement_ = borrowed_.mapped().get();
        return;
    }
    if (sqlite3_prepare_v2(base.base_, statement.data(), static_cast<int>(statement.size()), &statement_, nullptr) !=
        SQLITE_OK)
        throw DatabaseError(base.base_, base.file_);
    // A map of one, made only to obtain a node that owns the statement and can move into the
    // resting ones later.
    Statements one;
    one.emplace(statement, statement_);
    borrowed_ = one.extract(one.begin());
}
Database::Rows::~Rows() {
    constexpr std::size_t most = 200;
    // Ends the reading and its lock even if not all rows were fetched. Old values are cleared, so
    // that none shows up in the next use.
    sqlite3_reset(statement_);
    sqlite3_clear_bindings(statement_);
    // If the same text rests there already, or 200 others do, the node keeps the statement and
    // finalizes it on its own end.
    if (base_.resting_.size() < most) base_.resting_.insert(std::move(borrowed_));
}

void Database::Rows::bind(int at, std::string_view text) {
    // A null pointer would store NULL, so an empty view is given as "". SQLite copies the text,
    // which may thus end before the statement runs.
    sqlite3_bind_text(statement_, at, text.data() ? text.data() : "", static_cast<int>(text.size()), SQLITE_TRANSIENT);
}
void Database::Rows::bind(int at, std::int64_t number) { sqlite3_bind_int64(statement_, at, number); }
void Database::Rows::bind(int at, double number) { sqlite3_bind_double(statement_, at, number); }

bool Database::Rows::next() {
    const int result = sqlite3_step(statement_);
    if (result != SQLITE_ROW && result != SQLITE_DONE) throw DatabaseError(base_.base_, base_.file_);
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
    // The text is asked for before its size, as SQLite may convert the value first; the size keeps
    // zero bytes inside the text.
    return std::string(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(statement_, column)));
}
std::int64_t Database::Rows::number(int column) const { return sqlite3_column_int64(statement_, column); }
double Database::Rows::real(int column) const { return sqlite3_column_double(statement_, column); }

void Database::Change::keep() {
    base_.run("COMMIT");
    // Reached only if COMMIT did not throw; otherwise the destructor rolls back.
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
