/*
 * Reads characters and downloadable contents from the back-end's JSON and wraps the calls that
 * list, buy, add or remove them. Both types let the base class read its share first, then their
 * own fields, and finally pick the phone's address out of the map of addresses. The character
 * calls pass on the caller's Reply, while those for contents use an empty one and are followed by
 * awaiting the task.
 */
#include "client/leftovers/OV_Character.h"

#include "client/core/Fields.h"

void OV_Character::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "file_name", file_name, "images", images, "content_urls", content_urls,
               "index", index, "version", version, "credits", credits, "gems", gems);
    // Must follow the read above, which fills content_urls: from {"android": "a", "other": "b"} it
    // takes "a".
    readFields(content_urls, "android", content_url);
}

// Writes the one address chosen for the phone, not the whole map, and leaves the images out. So
// SetData does not get content_url back from this text, as it looks for content_urls.
std::string OV_Character::toJson() const {
    const Json all = {{"slug", slug},           {"type", type},
                      {"file_name", file_name}, {"content_url", content_url},
                      {"title", title},         {"description", description},
                      {"index", index},         {"version", version},
                      {"credits", credits},     {"gems", gems}};
    return all.dump(2);
}

Task<WebRequest> OV_Character::GetCharacters(Paging list, Reply to) {
    return request("GetCharacters").get("/characters", list, to);
}
Task<WebRequest> OV_Character::GetAllMyCharacters(Paging list, Reply to) {
    return request("GetAllMyCharacters").get("/characters/me", list, to);
}
Task<WebRequest> OV_Character::BuyCharacter(std::string character_id, Reasons why, std::string type, Reply to) {
    // The type is merged into the reasons, giving one flat body. A key that both had would take
    // the value given here.
    return request("BuyCharacter").post(path("/characters/{}/buy", character_id), why.with({{"type", type}}), to);
}
Task<WebRequest> OV_Character::IncreaseCharacterCustomData(std::string character_id, std::string type,
                                                           std::int32_t amount, Reply to) {
    // The type and the amount travel in the body, while the character is named by the path alone.
    return request("IncreaseCharacterCustomData")
        .post(path("/characters/{}/custom_data/value", character_id), {{"type", type}, {"amount", amount}}, to);
}

void OV_DownloadableContent::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "content_id", content_id, "version", version, "file_name", file_name, "type", type,
               "secondary_type", secondary_type, "slug", slug, "link", link, "extension", extension, "images", images,
               "content_urls", content_urls, "credits", credits, "gems", gems, "coins", coins);
    // As with characters, this depends on content_urls having been read just before.
    readFields(content_urls, "android", content_url);
}

Task<WebRequest> OV_DownloadableContent::GetDownloadableContents(Paging list) {
    return request("GetDownloadableContents").get("/downloadable_contents", list, {});
}
Task<WebRequest> OV_DownloadableContent::GetAllMyDownloadableContents(Paging list) {
    return request("GetAllMyDownloadableContents").get("/downloadable_contents/players", list, {});
}
Task<WebRequest> OV_DownloadableContent::AddDownloadableContent(std::string downloadable_content_id) {
    // The content is named by the path, so there is no body to send; removal works the same way.
    return request("BuyDownloadableContent")
        .postWithoutBody(path("/downloadable_contents/{}/me", downloadable_content_id), {});
}
Task<WebRequest> OV_DownloadableContent::RemoveDownloadableContent(std::string downloadable_content_id) {
    return request("BuyDownloadableContent")
        .postWithoutBody(path("/downloadable_contents/{}/me/remove", downloadable_content_id), {});
}
