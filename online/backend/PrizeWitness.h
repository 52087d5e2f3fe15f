#pragma once
#include <string>

// Whoever knows that somebody has watched a video, shared the game or invited others: the service of advertisements,
// the social network. Without one nothing is paid for it, and phones offer none of it.
class PrizeWitness {
public:
    struct Deed {
        std::string account;                   // whose it is
        std::string primary, secondary, note;  // the reason of the prize: "rewarded_video", "facebook_share" ...
        std::string number;                    // of the prize; each deed has one
    };
    virtual ~PrizeWitness() = default;
    virtual bool hasSeen(const Deed&) = 0;
};
