#include "client/core/Asking.h"

#include <algorithm>

#include "client/core/OV_Config.h"
#include "client/ui/Notices.h"

static constexpr double longestPause = 10;

void tellIfUnanswered(const WebRequest& reply) {
    if (reply.responseCode == 0) Notices::Toast("ID_NoInternetConnection");
}

Task<> pause(double seconds) {
    auto waiting = answer<bool>([&](auto done) { the<OV_Config>().callLater(seconds, [done] { done(true); }); });
    co_await waiting;
}

Task<WebRequest> untilAnswered(std::function<Task<WebRequest>()> ask, int tries) {
    for (double seconds = 1;; seconds = std::min(seconds * 2, longestPause)) {
        auto asking = ask();
        const WebRequest reply = co_await std::move(asking);
        if (isAnswered(reply) || --tries < 1) co_return reply;
        auto waiting = pause(seconds);
        co_await std::move(waiting);
    }
}
