/*
 * Prepares what a web request sends: FormEncoded escapes text for a form body, and AllHeaders
 * completes a copy of the headers, leaving the request unchanged.
 */
#include "engine/device/Network.h"

#include <fmt/format.h>
#include <strings.h>
#include <algorithm>

namespace Engine {
std::string FormEncoded(std::string_view text) {
    constexpr std::string_view PLAIN = "-._~*()";
    std::string encoded;
    for (const char c : text) {
        const bool letterOrDigit = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
        if (letterOrDigit || PLAIN.find(c) != PLAIN.npos) {
            encoded += c;
        } else {
            // Works byte by byte: é in UTF-8 is C3 A9 and becomes %c3%a9; a space becomes %20, not
            // a plus.
            encoded += fmt::format("%{:02x}", static_cast<unsigned char>(c));
        }
    }
    return encoded;
}

WebRequest::Headers AllHeaders(const WebRequest& request) {
    WebRequest::Headers headers = request.headers;
    // Header names ignore case, so a "content-type" also counts as given.
    const bool named = std::any_of(headers.begin(), headers.end(), [](const auto& header) {
        return ::strcasecmp(header.first.c_str(), "Content-Type") == 0;
    });
    if (named || request.method == WebRequest::GET) return headers;
    headers.emplace_back("Content-Type", request.method == WebRequest::PUT
                                             ? "application/octet-stream"
                                             : "application/x-www-form-urlencoded");
    return headers;
}
}  // namespace Engine
