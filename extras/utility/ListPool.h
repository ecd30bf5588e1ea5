// A pool of temporary lists, which saves allocations. GetSmart() returns a list that goes back to the
// pool at the end of its scope.
#pragma once
#include <algorithm>
#include <ranges>
#include "packages/utility/ObjectPool.h"

namespace VelmorGames::Utility {
template <class T>
class SmartListPool;

template <class T>
class ListPool {
public:
    using List = std::vector<T>;
    static List& Get() { return Pool().Get(); }
    static SmartListPool<T> GetSmart() { return SmartListPool<T>(Get()); }
    static void Release(List& toRelease) { Pool().Release(toRelease); }
    static void Clear(List& list) { list.clear(); }
    static ObjectPool<List>& Pool() { return Engine::App().Get<State>().pool; }

private:
    struct State {
        ObjectPool<List> pool{nullptr, Clear};
    };
};

template <class T>
class SmartListPool {
public:
    explicit SmartListPool(std::vector<T>& list) : _list(&list) {}
    SmartListPool(SmartListPool&& other) noexcept : _list(std::exchange(other._list, nullptr)) {}
    SmartListPool& operator=(SmartListPool&&) = delete;
    ~SmartListPool() { Dispose(); }

    int Count() const { return static_cast<int>(_list->size()); }
    void Add(T item) { _list->push_back(std::move(item)); }
    void AddRange(const std::ranges::range auto& items) {
        std::vector<T> added;  // copied first: the items may be in this list
        std::ranges::copy(items, std::back_inserter(added));
        std::ranges::move(added, std::back_inserter(*_list));
    }
    std::vector<T>& GetList() const { return *_list; }
    operator std::vector<T>&() const { return *_list; }
    std::vector<T> ToArray() const { return *_list; }
    void Dispose() {
        if (_list) ListPool<T>::Release(*std::exchange(_list, nullptr));
    }

private:
    std::vector<T>* _list;
};
}  // namespace VelmorGames::Utility
