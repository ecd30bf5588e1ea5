#include "engine/device/WebClient.h"

#include <curl/curl.h>
#include "engine/base/Addresses.h"

namespace Engine {
namespace {
constexpr std::size_t MAX_REPLY_SIZE = 16 << 20;  // bytes; far more than any expected reply
constexpr long MAX_REDIRECTIONS = 5;
}  // namespace

// One request with its reply.
class WebClient::Transfer {
public:
    Transfer(PendingRequest pending, CURLM* multi)
        : _callback(std::move(pending.callback)), _request(std::move(pending.request)), _multi(multi) {
        SetUp();
        curl_multi_add_handle(_multi, _easy);
    }
    ~Transfer() {
        curl_multi_remove_handle(_multi, _easy);
        curl_easy_cleanup(_easy);
        curl_slist_free_all(_headers);
    }
    Transfer(const Transfer&) = delete;

    bool Owns(const CURL* easy) const { return _easy == easy; }
    std::function<void()> Finish(CURLcode result) {
        if (result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
            _reply.status = static_cast<int>(status);
        } else {
            _reply.body.clear();
            _reply.error = *_error ? _error : curl_easy_strerror(result);
        }
        return [callback = std::move(_callback), reply = std::move(_reply)] { callback(reply); };
    }

private:
    static std::size_t Receive(char* data, std::size_t, std::size_t length, void* transfer) {
        std::string& body = static_cast<Transfer*>(transfer)->_reply.body;
        if (body.size() + length > MAX_REPLY_SIZE) return 0;  // libcurl ends the transfer with an error
        body.append(data, length);
        return length;
    }

    void SetUp() {
        curl_easy_setopt(_easy, CURLOPT_URL, _request.address.c_str());
        if (IsLocalhost(_request.address)) curl_easy_setopt(_easy, CURLOPT_PROXY, "");  // never a proxy
        curl_easy_setopt(_easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(_easy, CURLOPT_REDIR_PROTOCOLS_STR, "https");
        curl_easy_setopt(_easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(_easy, CURLOPT_MAXREDIRS, MAX_REDIRECTIONS);
        curl_easy_setopt(_easy, CURLOPT_TIMEOUT_MS, static_cast<long>(_request.timeLimit * 1000));
        curl_easy_setopt(_easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(_easy, CURLOPT_ERRORBUFFER, _error);
        curl_easy_setopt(_easy, CURLOPT_WRITEFUNCTION, Receive);
        curl_easy_setopt(_easy, CURLOPT_WRITEDATA, this);
        if (_request.method != WebRequest::GET) SetBody();
        for (const auto& [name, value] : AllHeaders(_request)) {
            _headers = curl_slist_append(_headers, (name + ": " + value).c_str());
        }
        // Disables "Expect: 100-continue", which delays longer bodies until the server replies.
        _headers = curl_slist_append(_headers, "Expect:");
        curl_easy_setopt(_easy, CURLOPT_HTTPHEADER, _headers);
    }

    void SetBody() {
        if (_request.method == WebRequest::POST_FORM) _request.body = FormEncoded(_request.body);
        curl_easy_setopt(_easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.body.size()));
        curl_easy_setopt(_easy, CURLOPT_POSTFIELDS, _request.body.c_str());
        if (_request.method == WebRequest::PUT) curl_easy_setopt(_easy, CURLOPT_CUSTOMREQUEST, "PUT");
    }

    CURL* _easy = curl_easy_init();
    curl_slist* _headers = nullptr;
    Callback _callback;
    WebRequest _request;
    WebReply _reply;
    CURLM* _multi;
    char _error[CURL_ERROR_SIZE] = "";
};

WebClient::WebClient(ReplyQueue& replies) : _replies(replies) {
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)ready;
    _multi = curl_multi_init();
    _thread = std::thread([this] { Work(); });
}

WebClient::~WebClient() {
    _ending = true;
    curl_multi_wakeup(_multi);
    _thread.join();
    curl_multi_cleanup(_multi);
}

void WebClient::Send(WebRequest request, Callback callback) {
    {
        const std::lock_guard lock(_lock);
        _pending.push_back({std::move(request), std::move(callback)});
    }
    curl_multi_wakeup(_multi);
}

void WebClient::Work() {
    std::vector<std::unique_ptr<Transfer>> running;
    while (!_ending) {
        StartPending(running);
        int active = 0;
        curl_multi_perform(_multi, &active);
        FinishDone(running);
        curl_multi_poll(_multi, nullptr, 0, 1000, nullptr);
    }
}

void WebClient::StartPending(std::vector<std::unique_ptr<Transfer>>& running) {
    const std::lock_guard lock(_lock);
    for (PendingRequest& pending : _pending)
        running.push_back(std::make_unique<Transfer>(std::move(pending), _multi));
    _pending.clear();
}

void WebClient::FinishDone(std::vector<std::unique_ptr<Transfer>>& running) {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        std::erase_if(running,
                      [this, easy = message->easy_handle, result = message->data.result](auto& transfer) {
                          if (!transfer->Owns(easy)) return false;
                          _replies.Add(transfer->Finish(result));
                          return true;
                      });
    }
}
}  // namespace Engine
