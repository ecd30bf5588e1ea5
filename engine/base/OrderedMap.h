// A map that iterates in insertion order, because rewards and rules are shown and drawn in that order.
// Finding a key takes constant time, removing one linear time.
#pragma once
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {
template <class Key, class Value>
class OrderedMap {
public:
    using value_type = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) Set(key, value);
    }

    // Returns the value of the key; adds a default value if the key is new.
    Value& operator[](const Key& key) {
        const auto [found, added] = _indices.try_emplace(key, _entries.size());
        if (added) _entries.emplace_back(key, Value());
        return _entries[found->second].second;
    }
    void Set(const Key& key, Value value) { (*this)[key] = std::move(value); }
    Value* Find(const Key& key) {
        const auto found = _indices.find(key);
        return found == _indices.end() ? nullptr : &_entries[found->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return _indices.contains(key); }
    bool Remove(const Key& key) {
        const auto found = _indices.find(key);
        if (found == _indices.end()) return false;
        const std::size_t at = found->second;
        _indices.erase(found);
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(at));
        for (std::size_t i = at; i < _entries.size(); ++i) _indices[_entries[i].first] = i;
        return true;
    }
    void Clear() { *this = {}; }

    std::size_t Size() const { return _entries.size(); }
    bool Empty() const { return _entries.empty(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a._entries == b._entries; }

private:
    std::vector<value_type> _entries;
    std::unordered_map<Key, std::size_t> _indices;
};
}  // namespace Engine
