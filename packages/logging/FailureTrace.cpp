// A handler runs after the stack has been unwound, so the trace is recorded at the throw. Symbol lookup finds
// the __cxa_throw of this file before that of the C++ runtime, which it calls.
#include "packages/logging/FailureTrace.h"
#include <dlfcn.h>
#include <atomic>
#include <boost/stacktrace.hpp>
#include <cstring>
#include <exception>
#include <typeinfo>

namespace {
using boost::stacktrace::frame;
using Trace = boost::stacktrace::stacktrace;

std::atomic<bool> isEnabled = false;
thread_local struct {
    const void* exception = nullptr;
    Trace trace{0, 0};
} latest;

const void* HandledException() {
    const std::exception_ptr handled = std::current_exception();
    const void* exception = nullptr;
    static_assert(sizeof exception == sizeof handled);
    std::memcpy(&exception, &handled, sizeof exception);
    return exception;
}
}  // namespace

extern "C" void __cxa_throw(void* exception, std::type_info* type, void (*destroy)(void*)) {
    if (isEnabled) latest = {exception, Trace()};
    using Throw = void (*)(void*, std::type_info*, void (*)(void*));
    static const auto original = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    original(exception, type, destroy);
    __builtin_unreachable();
}

namespace VelmorGames::Logging {
void FailureTrace::Enable() { isEnabled = true; }

std::string FailureTrace::Text() {
    const void* handled = HandledException();
    const bool isThrown = handled && handled == latest.exception;
    std::string text;
    for (const frame& next : isThrown ? latest.trace : Trace()) {
        // The return address may already belong to the next function, so look up the byte before it.
        const frame call(static_cast<const char*>(next.address()) - 1);
        const std::string name = call.name();
        if (name.starts_with("__cxa_throw") || name.find("::WriteLog(") != name.npos)
            text.clear();  // the frames up to here only throw or log
        else
            text += (name.empty() ? to_string(call) : name) + "\n";
    }
    return text;
}
}  // namespace VelmorGames::Logging
