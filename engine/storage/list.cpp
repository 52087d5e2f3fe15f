/*
 * Reads a JSON array; other content counts as damage, an empty text does not.
 */
#include "engine/storage/list.h"

#include "engine/storage/files.h"

Json readList(const std::string& path) {
    const std::string text = readFile(path);
    Json list = parseJson(text);
    if (list.is_array()) return list;
    if (!text.empty()) putAside(path);
    return Json::array();
}
