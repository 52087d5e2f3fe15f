#pragma once
#include "client/core/OV_Resource.h"

// Another game of the studio.
class OV_Game : public OV_Resource {
public:
    OV_Game() = default;
    explicit OV_Game(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string Title() const;
    std::string DescriptionShort() const;
    std::string DescriptionLong() const;
    std::string GetDownloadLink() const;
    bool IsInstalled() const;  // also when there is nothing to download

    Json desc_short = Json::object(), desc_long = Json::object(), images = Json::object(), store_links = Json::object();
    std::string bundle_id;
    Json screenshot_urls = Json::array();
    std::chrono::system_clock::time_point released_date;

    // Sends nothing; the callback never runs.
    static Json GetGames(std::string app_ids, std::string order_by, int order, int page_index, int count_per_page,
                         Reply to = {});
};
