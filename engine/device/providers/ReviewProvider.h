// The store's own dialog that asks for a review. Whether it really opens is the store's decision.
#pragma once
#include <functional>
#include <string>

namespace Engine {
class ReviewProvider {
public:
    using Callback = std::function<void(const std::string& error)>;  // empty: all went well; on any thread
    virtual ~ReviewProvider() = default;
    virtual void Request(Callback done) = 0;  // must have succeeded before
    virtual void Launch(Callback done) = 0;
};
}  // namespace Engine
