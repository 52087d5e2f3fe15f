#include "online/backend/BackEndDoor.h"

#include <httplib.h>

#include <algorithm>
#include <stdexcept>
#include <thread>

static constexpr std::size_t longestBody = 256 * 1024;

struct BackEndDoor::Inside {
    httplib::Server server;
    int port = 0;
    std::thread thread;
};

BackEndDoor::BackEndDoor(const std::string& address, int port, std::function<BackEnd::Answer(const WebRequest&)> answer)
    : inside_(std::make_unique<Inside>()) {
    auto& server = inside_->server;
    // The library's own choice would share the port with whoever listens there already.
    server.set_socket_options([](int socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    server.set_payload_max_length(longestBody);
    server.set_read_timeout(std::chrono::seconds(5));
    server.set_write_timeout(std::chrono::seconds(5));
    const auto pass = [answer = std::move(answer)](const httplib::Request& asked, httplib::Response& reply) {
        WebRequest request{asked.method, "http://" + asked.get_header_value("Host") + asked.target, {}, asked.body};
        for (auto& [key, value] : asked.headers) {
            std::string name = key;
            std::transform(name.begin(), name.end(), name.begin(),
                           [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
            request.headers.emplace_back(std::move(name), value);
        }
        const auto given = answer(request);
        reply.status = given.status;
        reply.set_content(given.body, given.status != 200                 ? "text/plain; charset=utf-8"
                                      : given.body.starts_with("\x89PNG") ? "image/png"
                                      : given.body.starts_with("<html>")  ? "text/html; charset=utf-8"
                                                                          : "application/json");
    };
    server.Get(".*", pass);
    server.Post(".*", pass);

    inside_->port = port ? (server.bind_to_port(address, port) ? port : -1) : server.bind_to_any_port(address);
    if (inside_->port <= 0) throw std::runtime_error("cannot listen on " + address + ":" + std::to_string(port));
    inside_->thread = std::thread([this] { inside_->server.listen_after_bind(); });
    while (!server.is_running())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));  // else stop() comes too early
}

BackEndDoor::~BackEndDoor() {
    inside_->server.stop();
    inside_->thread.join();
}

int BackEndDoor::port() const { return inside_->port; }
