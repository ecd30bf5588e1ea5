// A pool allocator for short-lived objects: coroutine frames, results, waits. Freed blocks are reused by
// size, so a running fight does not allocate from the heap. The sanitizer build uses the heap directly,
// because a pool would hide a use after free.
#pragma once
#include <cstddef>
#include <new>

namespace Engine {
void* TakeMemory(std::size_t size);
void GiveMemory(void* block, std::size_t size) noexcept;

template <class T>
struct Recycled {
    using value_type = T;
    Recycled() = default;
    template <class U>
    Recycled(const Recycled<U>&) {}
    T* allocate(std::size_t count) { return static_cast<T*>(TakeMemory(count * sizeof(T))); }
    void deallocate(T* block, std::size_t count) noexcept { GiveMemory(block, count * sizeof(T)); }
    template <class U>
    bool operator==(const Recycled<U>&) const {
        return true;
    }
};
}  // namespace Engine
