// A picture on a canvas, stretched over its rectangle. The borders of a sprite are not stretched.
#pragma once
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Graphic.h"

namespace Engine {
enum class FillMethod { Horizontal, Vertical, Radial };  // from the left, from below, clockwise from the top
BOOST_DESCRIBE_ENUM(FillMethod, Horizontal, Vertical, Radial)

class Image : public Graphic {
public:
    Asset<Sprite> sprite;  // null: a plain rectangle
    Color color;
    float borderScale = 1;     // size factor of the sprite's borders
    bool isTiled = false;      // repeats the picture at its native size
    bool keepsAspect = false;  // as large as possible without distortion
    float fillAmount = 1;      // the visible part, 0 to 1
    FillMethod fillMethod = FillMethod::Horizontal;

    void SetNativeSize();

    Color GetColor() const override { return color; }
    void SetColor(Color value) override { color = value; }
    Vector2 PreferredSize(float width) const override;
    void Draw(Painter& painter) override;

protected:
    virtual Rect Area() const;  // where it is drawn

private:
    void DrawFilled(Painter& painter, const Paint& paint) const;
    void DrawTiles(Painter& painter, const Paint& paint) const;

    BOOST_DESCRIBE_CLASS(Image, (Graphic),
                         (sprite, color, borderScale, isTiled, keepsAspect, fillAmount, fillMethod), (), ())
};
}  // namespace Engine
