/*
 * Places pictures on a shared texture page and hands them out as sprites. Add looks for free
 * cells, keeps a converted copy of the picture and returns a sprite whose deleter frees the cells
 * again. Replace swaps the copy in place. Neither touches the graphics: they only mark the block
 * as new, and CopyTo uploads marked blocks later.
 */
#include "engine/render/LivePictures.h"
#include <bitset>
#include <map>
#include "engine/core/Application.h"
#include "engine/render/Graphics.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
namespace {
// 2048 / 128 gives 16 cells in each direction, 256 in all.
constexpr int CELL = LivePictures::CELL, CELLS = Graphics::PAGE_SIZE / CELL;  // in each direction
constexpr int EDGE = 1;  // blank pixels around a picture, so that filtering never includes its neighbours
// The largest picture with its border takes 1024 pixels, or 8 cells, so four of them fit on the
// page.
static_assert(LivePictures::LARGEST + 2 * EDGE <= Graphics::PAGE_SIZE / 2);

// Graphics blends with a source factor of one, so colours must be multiplied beforehand. Adding
// 127 rounds to the nearest: 200 at alpha 128 becomes 25727 / 255 = 100. Alpha 255 leaves a
// channel unchanged.
std::uint32_t Premultiplied(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    std::uint32_t result = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        result |= ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
    return result;
}

// Converts a picture for the page: premultiplied alpha, and a blank border.
Bitmap WithEdge(const Bitmap& picture) {
    Bitmap result{picture.width + 2 * EDGE, picture.height + 2 * EDGE, {}};
    // The new pixels are zero, which makes the border transparent.
    result.pixels.resize(static_cast<std::size_t>(result.width) * static_cast<std::size_t>(result.height));
    for (int y = 0; y < picture.height; ++y)
        std::transform(picture.pixels.begin() + static_cast<std::ptrdiff_t>(y) * picture.width,
                       picture.pixels.begin() + static_cast<std::ptrdiff_t>(y + 1) * picture.width,
                       result.pixels.begin() + static_cast<std::ptrdiff_t>(y + EDGE) * result.width + EDGE,
                       Premultiplied);
    return result;
}
}  // namespace

// `taken` must have exactly the cells of the blocks in the map set, so change both together.
struct LivePictures::Allocation {
    struct Block {
        int column = 0, row = 0, columns = 0, rows = 0;
        Bitmap picture;
        bool isNew = true;
    };
    std::bitset<CELLS * CELLS> taken;
    std::map<const Sprite*, Block> blocks;

    bool IsFree(const Block& block) const {
        for (int y = block.row; y < block.row + block.rows; ++y)
            for (int x = block.column; x < block.column + block.columns; ++x)
                if (taken[static_cast<std::size_t>(y * CELLS + x)]) return false;
        return true;
    }
    void Mark(const Block& block, bool isTaken) {
        for (int y = block.row; y < block.row + block.rows; ++y)
            for (int x = block.column; x < block.column + block.columns; ++x)
                taken.set(static_cast<std::size_t>(y * CELLS + x), isTaken);
    }
    // Sets the block's position to the first free one from the top. Returns false if there is none.
    bool FindPlace(Block& block) const {
        for (block.row = 0; block.row + block.rows <= CELLS; ++block.row)
            for (block.column = 0; block.column + block.columns <= CELLS; ++block.column)
                if (IsFree(block)) return true;
        return false;
    }
};

// The page number follows those of the letters and the atlas; PageStore counts on the same order.
LivePictures::LivePictures()
    : _page(GlyphAtlas::PAGES + App().resources.Load<SpriteAtlas>("")->PageCount()),
      _allocation(std::make_shared<Allocation>()) {}

Asset<Sprite> LivePictures::Add(const Bitmap& picture, Vector2 size) {
    if (picture.pixels.empty() || picture.width > LARGEST || picture.height > LARGEST) return nullptr;
    Allocation::Block block;
    // Rounds up to whole cells: a width of 126 is 128 with its border and takes one cell, 127
    // takes two.
    block.columns = (picture.width + 2 * EDGE + CELL - 1) / CELL;
    block.rows = (picture.height + 2 * EDGE + CELL - 1) / CELL;
    if (!_allocation->FindPlace(block)) return nullptr;
    block.picture = WithEdge(picture);

    // The deleter holds its own reference to the allocation, so it still works after LivePictures
    // is gone. It expects to find the sprite's block, so nothing between here and the emplace
    // below may return early.
    const std::shared_ptr<Sprite> sprite(new Sprite, [allocation = _allocation](Sprite* gone) {
        const auto freed = allocation->blocks.find(gone);
        allocation->Mark(freed->second, false);
        allocation->blocks.erase(freed);
        delete gone;
    });
    const Vector2 pixels{static_cast<float>(picture.width), static_cast<float>(picture.height)};
    sprite->size = size == Vector2{} ? pixels : size;
    sprite->pivot = sprite->size / 2;
    // Skips the border: a block in column 2 has its picture at x = 257.
    const Vector2 corner{static_cast<float>(block.column * CELL + EDGE),
                         static_cast<float>(block.row * CELL + EDGE)};
    constexpr float PAGE = Graphics::PAGE_SIZE;
    // There is just one picture, so all resolutions get the same entry. The last value is picture
    // pixels per canvas pixel: 200 pixels shown at a width of 100 give 2.
    sprite->resolutions.fill({_page,
                              {corner / PAGE, (corner + pixels) / PAGE},
                              {{0, 0}, sprite->size},
                              pixels.x / sprite->size.x});
    _allocation->Mark(block, true);
    _allocation->blocks.emplace(sprite.get(), std::move(block));
    return sprite;
}

bool LivePictures::Replace(const Sprite& sprite, const Bitmap& picture) {
    const auto found = _allocation->blocks.find(&sprite);
    if (found == _allocation->blocks.end()) return false;
    Allocation::Block& block = found->second;
    // The stored picture includes the border, so it is added before comparing. Equal dimensions
    // let the block stay where it is, and the sprite's texture coordinates remain valid.
    if (picture.width + 2 * EDGE != block.picture.width || picture.height + 2 * EDGE != block.picture.height)
        return false;
    block.picture = WithEdge(picture);
    block.isNew = true;
    return true;
}

void LivePictures::CopyTo(Graphics& graphics) {
    for (auto& [sprite, block] : _allocation->blocks) {
        // PageStore calls this only when the batch uses the page, so marks can wait for several
        // frames. If a picture is replaced more than once meanwhile, just the latest is uploaded.
        if (!std::exchange(block.isNew, false)) continue;
        // The border is uploaded too, which clears what an earlier picture left there.
        graphics.SetPart(_page, block.column * CELL, block.row * CELL, block.picture.width,
                         block.picture.height, block.picture.pixels.data());
    }
}
}  // namespace Engine
