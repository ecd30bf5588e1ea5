#pragma once

// Bytes that this program has allocated and not freed, without the allocator's caches. Always 0 with
// AddressSanitizer.
long AllocatedBytes();
