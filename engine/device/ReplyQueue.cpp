/*
 * Keeps the callbacks sorted by due time behind one lock. Take only moves the due ones out, and
 * they run after the lock is released, so a reply may itself add another without a deadlock.
 */
#include "engine/device/ReplyQueue.h"

namespace Engine {
void ReplyQueue::Add(std::function<void()> reply, double delay) {
    const std::lock_guard lock(_lock);
    _replies.emplace(_now + delay, std::move(reply));
}

std::vector<std::function<void()>> ReplyQueue::Take(double now) {
    constexpr double ROUNDING = 1e-9;  // seconds; sums of 1/60 s are inexact
    const std::lock_guard lock(_lock);
    _now = now;
    const auto end = _replies.upper_bound(now + ROUNDING);
    std::vector<std::function<void()>> due;
    for (auto reply = _replies.begin(); reply != end; ++reply) due.push_back(std::move(reply->second));
    _replies.erase(_replies.begin(), end);
    return due;
}
}  // namespace Engine
