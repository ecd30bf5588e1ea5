/*
 * Finds the component of an object that stores a value, and reads or writes it there. A getter and
 * its setter test the components in the same order, so a value is written to the place it was read
 * from. Opacity falls back on the alpha of the colour when there is no CanvasGroup.
 */
#include "engine/animation/SceneValues.h"
#include "engine/animation/Figure.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/Label.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace Engine {
// The first component found wins. Graphic is not among them because its colour goes through
// GetColor and SetColor; both callers test for it first.
static Color* FindColor(const SceneObject& object) {
    if (auto* sprite = object.Get<SpriteRenderer>()) return &sprite->color;
    if (auto* figure = object.Get<Figure>()) return &figure->color;
    if (auto* label = object.Get<Label>()) return &label->color;
    return nullptr;
}

Color ColorOf(const SceneObject& object) {
    if (const auto* graphic = object.Get<Graphic>()) return graphic->GetColor();
    const Color* color = FindColor(object);
    return color ? *color : Color();
}

void SetColorOf(SceneObject& object, Color value) {
    if (auto* graphic = object.Get<Graphic>())
        graphic->SetColor(value);
    else if (Color* color = FindColor(object))
        *color = value;
}

Asset<Sprite> SpriteOf(const SceneObject& object) {
    if (const auto* image = object.Get<Image>()) return image->sprite;
    const auto* renderer = object.Get<SpriteRenderer>();
    return renderer ? renderer->sprite : nullptr;
}

void SetSpriteOf(SceneObject& object, Asset<Sprite> sprite) {
    if (auto* image = object.Get<Image>())
        image->sprite = std::move(sprite);
    else if (auto* renderer = object.Get<SpriteRenderer>())
        renderer->sprite = std::move(sprite);
}

float FillOf(const SceneObject& object) {
    const auto* image = object.Get<Image>();
    return image ? image->fillAmount : 1;
}

void SetFillOf(SceneObject& object, float fill) {
    if (auto* image = object.Get<Image>()) image->fillAmount = fill;
}

float OpacityOf(const SceneObject& object) {
    const auto* group = object.Get<CanvasGroup>();
    return group ? group->opacity : ColorOf(object).a;
}

// Without a group, red, green and blue are kept: (1, 0, 0, 1) with opacity 0.5 becomes (1, 0, 0,
// 0.5).
void SetOpacityOf(SceneObject& object, float opacity) {
    if (auto* group = object.Get<CanvasGroup>())
        group->opacity = opacity;
    else
        SetColorOf(object, ColorOf(object).WithAlpha(opacity));
}
}  // namespace Engine
