/*
 * Types for grouped videos and sounds, all built on one base that reads and prints slug and index.
 * An object is made from JSON through that base's SetData, while the static requests need no
 * object and return a Task.
 */
#pragma once
#include "client/core/OV_Resource.h"

// Videos and sounds that the back-end keeps in groups. No screen shows them.
class OV_MediaGroup : public OV_Resource {
public:
    // None of the four classes below overrides this, so their JSON constructors read what
    // OV_MediaGroup reads.
    void SetData(const Json& data) override;
    std::string toJson() const;

    std::string slug;
    std::int32_t index = 0;
};

class OV_VideoGroup : public OV_MediaGroup {
public:
    OV_VideoGroup() = default;
    // A virtual call in a constructor stops at the class being built, so an override in a class
    // derived from this one would not run from here.
    explicit OV_VideoGroup(const Json& data) { SetData(data); }

    static Task<WebRequest> GetVideoGroups(Paging list);
    static Task<WebRequest> GetVideoGroupDetails(std::string video_group_id);
};

class OV_VideoContent : public OV_MediaGroup {
public:
    OV_VideoContent() = default;
    explicit OV_VideoContent(const Json& data) { SetData(data); }

    std::string video_group_id, lyrics;
    // These start as an empty object and an empty array instead of null, so their kind is right
    // before anything is filled in.
    Json video_group = Json::object(), videos = Json::array();

    static Task<WebRequest> GetVideoContents(Paging list);
    static Task<WebRequest> GetVideoContentsFromGroup(std::string video_group_id, Paging list);
    static Task<WebRequest> GetVideoContentDetails(std::string video_content_id);
};

class OV_AudioGroup : public OV_MediaGroup {
public:
    OV_AudioGroup() = default;
    explicit OV_AudioGroup(const Json& data) { SetData(data); }

    static Task<WebRequest> GetAudioGroups(Paging list);
    static Task<WebRequest> GetAudioGroupDetails(std::string audio_group_id);
};

class OV_AudioContent : public OV_MediaGroup {
public:
    OV_AudioContent() = default;
    explicit OV_AudioContent(const Json& data) { SetData(data); }

    std::string audio_group_id, lyrics;
    Json audio_group = Json::object(), audios = Json::array();

    static Task<WebRequest> GetAudioContents(Paging list);
    static Task<WebRequest> GetAudioContentsFromGroup(std::string audio_group_id, Paging list);
    static Task<WebRequest> GetAudioContentDetails(std::string audio_content_id);
};
