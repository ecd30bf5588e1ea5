// Stores clean-up functions for each owner. Disposable runs them; a second call runs them again.
// In Brisel, each subscription ends with its owner.
#pragma once
#include <unordered_map>
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
class DisposableManager {
public:
    using Dispose = std::function<void()>;
    static DisposableManager& Default() { return Engine::App().Get<DisposableManager>(); }

    void Add(const void* owner, Dispose disposable) {
        _disposableDict[owner].push_back(std::move(disposable));
    }
    void Disposable(const void* owner) {
        const auto found = _disposableDict.find(owner);
        if (found == _disposableDict.end()) return;
        for (const Dispose& dispose : std::vector(found->second))
            if (dispose) dispose();
    }

private:
    std::unordered_map<const void*, std::vector<Dispose>> _disposableDict;
};
}  // namespace VelmorGames::Utility
