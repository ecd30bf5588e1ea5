// The style of a text. Lengths are in canvas pixels; PIXELS_PER_UNIT of them are one world unit.
#pragma once
#include "engine/base/Math.h"

namespace Engine {
// Title: numbers, names, buttons. Body: sentences. See Fonts::FaceFor for letters that a face lacks.
enum class FontFace { Title, Body };
enum class TextAlign { Left, Center, Right };
enum class TextAnchor { Top, Middle, Bottom };
BOOST_DESCRIBE_ENUM(FontFace, Title, Body)
BOOST_DESCRIBE_ENUM(TextAlign, Left, Center, Right)
BOOST_DESCRIBE_ENUM(TextAnchor, Top, Middle, Bottom)

struct TextStyle {
    FontFace font = FontFace::Title;
    float size = 34;
    float minSize = 0;  // above 0: the text may shrink to this size to fit its box
    Color color;
    Color outlineColor = INK;
    float outline = 0;  // width around the letters
    float shadow = 0;   // additional length of the outline downwards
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
