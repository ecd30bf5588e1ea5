#pragma once

// Bytes that this program has allocated and not freed, without the allocator's caches.
long AllocatedBytes();
