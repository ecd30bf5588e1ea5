#include "engine/ui/Canvases.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
void Canvases::UpdateLayout() {
    for (std::size_t i = 0; i < _canvases.size(); ++i) {
        Canvas& canvas = *_canvases[i];
        if (&canvas.Outermost() != &canvas) continue;
        canvas.Fit();
        // Repeat, because sizes of parents and children depend on each other, as in a panel around a wrapped
        // text.
        constexpr int MAX_ROUNDS = 6;
        for (int round = 0; round < MAX_ROUNDS && Arrange(canvas.Owner()); ++round) {
        }
    }
}

bool Canvases::Arrange(const SceneObject& object) {
    bool changed = false;
    for (const auto& child : object.Children())
        if (child->IsActive()) changed |= Arrange(*child);
    for (const auto& component : object.Components())
        if (component->IsOn() && component->Type().Overrides(ComponentType::ARRANGE))
            changed |= component->OnArrange();
    return changed;
}
}  // namespace Engine
