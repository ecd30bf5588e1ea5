// Turns what the drawables ask for into triangles: all of a frame go into one Batch, in the order in which
// they are asked for. Places are given by the object's own coordinates and its World(); the view does the
// rest. Clipping to a rectangle cuts the triangles themselves, so masks and lists cost no draw call, and
// neither do textures, colours, hit flashes and texts.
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
    void SetClip(Rect pixels);                              // of which only what lies on the picture counts
    void SetOpacity(float opacity) { _opacity = opacity; }  // of all that follows
    float GetOpacity() const { return _opacity; }

    // The sprite at its native size, its pivot at the object's own (0, 0). unit: length of one canvas pixel
    // in own coordinates: 1 on canvases, 1 / PIXELS_PER_UNIT in the world.
    void DrawSprite(const Sprite& sprite, const Affine& world, float unit, const Paint& paint);
    // Stretched to an area given in own coordinates.
    void DrawSprite(const Sprite& sprite, Rect area, const Affine& world, const Paint& paint);
    // The borders keep their size (times unit), the middle is stretched; a narrower area shrinks the borders.
    void DrawSliced(const Sprite& sprite, Rect area, const Affine& world, float unit, const Paint& paint);
    // The part of the stretched sprite inside a convex polygon of points from 0 0 (lower left) to 1 1: bars
    // that fill up, round cool-downs.
    void DrawPart(const Sprite& sprite, Rect area, std::span<const Vector2> polygon, const Affine& world,
                  const Paint& paint);
    // The outline alone. A figure draws those of all its pieces first, then the pieces with an outlineAlpha
    // of 0.
    void DrawOutline(const Sprite& sprite, const Affine& world, float unit, const Effects& effects,
                     float alpha = 1);

    void DrawRect(Rect area, Color color, const Affine& world);
    void DrawOval(Rect area, Color color, const Affine& world);

    // The layout's own coordinates begin in the upper left corner of its box, x right and y up.
    void DrawText(const TextLayout& text, Vector2 upperLeft, const Affine& world, float unit,
                  const Paint& paint);

private:
    // What the paint means for a corner of the batch.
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
    // A rectangular part of the sprite, in its canvas pixels, stretched to an area in own coordinates.
    void AddPart(const Sprite& sprite, Rect part, Rect area, const View::Plane& plane, const Tone& tone);
    void AddQuad(Rect area, Rect place, int page, const View::Plane& plane, const Tone& tone);
    void AddClipped(std::span<const Point> corners, int page, const Tone& tone);

    Batch& _batch;
    GlyphAtlas& _glyphs;
    View _view;
    Rect _clip{{-1e9f, -1e9f}, {1e9f, 1e9f}};
    float _opacity = 1;
};
}  // namespace Engine
