// Recycled memory for what comes and goes every frame: coroutine frames, results, waits. Blocks are kept by
// size and handed out again, so a running fight asks the heap for nothing. The sanitizer build uses the heap
// itself, or a use after the end would go unseen.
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
