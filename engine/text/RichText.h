// Takes the tags out of a text: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=green> and other plain names,
// </color>, <sprite name="X"> and <br>. Whatever else stands in angle brackets is no tag and stays as typed.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct RichText {
    static constexpr char32_t PICTURE = 0xFFFC;  // stands in the plain text for each sprite

    struct Span {
        std::size_t begin;           // byte of the plain text; it holds up to the next span
        std::optional<Color> color;  // none: the text's own
    };
    std::string plain;
    std::vector<Span> colors;
    std::vector<std::string> sprites;  // names, in the order of their places

    static RichText Read(std::string_view text, bool readTags);
    std::optional<Color> ColorAt(std::size_t byte) const;
};
}  // namespace Engine
