// The store's own dialog that asks for a review. The store decides whether it is shown.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class ReviewProvider {
public:
    using Callback = std::function<void(const std::string& error)>;  // empty: success; on any thread
    virtual ~ReviewProvider() = default;
    virtual void Request(Callback done) = 0;  // must succeed before Launch
    virtual void Launch(Callback done) = 0;
};
}  // namespace Engine
