// Graphics drivers keep what they allocate at their start, and are then unloaded: no leak of ours. Whoever
// calls them holds one of these meanwhile; it only exists where leaks are looked for.
#pragma once
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#endif

namespace Engine {
#if __has_feature(address_sanitizer)
using DriversOwn = __lsan::ScopedDisabler;
#else
struct DriversOwn {};
#endif
}  // namespace Engine
