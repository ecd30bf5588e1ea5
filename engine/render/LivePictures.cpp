#include "engine/render/LivePictures.h"
#include <set>
#include "engine/core/Application.h"
#include "engine/render/Graphics.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/text/GlyphAtlas.h"

namespace Engine {
namespace {
constexpr int PAGE = SpriteAtlas::PAGE_SIZE;

std::uint32_t Premultiplied(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    std::uint32_t result = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        result |= ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
    return result;
}
}  // namespace

struct LivePictures::Places {
    static constexpr int IN_A_ROW = PAGE / CELL;
    std::set<int> taken;

    int Take() {
        int place = 0;
        while (taken.contains(place)) ++place;
        if (place == IN_A_ROW * IN_A_ROW) return -1;
        taken.insert(place);
        return place;
    }
    static int X(int place) { return place % IN_A_ROW * CELL; }
    static int Y(int place) { return place / IN_A_ROW * CELL; }
};

LivePictures::LivePictures()
    : _page(GlyphAtlas::PAGES + App().resources.Load<SpriteAtlas>("")->PageCount()),
      _places(std::make_shared<Places>()) {}

Asset<Sprite> LivePictures::Add(const Picture& picture) {
    if (picture.pixels.empty() || picture.width > LARGEST || picture.height > LARGEST) return nullptr;
    const int place = _places->Take();
    if (place < 0) return nullptr;
    const auto giveBack = [places = _places, place](Sprite* gone) {
        places->taken.erase(place);
        delete gone;
    };
    const std::shared_ptr<Sprite> sprite(new Sprite, giveBack);
    sprite->size = {static_cast<float>(picture.width), static_cast<float>(picture.height)};
    sprite->pivot = sprite->size / 2;
    const Vector2 corner{static_cast<float>(Places::X(place)), static_cast<float>(Places::Y(place))};
    sprite->copies.fill({_page, {corner / PAGE, (corner + sprite->size) / PAGE}, {{0, 0}, sprite->size}, 1});
    _waiting[place] = picture;
    return sprite;
}

void LivePictures::Replace(const Sprite& sprite, const Picture& picture) {
    const Vector2 corner = sprite.copies[0].place.min * PAGE / CELL;
    const bool fits =
        sprite.size == Vector2(static_cast<float>(picture.width), static_cast<float>(picture.height));
    if (fits) _waiting[Round(corner.y) * Places::IN_A_ROW + Round(corner.x)] = picture;
}

void LivePictures::CopyTo(Graphics& graphics) {
    for (auto& [place, picture] : _waiting) {
        for (std::uint32_t& pixel : picture.pixels) pixel = Premultiplied(pixel);
        graphics.SetPart(_page, Places::X(place), Places::Y(place), picture.width, picture.height,
                         picture.pixels.data());
    }
    _waiting.clear();
}
}  // namespace Engine
