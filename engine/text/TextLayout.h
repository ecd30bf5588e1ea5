// A text laid out in a box: the positions of all letters and icons. It uses only the metrics of the fonts,
// so the result is the same on every screen, and without graphics.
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
    // A width or height of 0 is unlimited; the text is then aligned around the box's origin.
    TextLayout(std::string_view text, const TextStyle& style, Vector2 box, Fonts& fonts,
               Resources& resources);

    // Positions are relative to the upper left corner of the box, x right and y up.
    struct Glyph {
        int file;        // of Fonts
        unsigned index;  // of the glyph in the file
        Vector2 at;      // its origin on the base line
        bool hasColor;   // a tag has set the colour; otherwise it is the text's own
        Color color;
    };
    struct Icon {
        Asset<Sprite> sprite;
        Rect area;
    };
    const std::vector<Glyph>& Glyphs() const { return _glyphs; }
    const std::vector<Icon>& Icons() const { return _icons; }
    const TextStyle& Style() const { return _style; }
    float FontSize() const { return _fontSize; }  // after shrinking to the box
    Vector2 Size() const { return _size; }        // of the text itself
    int LineCount() const { return _lineCount; }
    // The pixel size of its glyph bitmaps. scale: screen pixels per canvas pixel. The size is exact while the
    // scale is constant. While the scale changes, the size is kept within a factor of two, so that not every
    // frame needs new bitmaps.
    float PixelSizeFor(float scale) const;

private:
    friend class TextBuilder;
    std::vector<Glyph> _glyphs;
    std::vector<Icon> _icons;
    TextStyle _style;
    float _fontSize = 0;
    Vector2 _size;
    int _lineCount = 0;
    mutable float _scale = 0, _pixelSize = 0;  // at the last drawing
};
}  // namespace Engine
