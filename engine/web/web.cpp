/*
 * Lets a coroutine await what Web::send reports through a callback; a missing Web is told in
 * `error`, not thrown.
 */
#include "engine/web/web.h"

#include "engine/scene/client.h"

void WebRequest::setHeader(const std::string& name, std::string value) {
    // Upper and lower case differ here: `Accept` and `accept` would both stay.
    for (auto& [key, old] : headers)
        if (key == name) {
            old = std::move(value);
            return;
        }
    headers.emplace_back(name, std::move(value));
}

Task<WebRequest> fetch(WebRequest request) {
    if (!client().web) {
        request.error = "There is no way to the net.";
        co_return request;
    }
    answer<WebRequest> reply([&](auto done) { client().web->send(std::move(request), std::move(done)); });
    co_return co_await reply;
}
