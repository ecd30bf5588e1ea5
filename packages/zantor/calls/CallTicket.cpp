#include "packages/zantor/calls/CallTicket.h"

namespace ZantorSDK {
bool CallTicket::IsRefused() const {
    if (!status) return false;
    // An expired session or an outdated game says nothing about the change: it may succeed after the next
    // start.
    for (const StatusCode later :
         {StatusCodeExtension::SessionConflict, StatusCodeExtension::SessionExpired,
          StatusCodeExtension::SessionMissed, StatusCodeExtension::VersionNotSupported})
        if (*status == later) return false;
    switch (*status) {
        case StatusCode::InvalidArgument:
        case StatusCode::NotFound:
        case StatusCode::AlreadyExists:
        case StatusCode::FailedPrecondition:
        case StatusCode::OutOfRange:
        case StatusCode::Unimplemented:
            return true;
        default:  // other gRPC codes can mean a connection problem; higher ones always come from the backend
            return *status > StatusCode::Unauthenticated;
    }
}
}  // namespace ZantorSDK
