#include "tests/journeys/AllocatedBytes.h"
#include <malloc.h>
#include <atomic>
#include <cstdlib>
#include <new>

namespace {
std::atomic<long> living = 0;
}  // namespace

long AllocatedBytes() { return living; }

#if !__has_feature(address_sanitizer)  // AddressSanitizer replaces the allocator itself
void* operator new(std::size_t size) {
    void* memory = std::malloc(size);
    if (!memory) throw std::bad_alloc();
    living += static_cast<long>(malloc_usable_size(memory));
    return memory;
}
void operator delete(void* memory) noexcept {
    living -= static_cast<long>(malloc_usable_size(memory));
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept { operator delete(memory); }
#endif
