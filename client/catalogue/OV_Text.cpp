/*
 * Reads a ready-made phrase, keeping the form for display apart from the form that is sent, and
 * lists all phrases.
 */
#include "client/catalogue/OV_Text.h"

#include "client/core/Fields.h"
#include "client/text/OV_CodeConverter.h"

void OV_Text::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // Must precede the next line, which overwrites the base's localised_title.
    processed_localised_text = localised_title;
    localised_title = OV_Utility::ParseString(title, languageCode);  // unshaped: this is what is sent
    title_zawgyi = OV_Utility::ParseString(data, "title_zawgyi");
    // Needs the unshaped text set above, and runs only if the data brings no Zawgyi title.
    if (title_zawgyi.empty()) title_zawgyi = OV_CodeConverter::ConvertUnicodeToZawgyi(localised_title);
}

std::string OV_Text::toJson() const {
    return OV_Extensions::toJson({{"slug", slug}, {"title", localised_title}, {"title_zawgyi", title_zawgyi}});
}

Task<WebRequest> OV_Text::GetAllTexts(Paging page, Reply to) { return request("GetAllTexts").get("/texts", page, to); }
