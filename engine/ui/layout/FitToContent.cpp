/*
 * Computes a size from the content, then limits it and applies it to the rectangle. A Layout on
 * the same object takes precedence over a Graphic, and with neither the present size stays.
 */
#include "engine/ui/layout/FitToContent.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/layout/Layout.h"

namespace Engine {
ENGINE_COMPONENT(FitToContent)

Vector2 FitToContent::WantedSize() const {
    const Vector2 present = Owner().transform.Size();
    if (const auto* layout = Owner().Get<Layout>()) return layout->ContentSize();
    const auto* graphic = Owner().Get<Graphic>();
    if (!graphic) return present;
    if (!width) return graphic->PreferredSize(present.x);
    const Vector2 free = graphic->PreferredSize(0);
    // Measures again only if the text is too wide: with most.x 200, a free width of 350 is
    // measured anew at 200, which gives the height of the wrapped text.
    return most.x > 0 && free.x > most.x ? graphic->PreferredSize(most.x) : free;
}

float FitToContent::MaxWidthInRow() const {
    const SceneObject* parent = Owner().Parent();
    const auto* around = parent ? parent->Get<Layout>() : nullptr;
    return around ? std::max(0.0f, around->MaxWidthOf(Owner().transform)) : INFINITY;
}

bool FitToContent::OnArrange() {
    GetTransform().MakeRect();
    const Vector2 present = GetTransform().Size();
    Vector2 wanted = WantedSize();
    // The row's limit comes before least, so least wins if the row has less room.
    if (width) wanted.x = std::min(wanted.x, MaxWidthInRow());
    const auto limited = [](float length, float low, float high) {
        return std::max(low, high > 0 ? std::min(length, high) : length);
    };
    const Vector2 size{width ? limited(wanted.x, least.x, most.x) : present.x,
                       height ? limited(wanted.y, least.y, most.y) : present.y};
    if ((size - present).LengthSquared() < 1e-4f) return false;
    GetTransform().SetSize(size);
    return true;
}
}  // namespace Engine
