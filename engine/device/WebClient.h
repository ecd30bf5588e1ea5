// Sends web requests with libcurl, each on a thread of its own. Certificates are always verified.
#pragma once
#include <atomic>
#include <future>
#include "engine/device/Network.h"
#include "engine/device/ReplyQueue.h"

namespace Engine {
class WebClient : public Network {
public:
    explicit WebClient(ReplyQueue& replies);
    ~WebClient() override;  // cancels requests in flight
    void Send(WebRequest request, Callback callback) override;

private:
    ReplyQueue& _replies;
    std::atomic<bool> _isEnding = false;
    std::vector<std::future<void>> _transfers;
};
}  // namespace Engine
