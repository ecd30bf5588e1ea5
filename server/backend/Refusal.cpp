#include "server/backend/Refusal.h"

#include <algorithm>

namespace Server {
namespace {
constexpr std::size_t MAX_NAME = 100;

bool BelongsInName(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' ||
           c == '-' || c == '_';
}
}  // namespace

void RequireShort(std::string_view text, std::size_t limit, std::string_view field) {
    if (text.size() > limit) throw Refusal{INVALID_ARGUMENT, std::string(field) + " is too long"};
}

void RequireName(std::string_view text, std::string_view field) {
    if (text.empty() || text.size() > MAX_NAME || !std::all_of(text.begin(), text.end(), BelongsInName)) {
        throw Refusal{INVALID_ARGUMENT, std::string(field) + " is not a name"};
    }
}
}  // namespace Server
