#pragma once
#include <string>

enum class VideoOutcome { Failed, Skipped, Finished };

class AdsListener {
public:
    virtual void adsReady(const std::string& placement) = 0;
    virtual void adsFailed(const std::string& message) = 0;
    virtual void adsStarted(const std::string& placement) = 0;
    virtual void adsFinished(const std::string& placement, VideoOutcome) = 0;

protected:
    ~AdsListener() = default;
};

// A service of video advertisements in named placements; its reports come between frames. A desktop has none.
class AdsService {
public:
    virtual ~AdsService() = default;
    virtual bool supported() const { return false; }
    virtual void open(const std::string& /*gameId*/, bool /*testMode*/, AdsListener&) {}
    virtual void close() {}  // nothing is told to the listener any more
    virtual void load(const std::string& /*placement*/) {}
    virtual bool ready(const std::string& /*placement*/) const { return false; }  // empty: the default placement
    virtual void show(const std::string& /*placement*/) {}
};
