/*
 * Packs glyph bitmaps into texture pages in main memory and tells where each one lies. Get looks a
 * glyph up by its key; a new one is drawn by Fonts and passed to Add, which takes a place from
 * Reserve, copies the pixels and widens the page's range of changed rows. If there is no room, Add
 * only sets _full. The clearing waits for BeginFrame, so pointers returned by Get stay valid until
 * then.
 */
#include "engine/text/GlyphAtlas.h"
#include "engine/core/Application.h"

namespace Engine {
static constexpr int GAP = 1;  // blank pixels between two letters
static constexpr int WHITE_SIZE = 4, DISC_SIZE = 128;

static GlyphBitmap MakeDisc() {
    GlyphBitmap disc{0, 0, DISC_SIZE, DISC_SIZE, {}};
    constexpr float RADIUS = DISC_SIZE / 2.0f;
    for (int y = 0; y < DISC_SIZE; ++y)
        for (int x = 0; x < DISC_SIZE; ++x) {
            const Vector2 fromCenter{static_cast<float>(x) + 0.5f - RADIUS,
                                     static_cast<float>(y) + 0.5f - RADIUS};
            // Coverage falls from 1 to 0 over the last pixel before the radius: the pixel at x =
            // 0, y = 64 is about 63.5 from the center, so it is half covered.
            disc.coverage.push_back(static_cast<std::uint8_t>(255 * Clamp01(RADIUS - fromCenter.Length())));
        }
    return disc;
}

GlyphAtlas::GlyphAtlas() : _fonts(App().Get<Fonts>()), _pages(PAGES) { Clear(); }

float GlyphAtlas::PixelSizeFor(float wanted) {
    // Examples: 13.1 becomes 13, 50.4 becomes 50, 101 becomes 100. The limit of 400 also keeps
    // pixelSize * 4 within its 12 bits of the key in Get.
    const float step = wanted < 48 ? 0.25f : wanted < 96 ? 1 : 4;
    constexpr float SMALLEST = 1, LARGEST = 400;
    return std::clamp(std::round(wanted / step) * step, SMALLEST, LARGEST);
}

void GlyphAtlas::Clear() {
    _glyphs.clear();
    Empty(_pages[0]);
    // Must come before the two Add calls, which start at the top of page 0 again. The second page
    // keeps its old pixels until Reserve moves on to it.
    _page = _x = _y = _rowHeight = 0;
    _full = false;
    _white = Add({0, 0, WHITE_SIZE, WHITE_SIZE, std::vector<std::uint8_t>(WHITE_SIZE * WHITE_SIZE, 255)});
    _disc = Add(MakeDisc());
}

void GlyphAtlas::Empty(Page& page) {
    page.pixels.assign(static_cast<std::size_t>(PAGE_SIZE) * PAGE_SIZE, 0);
    page.changedFrom = 0;
    page.changedTo = PAGE_SIZE;
}

void GlyphAtlas::BeginFrame() {
    if (_full) Clear();
}

const GlyphAtlas::Glyph* GlyphAtlas::Get(int file, unsigned glyph, float pixelSize, int outline) {
    // PixelSizeFor returns multiples of 1/4.
    const std::uint64_t key = static_cast<std::uint64_t>(glyph) | static_cast<std::uint64_t>(file) << 32 |
                              static_cast<std::uint64_t>(pixelSize * 4) << 40 |
                              static_cast<std::uint64_t>(outline) << 52;
    const auto [entry, isNew] = _glyphs.try_emplace(key);
    // Blanks and glyphs that found no room are stored too, with size 0, so they are not drawn
    // again before the next Clear.
    if (isNew) entry->second = Add(_fonts.Draw(file, glyph, pixelSize, outline));
    return entry->second.size.x > 0 ? &entry->second : nullptr;
}

// Letters are packed in rows from the top of each page. A row is as high as its highest letter.
bool GlyphAtlas::Reserve(int width, int height) {
    if (_x + width > PAGE_SIZE) {
        _x = 0;
        _y += _rowHeight;
        _rowHeight = 0;
    }
    if (_y + height > PAGE_SIZE) {
        if (_page + 1 == PAGES) return false;
        Empty(_pages[static_cast<std::size_t>(++_page)]);  // allocated only now, because it is rarely needed
        _x = _y = _rowHeight = 0;
    }
    _rowHeight = std::max(_rowHeight, height);
    return width <= PAGE_SIZE && height <= PAGE_SIZE;
}

GlyphAtlas::Glyph GlyphAtlas::Add(const GlyphBitmap& bitmap) {
    if (bitmap.width == 0 || bitmap.height == 0) return {};
    if (!Reserve(bitmap.width + 2 * GAP, bitmap.height + 2 * GAP)) {
        _full = true;
        return {};
    }
    const int left = _x + GAP, top = _y + GAP;
    _x += bitmap.width + 2 * GAP;
    Page& page = _pages[static_cast<std::size_t>(_page)];
    // Multiplying copies the coverage into all four bytes: 0x80 becomes 0x80808080.
    constexpr std::uint32_t EACH_CHANNEL = 0x01010101;
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x)
            page.pixels[static_cast<std::size_t>((top + y) * PAGE_SIZE + left + x)] =
                bitmap.coverage[static_cast<std::size_t>(y * bitmap.width + x)] * EACH_CHANNEL;
    page.changedFrom = std::min(page.changedFrom, top);
    page.changedTo = std::max(page.changedTo, top + bitmap.height);

    // The bitmap includes the blank pixels around the letter, for a smooth edge when it is rotated or
    // scaled.
    const Vector2 corner(static_cast<float>(left - GAP), static_cast<float>(top - GAP));
    const Vector2 size(static_cast<float>(bitmap.width + 2 * GAP),
                       static_cast<float>(bitmap.height + 2 * GAP));
    // The y axis points up here: a bitmap with top 10 and height 12 ends at -2, or at -3 with its
    // blank row.
    return {_page,
            {corner / PAGE_SIZE, (corner + size) / PAGE_SIZE},
            {static_cast<float>(bitmap.left - GAP), static_cast<float>(bitmap.top - bitmap.height - GAP)},
            size};
}
}  // namespace Engine
