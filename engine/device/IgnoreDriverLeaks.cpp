#include "engine/device/IgnoreDriverLeaks.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/asan_interface.h>

// The leak detector fails at some load addresses, because it only guesses where libraries that are loaded
// late, such as drivers, keep their thread-local storage. This option makes it skip that memory.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif
