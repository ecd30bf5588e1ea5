// Replies of services and web servers, as callbacks for the main thread. Any thread may add one. At the start
// of each frame the application takes those that are due and calls them, ordered by their due time.
#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <vector>

namespace Engine {
class ReplyQueue {
public:
    // The delay counts real seconds from the last frame on.
    void Add(std::function<void()> reply, double delay = 0);
    std::vector<std::function<void()>> Take(double now);

private:
    std::mutex _lock;
    std::multimap<double, std::function<void()>> _replies;  // by the time at which they are due
    double _now = 0;
};
}  // namespace Engine
