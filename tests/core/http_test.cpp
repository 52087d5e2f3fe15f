#include <gtest/gtest.h>
#include <httplib.h>
#include <openssl/x509.h>

#include <cstdlib>
#include <thread>

#include "client/core/OV_Connector.h"
#include "engine/web/HttpWeb.h"

// Makes a plain call out of the asynchronous one: up to 2000 polls with 5 ms between them, so
// about ten seconds before it gives up. The callback is a local lambda that fills reply, and done
// ends the loop.
static WebRequest ask(HttpWeb& web, WebRequest request) {
    WebRequest reply;
    bool done = false;
    web.send(std::move(request), [&](WebRequest answer) {
        reply = std::move(answer);
        done = true;
    });
    for (int i = 0; i < 2000 && !done; ++i) {
        web.poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    // Without an answer the test fails here, and the caller goes on with a default WebRequest.
    EXPECT_TRUE(done);
    return reply;
}

// A server on this machine, and one client of it.
class Http : public testing::Test {
protected:
    Http() {
        server.Get("/hello", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content("hello " + request.get_header_value("x-name"), "text/plain");
        });
        // The status 403 together with the body sent shows that an error status does not cost the
        // text of its answer.
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
            response.status = 403;
            response.set_content(request.body, request.get_header_value("Content-Type"));
        });
        server.Get("/huge", [](const httplib::Request&, httplib::Response& response) {
            // One byte more than HttpWeb accepts.
            response.set_content(std::string(HttpWeb::largestReply + 1, 'x'), "text/plain");
        });
        server.Get("/moved",
                   [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/hello"); });
        server.Get("/file", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("file:///etc/hostname");
        });
        server.set_keep_alive_max_count(1);  // else it waits for more when it stops
        // The system picks a free port, and it is known before the thread starts, so a test can
        // build its addresses at once.
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
    }
    ~Http() override {
        // stop() ends listen_after_bind() in the thread; without it join() would wait forever.
        server.stop();
        thread.join();
    }
    WebRequest ask(WebRequest request) {
        // A path gets the address of this server. Anything else, such as a file: address or
        // another port, reaches HttpWeb as it was written.
        if (request.url.starts_with('/')) request.url = "http://127.0.0.1:" + std::to_string(port) + request.url;
        return ::ask(web, std::move(request));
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
    // The redirection was followed to /hello, and nothing comes after "hello " because no x-name
    // header was sent.
    EXPECT_EQ(ask({.url = "/moved"}).text, "hello ");
}

TEST_F(Http, CallsANeighbourWithoutAProxy) {
    // Nothing is expected to listen on port 1, so a request that goes by this proxy fails with
    // code 0. The web named after the host goes straight to the server and gets 200; the fixture's
    // web does not.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    HttpWeb near("127.0.0.1");
    const std::string url = "http://127.0.0.1:" + std::to_string(port) + "/hello";
    EXPECT_EQ(::ask(near, {.url = url}).responseCode, 200);
    EXPECT_EQ(::ask(web, {.url = url}).responseCode, 0);
    // The environment belongs to the whole process, so later tests would go by the proxy too.
    unsetenv("http_proxy");
}

TEST_F(Http, CarriesAFileInAForm) {
    // Filled in the server's thread and read below once the reply has set status, when the handler
    // is done.
    httplib::MultipartFormData file, note;
    server.Post("/upload", [&](const httplib::Request& request, httplib::Response&) {
        file = request.get_file_value("picture");
        note = request.get_file_value("note");
    });
    Client phone;
    phone.web = std::make_unique<HttpWeb>();
    long status = 0;
    // The length 5 is needed since a literal alone would end at its NUL. The content also holds a
    // line break of the kind that separates the parts of a form, and must still arrive byte for
    // byte.
    OV_Connector::HttpASyncCallFileUpload("http://127.0.0.1:" + std::to_string(port) + "/upload", "picture", "me.png",
                                          "image/png", std::string("a\0\r\nb", 5), {{"note", "မောင်"}},
                                          [&](const WebRequest& reply) { status = reply.responseCode; })
        .letGo();
    for (int i = 0; i < 2000 && !status; ++i) {
        phone.web->poll();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    EXPECT_EQ(status, 200);
    EXPECT_EQ(file.content, std::string("a\0\r\nb", 5));
    EXPECT_EQ(file.filename + file.content_type, "me.pngimage/png");
    EXPECT_EQ(note.content, "မောင်");
}

TEST_F(Http, RefusesWhatIsUnsafe) {
    // In turn: a local file, a local file behind a redirection, a reply over the limit, a header
    // value whose line break would add a second header, a line break in the address, and a port
    // where nobody answers.
    const WebRequest cases[] = {
        {.url = "file:///etc/hostname"},
        {.url = "/file"},
        {.url = "/huge"},
        {.url = "/hello", .headers = {{"x-name", "a\r\nx-auth-token: b"}}},
        {.url = "/hello\nworld"},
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

// The certificate is signed with its own key, while its name and dates are right, so the missing
// trust is the one thing left to refuse it for.
TEST(Https, AsksForACertificateThatSomebodyVouchesFor) {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), 0);
    // Valid from now for 3600 seconds; without dates it could be refused for another reason than
    // the one tested.
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    auto* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    // Issuer and subject are the same name, which makes it self-signed.
    X509_set_issuer_name(certificate.get(), name);
    X509_sign(certificate.get(), key.get(), EVP_sha256());

    httplib::SSLServer server(certificate.get(), key.get());
    bool asked = false;
    server.Get("/", [&](const httplib::Request&, httplib::Response&) { asked = true; });
    const int port = server.bind_to_any_port("127.0.0.1");
    std::thread thread([&] { server.listen_after_bind(); });
    HttpWeb web;
    const auto reply = ask(web, {.url = "https://localhost:" + std::to_string(port) + "/"});
    EXPECT_EQ(reply.responseCode, 0);
    EXPECT_NE(reply.error.find("certificate"), std::string::npos) << reply.error;
    server.stop();
    thread.join();
    // Read after join(), when the server's thread can no longer write it. It shows that the client
    // hung up before any request was sent.
    EXPECT_FALSE(asked);
}
