#include "client/core/OV_DatabaseIndex.h"

Task<WebRequest> OV_DatabaseIndex::BuildPlatformIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildPlatformIndexes").post("/indexes/platform", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildDashboardIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildDashboardIndexes").post("/indexes/dashboard", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationBasicIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildApplicationBasicIndexes").post("/indexes/application/basic", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationMultiplayerIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildApplicationMultiplayerIndexes")
        .post("/indexes/application/multiplayer", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationCompetitionIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildApplicationCompetitionIndexes")
        .post("/indexes/application/competition", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationMultimediaIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildApplicationMultimediaIndexes")
        .post("/indexes/application/multimedia", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildGameIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildGameIndexes").post("/indexes/application/game", {}, callback, bShowErrorToast);
}
Task<WebRequest> OV_DatabaseIndex::BuildEducationIndexes(RequestCallback callback, bool bShowErrorToast) {
    return request("BuildEducationIndexes").post("/indexes/application/education", {}, callback, bShowErrorToast);
}
