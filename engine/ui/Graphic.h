// Base class of pictures and texts on a canvas, which can receive touches.
#pragma once
#include "engine/core/SceneObject.h"
#include "engine/render/Drawable.h"

namespace Engine {
class Graphic : public Drawable {
public:
    bool takesTouches = true;  // false: touches reach the objects behind
    float touchMargin = 0;     // enlarges the touch area on all sides

    virtual Color GetColor() const = 0;
    virtual void SetColor(Color color) = 0;
    void SetOpacity(float opacity) { SetColor(GetColor().WithAlpha(opacity)); }

    // Fades to another tint in real time. The tint is multiplied with the graphic's own colour.
    void FadeTint(Color tint, double seconds);
    Color Tint() const;

    bool IsHit(Vector2 localPoint) const;
    void OnCreate() override { GetTransform().MakeRect(); }
    virtual Vector2 PreferredSize(float width) const;  // for a given width; 0: without limit

private:
    Color _tintFrom, _tintTo;
    double _tintBegan = 0, _tintSeconds = 0;

    BOOST_DESCRIBE_CLASS(Graphic, (Drawable), (takesTouches, touchMargin), (), ())
};
}  // namespace Engine
