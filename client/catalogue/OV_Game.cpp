/*
 * Reads a game's record, picks its texts by language and finds its download link and whether it is
 * installed. SetData must run first, as it adds the Zawgyi texts that the getters look up.
 * Language follows the player's setting, but the edition follows the country of the network, so
 * the two can differ.
 */
#include "client/catalogue/OV_Game.h"

#include "client/core/Fields.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/text/Localisation.h"
#include "client/text/OV_CodeConverter.h"

void OV_Game::SetData(const Json& data) {
    readFields(data, "title", title, "desc_short", desc_short, "desc_long", desc_long, "images", images, "store_links",
               store_links, "bundle_id", bundle_id, "screenshot_urls", screenshot_urls, "released_date", released_date);
    // A text with an "mm" entry gains a "zawgyi" one converted from it; a text without "mm" stays
    // as it was.
    for (auto* texts : {&title, &desc_short, &desc_long})
        if (texts->contains("mm"))
            (*texts)["zawgyi"] = OV_CodeConverter::ConvertUnicodeToZawgyi(OV_Utility::ParseString(*texts, "mm"));
}

static std::string inLanguage(const Json& texts) {
    auto* localisation = Localisation::instance();
    // Without a Localisation instance the text is the English one.
    const bool myanmar = localisation && localisation->curLanguage == ELanguage::Myanmar;
    return OV_Utility::ParseString(texts, myanmar ? "zawgyi" : "en");
}
std::string OV_Game::Title() const { return inLanguage(title); }
std::string OV_Game::DescriptionShort() const { return inLanguage(desc_short); }
std::string OV_Game::DescriptionLong() const { return inLanguage(desc_long); }

// The edition for Myanmar has an id of its own.
static std::string edition() { return OV_NativeWrapper::NetworkCountryISO() == "mm" ? "M" : ""; }
std::string OV_Game::GetDownloadLink() const {
    const std::string link = OV_Utility::ParseString(store_links, "playstore");
    // An empty link stays empty, since a lone "M" would pass for a link in IsInstalled(). In
    // Myanmar a link ending in "abc" ends in "abcM".
    return link.empty() ? link : link + edition();
}
bool OV_Game::IsInstalled() const {
    // The phone is asked only if there is a link, and for the same edition that the link leads to.
    return GetDownloadLink().empty() || OV_NativeWrapper::IsAppInstalled(bundle_id + edition());
}

Json OV_Game::GetGames(std::string app_ids, std::string order_by, int order, int page_index, int count_per_page,
                       Reply) {
    Json own = {
        {"order_by", order_by}, {"order", order}, {"page_index", page_index}, {"count_per_page", count_per_page}};
    // An empty list of ids is left out of the parameters.
    if (!app_ids.empty()) own["app_ids"] = app_ids;
    return unsent(own);
}
