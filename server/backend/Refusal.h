#pragma once
#include <string>

namespace Server {
// gRPC's own codes, and above 16 those of this backend.
enum Status : int {
    OK = 0,
    INVALID_ARGUMENT = 3,
    NOT_FOUND = 5,
    UNIMPLEMENTED = 12,
    UNAVAILABLE = 14,
    UNAUTHENTICATED = 16,
    SESSION_CONFLICT = 110,
    ALREADY_REGISTERED = 201,
    NICKNAME_DUPLICATE = 302,
    RECEIPT_VERIFY_FAILED = 451,
    RECEIPT_DUPLICATE_PURCHASE = 454,
};

// Thrown if a request cannot be served. All its changes are rolled back.
struct Refusal {
    Status status;
    std::string reason;
};
}  // namespace Server
