// A picture in the world. It is visible from both sides: rotated by 180 degrees, it is mirrored.
#pragma once
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class SpriteRenderer : public Renderer {
public:
    Asset<Sprite> sprite;
    Color color;
    Vector2 size;        // world units, around its pivot; 0 0: the picture's native size
    bool tiled = false;  // repeats the picture over `size` instead of stretching it

    void Draw(Painter& painter) override;

private:
    void DrawTiles(Painter& painter, Rect area, const Paint& paint) const;

    BOOST_DESCRIBE_CLASS(SpriteRenderer, (Renderer), (sprite, color, size, tiled), (), ())
};
}  // namespace Engine
