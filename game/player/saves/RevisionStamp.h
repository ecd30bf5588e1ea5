// Marks each player action with a new random revision, so that equal saves of two devices can be told apart.
// It is whitespace after the JSON of one section: no section has a field for it, and JSON parsers ignore
// whitespace.
#pragma once
#include <string>
#include "engine/base/Crypto.h"
#include "engine/base/Text.h"

namespace Brisel {
struct RevisionStamp {
    static std::string New() {
        std::string blanks = Engine::NewSecureId();
        for (char& each : blanks) each = each % 2 ? ' ' : '\t';
        return blanks;
    }
    static std::string Without(const std::string& text) { return std::string(Engine::Trim(text)); }
    static std::string Of(const std::string& text) { return text.substr(Without(text).size()); }
};
}  // namespace Brisel
