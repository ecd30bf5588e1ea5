// Converts the drawing calls of the drawables to triangles in one Batch, in the order of the calls. Positions
// are in the object's own coordinates; its World() and the view transform them. Clipping cuts the triangles
// themselves, so masks and lists need no draw call of their own, and neither do colours.
#pragma once
#include <span>
#include "engine/render/Batch.h"
#include "engine/render/Effects.h"
#include "engine/render/Sprite.h"
#include "engine/render/View.h"

namespace Engine {
class GlyphAtlas;
class TextLayout;

struct Paint {
    Color color;
    const Effects* effects = nullptr;
};

class Painter {
public:
    Painter(Batch& batch, GlyphAtlas& glyphs) : _batch(batch), _glyphs(glyphs) {}

    // Set by the drawing loop before each drawable.
    void SetView(const View& view) { _view = view; }
    const View& GetView() const { return _view; }
    void SetClip(Rect pixels);                              // clamped to the picture
    void SetOpacity(float opacity) { _opacity = opacity; }  // of all following calls
    float GetOpacity() const { return _opacity; }

    // Draws the sprite at its native size, with its pivot at the object's (0, 0). unit: length of one canvas
    // pixel in the object's coordinates: 1 on canvases, 1 / PIXELS_PER_UNIT in the world.
    void DrawSprite(const Sprite& sprite, const Affine& world, float unit, const Paint& paint);
    // Stretches the sprite to an area in the object's coordinates.
    void DrawSprite(const Sprite& sprite, Rect area, const Affine& world, const Paint& paint);
    // Stretches only the middle; the borders keep their size (times unit) unless the area is too small.
    void DrawSliced(const Sprite& sprite, Rect area, const Affine& world, float unit, const Paint& paint);
    // Draws the part of the stretched sprite inside a convex polygon with points from (0, 0) at the lower
    // left to (1, 1), for progress bars and round cool-downs.
    void DrawPart(const Sprite& sprite, Rect area, std::span<const Vector2> polygon, const Affine& world,
                  const Paint& paint);
    // Draws only the outline. A figure draws all outlines before its pieces.
    void DrawOutline(const Sprite& sprite, const Affine& world, float unit, const Effects& effects,
                     float alpha = 1);

    void DrawRect(Rect area, Color color, const Affine& world);
    void DrawOval(Rect area, Color color, const Affine& world);

    // upperLeft: of the layout's box.
    void DrawText(const TextLayout& text, Vector2 upperLeft, const Affine& world, float unit,
                  const Paint& paint);

private:
    // Vertex values for a Paint.
    struct Tone {
        Color tint, glow{0, 0, 0, 0};
        Batch::Kind kind = Batch::PLAIN;
        std::uint8_t amount = 0;
        bool isLit = false;
    };
    struct Point {
        Vector2 pixel, uv;
    };
    Tone ToneOf(const Paint& paint) const;
    // Adds a rectangular part of the sprite, in canvas pixels, stretched to an area in local coordinates.
    void AddPart(const Sprite& sprite, Rect part, Rect area, const View::Plane& plane, const Tone& tone);
    // source: texture coordinates.
    void AddQuad(Rect area, Rect source, int page, const View::Plane& plane, const Tone& tone);
    void AddClipped(std::span<const Point> corners, int page, const Tone& tone);

    Batch& _batch;
    GlyphAtlas& _glyphs;
    View _view;
    Rect _clip{{-1e9f, -1e9f}, {1e9f, 1e9f}};
    float _opacity = 1;
};
}  // namespace Engine
