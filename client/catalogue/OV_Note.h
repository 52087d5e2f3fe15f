/*
 * Holds a news record, with a slug and pictures beside the base fields, and declares the request
 * for more.
 */
#pragma once
#include "client/core/OV_Resource.h"

// News from the studio.
class OV_Note : public OV_Resource {
public:
    OV_Note() = default;
    explicit OV_Note(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string toJson() const;

    std::string slug;
    Json images = Json::object();

    static Task<WebRequest> GetNotes(Paging page, Reply to = {});
};
