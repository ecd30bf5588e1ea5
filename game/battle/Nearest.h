#pragma once
#include <limits>
#include <vector>
#include "engine/base/Math.h"

namespace Brisel {
// Returns the element nearest to a position among those that meet the condition, or null if there is none.
template <class T, class Condition>
T* Nearest(const std::vector<Engine::Ref<T>>& all, Engine::Vector3 from, Condition isMatch) {
    T* nearest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (const auto& each : all) {
        if (!each || !isMatch(*each)) continue;
        const float distance = (each->GetTransform().Position() - from).LengthSquared();
        if (distance >= best) continue;
        best = distance;
        nearest = each.Get();
    }
    return nearest;
}

template <class T>
T* Nearest(const std::vector<Engine::Ref<T>>& all, Engine::Vector3 from) {
    return Nearest(all, from, [](const T&) { return true; });
}
}  // namespace Brisel
