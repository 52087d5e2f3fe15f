#include "client/catalogue/OV_PlayerText.h"

#include "client/core/Fields.h"
#include "client/core/Paging.h"

void OV_PlayerText::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "title", localised_title, "title_zawgyi", title_zawgyi);
}

OV_Text OV_PlayerText::toText() const {
    OV_Text text;
    text.title = title;
    text.localised_title = localised_title;
    return text;
}
std::string OV_PlayerText::toJson() const {
    return OV_Extensions::toJson({{"slug", slug}, {"title", localised_title}, {"title_zawgyi", title_zawgyi}});
}

Task<WebRequest> OV_PlayerText::GetPlayerTexts(std::string order_by, std::string order, int page_index,
                                               int count_per_page, std::string fields, RequestCallback callback,
                                               bool bShowErrorToast) {
    return request("GetPlayerTexts")
        .get("/player_texts", Paging{order_by, order, page_index, count_per_page, fields}, callback, bShowErrorToast);
}

Task<WebRequest> OV_PlayerText::CreateNewPlayerText(std::string title, std::string title_zawgyi,
                                                    RequestCallback callback, bool bShowErrorToast) {
    return request("CreateNewText")
        .post("/player_texts", {{"title", title}, {"title_zawgyi", title_zawgyi}}, callback, bShowErrorToast);
}

Task<WebRequest> OV_PlayerText::UpdatePlayerText(std::string player_text_id, std::string title,
                                                 std::string title_zawgyi, RequestCallback callback,
                                                 bool bShowErrorToast) {
    return request("UpdatePlayerText")
        .post(path("/player_texts/{}/update", player_text_id), {{"title", title}, {"title_zawgyi", title_zawgyi}},
              callback, bShowErrorToast);
}

Task<WebRequest> OV_PlayerText::DeletePlayerText(std::string player_text_id, RequestCallback callback,
                                                 bool bShowErrorToast) {
    return request("DeletePlayerText")
        .post(path("/player_texts/{}/delete", player_text_id), {}, callback, bShowErrorToast);
}
