#include "packages/utility/PrefabDesc.h"
#include "packages/utility/PrefabSystem.h"

namespace VelmorGames::Utility {
// Also called when a copy above this one is parked. Then this one returns to its own pool.
void PooledCopy::OnOwnerGone() {
    if (system._isParking)
        system._copiesBelow.push_back(this);
    else
        system.Untrack(*this);
}

std::vector<Engine::SceneObject*> PrefabDesc::ActiveItems() const {
    std::vector<Engine::SceneObject*> items;
    for (const PooledCopy& copy : _active) items.push_back(&copy.object);
    return items;
}

std::vector<Engine::SceneObject*> PrefabDesc::InactiveItems() const {
    std::vector<Engine::SceneObject*> items;
    for (const PooledCopy* copy : _parked) items.push_back(&copy->object);
    return items;
}
}  // namespace VelmorGames::Utility
