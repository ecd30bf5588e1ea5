// Real web requests. One thread serves all of them at once; certificates are always checked.
#pragma once
#include <atomic>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include "engine/device/AnswerQueue.h"
#include "engine/device/Network.h"

namespace Engine {
class WebClient : public Network {
public:
    explicit WebClient(AnswerQueue& answers);
    ~WebClient() override;  // drops what is under way
    void Send(WebRequest request, Callback callback) override;

private:
    class Transfer;
    struct Waiting {
        WebRequest request;
        Callback callback;
    };
    void Work();
    void StartWaiting(std::vector<std::unique_ptr<Transfer>>& running);
    void FinishDone(std::vector<std::unique_ptr<Transfer>>& running);

    AnswerQueue& _answers;
    void* _multi;  // libcurl's handle for many transfers
    std::mutex _lock;
    std::deque<Waiting> _waiting;
    std::atomic<bool> _ending = false;
    std::thread _thread;
};
}  // namespace Engine
