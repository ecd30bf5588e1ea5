#include "engine/ui/Canvases.h"
#include "engine/ui/layout/Arranger.h"

namespace Engine {
void Canvases::Settle() {
    for (std::size_t i = 0; i < _canvases.size(); ++i) {
        Canvas& canvas = *_canvases[i];
        if (&canvas.Outermost() != &canvas) continue;
        canvas.Fit();
        // Inner sizes depend on outer ones and the other way round: a text that wraps makes its panel higher.
        constexpr int MOST_ROUNDS = 6;
        for (int round = 0; round < MOST_ROUNDS && Arrange(canvas.Owner()); ++round) {
        }
    }
}

bool Canvases::Arrange(const SceneObject& object) {
    bool changed = false;
    for (const auto& child : object.Children())
        if (child->IsActive()) changed |= Arrange(*child);
    for (const auto& component : object.Components())
        if (component->IsOn() && IsArranger(*component))
            changed |= dynamic_cast<Arranger&>(*component).Arrange();
    return changed;
}

bool Canvases::IsArranger(const Component& component) {
    const auto [entry, fresh] = _arrangers.try_emplace(&component.Type());
    if (fresh) entry->second = dynamic_cast<const Arranger*>(&component) != nullptr;
    return entry->second;
}
}  // namespace Engine
