#pragma once
#include "client/core/OV_Resource.h"

// A ready-made phrase for the chat at a table, in every language.
class OV_Text : public OV_Resource {
public:
    OV_Text() = default;
    explicit OV_Text(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string toJson() const;

    std::string slug;                      // the back-end's is not read
    std::string processed_localised_text;  // as it is shown; localised_title is what is sent
    std::string title_zawgyi;

    static Task<WebRequest> GetAllTexts(Paging page, Reply to = {});
};
