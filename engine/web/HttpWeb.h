#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/web/web.h"

// The net itself: HTTP and HTTPS with certificates checked, and nothing else. One attempt; who does not take
// the call within 10 s, or is silent for 15, is given up. A request with headers of its own follows no redirection:
// they may name the person.
class HttpWeb : public Web {
public:
    // `neighbour`: a host of one's own network. Whoever has a proxy for the net calls it without.
    explicit HttpWeb(std::string neighbour = {});
    ~HttpWeb() override;
    void send(WebRequest, Done) override;
    void poll() override;

    static constexpr std::size_t largestReply = 32 << 20;

private:
    struct Transfer;
    std::string neighbour_;
    void* all_;  // curl's own handles
    std::map<void*, std::unique_ptr<Transfer>> transfers_;
    std::vector<std::unique_ptr<Transfer>> refused_;
};
