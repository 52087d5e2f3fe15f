/*
 * Fetches a page as plain text for a game without a browser, and strips the markup from it.
 */
#include "engine/device/page.h"

#include <memory>

#include "engine/scene/client.h"
#include "engine/web/web.h"

void PageReader::load(const std::string& address) {
    WebRequest request;
    request.url = address;
    // The page may be closed before the answer comes.
    client().web->send(std::move(request), [open = std::weak_ptr(open_)](const WebRequest& reply) {
        // The lock fails once the page is freed, because open_ goes with it; the reply is then
        // dropped.
        if (auto page = open.lock(); page && (*page)->onFinished) (*page)->onFinished(reply.text);
    });
}

// A closing tag ends a line, but never twice in a row: "<p>Hi</p><b>x</b>" gives "Hi" and "x" on
// two lines. Entities such as &amp; stay as they are.
std::string readableText(const std::string& html) {
    std::string text;
    bool inTag = false;
    for (std::size_t i = 0; i < html.size(); ++i) {
        if (html[i] == '<') {
            inTag = true;
            if (html.compare(i, 2, "</") == 0 && !text.empty() && text.back() != '\n') text += '\n';
        } else if (html[i] == '>') {
            inTag = false;
        } else if (!inTag) {
            text += html[i];
        }
    }
    while (!text.empty() && text.back() == '\n') text.pop_back();
    return text;
}
