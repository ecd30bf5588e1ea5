// Requests to web servers. The answer comes with a later frame, on the main thread; answers keep the order in
// which they arrived.
#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace Engine {
struct WebRequest {
    using Fields = std::vector<std::pair<std::string, std::string>>;
    enum Method { GET, POST_FORM, PUT } method = GET;
    std::string address;
    Fields form;            // POST_FORM
    std::string body;       // PUT: raw bytes
    Fields headers;         // these hold over those that the kind of body brings along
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
    // Calls the callbacks of the answers that have arrived. The application does so at the start of each
    // frame.
    virtual void Deliver() = 0;
};
}  // namespace Engine
