// The font files of the game and what they know about their letters. Measures are for an em of 1 and come
// from the files themselves, so texts need no graphics to be laid out.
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
    unsigned index;
    std::size_t cluster;  // byte of the text where its character begins
    float advance;
    Vector2 offset;
};

class Fonts {
public:
    Fonts();
    ~Fonts();

    // The wanted face, unless the text has letters it lacks: then all of it is set in Body, never half a
    // word.
    FontFace Suited(std::string_view text, FontFace wanted) const;
    // Chinese, Japanese and Korean characters come in the shapes of the current language.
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
