// Excludes allocations of graphics drivers from leak detection: drivers keep memory and are then unloaded.
// Create one on the stack before calling a driver. It does nothing without the address sanitizer.
#pragma once
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

namespace Engine {
#if __has_feature(address_sanitizer)
using IgnoreDriverLeaks = __lsan::ScopedDisabler;
#else
struct IgnoreDriverLeaks {};
#endif
}  // namespace Engine
