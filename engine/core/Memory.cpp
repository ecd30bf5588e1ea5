/*
 * Keeps freed blocks in lists, one per size class and thread, each block holding the link to the
 * next in its own memory. FreePooled must get a size of the same class as the allocation.
 */
#include "engine/core/Memory.h"

namespace Engine {
#if defined(__has_feature) && __has_feature(address_sanitizer)
void* AllocatePooled(std::size_t size) { return ::operator new(size); }
void FreePooled(void* block, std::size_t) noexcept { ::operator delete(block); }
#else
namespace {
constexpr std::size_t GRAIN = 64, CLASSES = 64;  // blocks of 64, 128 … 4096 bytes
struct Block {
    Block* next;
};
thread_local Block* spare[CLASSES] = {};
}  // namespace

void* AllocatePooled(std::size_t size) {
    // Sizes 65 to 128 give index 1 and so blocks of 128 bytes; size 0 wraps to a huge index and
    // goes to the heap.
    const std::size_t index = (size - 1) / GRAIN;
    if (index >= CLASSES) return ::operator new(size);
    Block*& first = spare[index];
    if (!first) return ::operator new((index + 1) * GRAIN);
    Block* block = first;
    first = block->next;
    return block;
}

void FreePooled(void* memory, std::size_t size) noexcept {
    const std::size_t index = (size - 1) / GRAIN;
    if (index >= CLASSES) return ::operator delete(memory);
    Block* block = static_cast<Block*>(memory);
    block->next = spare[index];
    spare[index] = block;
}
#endif
}  // namespace Engine
