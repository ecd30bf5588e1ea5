// A picture in the world, seen from both sides: turned half round, it is mirrored.
#pragma once
#include "engine/render/Renderer.h"
#include "engine/resources/Resources.h"

namespace Engine {
class SpriteRenderer : public Renderer {
public:
    Asset<Sprite> sprite;
    Color color;
    Vector2
        size;  // world units; 0 0: its native size. A tile is repeated to fill it, a sliced sprite stretched.

    void Draw(Painter& painter) override;

private:
    BOOST_DESCRIBE_CLASS(SpriteRenderer, (Renderer), (sprite, color, size), (), ())
};
}  // namespace Engine
