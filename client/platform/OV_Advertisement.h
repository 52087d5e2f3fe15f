#pragma once
#include "client/core/OV_Resource.h"

// An advertisement of the back-end's own campaigns, for another app.
class OV_Advertisement : public OV_Resource {
public:
    OV_Advertisement() = default;
    explicit OV_Advertisement(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string GetDownloadLink() const;
    bool IsInstalled() const;  // also when there is nothing to download

    Json desc_short = Json::object(), desc_long = Json::object();
    Json store_links = Json::object(), images = Json::object();
    std::string bundle_id;
    std::string localised_description_short;

    static Task<WebRequest> LoadAdvertisements(Paging page, Reply to = {});
    // Hands the advertisements for other apps to the ads manager, in a new order each time; without a reply those of
    // the last time.
    static Task<WebRequest> CacheAdvertisements(Paging page, Reply to = {});
    static Task<WebRequest> IncreaseInterstitialViewCount(std::string advertisement_id, Reply to = {});
    static Task<WebRequest> IncreaseInterstitialClickCount(std::string advertisement_id, Reply to = {});
    static Task<WebRequest> IncreaseAdvertisementViewCount(std::string advertisement_id, Reply to = {});
    static Task<WebRequest> IncreaseAdvertisementlClickCount(std::string advertisement_id, Reply to = {});

private:
    static Task<> callbackAdvertisements(WebRequest reply);
};

// Several advertisements under one name. Nothing reads any.
class OV_Campaign : public OV_Resource {
public:
    OV_Campaign() = default;
    explicit OV_Campaign(const Json& table) { SetDataFromTable(table); }
    void SetDataFromTable(const Json& table) override;

    std::string title, campaign_id, campaign_key;
    Json advertisements = Json::array();
};
