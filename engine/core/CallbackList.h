// The components that override one callback, oldest first. The list may change while it runs: removed
// components are skipped at once, added ones are called from the next round on.
#pragma once
#include <vector>

namespace Engine {
class Component;

class CallbackList {
public:
    void Add(Component& component);
    void Remove(Component& component);
    bool IsEmpty() const { return _entries.empty() && _added.empty(); }

    template <class F>
    void ForEach(F call, bool newestFirst = false) {
        ApplyChanges();
        ++_running;
        const std::size_t count = _entries.size();
        for (std::size_t i = 0; i < count; ++i)
            if (Component* component = _entries[newestFirst ? count - 1 - i : i].component) call(*component);
        --_running;
    }

private:
    struct Entry {
        unsigned number;
        Component* component;  // null once removed
    };
    void ApplyChanges();

    std::vector<Entry> _entries, _added;
    int _running = 0;
    bool _hasGaps = false;
};
}  // namespace Engine
