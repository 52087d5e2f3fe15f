/*
 * Converts the player's own phrases between the back-end's JSON and the object, and builds the
 * requests that list, create, change and delete them. The text is stored under the key "title" but
 * held in localised_title, both on the way in and on the way out.
 */
#include "client/catalogue/OV_PlayerText.h"

#include "client/core/Fields.h"

void OV_PlayerText::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // Comes after the base's SetData, so that the string under "title" has the last word on
    // localised_title.
    readFields(data, "slug", slug, "title", localised_title, "title_zawgyi", title_zawgyi);
}

// Copies the two titles alone; slug, title_zawgyi and processed_localised_text of the result stay
// empty.
OV_Text OV_PlayerText::toText() const {
    OV_Text text;
    text.title = title;
    text.localised_title = localised_title;
    return text;
}
std::string OV_PlayerText::toJson() const {
    return OV_Extensions::toJson({{"slug", slug}, {"title", localised_title}, {"title_zawgyi", title_zawgyi}});
}

Task<WebRequest> OV_PlayerText::GetPlayerTexts(Paging page, Reply to) {
    return request("GetPlayerTexts").get("/player_texts", page, to);
}

Task<WebRequest> OV_PlayerText::CreateNewPlayerText(std::string title, std::string title_zawgyi, Reply to) {
    // The name given to the request is "CreateNewText", which differs from the method's.
    return request("CreateNewText").post("/player_texts", {{"title", title}, {"title_zawgyi", title_zawgyi}}, to);
}

Task<WebRequest> OV_PlayerText::UpdatePlayerText(std::string player_text_id, std::string title,
                                                 std::string title_zawgyi, Reply to) {
    return request("UpdatePlayerText")
        .post(path("/player_texts/{}/update", player_text_id), {{"title", title}, {"title_zawgyi", title_zawgyi}}, to);
}

Task<WebRequest> OV_PlayerText::DeletePlayerText(std::string player_text_id, Reply to) {
    return request("DeletePlayerText").post(path("/player_texts/{}/delete", player_text_id), {}, to);
}
