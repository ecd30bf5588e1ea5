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

// Thrown by whatever cannot serve a request. Everything the request had changed is undone.
struct Refusal {
    Status status;
    std::string reason;  // for the caller; names a field, never quotes what it held
};

// Refuses a text of more bytes than that.
void RequireShort(std::string_view text, std::size_t limit, std::string_view field);

// Refuses anything but 1 to 100 letters, digits, points, hyphens and underscores.
void RequireName(std::string_view text, std::string_view field);
}  // namespace Server
