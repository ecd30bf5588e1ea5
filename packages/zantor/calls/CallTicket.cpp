#include "packages/zantor/calls/CallTicket.h"

namespace ZantorSDK {
bool CallTicket::IsRefused() const {
    if (!status) return false;
    // A session that has ended, or a game that is too old, says nothing about the change: the next start may bring it.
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
        default:  // the rest of gRPC's own also come from a broken line, those above from the backend alone
            return *status > StatusCode::Unauthenticated;
    }
}
}  // namespace ZantorSDK
