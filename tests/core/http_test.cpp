#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "engine/web/HttpWeb.h"

// A server on this machine, and one client of it.
class Http : public testing::Test {
protected:
    Http() {
        server.Get("/hello", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content("hello " + request.get_header_value("x-name"), "text/plain");
        });
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
            response.status = 403;
            response.set_content(request.body, request.get_header_value("Content-Type"));
        });
        server.Get("/huge", [](const httplib::Request&, httplib::Response& response) {
            response.set_content(std::string(HttpWeb::largestReply + 1, 'x'), "text/plain");
        });
        server.Get("/moved",
                   [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/hello"); });
        server.Get("/file", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("file:///etc/hostname");
        });
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
    }
    ~Http() override {
        server.stop();
        thread.join();
    }
    WebRequest ask(WebRequest request) {
        WebRequest reply;
        bool done = false;
        if (request.url.starts_with('/')) request.url = "http://127.0.0.1:" + std::to_string(port) + request.url;
        web.send(std::move(request), [&](WebRequest answer) {
            reply = std::move(answer);
            done = true;
        });
        for (int i = 0; i < 2000 && !done; ++i) {
            web.poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        EXPECT_TRUE(done);
        return reply;
    }
    httplib::Server server;
    int port;
    std::thread thread;
    HttpWeb web;
};

TEST_F(Http, CarriesRequestsAndAnswers) {
    EXPECT_EQ(ask({.url = "/hello", .headers = {{"x-name", "မောင်"}}}).text, "hello မောင်");
    const auto reply = ask(
        {.method = "POST", .url = "/echo", .headers = {{"Content-Type", "a/b"}, {"x-auth-token", ""}}, .body = "{}"});
    EXPECT_EQ(reply.responseCode, 403);
    EXPECT_EQ(reply.text, "{}");
    EXPECT_EQ(ask({.url = "/moved"}).text, "hello ");
}

TEST_F(Http, RefusesWhatIsUnsafe) {
    const WebRequest cases[] = {
        {.url = "file:///etc/hostname"},
        {.url = "/file"},
        {.url = "/huge"},
        {.url = "/hello", .headers = {{"x-name", "a\r\nx-auth-token: b"}}},
        {.url = "/hello\nworld"},
        {.url = "https://127.0.0.1:" + std::to_string(port) + "/hello"},
        {.url = "http://127.0.0.1:1/"},
    };
    for (auto& request : cases) {
        const auto reply = ask(request);
        EXPECT_EQ(reply.responseCode, 0) << request.url;
        EXPECT_EQ(reply.text, "");
        EXPECT_NE(reply.error, "");
    }
    // A redirection may lead to somebody else's server.
    EXPECT_EQ(ask({.url = "/moved", .headers = {{"x-auth-token", "secret"}}}).responseCode, 302);
}
