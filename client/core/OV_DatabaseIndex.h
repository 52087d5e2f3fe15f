#pragma once
#include "client/core/OV_Resource.h"

// Asks the back-end to build the indexes of its database, one area at a time.
class OV_DatabaseIndex : public OV_Resource {
public:
    static Task<WebRequest> BuildPlatformIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildDashboardIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildApplicationBasicIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildApplicationMultiplayerIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildApplicationCompetitionIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildApplicationMultimediaIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildGameIndexes(RequestCallback callback, bool bShowErrorToast);
    static Task<WebRequest> BuildEducationIndexes(RequestCallback callback, bool bShowErrorToast);
};
