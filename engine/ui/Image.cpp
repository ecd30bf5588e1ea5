/*
 * Draws a sprite or a plain rectangle, tinted by the product of its own colour and the fade of
 * Graphic. Draw() picks one way to paint: a partial fill takes precedence over tiles, and tiles
 * over sliced borders. Area() decides where the picture goes and can be overridden; tiles use the
 * whole rectangle instead.
 */
#include "engine/ui/Image.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Image)

void Image::SetNativeSize() {
    if (sprite) GetTransform().SetSize(sprite->size);
}

// Keeps the sprite's proportions at a given width: a sprite of 200 x 100 at width 50 prefers 50 x
// 25.
Vector2 Image::PreferredSize(float width) const {
    if (!sprite) return Graphic::PreferredSize(width);
    return width > 0 ? Vector2{width, sprite->size.y * width / sprite->size.x} : sprite->size;
}

Rect Image::Area() const {
    const Rect whole = GetTransform().LocalRect();
    if (!keepsAspect || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0) return whole;
    // The tighter direction decides: a 50 x 50 sprite in a 200 x 100 rectangle gets min(4, 2) = 2
    // and is drawn centred at 100 x 100.
    const float scale = std::min(whole.Size().x / sprite->size.x, whole.Size().y / sprite->size.y);
    const Vector2 half = sprite->size * scale / 2;
    return {whole.Center() - half, whole.Center() + half};
}

void Image::Draw(Painter& painter) {
    const Paint paint{color * Tint()};
    const Affine& world = GetTransform().World();
    if (paint.color.a <= 0 || fillAmount <= 0) return;
    if (!sprite)
        painter.DrawRect(Area(), paint.color, world);
    else if (fillAmount < 1)
        DrawFilled(painter, paint);
    else if (isTiled)
        DrawTiles(painter, paint);
    else if (sprite->IsSliced())
        painter.DrawSliced(*sprite, Area(), world, borderScale, paint);
    else
        painter.DrawSprite(*sprite, Area(), world, paint);
}

// A radial fill is drawn in up to four quarters, because DrawPart needs convex polygons.
void Image::DrawFilled(Painter& painter, const Paint& paint) const {
    // Polygon points are fractions of the area, with (0, 0) at the bottom left.
    const auto draw = [&](std::initializer_list<Vector2> polygon) {
        painter.DrawPart(*sprite, Area(), polygon, GetTransform().World(), paint);
    };
    if (fillMethod == FillMethod::Horizontal) return draw({{0, 0}, {fillAmount, 0}, {fillAmount, 1}, {0, 1}});
    if (fillMethod == FillMethod::Vertical) return draw({{0, 0}, {1, 0}, {1, fillAmount}, {0, fillAmount}});
    // The point on the square's edge in the direction of a turn from 0 to 1.
    const auto edge = [](float turn) {
        // Sine for x and cosine for y make turn 0 point up and run clockwise. Dividing by the
        // larger component stretches the circle to the square: turn 0.125 gives the corner (1, 1).
        const float x = std::sin(turn * 2 * PI), y = std::cos(turn * 2 * PI);
        return Vector2{0.5f, 0.5f} + Vector2{x, y} / (2 * std::max(std::abs(x), std::abs(y)));
    };
    // With fillAmount 0.4, the first quarter is drawn whole, the second from 0.25 to 0.4, and the
    // third ends the loop.
    for (int quarter = 0; quarter < 4; ++quarter) {
        const float from = static_cast<float>(quarter) / 4, to = std::min(from + 0.25f, fillAmount),
                    corner = from + 0.125f;
        if (to <= from) break;
        // Past the diagonal, the square's corner has to be a point of its own, or a straight line
        // would cut it off.
        if (to <= corner)
            draw({{0.5f, 0.5f}, edge(from), edge(to)});
        else
            draw({{0.5f, 0.5f}, edge(from), edge(corner), edge(to)});
    }
}

void Image::DrawTiles(Painter& painter, const Paint& paint) const {
    const Rect whole = GetTransform().LocalRect();
    const Vector2 size = sprite->size;
    // A size of zero would never advance the loops below.
    if (size.x < 1 || size.y < 1) return;
    for (float y = whole.min.y; y < whole.max.y; y += size.y) {
        for (float x = whole.min.x; x < whole.max.x; x += size.x) {
            // The last column and row are cut, not squeezed: a width of 250 with tiles of 100
            // shows half of the third one.
            const Vector2 visible{std::min(1.0f, (whole.max.x - x) / size.x),
                                  std::min(1.0f, (whole.max.y - y) / size.y)};
            const Rect tile{{x, y}, {x + size.x, y + size.y}};
            const Vector2 corners[] = {{0, 0}, {visible.x, 0}, visible, {0, visible.y}};
            painter.DrawPart(*sprite, tile, corners, GetTransform().World(), paint);
        }
    }
}
}  // namespace Engine
