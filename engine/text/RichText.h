// Parses the tags of a text: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=green> and other colour names,
// </color>, <sprite name="X"> and <br>. Anything else in angle brackets is plain text.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct RichText {
    static constexpr char32_t ICON = 0xFFFC;  // replaces each sprite in the plain text

    struct Span {
        std::size_t begin;           // byte offset in the plain text; the span ends where the next one begins
        std::optional<Color> color;  // nullopt: the text's own colour
    };
    std::string plain;
    std::vector<Span> colors;
    std::vector<std::string> sprites;  // names, in the order of their places

    static RichText Read(std::string_view text, bool readTags);
    std::optional<Color> ColorAt(std::size_t byte) const;
};
}  // namespace Engine
