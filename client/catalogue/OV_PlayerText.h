/*
 * Declares a phrase that can be filled from JSON, turned into an OV_Text or written back as JSON
 * text, with the requests that manage such phrases on the back-end.
 */
#pragma once
#include "client/catalogue/OV_Text.h"

// A phrase that the player wrote for himself. Its Unicode text is localised_title.
class OV_PlayerText : public OV_Resource {
public:
    OV_PlayerText() = default;
    // While a constructor runs, the virtual call reaches this class's SetData, not one of a
    // derived class.
    explicit OV_PlayerText(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    OV_Text toText() const;
    std::string toJson() const;

    std::string slug, title_zawgyi;

    static Task<WebRequest> GetPlayerTexts(Paging page, Reply to = {});
    static Task<WebRequest> CreateNewPlayerText(std::string title, std::string title_zawgyi, Reply to = {});
    static Task<WebRequest> UpdatePlayerText(std::string player_text_id, std::string title, std::string title_zawgyi,
                                             Reply to = {});
    static Task<WebRequest> DeletePlayerText(std::string player_text_id, Reply to = {});
};
