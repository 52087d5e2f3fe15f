#pragma once
#include <map>
#include <optional>
#include <random>
#include <string>

#include "engine/web/web.h"
#include "online/backend/BackEnd.h"

// What can happen to a request for money on its way. Each kind of payment, by its reasons, meets each of them in turn.
class Payments {
public:
    Payments(BackEnd& backEnd, unsigned seed) : backEnd_(backEnd), chance_(seed) {}

    // What its sender gets in place of the back-end's own answer.
    std::optional<BackEnd::Answer> meets(int client, const WebRequest&);
    std::string told();  // what has happened since the last time, or ""
    std::string counts() const;

    bool disturbed = true;

private:
    enum Trouble { AnswerLost, NeverArrived, Failed, Troubles };
    struct Kind {
        int seen = 0, next = 2;  // the number of the request that meets the next trouble
        int met = 0;
        int again = 0, client = 0;  // what meets one may meet it again when it is repeated
    };

    BackEnd& backEnd_;
    std::mt19937 chance_;
    std::map<std::string, Kind> kinds_;
    std::string told_;
};
