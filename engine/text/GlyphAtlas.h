// Caches glyph bitmaps, one for each size in pixels, on texture pages of their own. The pages are in main
// memory; PageStore uploads changed rows to the graphics card. If all pages are full, they are cleared before
// the next frame, and visible letters are drawn again.
#pragma once
#include <cstdint>
#include <unordered_map>
#include <vector>
#include "engine/render/Graphics.h"
#include "engine/text/Fonts.h"

namespace Engine {
class GlyphAtlas {
public:
    static constexpr int PAGE_SIZE = Graphics::PAGE_SIZE, PAGES = 2;
    GlyphAtlas();

    struct Glyph {
        int page = 0;
        Rect uv;         // texture coordinates on the page; min.y is the upper edge
        Vector2 corner;  // pixels from the glyph's origin to the bitmap's lower left corner
        Vector2 size;    // pixels
    };
    // outline: width of the outline in pixels; 0: the letter itself. Returns null for blanks.
    const Glyph* Get(int file, unsigned glyph, float pixelSize, int outline);
    const Glyph& White() const { return _white; }  // a white rectangle
    const Glyph& Disc() const { return _disc; }    // a white circle

    // Rounds a glyph size, so that similar sizes share their bitmaps.
    static float PixelSizeFor(float wanted);

    void BeginFrame();
    struct Page {
        std::vector<std::uint32_t> pixels;
        int changedFrom = PAGE_SIZE, changedTo = 0;  // rows not yet uploaded
    };
    std::vector<Page>& Pages() { return _pages; }

private:
    bool Reserve(int width, int height);
    Glyph Add(const GlyphBitmap& bitmap);
    void Clear();
    static void Empty(Page& page);

    Fonts& _fonts;
    std::vector<Page> _pages;
    std::unordered_map<std::uint64_t, Glyph> _glyphs;
    Glyph _white, _disc;
    int _page = 0, _x = 0, _y = 0, _rowHeight = 0;
    bool _full = false;
};
}  // namespace Engine
