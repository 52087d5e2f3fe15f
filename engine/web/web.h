#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/time/task.h"

// What is asked, and, once it is finished, what came of it.
struct WebRequest {
    using Headers = std::vector<std::pair<std::string, std::string>>;

    std::string method = "GET";
    std::string url;
    Headers headers;
    std::string body;

    long responseCode = 0;  // 0: no reply arrived
    std::string text;       // the reply's body
    std::string error;      // why there was none

    void setHeader(const std::string& name, std::string value);  // in place of one of the same name
};

// The client's way to the net. Answers come on the client's thread, within `poll`.
class Web {
public:
    using Done = std::function<void(WebRequest)>;
    virtual ~Web() = default;
    virtual void send(WebRequest, Done) = 0;
    virtual void poll() = 0;
};

Task<WebRequest> fetch(WebRequest);
