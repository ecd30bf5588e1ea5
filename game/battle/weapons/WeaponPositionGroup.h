#pragma once
#include "engine/core/Component.h"

namespace Brisel {
// The positions of the weapons around the hero. Index 0 is the equipped hero weapon.
class WeaponPositionGroup : public Engine::Component {
public:
    int SlotCount() const { return static_cast<int>(weaponParentList.size()); }
    void SetPosition(int weaponCount);
    Engine::SceneObject& Slot(int index) const {
        return *weaponParentList.at(static_cast<std::size_t>(index));
    }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> weaponParentList;

    BOOST_DESCRIBE_CLASS(WeaponPositionGroup, (Engine::Component), (), (), (weaponParentList))
};
}  // namespace Brisel
