#pragma once
#include <chrono>
#include <string_view>

// Times a request for the log.
class OV_Profiler {
public:
    static OV_Profiler startRecordTime(bool bForceDebug) { return OV_Profiler(bForceDebug); }
    explicit OV_Profiler(bool bForceDebug = false);
    void ResetRecordTime();
    // Writes the label and the whole milliseconds, when request profiling is on or this one is forced. Runs on.
    void EndRecordTime(std::string_view label) const;

private:
    std::chrono::steady_clock::time_point timeStampBefore;
    bool bForceDebug;
};
