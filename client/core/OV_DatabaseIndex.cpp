/*
 * Sends one POST for each area of indexes and returns its task. Platform and dashboard lie
 * directly under /indexes, the other six under /indexes/application. The calls share no state and
 * do not wait for one another; a caller who needs an order has to await each task, and learns the
 * outcome from it or from the Reply.
 */
#include "client/core/OV_DatabaseIndex.h"

Task<WebRequest> OV_DatabaseIndex::BuildPlatformIndexes(Reply to) {
    return request("BuildPlatformIndexes").post("/indexes/platform", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildDashboardIndexes(Reply to) {
    return request("BuildDashboardIndexes").post("/indexes/dashboard", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationBasicIndexes(Reply to) {
    return request("BuildApplicationBasicIndexes").post("/indexes/application/basic", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationMultiplayerIndexes(Reply to) {
    return request("BuildApplicationMultiplayerIndexes").post("/indexes/application/multiplayer", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationCompetitionIndexes(Reply to) {
    return request("BuildApplicationCompetitionIndexes").post("/indexes/application/competition", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildApplicationMultimediaIndexes(Reply to) {
    return request("BuildApplicationMultimediaIndexes").post("/indexes/application/multimedia", {}, to);
}
// This and the education call also post below /indexes/application, though their names do not say
// so.
Task<WebRequest> OV_DatabaseIndex::BuildGameIndexes(Reply to) {
    return request("BuildGameIndexes").post("/indexes/application/game", {}, to);
}
Task<WebRequest> OV_DatabaseIndex::BuildEducationIndexes(Reply to) {
    return request("BuildEducationIndexes").post("/indexes/application/education", {}, to);
}
