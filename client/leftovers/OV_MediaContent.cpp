/*
 * Builds GET requests for video and audio groups and contents, and reads and writes the two fields
 * that the four classes share. Both media follow one pattern: a paged list, the details of one
 * item by its id, and for contents also a list limited to one group. Lists pass the caller's
 * Paging on, while details pass {} in its place.
 */
#include "client/leftovers/OV_MediaContent.h"

#include "client/core/Fields.h"

void OV_MediaGroup::SetData(const Json& data) { readFields(data, "slug", slug, "index", index); }

// dump(2) indents by two spaces, and it throws if slug is not valid UTF-8.
std::string OV_MediaGroup::toJson() const { return Json{{"slug", slug}, {"index", index}}.dump(2); }

Task<WebRequest> OV_VideoGroup::GetVideoGroups(Paging list) {
    return request("GetVideoGroups").get("/video_groups", list, {});
}
Task<WebRequest> OV_VideoGroup::GetVideoGroupDetails(std::string video_group_id) {
    return request("GetVideoGroupDetails").get(path("/video_groups/{}", video_group_id), {}, {});
}

Task<WebRequest> OV_VideoContent::GetVideoContents(Paging list) {
    return request("GetVideoContents").get("/video_contents", list, {});
}
Task<WebRequest> OV_VideoContent::GetVideoContentsFromGroup(std::string video_group_id, Paging list) {
    // The id in this path names a group, whereas the one in GetVideoContentDetails names a single
    // content.
    return request("GetVideoContentsFromGroup").get(path("/video_contents/video_groups/{}", video_group_id), list, {});
}
Task<WebRequest> OV_VideoContent::GetVideoContentDetails(std::string video_content_id) {
    return request("GetVideoContentDetails").get(path("/video_contents/{}", video_content_id), {}, {});
}

Task<WebRequest> OV_AudioGroup::GetAudioGroups(Paging list) {
    return request("GetAudioGroups").get("/audio_groups", list, {});
}
Task<WebRequest> OV_AudioGroup::GetAudioGroupDetails(std::string audio_group_id) {
    return request("GetAudioGroupDetails").get(path("/audio_groups/{}", audio_group_id), {}, {});
}

Task<WebRequest> OV_AudioContent::GetAudioContents(Paging list) {
    return request("GetAudioContents").get("/audio_contents", list, {});
}
Task<WebRequest> OV_AudioContent::GetAudioContentsFromGroup(std::string audio_group_id, Paging list) {
    return request("GetAudioContentsFromGroup").get(path("/audio_contents/audio_groups/{}", audio_group_id), list, {});
}
Task<WebRequest> OV_AudioContent::GetAudioContentDetails(std::string audio_content_id) {
    return request("GetAudioContentDetails").get(path("/audio_contents/{}", audio_content_id), {}, {});
}
