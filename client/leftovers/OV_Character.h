/*
 * Declares two kinds of purchasable or addable content, each filled from JSON through SetData and
 * each with static calls to the back-end. The calls return tasks that yield the finished request,
 * not parsed objects, so a caller builds these from the reply.
 */
#pragma once
#include "client/core/OV_Resource.h"

// A figure to buy, whose looks are downloaded. No screen offers any.
class OV_Character : public OV_Resource {
public:
    OV_Character() = default;
    // SetData runs in the body, after the members have their defaults, which would otherwise
    // overwrite what it read. A virtual call in a constructor stays in this class: a subclass that
    // overrides SetData must call it from its own constructor.
    explicit OV_Character(const Json& data) { SetData(data); }
    // For a known address and version: the other fields keep their defaults, and content_urls
    // stays empty.
    OV_Character(std::string url, std::int32_t bundleVersion) : content_url(std::move(url)), version(bundleVersion) {}
    void SetData(const Json& data) override;

    std::string toJson() const;

    std::string slug, type, file_name;
    std::string content_url;  // for a phone
    // Start as empty objects rather than null, so a lookup before SetData meets an object.
    Json images = Json::object(), content_urls = Json::object();
    std::int32_t index = 0, version = 0, credits = 0, gems = 0;

    // Without a Reply the call has no callback or busy sign, yet a failure still shows its toast.
    static Task<WebRequest> GetCharacters(Paging list, Reply to = {});
    static Task<WebRequest> GetAllMyCharacters(Paging list, Reply to = {});
    static Task<WebRequest> BuyCharacter(std::string character_id, Reasons why, std::string type, Reply to = {});
    static Task<WebRequest> IncreaseCharacterCustomData(std::string character_id, std::string type, std::int32_t amount,
                                                        Reply to = {});
};

// Content of any kind that a player can add to the app.
class OV_DownloadableContent : public OV_Resource {
public:
    OV_DownloadableContent() = default;
    explicit OV_DownloadableContent(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    std::string content_id, file_name, type, secondary_type, slug, link, extension;
    std::string content_url;  // for a phone
    Json images = Json::object(), content_urls = Json::object();
    std::int32_t version = 0, credits = 0, gems = 0, coins = 0;

    static Task<WebRequest> GetDownloadableContents(Paging list);
    static Task<WebRequest> GetAllMyDownloadableContents(Paging list);
    static Task<WebRequest> AddDownloadableContent(std::string downloadable_content_id);
    static Task<WebRequest> RemoveDownloadableContent(std::string downloadable_content_id);
};
