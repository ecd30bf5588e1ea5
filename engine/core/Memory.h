// A pool allocator for short-lived objects: coroutine frames, results, waits. Freed blocks are reused by
// size, so a running fight does not allocate from the heap. The sanitizer build uses the heap directly,
// because a pool would hide a use after free.
#pragma once
#include <cstddef>
#include <new>

namespace Engine {
void* AllocatePooled(std::size_t size);
void FreePooled(void* block, std::size_t size) noexcept;

template <class T>
struct PoolAllocator {
    using value_type = T;
    PoolAllocator() = default;
    template <class U>
    PoolAllocator(const PoolAllocator<U>&) {}
    T* allocate(std::size_t count) { return static_cast<T*>(AllocatePooled(count * sizeof(T))); }
    void deallocate(T* block, std::size_t count) noexcept { FreePooled(block, count * sizeof(T)); }
    template <class U>
    bool operator==(const PoolAllocator<U>&) const {
        return true;
    }
};
}  // namespace Engine
