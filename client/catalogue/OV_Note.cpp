/*
 * Reads a news note, writes it as JSON and requests pages of notes.
 */
#include "client/catalogue/OV_Note.h"

#include "client/core/Fields.h"

void OV_Note::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "images", images);
}

std::string OV_Note::toJson() const {
    // The qualifier is needed, as a bare toJson would find this member instead.
    return OV_Extensions::toJson({{"slug", slug}, {"title", title}, {"description", description}});
}

Task<WebRequest> OV_Note::GetNotes(Paging page, Reply to) { return request("GetNotes").get("/notes", page, to); }
