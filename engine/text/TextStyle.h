// How a text looks. Lengths are in canvas pixels; in the world PIXELS_PER_UNIT of them are one unit.
#pragma once
#include "engine/base/Math.h"

namespace Engine {
// Title: numbers, names, buttons. Body: sentences. What a face lacks comes from the next one, and Chinese,
// Japanese and Korean letters in the shapes of the current language.
enum class FontFace { Title, Body };
enum class TextAlign { Left, Center, Right };
enum class TextAnchor { Top, Middle, Bottom };
BOOST_DESCRIBE_ENUM(FontFace, Title, Body)
BOOST_DESCRIBE_ENUM(TextAlign, Left, Center, Right)
BOOST_DESCRIBE_ENUM(TextAnchor, Top, Middle, Bottom)

struct TextStyle {
    FontFace font = FontFace::Title;
    float size = 34;
    float minSize = 0;  // above 0: the text shrinks down to this size until it fits its box
    Color color;
    Color outlineColor{0.114f, 0.071f, 0.2f, 1};
    float outline = 0;  // width around the letters
    float shadow = 0;   // how far the outline also reaches downwards
    TextAlign align = TextAlign::Center;
    TextAnchor anchor = TextAnchor::Middle;
    float lineSpacing = 1;
    bool wrap = true;  // breaks lines that are wider than the box
    bool rich = true;  // false: tags are shown as typed
    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};
BOOST_DESCRIBE_STRUCT(TextStyle, (),
                      (font, size, minSize, color, outlineColor, outline, shadow, align, anchor, lineSpacing,
                       wrap, rich))
}  // namespace Engine
