#pragma once
#include <limits>

#include "client/core/Request.h"

// Without an answer a request may have been carried out or not; the end of a session says nothing of it.
inline bool isAnswered(const WebRequest& reply) {
    const auto code = reply.responseCode;
    return code == 200 || (code >= 400 && code < 500 && code != 401);
}

// Says that there is no connection when nothing came. Of a refusal the request tells by itself.
void tellIfUnanswered(const WebRequest& reply);

// Asks again, with growing pauses, until there is an answer, and tells the player when none comes. For what carries a
// number: the back-end carries it out once. An errand is his who began it: while another is signed in, or nobody,
// nothing is sent. After so many seconds the last reply has to do.
//     auto charging = untilAnswered([=] { return OV_Player::AddValues("me", {"buy", "", "", number}, "gems", -5); });
Task<WebRequest> untilAnswered(std::function<Task<WebRequest>()> ask,
                               double patience = std::numeric_limits<double>::infinity());
Task<> pause(double seconds);
