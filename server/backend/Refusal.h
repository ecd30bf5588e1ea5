#pragma once
#include <string>
#include <string_view>

namespace Server {
// gRPC's own codes, and above 16 those of this backend.
enum Status : int {
    OK = 0,
    INVALID_ARGUMENT = 3,
    NOT_FOUND = 5,
    PERMISSION_DENIED = 7,
    RESOURCE_EXHAUSTED = 8,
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
    std::string reason;  // for the caller; may name a field, but never contains its value
};

// Refuses a text with more bytes than the limit.
void RequireShort(std::string_view text, std::size_t limit, std::string_view field);

// Refuses anything but 1 to 100 letters, digits, dots, hyphens and underscores.
void RequireName(std::string_view text, std::string_view field);
}  // namespace Server
