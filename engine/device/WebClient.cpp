/*
 * Runs each request as a blocking libcurl transfer on its own thread and puts the callback, bound
 * to its reply, into the reply queue, so it runs where the queue is emptied and not on the
 * transfer's thread. The threads share only the queue and the flag _isEnding, which libcurl polls
 * during a transfer. The queue must outlive the client, since cancelled transfers add a reply too.
 */
#include "engine/device/WebClient.h"

#include <curl/curl.h>
#include <memory>
#include "engine/base/Addresses.h"

namespace Engine {
namespace {
constexpr std::size_t MAX_REPLY_SIZE = 16 << 20;  // bytes; far more than any expected reply
constexpr long MAX_REDIRECTIONS = 5;

std::size_t Receive(char* data, std::size_t, std::size_t length, void* into) {
    auto& body = *static_cast<std::string*>(into);
    if (body.size() + length > MAX_REPLY_SIZE) return 0;  // libcurl ends the transfer with an error
    body.append(data, length);
    return length;
}

int IsCancelled(void* isEnding, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
    // Any value but zero makes libcurl abort the transfer.
    return *static_cast<std::atomic<bool>*>(isEnding);
}

// Blocks until the reply has arrived or the transfer has failed.
WebReply Transfer(const WebRequest& request, std::atomic<bool>& isEnding) {
    const std::unique_ptr<CURL, void (*)(CURL*)> handle(curl_easy_init(), curl_easy_cleanup);
    CURL* const easy = handle.get();
    WebReply reply;
    char error[CURL_ERROR_SIZE] = "";
    curl_easy_setopt(easy, CURLOPT_URL, request.address.c_str());
    if (IsLocalhost(request.address)) curl_easy_setopt(easy, CURLOPT_PROXY, "");  // never a proxy
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, MAX_REDIRECTIONS);
    // 2.5 s become 2500 ms. To libcurl, 0 would mean no limit.
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeLimit * 1000));
    // Without this libcurl may use signals for time limits, which does not work with several
    // threads.
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, Receive);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &reply.body);
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);  // otherwise IsCancelled is not called
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, IsCancelled);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, &isEnding);
    if (request.method != WebRequest::GET) {
        const bool isForm = request.method == WebRequest::POST_FORM;
        const std::string body = isForm ? FormEncoded(request.body) : request.body;
        // The size must be set before the body is copied; otherwise libcurl would measure the body
        // up to its first zero byte.
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
        // Copied because body ends with this block, before the transfer starts. This option also
        // makes the request a POST, which the line below renames for PUT.
        curl_easy_setopt(easy, CURLOPT_COPYPOSTFIELDS, body.data());
        if (!isForm) curl_easy_setopt(easy, CURLOPT_CUSTOMREQUEST, "PUT");
    }
    // Disables "Expect: 100-continue", which delays longer bodies until the server replies.
    curl_slist* headers = curl_slist_append(nullptr, "Expect:");
    for (const auto& [name, value] : AllHeaders(request))
        headers = curl_slist_append(headers, (name + ": " + value).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);

    const CURLcode result = curl_easy_perform(easy);
    // libcurl does not copy the list, so it may be freed only after the transfer.
    curl_slist_free_all(headers);
    // The buffer can stay empty on a failure, and then the general text for the code is used. An
    // HTTP status such as 404 is no failure here: it is returned with its body.
    if (result != CURLE_OK) return {.error = *error ? error : curl_easy_strerror(result)};
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    return reply;
}
}  // namespace

WebClient::WebClient(ReplyQueue& replies) : _replies(replies) {
    // A static local is initialised once, even if several clients are created.
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)ready;
}

// _transfers is declared last and so destroyed first, while the flag that its threads read still
// exists.
WebClient::~WebClient() { _isEnding = true; }  // the destructor of each future waits for its thread

void WebClient::Send(WebRequest request, Callback callback) {
    // Drops finished transfers, so that the list does not grow with each request. Those still
    // running are kept, because destroying their futures would block here.
    std::erase_if(_transfers, [](const auto& transfer) {
        return transfer.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    const auto work = [this, request = std::move(request), callback = std::move(callback)] {
        _replies.Add([callback, reply = Transfer(request, _isEnding)] { callback(reply); });
    };
    _transfers.push_back(std::async(std::launch::async, work));
}
}  // namespace Engine
