#include "engine/core/CallbackList.h"
#include <algorithm>
#include "engine/core/Component.h"

namespace Engine {
void CallbackList::Add(Component& component) { _added.push_back({component._number, &component}); }

void CallbackList::Remove(Component& component) {
    const auto isIt = [&](const Entry& entry) { return entry.component == &component; };
    if (const auto found = std::find_if(_added.begin(), _added.end(), isIt); found != _added.end()) {
        _added.erase(found);
        return;
    }
    const auto before = [](const Entry& entry, unsigned number) { return entry.number < number; };
    auto found = std::lower_bound(_entries.begin(), _entries.end(), component._number, before);
    // A component that was removed and added again during one round has left an empty entry with its number.
    while (found != _entries.end() && found->component != &component) ++found;
    if (found == _entries.end()) return;
    found->component = nullptr;
    _hasGaps = true;
}

void CallbackList::ApplyChanges() {
    if (_running) return;
    if (_hasGaps) std::erase_if(_entries, [](const Entry& entry) { return !entry.component; });
    _hasGaps = false;
    // Insert them one by one: they are few, or newer than all others, and this allocates no temporary memory.
    const auto older = [](const Entry& a, const Entry& b) { return a.number < b.number; };
    for (const Entry& entry : _added)
        _entries.insert(std::upper_bound(_entries.begin(), _entries.end(), entry, older), entry);
    _added.clear();
}
}  // namespace Engine
