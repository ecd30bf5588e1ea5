// A text laid out in its box: every letter and picture with its place. Works from the fonts' own measures, so
// it comes out the same on every screen and without any graphics.
#pragma once
#include <string_view>
#include <vector>
#include "engine/resources/Resources.h"
#include "engine/text/TextStyle.h"

namespace Engine {
class Fonts;
struct Sprite;

class TextLayout {
public:
    static constexpr Vector2 UNBOUNDED{0, 0};

    TextLayout() = default;
    // A side of 0 has no limit; the text is then aligned around the box's origin.
    TextLayout(std::string_view text, const TextStyle& style, Vector2 box, Fonts& fonts,
               Resources& resources);

    // Places count from the upper left corner of the box, x right and y up.
    struct Glyph {
        int file;        // of Fonts
        unsigned index;  // of the glyph in the file
        Vector2 at;      // its origin on the base line
        bool hasColor;   // set by a tag; otherwise the text's own
        Color color;
    };
    struct Picture {
        Asset<Sprite> sprite;
        Rect area;
    };
    const std::vector<Glyph>& Glyphs() const { return _glyphs; }
    const std::vector<Picture>& Pictures() const { return _pictures; }
    const TextStyle& Style() const { return _style; }
    float FontSize() const { return _fontSize; }  // after fitting
    Vector2 Size() const { return _size; }        // of the text itself
    int LineCount() const { return _lineCount; }
    // How large its letters are to be kept for a scale in pixels: exactly so once the text rests; while it
    // grows or shrinks they stay as they are, or each picture would need letters of its own.
    float PixelSizeFor(float scale) const;

private:
    friend class TextBuilder;
    std::vector<Glyph> _glyphs;
    std::vector<Picture> _pictures;
    TextStyle _style;
    float _fontSize = 0;
    Vector2 _size;
    int _lineCount = 0;
    mutable float _scale = 0, _pixelSize = 0;  // when it was last drawn
};
}  // namespace Engine
