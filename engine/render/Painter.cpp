/*
 * Turns sprites, rectangles, ovals and text into coloured polygons in one shared batch. A drawing
 * call gets a plane from the view and the object's transform, works out vertex colours from the
 * paint, and chooses page and texture coordinates. Corners are then projected to pixels, cut to
 * the clip rectangle and appended to the batch, so a later call lies after an earlier one. View,
 * clip and opacity are state that applies to the calls that follow. The view has to be set before
 * the clip, because the clip is limited to the view's pixels.
 */
#include "engine/render/Painter.h"
#include <array>
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

namespace Engine {
namespace {
// Red is in the lowest byte and alpha in the highest. Channels are clamped first, so values above
// 1 cannot spill into the next byte; adding 0.5 rounds, so 0.5 becomes 128.
std::uint32_t Pack(Color c) {
    const auto byte = [](float channel) { return static_cast<std::uint32_t>(Clamp01(channel) * 255 + 0.5f); };
    return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(c.a) << 24;
}
Vector2 Rounded(Vector2 p) { return {std::round(p.x), std::round(p.y)}; }
Color Premultiplied(Color c) { return {c.r * c.a, c.g * c.a, c.b * c.a, c.a}; }

// Rectangles that do not overlap give a result whose min exceeds its max. Test it with IsEmpty
// before using its size.
Rect Intersect(Rect a, Rect b) {
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}
bool IsEmpty(Rect r) { return r.min.x >= r.max.x || r.min.y >= r.max.y; }

// Maps a point when rectangle `from` is stretched to `to`.
Vector2 Map(Vector2 p, Rect from, Rect to) {
    // A rectangle without width or height would cause a division by zero, so such an axis maps to
    // the start of `to`.
    const Vector2 size = from.Size();
    return {size.x > 0 ? Lerp(to.min.x, to.max.x, (p.x - from.min.x) / size.x) : to.min.x,
            size.y > 0 ? Lerp(to.min.y, to.max.y, (p.y - from.min.y) / size.y) : to.min.y};
}
Rect Map(Rect r, Rect from, Rect to) { return {Map(r.min, from, to), Map(r.max, from, to)}; }
// Flips texture coordinates within the area of a sprite, because v points down.
Vector2 Upright(Vector2 p, Rect uv) { return {p.x, uv.min.y + uv.max.y - p.y}; }

// The longer of the two projected axes counts, so a sprite stretched in one direction gets enough
// detail for that direction. With perspective the scale is that at the depth of the plane's
// origin, and the lower limit keeps the divisor positive.
float PixelsPerUnit(const View::Plane& plane) {
    const float largest = std::sqrt(std::max(plane.x.XY().LengthSquared(), plane.y.XY().LengthSquared()));
    return plane.perspective ? largest / std::max(plane.at.z, NEARLY_ZERO) : largest;
}

// Uses the low resolution unless it would have to be enlarged visibly.
const Sprite::Resolution& ResolutionFor(const Sprite& sprite, float pixelsPerCanvasPixel) {
    constexpr float TOLERANCE = 1.15f;
    // Index 1 is the low resolution. If its scale is 0.5, it serves up to 0.5 * 1.15 = 0.575
    // screen pixels for each canvas pixel; above that index 0 is used.
    return sprite.resolutions[pixelsPerCanvasPixel <= sprite.resolutions[1].scale * TOLERANCE ? 1 : 0];
}

// Cuts a convex polygon along the four edges of a rectangle; each cut adds at most one corner.
constexpr std::size_t MAX_CORNERS = 24;
// `at` selects the member that holds the position, and `mix` interpolates a whole corner, so
// texture coordinates can be cut along with positions. Returns the new number of corners, which is
// 0 if nothing is left inside.
template <class P, class Mix>
std::size_t Cut(std::array<P, MAX_CORNERS>& corners, std::size_t count, Rect rect, Vector2 P::*at, Mix mix) {
    const auto along = [&](float Vector2::*axis, float limit, float sign) {
        std::array<P, MAX_CORNERS> kept;
        std::size_t size = 0;
        for (std::size_t i = 0; i < count; ++i) {
            const P &a = corners[i], &b = corners[(i + 1) % count];
            // Distances to the edge, positive inside. `sign` is 1 for a lower limit and -1 for an
            // upper one.
            const float inA = (a.*at.*axis - limit) * sign, inB = (b.*at.*axis - limit) * sign;
            if (inA >= 0 && size < MAX_CORNERS) kept[size++] = a;
            // The side crosses the edge only if one distance is negative and the other is not, so
            // the divisor cannot be 0. From x = 2 to x = 6 with an upper limit of 5, the distances
            // are 3 and -1, and the new corner is at 3 / 4 of the way, x = 5.
            if ((inA >= 0) != (inB >= 0) && size < MAX_CORNERS) kept[size++] = mix(a, b, inA / (inA - inB));
        }
        corners = kept;
        count = size;
    };
    along(&Vector2::x, rect.min.x, 1);
    along(&Vector2::x, rect.max.x, -1);
    along(&Vector2::y, rect.min.y, 1);
    along(&Vector2::y, rect.max.y, -1);
    return count;
}
}  // namespace

// Reads the current view, so a later SetView does not adapt a clip that is already set.
void Painter::SetClip(Rect pixels) { _clip = Intersect(pixels, {{}, _view.Pixels()}); }

// Blending towards a colour reduces the tint and adds a glow. A hit flash keeps most of the tint, so that a
// boss under constant fire is still drawn in its own colours.
Painter::Tone Painter::ToneOf(const Paint& paint) const {
    Tone tone;
    Color color = paint.color;
    // The opacity goes into alpha before the glow is computed, so that the glow fades together
    // with the sprite.
    color.a *= _opacity;
    if (const Effects* effects = paint.effects) {
        const float hit = Clamp01(effects->hitEffectBlend), fill = Clamp01(effects->fillPhase);
        constexpr float HIT_KEEPS = 0.6f, HIT_ADDS = 0.42f;
        // Any fill turns the lit flash off; hit and fill then both replace the tint in proportion.
        tone.isLit = hit > 0 && fill == 0;
        // A full hit leaves 0.6 of the tint when lit, a half hit 0.8. Without the lit flash, a hit
        // of 0.5 and a fill of 0.5 leave 0.25.
        const float kept = tone.isLit ? 1 - (1 - HIT_KEEPS) * hit : (1 - hit) * (1 - fill);
        const Color h = effects->hitEffectColor, f = effects->fillColor;
        const float hitGlow = hit * (tone.isLit ? HIT_ADDS : 1 - fill) * color.a, fillGlow = fill * color.a;
        // The glow has no alpha of its own: coverage comes from the tint alone, whose alpha is not
        // reduced by `kept` either.
        tone.glow = {h.r * hitGlow + f.r * fillGlow, h.g * hitGlow + f.g * fillGlow,
                     h.b * hitGlow + f.b * fillGlow, 0};
        if (tone.isLit) tone.kind = Batch::LIT;
        color = {color.r * kept, color.g * kept, color.b * kept, color.a};
        // Comes after the lit case because a vertex has one kind and dissolving takes precedence.
        // isLit stays set and reaches the vertex separately, so the flash is not lost.
        if (effects->IsDissolving()) {
            tone.kind = Batch::DISSOLVE;
            tone.amount = static_cast<std::uint8_t>(Clamp01(effects->dissolveAmount) * 255);
        }
    }
    // Multiplying by alpha has to be last, since the steps above work with the plain colour.
    tone.tint = Premultiplied(color);
    return tone;
}

// Cuts in pixels, after projection. Texture coordinates are interpolated with the same factor as
// positions, so the picture does not shift at a cut edge.
void Painter::AddClipped(std::span<const Point> corners, int page, const Tone& tone) {
    std::array<Point, MAX_CORNERS> points;
    std::size_t count = std::min(corners.size(), MAX_CORNERS);
    std::copy_n(corners.begin(), count, points.begin());
    count = Cut(points, count, _clip, &Point::pixel, [](const Point& a, const Point& b, float t) {
        return Point{Lerp(a.pixel, b.pixel, t), Lerp(a.uv, b.uv, t)};
    });
    std::array<Vertex, MAX_CORNERS> vertices;
    const std::uint32_t tint = Pack(tone.tint), glow = Pack(tone.glow);
    for (std::size_t i = 0; i < count; ++i)
        vertices[i] = {points[i].pixel, points[i].uv, tint,      glow, static_cast<std::uint8_t>(page),
                       tone.kind,       tone.amount,  tone.isLit};
    _batch.AddPolygon({vertices.data(), count});
}

// `area` is in the plane's coordinates, with y upwards, while v points down. The lower corners
// therefore get source.max.y and the upper ones source.min.y.
void Painter::AddQuad(Rect area, Rect source, int page, const View::Plane& plane, const Tone& tone) {
    const std::array<Vector2, 4> at{area.min, {area.max.x, area.min.y}, area.max, {area.min.x, area.max.y}};
    const std::array<Vector2, 4> uv{
        {{source.min.x, source.max.y}, source.max, {source.max.x, source.min.y}, source.min}};
    std::array<Vector2, 4> pixel;
    for (std::size_t i = 0; i < 4; ++i) {
        // One corner that the plane cannot see drops the whole quad, because that corner has no
        // usable pixel position.
        if (!plane.Sees(at[i])) return;
        pixel[i] = plane.ToPixel(at[i]);
    }
    const Rect bounds = RectAround(pixel);
    if (IsEmpty(Intersect(bounds, _clip))) return;
    // If the bounding box lies entirely inside the clip, so do the corners, even of a rotated
    // quad. They can then go to the batch without the cost of cutting.
    if (Intersect(bounds, _clip) == bounds) {
        const std::uint32_t tint = Pack(tone.tint), glow = Pack(tone.glow);
        std::array<Vertex, 4> vertices;
        for (std::size_t i = 0; i < 4; ++i)
            vertices[i] = {pixel[i],  uv[i],       tint,      glow, static_cast<std::uint8_t>(page),
                           tone.kind, tone.amount, tone.isLit};
        return _batch.AddPolygon(vertices);
    }
    std::array<Point, 4> points;
    for (std::size_t i = 0; i < 4; ++i) points[i] = {pixel[i], uv[i]};
    AddClipped(points, page, tone);
}

void Painter::AddPart(const Sprite& sprite, Rect part, Rect area, const View::Plane& plane,
                      const Tone& tone) {
    // The width is a divisor below. Slices of a sprite without a left or right border have width 0
    // and end here.
    if (tone.tint.a <= 0 || part.Size().x <= 0) return;
    const float unit = area.Size().x / part.Size().x;
    const Sprite::Resolution& texture = ResolutionFor(sprite, PixelsPerUnit(plane) * std::abs(unit));
    // The texture holds only the `visible` rectangle of the sprite. The part is reduced to it, and
    // the area is reduced in the same proportion in the last line.
    const Rect seen = Intersect(part, texture.visible);
    if (IsEmpty(seen)) return;
    // Flipping swaps top and bottom, so the new min.y comes from the old max.y. If the texture
    // spans v 0.2 to 0.6 and the lowest quarter is wanted, Map gives 0.2 to 0.3, and flipping
    // gives 0.5 to 0.6.
    const Rect upsideDown = Map(seen, texture.visible, texture.uv);
    const Rect uv{{upsideDown.min.x, Upright(upsideDown.max, texture.uv).y},
                  {upsideDown.max.x, Upright(upsideDown.min, texture.uv).y}};
    AddQuad(Map(seen, part, area), uv, texture.page, plane, tone);
}

void Painter::DrawSprite(const Sprite& sprite, const Affine& world, float unit, const Paint& paint) {
    // Puts the pivot at (0, 0). A sprite of 100 x 50 with its pivot at (50, 25) and a unit of 0.01
    // starts at (-0.5, -0.25).
    const Vector2 corner = -sprite.pivot * unit;
    DrawSprite(sprite, Rect{corner, corner + sprite.size * unit}, world, paint);
}

void Painter::DrawSprite(const Sprite& sprite, Rect area, const Affine& world, const Paint& paint) {
    if (paint.effects && paint.effects->IsGone()) return;
    const View::Plane plane = _view.PlaneOf(world);
    AddPart(sprite, {{}, sprite.size}, area, plane, ToneOf(paint));
}

void Painter::DrawSliced(const Sprite& sprite, Rect area, const Affine& world, float unit,
                         const Paint& paint) {
    const auto& border = sprite.border;
    const Vector2 size = area.Size();
    const float wide = (border.left + border.right) * unit, high = (border.top + border.bottom) * unit;
    // One factor serves both directions, so corners keep their proportions. Borders of 30 + 30 in
    // an area 40 wide give 2 / 3: each border becomes 20 wide and the middle column vanishes.
    const float shrink =
        std::min({1.0f, wide > size.x ? size.x / wide : 1, high > size.y ? size.y / high : 1});
    const float k = unit * shrink;
    // Four limits in each direction bound three columns and three rows. Index 0 is the left or the
    // bottom, both in the sprite and in the area.
    const std::array<float, 4> fromX{0, border.left, sprite.size.x - border.right, sprite.size.x};
    const std::array<float, 4> fromY{0, border.bottom, sprite.size.y - border.top, sprite.size.y};
    const std::array<float, 4> toX{area.min.x, area.min.x + border.left * k, area.max.x - border.right * k,
                                   area.max.x};
    const std::array<float, 4> toY{area.min.y, area.min.y + border.bottom * k, area.max.y - border.top * k,
                                   area.max.y};
    const View::Plane plane = _view.PlaneOf(world);
    const Tone tone = ToneOf(paint);
    for (std::size_t y = 0; y < 3; ++y)
        for (std::size_t x = 0; x < 3; ++x)
            AddPart(sprite, {{fromX[x], fromY[y]}, {fromX[x + 1], fromY[y + 1]}},
                    {{toX[x], toY[y]}, {toX[x + 1], toY[y + 1]}}, plane, tone);
}

void Painter::DrawPart(const Sprite& sprite, Rect area, std::span<const Vector2> polygon, const Affine& world,
                       const Paint& paint) {
    const View::Plane plane = _view.PlaneOf(world);
    const Tone tone = ToneOf(paint);
    const Sprite::Resolution& texture =
        ResolutionFor(sprite, PixelsPerUnit(plane) * area.Size().x / sprite.size.x);
    // Cut reaches a position through a pointer to member, so a bare Vector2 has to be wrapped.
    struct Corner {
        Vector2 at;
    };
    std::array<Corner, MAX_CORNERS> corners;
    // Each of the four cuts can add a corner, so at most 20 are taken from the polygon: 20 + 4
    // fills the array. Further corners are ignored.
    std::size_t count = std::min(polygon.size(), MAX_CORNERS - 4);
    for (std::size_t i = 0; i < count; ++i) corners[i].at = polygon[i] * sprite.size;
    // Cutting to `visible` comes before the texture coordinates are computed; otherwise they would
    // reach beyond the sprite's place on the page.
    count = Cut(corners, count, texture.visible, &Corner::at,
                [](Corner a, Corner b, float t) { return Corner{Lerp(a.at, b.at, t)}; });
    std::array<Point, MAX_CORNERS> points;
    for (std::size_t i = 0; i < count; ++i) {
        // The same corner is mapped twice: from the full sprite to the area for its position, and
        // from the visible rectangle to the texture for its coordinates.
        const Vector2 own = Map(corners[i].at, {{}, sprite.size}, area);
        if (!plane.Sees(own)) return;
        points[i] = {plane.ToPixel(own),
                     Upright(Map(corners[i].at, texture.visible, texture.uv), texture.uv)};
    }
    AddClipped({points.data(), count}, texture.page, tone);
}

void Painter::DrawOutline(const Sprite& sprite, const Affine& world, float unit, const Effects& effects,
                          float alpha) {
    // The outline fades out while the figure dissolves and is gone at an amount of 1.
    const float seen = alpha * _opacity * effects.outlineAlpha * (1 - Clamp01(effects.dissolveAmount));
    if (seen <= 0 || effects.outlineWidth <= 0) return;
    const View::Plane plane = _view.PlaneOf(world);
    const Sprite::Resolution& texture = ResolutionFor(sprite, PixelsPerUnit(plane) * unit);
    constexpr float WIDEST = 8;  // texels: the shader samples twice as far, and sprites are 20 apart
    // The width is given in canvas pixels. A width of 6 at a scale of 0.5 is 3 texels.
    const float texels = std::min(effects.outlineWidth * texture.scale, WIDEST);
    const Vector2 margin{texels + 1, texels + 1};
    // Area and texture rectangle grow by the same number of texels, each in its own unit, so the
    // sprite inside is not stretched. The extra texel leaves room for the outer edge.
    const Vector2 areaMargin = margin / texture.scale * unit, uvMargin = margin / Graphics::PAGE_SIZE;
    Tone tone;
    tone.tint = Premultiplied(effects.outlineColor.WithAlpha(effects.outlineColor.a * seen));
    tone.kind = Batch::OUTLINE;
    // Stored in sixteenths of a texel: 3 texels become 48, and the maximum of 8 becomes 128, which
    // fits into the byte.
    tone.amount = static_cast<std::uint8_t>(texels * 16);
    const Vector2 corner = (texture.visible.min - sprite.pivot) * unit;
    AddQuad({corner - areaMargin, corner + texture.visible.Size() * unit + areaMargin},
            {texture.uv.min - uvMargin, texture.uv.max + uvMargin}, texture.page, plane, tone);
}

void Painter::DrawRect(Rect area, Color color, const Affine& world) {
    // All four corners use the same point in the middle of the white area, so no neighbouring
    // texels blend in, whatever the size of the rectangle.
    const Vector2 white = _glyphs.White().uv.Center();
    AddQuad(area, {white, white}, _glyphs.White().page, _view.PlaneOf(world), ToneOf({color}));
}

void Painter::DrawOval(Rect area, Color color, const Affine& world) {
    const GlyphAtlas::Glyph& disc = _glyphs.Disc();
    AddQuad(area, disc.uv, disc.page, _view.PlaneOf(world), ToneOf({color}));
}

namespace {
// Coordinate system for the letters of a text. Letters of an upright text are aligned to whole pixels, so
// that they are sharp. The text's position and each letter's offset in it are rounded separately, so that the
// spacing does not change while the text moves.
struct TextSpace {
    View::Plane plane;
    Vector2 origin;
    float canvasPixel, glyphPixel;  // lengths of a canvas pixel, and of one in a glyph's bitmap
    bool onPixels;
    // `at` is an offset in canvas pixels from the upper left of the text. The result is in the
    // coordinates of `plane`.
    Vector2 Place(Vector2 at) const {
        return origin + (onPixels ? Rounded(at * canvasPixel) : at * canvasPixel);
    }
};

// `enlargement` is the wanted letter size divided by the bitmap's size. Pixel alignment needs an
// unrotated, unmirrored plane without perspective and bitmaps within 2.5 % of the wanted size.
TextSpace TextSpaceFor(const View::Plane& plane, Vector2 upperLeft, float unit, float scale,
                       float enlargement) {
    constexpr float TOLERANCE = 0.025f;
    const bool upright =
        !plane.perspective && plane.x.y == 0 && plane.y.x == 0 && plane.x.x > 0 && plane.y.y > 0;
    // Positions stay in the object's coordinates here. With a font size of 20, scale 2, unit 1 and
    // bitmaps made for 32 pixels, the enlargement is 1.25 and a bitmap pixel measures 0.625, so 32
    // of them give 20 again.
    if (!upright || std::abs(enlargement - 1) > TOLERANCE)
        return {plane, upperLeft, unit, enlargement / scale * unit, false};
    // The origin is already projected, so the plane becomes the identity and AddQuad receives
    // pixels. A bitmap pixel then covers exactly one screen pixel.
    return {{{1, 0, 0}, {0, 1, 0}, {}, {}, false}, Rounded(plane.ToPixel(upperLeft)), scale, 1, true};
}
}  // namespace

// Draws the outlines of all letters first, so that no outline covers the neighbouring letter.
void Painter::DrawText(const TextLayout& text, Vector2 upperLeft, const Affine& world, float unit,
                       const Paint& paint) {
    const View::Plane plane = _view.PlaneOf(world);
    const float scale = PixelsPerUnit(plane) * unit;  // pixels for each canvas pixel
    // Text less than one pixel high is skipped.
    if (!plane.Sees(upperLeft) || text.FontSize() * scale < 1) return;
    const float pixelSize = text.PixelSizeFor(scale);
    const TextSpace space = TextSpaceFor(plane, upperLeft, unit, scale, text.FontSize() * scale / pixelSize);
    const TextStyle& style = text.Style();

    // One pass over the letters; an outline of 0 asks the atlas for the plain letter. Letters
    // without a bitmap are skipped, and the others keep their places.
    const auto draw = [&](int outline, const auto& toneOf) {
        for (const TextLayout::Glyph& glyph : text.Glyphs()) {
            const GlyphAtlas::Glyph* bitmap = _glyphs.Get(glyph.file, glyph.index, pixelSize, outline);
            if (!bitmap) continue;
            const Vector2 corner = space.Place(glyph.at) + bitmap->corner * space.glyphPixel;
            const Rect area{corner, corner + bitmap->size * space.glyphPixel};
            const Tone tone = toneOf(glyph);
            // The shadow is the outline's bitmap moved down, so text without an outline has no
            // shadow.
            const Vector2 shadow{0, outline > 0 ? style.shadow * space.canvasPixel : 0};
            if (shadow.y > 0)
                AddQuad({area.min - shadow, area.max - shadow}, bitmap->uv, bitmap->page, space.plane, tone);
            AddQuad(area, bitmap->uv, bitmap->page, space.plane, tone);
        }
    };
    if (style.outline > 0) {
        const Tone ink =
            ToneOf({style.outlineColor.WithAlpha(style.outlineColor.a * paint.color.a), paint.effects});
        // Converts the width from the font's size to the bitmap's: 2 at a font size of 20 becomes
        // 4 in bitmaps of 40. The minimum of 1 matters because 0 would select the plain letters.
        const float width = style.outline * pixelSize / text.FontSize();
        draw(std::max(1, static_cast<int>(std::lround(width))), [&](const auto&) { return ink; });
    }
    // Computed once for the letters without a colour of their own. Coloured letters take only
    // alpha and effects from the paint.
    const Tone own = ToneOf(paint);
    draw(0, [&](const TextLayout::Glyph& glyph) {
        return glyph.hasColor ? ToneOf({glyph.color.WithAlpha(glyph.color.a * paint.color.a), paint.effects})
                              : own;
    });
    // Icons are drawn in white to keep their own colours, but they fade with the text.
    for (const TextLayout::Icon& icon : text.Icons())
        DrawSprite(*icon.sprite, {upperLeft + icon.area.min * unit, upperLeft + icon.area.max * unit}, world,
                   {Color{1, 1, 1, paint.color.a}, paint.effects});
}
}  // namespace Engine
