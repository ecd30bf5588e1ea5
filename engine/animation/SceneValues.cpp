#include "engine/animation/SceneValues.h"
#include "engine/animation/Figure.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/Label.h"

namespace Engine {
static Color* FindColor(const SceneObject& object) {
    if (auto* sprite = object.Get<SpriteRenderer>()) return &sprite->color;
    if (auto* figure = object.Get<Figure>()) return &figure->color;
    if (auto* label = object.Get<Label>()) return &label->color;
    return nullptr;
}

Color ColorOf(const SceneObject& object) {
    const Color* color = FindColor(object);
    return color ? *color : Color();
}

void SetColorOf(SceneObject& object, Color value) {
    if (Color* color = FindColor(object)) *color = value;
}

float OpacityOf(const SceneObject& object) { return ColorOf(object).a; }

void SetOpacityOf(SceneObject& object, float opacity) { SetColorOf(object, ColorOf(object).WithAlpha(opacity)); }
}  // namespace Engine
