/*
 * Reads the shipped JSON files once per process and keeps them in memory, settings by file name
 * and records by kind. At a start, stock renames the rows of each shipped kind to its former kind
 * and inserts the shipped list anew, so what has left the list is still found by findEver and
 * needEver.
 */
#include "online/backend/Catalogue.h"

#include <filesystem>
#include <fstream>
#include <map>

#include "engine/storage/folders.h"

static const std::filesystem::path& folder() {
    static const std::filesystem::path found = shippedPath("online/backend/data");
    return found;
}

static Json read(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("missing " + file.string());
    return Json::parse(in, nullptr, true, true);
}

const Json& settings(std::string_view name) {
    // Filled at the first call; a missing or broken file throws, and the next call tries again.
    // References given out stay valid, since the map never changes afterwards.
    static const std::map<std::string, Json, std::less<>> all = [] {
        std::map<std::string, Json, std::less<>> read_;
        for (auto& file : std::filesystem::directory_iterator(folder()))
            if (file.path().extension() == ".json") read_[file.path().stem()] = read(file.path());
        read_["login-calendar"] = read(assetPath("login-calendar.json"));  // phones show the same
        return read_;
    }();
    return all.at(std::string(name));
}

std::string formerly(std::string_view kind) { return "former " + std::string(kind); }
Json findEver(Books& books, std::string_view kind, const std::string& id) {
    const Json record = books.find(kind, id);
    return record.is_null() ? books.find(formerly(kind), id) : record;
}
Json needEver(Books& books, std::string_view kind, const std::string& id) {
    const Json record = findEver(books, kind, id);
    return record.is_null() ? books.need(kind, id) : record;
}

void stock(Books& books) {
    static const std::map<std::string, Json> all = [] {
        std::map<std::string, Json> read_;
        for (auto& file : std::filesystem::directory_iterator(folder() / "records"))
            read_[file.path().stem()] = read(file.path());
        return read_;
    }();
    for (auto& [kind, list] : all) {
        // The old rows move away before the list comes in, so a record that is still shipped meets
        // no earlier row of its own under this kind.
        books.base.run("UPDATE OR REPLACE records SET kind = ? WHERE kind = ?", formerly(kind), kind);
        for (Json record : list) {
            for (auto* date : {"created_at", "updated_at"})
                if (!record.contains(date)) record[date] = books.timeText();
            books.base.run("INSERT INTO records VALUES (?, ?, '', ?)", kind, record["_id"].get<std::string>(),
                           record.dump());
            // What is shipped again must not stand under both kinds.
            books.remove(formerly(kind), record["_id"].get<std::string>());
        }
    }
}
