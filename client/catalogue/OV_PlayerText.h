#pragma once
#include "client/catalogue/OV_Text.h"

// A phrase that the player wrote for himself. Its Unicode text is localised_title.
class OV_PlayerText : public OV_Resource {
public:
    OV_PlayerText() = default;
    explicit OV_PlayerText(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    OV_Text toText() const;
    std::string toJson() const;

    std::string slug, title_zawgyi;

    static Task<WebRequest> GetPlayerTexts(std::string order_by, std::string order, int page_index, int count_per_page,
                                           std::string fields, RequestCallback callback = {},
                                           bool bShowErrorToast = true);
    static Task<WebRequest> CreateNewPlayerText(std::string title, std::string title_zawgyi,
                                                RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> UpdatePlayerText(std::string player_text_id, std::string title, std::string title_zawgyi,
                                             RequestCallback callback = {}, bool bShowErrorToast = true);
    static Task<WebRequest> DeletePlayerText(std::string player_text_id, RequestCallback callback = {},
                                             bool bShowErrorToast = true);
};
