#include "client/catalogue/OV_Gift.h"

#include "client/core/Fields.h"

void OV_Gift::SetData(const Json& data) {
    OV_Resource::SetData(data);
    readFields(data, "app_id", app_id, "user_id", user_id, "player_id", player_id, "name", name, "type", type,
               "gift_code", gift_code, "icon", icon, "application", application, "amount", amount, "usd", usd,
               "required_credits", required_credits);
}

void OV_Gift::RequestManualGift(std::string, int, std::string, int, bool, Reply) {}
void OV_Gift::RequestGiftFromMoneyPoints(std::string, int, std::string, int, Reply) {}
void OV_Gift::RequestGift(std::string, int, int, Reply) {}
void OV_Gift::ExchangeWithBillPoints(std::string, int, int, Reply) {}
void OV_Gift::GetUserGifts(int, int, Reply) {}
void OV_Gift::GetPlayerGifts(int, int, Reply) {}
void OV_Gift::GetGiftBrief(Reply) {}

void ContentInfo::SetData(const Json& data) {
    ChapterNum = static_cast<std::int32_t>(OV_Utility::ParseDouble(data, "chapter_num"));
    LessonNum = static_cast<std::int32_t>(OV_Utility::ParseDouble(data, "lesson_num"));
    readFields(data, "content_id", ContentID, "text_id", TextID, "title", Title, "content_eng", ContentEng,
               "content_mm", ContentMM);
}
