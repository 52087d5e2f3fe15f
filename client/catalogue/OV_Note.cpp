#include "client/catalogue/OV_Note.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_Note::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "images", images);
}

std::string OV_Note::toJson() const {
    return OV_Extensions::toJson({{"slug", slug}, {"title", title}, {"description", description}});
}

Task<WebRequest> OV_Note::GetNotes(std::string order_by, std::string order, int page_index, int count_per_page,
                                   std::string fields, RequestCallback callback, bool bShowErrorToast) {
    return request("GetNotes")
        .get("/notes", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}
