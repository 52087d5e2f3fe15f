#pragma once
#include "client/core/OV_Resource.h"

// Asks the back-end to build the indexes of its database, one area at a time.
class OV_DatabaseIndex : public OV_Resource {
public:
    static Task<WebRequest> BuildPlatformIndexes(Reply to = {});
    static Task<WebRequest> BuildDashboardIndexes(Reply to = {});
    static Task<WebRequest> BuildApplicationBasicIndexes(Reply to = {});
    static Task<WebRequest> BuildApplicationMultiplayerIndexes(Reply to = {});
    static Task<WebRequest> BuildApplicationCompetitionIndexes(Reply to = {});
    static Task<WebRequest> BuildApplicationMultimediaIndexes(Reply to = {});
    static Task<WebRequest> BuildGameIndexes(Reply to = {});
    static Task<WebRequest> BuildEducationIndexes(Reply to = {});
};
