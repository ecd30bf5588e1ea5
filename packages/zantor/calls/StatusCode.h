/*
 * Gives gRPC's codes and the backend's codes one common type, so that both can be compared, thrown
 * and returned in the same way. Only the codes inside the enum are described by name.
 */
#pragma once
#include <boost/describe.hpp>

namespace ZantorSDK {
// The status of a call: gRPC's own codes, and above them those of the backend.
enum class StatusCode {
    // These numbers must stay equal to gRPC's, because GrpcTransport converts its codes with a
    // plain cast.
    OK = 0,
    Cancelled = 1,
    Unknown = 2,
    InvalidArgument = 3,
    DeadlineExceeded = 4,
    NotFound = 5,
    AlreadyExists = 6,
    PermissionDenied = 7,
    ResourceExhausted = 8,
    FailedPrecondition = 9,
    Aborted = 10,
    OutOfRange = 11,
    Unimplemented = 12,
    Internal = 13,
    Unavailable = 14,
    DataLoss = 15,
    Unauthenticated = 16,
};
// Lets RpcError print names. A new enumerator must be added here too, or it is printed as a
// number.
BOOST_DESCRIBE_ENUM(StatusCode, OK, Cancelled, Unknown, InvalidArgument, DeadlineExceeded, NotFound,
                    AlreadyExists, PermissionDenied, ResourceExhausted, FailedPrecondition, Aborted,
                    OutOfRange, Unimplemented, Internal, Unavailable, DataLoss, Unauthenticated)

struct StatusCodeExtension {
    // An enum class is based on int, so values without an enumerator are valid. A switch over
    // StatusCode needs a default for them.
    static constexpr StatusCode VersionNotSupported{101};
    static constexpr StatusCode SessionConflict{110};  // signed in on another device
    static constexpr StatusCode SessionExpired{111};
    static constexpr StatusCode SessionMissed{112};
    static constexpr StatusCode AlreadyRegistered{201};
    static constexpr StatusCode PeriodHasExpired{202};
    static constexpr StatusCode BlockedUser{301};
    static constexpr StatusCode NicknameDuplicate{302};
    static constexpr StatusCode NicknameUpdateFailed{303};
    static constexpr StatusCode AlreadyReceivedReward{401};
    static constexpr StatusCode ReceiptVerifyFailed{451};
    static constexpr StatusCode ReceiptRefundNotSupported{452};
    static constexpr StatusCode ReceiptRefundFailed{453};
    static constexpr StatusCode ReceiptDuplicatePurchase{454};
};
}  // namespace ZantorSDK
