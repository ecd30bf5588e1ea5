// Requests to web servers. The answer comes with a later frame, on the main thread; answers keep the order in
// which they arrived.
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
    Headers headers;        // they hold over the one that the kind of body brings along
    double timeLimit = 30;  // seconds
};

struct WebAnswer {
    int status = 0;  // 0: no answer arrived
    std::string body;
    std::string error;  // in words, when no answer arrived
    bool Arrived() const { return status != 0; }
    bool Ok() const { return status > 0 && status < 400; }
};

class Network {
public:
    using Callback = std::function<void(const WebAnswer&)>;
    virtual ~Network() = default;
    virtual void Send(WebRequest request, Callback callback) = 0;
};

// Every byte but letters, digits, and - . _ ~ * ( ) as "%" and two lower-case digits.
std::string FormEncoded(std::string_view text);
// What travels with the request: its own headers and, unless they name it, the type of its body.
WebRequest::Headers AllHeaders(const WebRequest& request);
}  // namespace Engine
