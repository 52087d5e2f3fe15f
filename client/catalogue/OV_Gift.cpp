/*
 * Reads gifts and lesson contents from JSON, and builds the parameters of the gift requests. Each
 * request method hands its arguments to unsent() under their own names and returns the result at
 * once, leaving its Reply unused. ContentInfo stands apart from the gifts and shares only the JSON
 * helpers with them.
 */
#include "client/catalogue/OV_Gift.h"

#include "client/core/Fields.h"

void OV_Gift::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "app_id", app_id, "user_id", user_id, "player_id", player_id, "name", name, "type", type,
               "gift_code", gift_code, "icon", icon, "application", application, "amount", amount, "usd", usd,
               "required_credits", required_credits);
}

Json OV_Gift::RequestManualGift(std::string type, int amount, std::string ph_no, int required_credits,
                                bool is_bill_point, Reply) {
    // The flag travels as the text "true" or "false", not as a JSON boolean, so a reader of this
    // JSON must compare strings.
    return unsent({{"type", type},
                   {"amount", amount},
                   {"ph_no", ph_no},
                   {"required_credits", required_credits},
                   {"is_bill_point", is_bill_point ? "true" : "false"}});
}
Json OV_Gift::RequestGiftFromMoneyPoints(std::string type, int amount, std::string ph_no, int required_credits, Reply) {
    return unsent({{"type", type}, {"amount", amount}, {"ph_no", ph_no}, {"required_credits", required_credits}});
}
Json OV_Gift::RequestGift(std::string type, int amount, int required_credits, Reply) {
    return unsent({{"type", type}, {"amount", amount}, {"required_credits", required_credits}});
}
// The cost stands under "required_points" here, where the other exchanges use "required_credits".
Json OV_Gift::ExchangeWithBillPoints(std::string type, int amount, int required_points, Reply) {
    return unsent({{"type", type}, {"amount", amount}, {"required_points", required_points}});
}
Json OV_Gift::GetUserGifts(int page_index, int count_per_page, Reply) {
    return unsent({{"page_index", page_index}, {"count_per_page", count_per_page}});
}
// Gives the same parameters as GetUserGifts(), so the JSON alone doesn't tell the two apart.
Json OV_Gift::GetPlayerGifts(int page_index, int count_per_page, Reply) {
    return unsent({{"page_index", page_index}, {"count_per_page", count_per_page}});
}
// There is nothing to ask with, so an explicit empty object is passed.
Json OV_Gift::GetGiftBrief(Reply) { return unsent(Json::object()); }

void ContentInfo::SetData(const Json& data) {
    // Both numbers are read as doubles and then cut towards zero, so 3.0 becomes 3 and 2.9 becomes
    // 2.
    ChapterNum = static_cast<std::int32_t>(OV_Utility::ParseDouble(data, "chapter_num"));
    LessonNum = static_cast<std::int32_t>(OV_Utility::ParseDouble(data, "lesson_num"));
    readFields(data, "content_id", ContentID, "text_id", TextID, "title", Title, "content_eng", ContentEng,
               "content_mm", ContentMM);
}
