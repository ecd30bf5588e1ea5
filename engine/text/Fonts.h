// The game's font files: metrics, shaping and glyph bitmaps. Metrics are in ems and come from the files
// themselves, so that texts can be laid out without graphics.
#pragma once
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>
#include "engine/text/TextStyle.h"

namespace Engine {
struct GlyphBitmap {
    int left = 0, top = 0;  // pixels from the glyph's origin to its upper left corner, y up
    int width = 0, height = 0;
    std::vector<std::uint8_t> coverage;
};

struct ShapedGlyph {
    unsigned index = 0;
    std::size_t cluster = 0;  // byte of the text where its character begins
    float advance = 0;
    Vector2 offset;
};

class Fonts {
public:
    Fonts();
    ~Fonts();

    // Returns the wanted face, or Body if the wanted one lacks any letter, so that all letters match.
    FontFace FaceFor(std::string_view text, FontFace wanted) const;
    // Chinese, Japanese and Korean characters use the glyph shapes of the current language.
    int FileFor(char32_t character, FontFace face) const;
    std::vector<ShapedGlyph> Shape(std::string_view text, int file) const;
    float CapHeight(FontFace face) const;
    GlyphBitmap Draw(int file, unsigned glyph, float pixelSize, int outline) const;

private:
    struct Library;
    struct File;
    File& Open(int file) const;

    std::unique_ptr<Library> _library;
    mutable std::vector<std::unique_ptr<File>> _files;
};
}  // namespace Engine
