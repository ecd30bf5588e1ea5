// Sends web requests with libcurl. One thread runs all transfers. Certificates are always verified.
#pragma once
#include <atomic>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include "engine/device/Network.h"
#include "engine/device/ReplyQueue.h"

namespace Engine {
class WebClient : public Network {
public:
    explicit WebClient(ReplyQueue& replies);
    ~WebClient() override;  // cancels requests in flight
    void Send(WebRequest request, Callback callback) override;

private:
    class Transfer;
    struct PendingRequest {
        WebRequest request;
        Callback callback;
    };
    void Work();
    void StartPending(std::vector<std::unique_ptr<Transfer>>& running);
    void FinishDone(std::vector<std::unique_ptr<Transfer>>& running);

    ReplyQueue& _replies;
    void* _multi;  // libcurl's handle for concurrent transfers
    std::mutex _lock;
    std::deque<PendingRequest> _pending;
    std::atomic<bool> _ending = false;
    std::thread _thread;
};
}  // namespace Engine
