#pragma once
#include <string>
#include <utility>

#include "engine/storage/json.h"

// What every list request sends:  get("/gifts", page, ...)
struct Paging {
    std::string order_by, order;
    int page_index, count_per_page;
    std::string fields;  // names with commas between them; empty: all

    operator Json() const {
        return {{"order_by", order_by},
                {"order", order},
                {"page_index", page_index},
                {"count_per_page", count_per_page},
                {"fields", fields}};
    }
    Json with(const Json& more) const {
        Json query = *this;
        query.update(more);
        return query;
    }
};
