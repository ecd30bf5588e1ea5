/*
 * Counts the heap bytes in use. With AddressSanitizer its runtime is asked; otherwise the global
 * operator new and delete are replaced and keep an atomic sum, which leaves out direct calls of
 * malloc.
 */
#include "tests/journeys/AllocatedBytes.h"

#if __has_feature(address_sanitizer)  // it replaces the allocator, and counts itself
#include <sanitizer/allocator_interface.h>

long AllocatedBytes() { return static_cast<long>(__sanitizer_get_current_allocated_bytes()); }
#else
#include <malloc.h>
#include <atomic>
#include <cstdlib>
#include <new>

namespace {
std::atomic<long> living = 0;
}  // namespace

long AllocatedBytes() { return living; }

void* operator new(std::size_t size) {
    void* memory = std::malloc(size);
    if (!memory) throw std::bad_alloc();
    // The usable size can exceed the requested one. Delete subtracts the same measure, so a freed
    // block leaves nothing behind in the sum.
    living += static_cast<long>(malloc_usable_size(memory));
    return memory;
}
void operator delete(void* memory) noexcept {
    // Must come before free, after which the block cannot be asked for its size. For null the size
    // is 0.
    living -= static_cast<long>(malloc_usable_size(memory));
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept { operator delete(memory); }
#endif
