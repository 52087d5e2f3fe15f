/*
 * Fills a look from its JSON record and asks the back-end for lists, purchases and gifts of looks.
 * SetData ends by choosing the content URL for the running platform, the one that toJson writes.
 * The requests are static, so they work from their arguments and not from a loaded look.
 */
#include "client/catalogue/OV_Avater.h"

#include "client/core/Fields.h"
#include "client/core/OV_Config.h"

void OV_Avater::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "slug", slug, "type", type, "file_name", file_name, "images", images, "content_urls", content_urls,
               "index", index, "version", version, "credits", credits, "gems", gems);
    // Must follow readFields, which fills the content_urls that are searched here.
    content_url = OV_Utility::ParseString(content_urls, OV_Config::Platform());
}

// SetData cannot restore everything from this text: it holds the chosen content_url instead of
// content_urls, and no images.
std::string OV_Avater::toJson() const {
    const Json all = {{"slug", slug},           {"type", type},
                      {"file_name", file_name}, {"content_url", content_url},
                      {"title", title},         {"description", description},
                      {"index", index},         {"version", version},
                      {"credits", credits},     {"gems", gems}};
    return all.dump(2);
}

Task<WebRequest> OV_Avater::GetAvaters(Paging page, Reply to) {
    return request("GetAvaters").get("/avaters", page, to);
}

Task<WebRequest> OV_Avater::GetAllMyAvaters(Paging page, Reply to) {
    return request("GetAllMyAvaters").get("/avaters/me", page, to);
}

Task<WebRequest> OV_Avater::BuyAvater(std::string avater_id, Reasons why, std::string type, Reply to,
                                      std::int64_t shownPrice) {
    // The price that the caller says was shown goes along; a caller who leaves it out sends 0.
    return request("BuyAvater")
        .post(path("/avaters/{}/buy", avater_id), why.with({{"type", type}, {"price", shownPrice}}), to);
}

Task<WebRequest> OV_Avater::SendAvaterAsGift(std::string avater_id, std::string other_player_id, Reply to) {
    return request("SendAvaterAsGift").postWithoutBody(path("/avaters/{}/gift/{}", avater_id, other_player_id), to);
}
