/*
 * Measures the time since construction or the last reset and logs it on request.
 */
#include "client/core/OV_Profiler.h"

#include <fmt/format.h>

#include "client/core/GlobalVariables.h"

OV_Profiler::OV_Profiler(bool force) : bForceDebug(force) { ResetRecordTime(); }

void OV_Profiler::ResetRecordTime() { timeStampBefore = std::chrono::steady_clock::now(); }

void OV_Profiler::EndRecordTime(std::string_view label) const {
    if (!bForceDebug && !GlobalVariables::enableWebRequestProfiler) return;
    // The steady clock doesn't jump when the phone's time is changed.
    const auto elapsed = std::chrono::steady_clock::now() - timeStampBefore;
    // Dividing durations drops the fraction: 1.9 ms is logged as 1ms.
    client().log(fmt::format("{} : {}ms", label, elapsed / std::chrono::milliseconds(1)));
}
