#include "engine/device/ReplyQueue.h"

namespace Engine {
void ReplyQueue::Add(std::function<void()> answer, double delay) {
    const std::lock_guard lock(_lock);
    _answers.emplace(_now + delay, std::move(answer));
}

std::vector<std::function<void()>> ReplyQueue::Take(double now) {
    constexpr double ROUNDING = 1e-9;  // seconds; sums of 1/60 s are inexact
    const std::lock_guard lock(_lock);
    _now = now;
    const auto end = _answers.upper_bound(now + ROUNDING);
    std::vector<std::function<void()>> due;
    for (auto answer = _answers.begin(); answer != end; ++answer) due.push_back(std::move(answer->second));
    _answers.erase(_answers.begin(), end);
    return due;
}
}  // namespace Engine
