// Something that is seen on a canvas and that touches can hit: a picture or a text.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Drawable.h"

namespace Engine {
class Graphic : public Drawable {
public:
    bool takesTouches = true;  // if not, touches reach what lies behind
    float touchMargin = 0;     // how far beyond its edges it can still be hit; fingers are thick

    virtual Color GetColor() const = 0;
    virtual void SetColor(Color color) = 0;
    void SetOpacity(float opacity) { SetColor(GetColor().WithAlpha(opacity)); }

    // Tints it from its present tint to this one, in real time. The own colour stays as it is.
    void FadeTint(Color tint, double seconds);
    Color Tint() const;

    bool IsHit(Vector2 localPoint) const;
    void OnCreate() override { GetTransform().MakeRect(); }
    virtual Vector2 PreferredSize(float width) const;  // when it is that wide, or 0: as wide as it likes

private:
    Color _tintFrom, _tintTo;
    double _tintBegan = 0, _tintSeconds = 0;

    BOOST_DESCRIBE_CLASS(Graphic, (Drawable), (takesTouches, touchMargin), (), ())
};
}  // namespace Engine
