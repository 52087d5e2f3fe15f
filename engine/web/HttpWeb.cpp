/*
 * Carries requests with curl's multi interface, so that neither call waits for a reply. send sets
 * up a handle and leaves it in transfers_; poll moves the transfers on and gives each finished one
 * to its done. What cannot be sent is kept in refused_ until the next poll, so done is never
 * called from within send. Nothing is locked: send and poll belong to one thread.
 */
#include "engine/web/HttpWeb.h"

#include <curl/curl.h>

#include <algorithm>
#include <utility>

struct HttpWeb::Transfer {
    WebRequest request;
    Done done;
    curl_slist* headers = nullptr;
    char problem[CURL_ERROR_SIZE] = "";
    ~Transfer() { curl_slist_free_all(headers); }
};

HttpWeb::HttpWeb(std::string neighbour) : neighbour_(std::move(neighbour)) {
    // Once for the whole process; if it fails, all_ stays null and send refuses every request.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    all_ = ready == CURLE_OK ? curl_multi_init() : nullptr;
}

HttpWeb::~HttpWeb() {
    for (auto& [handle, transfer] : transfers_) {
        curl_multi_remove_handle(all_, handle);
        curl_easy_cleanup(handle);
    }
    curl_multi_cleanup(all_);
}

static constexpr long longestCall = 10, longestSilence = 15;  // seconds

static std::size_t receive(char* bytes, std::size_t, std::size_t count, void* into) {
    auto& text = *static_cast<std::string*>(into);
    // Taking fewer bytes than offered makes curl end the transfer with an error. The limit is 32
    // << 20, which is 33554432 bytes.
    if (text.size() + count > HttpWeb::largestReply) return 0;
    text.append(bytes, count);
    return count;
}

// A line break in a name or value would begin a header of its own.
static bool hasControls(const std::string& text) {
    return std::any_of(text.begin(), text.end(), [](unsigned char c) { return c < ' ' || c == 0x7F; });
}

void HttpWeb::send(WebRequest request, Done done) {
    auto transfer = std::make_unique<Transfer>();
    auto& r = transfer->request = std::move(request);
    transfer->done = std::move(done);
    r.responseCode = 0;
    r.text.clear();

    bool good = all_ && !hasControls(r.url);
    for (auto& [name, value] : r.headers) {
        good = good && !hasControls(name) && !hasControls(value);
        // curl takes `Name;` for a header without a value; `Name:` would leave the header out.
        transfer->headers = curl_slist_append(transfer->headers, (name + (value.empty() ? ";" : ": " + value)).c_str());
    }
    CURL* handle = good ? curl_easy_init() : nullptr;
    if (!handle) {
        r.error = "The request cannot be sent.";
        refused_.push_back(std::move(transfer));
        return;
    }

    curl_easy_setopt(handle, CURLOPT_URL, r.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    if (!neighbour_.empty() && r.url.starts_with("http://" + neighbour_ + ":"))
        curl_easy_setopt(handle, CURLOPT_PROXY, "");
    curl_easy_setopt(handle, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_ACCEPT_ENCODING, "");
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, r.headers.empty() ? 1L : 0L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, longestCall);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, longestSilence);
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->headers);
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer->problem);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &r.text);
    if (r.method != "GET") {
        // curl does not copy the body or the header list, and it writes to problem and text, so
        // the Transfer must live until the handle is removed. POSTFIELDS alone would make it a
        // POST; CUSTOMREQUEST then puts in the method's own name.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, r.body.c_str());
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(r.body.size()));
        curl_easy_setopt(handle, CURLOPT_CUSTOMREQUEST, r.method.c_str());
    }
    curl_multi_add_handle(all_, handle);
    transfers_[handle] = std::move(transfer);
}

void HttpWeb::poll() {
    for (auto& transfer : std::exchange(refused_, {})) transfer->done(std::move(transfer->request));
    if (transfers_.empty()) return;

    int running = 0, left = 0;
    curl_multi_perform(all_, &running);
    while (const CURLMsg* message = curl_multi_info_read(all_, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        // Read now: the message is gone once its handle is removed.
        CURL* handle = message->easy_handle;
        const CURLcode result = message->data.result;
        const auto transfer = std::move(transfers_.extract(handle).mapped());
        auto& reply = transfer->request;
        if (result == CURLE_OK) {
            curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &reply.responseCode);
        } else {
            // Part of a reply counts as none, and responseCode stays 0. A 404 does not come here,
            // since for curl it is a success.
            reply.text.clear();
            reply.error = *transfer->problem ? transfer->problem : curl_easy_strerror(result);
        }
        curl_multi_remove_handle(all_, handle);
        curl_easy_cleanup(handle);
        transfer->done(std::move(reply));  // may send the next one
    }
}
