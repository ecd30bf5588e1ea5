/*
 * Draws a sprite at its native size, tiled, sliced or stretched. A size of zero selects the native
 * size, and tiling takes precedence over slicing. The outline is drawn before the picture, which
 * therefore covers it.
 */
#include "engine/render/SpriteRenderer.h"
#include "engine/core/SceneObject.h"
#include "engine/render/Painter.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(SpriteRenderer)

float UnitFor(const SceneObject& object) {
    // The search starts at the object itself, so one rect transform there or on any ancestor is
    // enough to count in pixels.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (above->transform.IsRect()) return 1;
    return 1 / PIXELS_PER_UNIT;
}

void SpriteRenderer::Draw(Painter& painter) {
    if (!sprite) return;
    const Effects now = CurrentEffects();
    const Affine& world = GetTransform().World();
    const float unit = UnitFor(Owner());
    const Paint paint{color, &now};
    if (now.HasOutline()) painter.DrawOutline(*sprite, world, unit, now, color.a);
    if (size == Vector2()) return painter.DrawSprite(*sprite, world, unit, paint);
    // Places the pivot at the object's origin: a size of 4 x 2 with a central pivot gives the
    // corner (-2, -1) and an area up to (2, 1).
    const Vector2 corner = -size * (sprite->pivot / sprite->size);
    const Rect area{corner, corner + size};
    if (tiled)
        DrawTiles(painter, area, paint);
    else if (sprite->IsSliced())
        painter.DrawSliced(*sprite, area, world, unit, paint);
    else
        painter.DrawSprite(*sprite, area, world, paint);
}

// Tiles are aligned to the object's (0, 0), so that neighbouring areas fit together.
void SpriteRenderer::DrawTiles(Painter& painter, Rect area, const Paint& paint) const {
    const Vector2 tile = sprite->size * UnitFor(Owner());
    if (tile.x <= 0 || tile.y <= 0) return;
    // Starts at the multiple of the tile size at or below the edge: for tiles of 1 and an edge at
    // -2.5, at -3. That tile is then cut to its part from 0.5 to 1.
    for (float y = std::floor(area.min.y / tile.y) * tile.y; y < area.max.y; y += tile.y)
        for (float x = std::floor(area.min.x / tile.x) * tile.x; x < area.max.x; x += tile.x) {
            const Vector2 corner{x, y};
            const Vector2 from = (area.Clamp(corner) - corner) / tile;
            const Vector2 to = (area.Clamp(corner + tile) - corner) / tile;
            if (from.x >= to.x || from.y >= to.y) continue;
            const Vector2 part[] = {from, {to.x, from.y}, to, {from.x, to.y}};
            painter.DrawPart(*sprite, {corner, corner + tile}, part, GetTransform().World(), paint);
        }
}
}  // namespace Engine
