// Requests to web servers. The callback runs on the main thread in a later frame. Replies are delivered in
// the order in which they arrive.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {
struct WebRequest {
    using Headers = std::vector<std::pair<std::string, std::string>>;
    enum Method { GET, POST_FORM, PUT } method = GET;
    std::string address;
    std::string body;       // POST_FORM: plain text, which travels form-encoded; PUT: raw bytes
    Headers headers;        // a Content-Type here replaces the default one of the method
    double timeLimit = 30;  // seconds
};

struct WebReply {
    int status = 0;  // HTTP status; 0: no reply
    std::string body;
    std::string error;  // message, if there was no reply
    bool Arrived() const { return status != 0; }
    bool Ok() const { return status > 0 && status < 400; }
};

class Network {
public:
    using Callback = std::function<void(const WebReply&)>;
    virtual ~Network() = default;
    virtual void Send(WebRequest request, Callback callback) = 0;
};

// Percent-encodes every byte but letters, digits, and - . _ ~ * ( ), with lower-case hexadecimal digits.
std::string FormEncoded(std::string_view text);
// The request's headers, with a default Content-Type for its body if they contain none.
WebRequest::Headers AllHeaders(const WebRequest& request);
}  // namespace Engine
