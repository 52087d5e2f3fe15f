#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

// What SQLite refuses, with its reason.
struct DatabaseError : std::runtime_error {
    DatabaseError(sqlite3*, const std::string& file);
    bool damaged;  // the file is no database, or no longer a whole one
};

// An SQLite file that only its owner can read; "" keeps everything in memory. Errors are exceptions.
//     for (auto row = base("SELECT id, credits FROM players WHERE name = ?", name); row.next();) use(row.text(0));
// Values never stand in the text of a statement: each ? takes the next one.
class Database {
    struct End {
        void operator()(sqlite3_stmt*) const;
    };
    using Statements = std::map<std::string, std::unique_ptr<sqlite3_stmt, End>, std::less<>>;

public:
    class Rows {
    public:
        template <class... V>
        Rows(Database& base, std::string_view statement, const V&... values) : Rows(base, statement) {
            [[maybe_unused]] int at = 0;
            (bind(++at, values), ...);
        }
        Rows(Database& base, std::string_view statement);
        ~Rows();
        Rows(const Rows&) = delete;
        void bind(int at, std::string_view);
        void bind(int at, std::int64_t);
        void bind(int at, std::int32_t v) { bind(at, static_cast<std::int64_t>(v)); }
        void bind(int at, double);

        bool next();
        enum class Kind { None, Integer, Real, Text };
        Kind kind(int column) const;
        std::string text(int column) const;
        std::int64_t number(int column) const;
        double real(int column) const;

    private:
        Database& base_;
        Statements::node_type borrowed_;
        sqlite3_stmt* statement_;
    };

    explicit Database(const std::string& file);
    ~Database();
    Database(const Database&) = delete;

    template <class... V>
    Rows operator()(std::string_view statement, const V&... values) {
        return Rows(*this, statement, values...);
    }
    template <class... V>
    void run(std::string_view statement, const V&... values) {
        Rows(*this, statement, values...).next();
    }
    int changed() const;  // rows, by the last statement

    // All that happens in its life, or nothing: without `keep` it is undone.
    class Change {
    public:
        explicit Change(Database& base) : base_(base) { base_.run("BEGIN IMMEDIATE"); }
        ~Change();
        void keep();

    private:
        Database& base_;
        bool kept_ = false;
    };

private:
    std::string file_;
    sqlite3* base_ = nullptr;
    Statements resting_;  // read by SQLite already, and used by nobody just now
};
