#include "client/core/Asking.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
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

Task<WebRequest> untilAnswered(std::function<Task<WebRequest>()> ask, double patience) {
    const std::string player = GlobalVariables::Player().my_id;
    const double latest = client().now() + patience;
    for (double seconds = 1;; seconds = std::min(seconds * 2, longestPause)) {
        WebRequest reply;
        if (GlobalVariables::Player().my_id == player && OV_User::LoggedIn()) {
            auto asking = ask();
            reply = co_await std::move(asking);
            if (seconds == 1) tellIfUnanswered(reply);
        }
        if (isAnswered(reply) || client().now() >= latest) co_return reply;
        auto waiting = pause(seconds);
        co_await std::move(waiting);
    }
}
