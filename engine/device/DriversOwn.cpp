#include "engine/device/DriversOwn.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/asan_interface.h>

// Drivers are loaded late. Where such a library keeps what belongs to one thread is only guessed when leaks are looked
// for; depending on the address the guess is wrong, and the search itself fails. It does without that memory.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
#endif
