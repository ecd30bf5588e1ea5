// The icon that distinguishes weapons from relics.
#pragma once
#include "engine/core/SceneObject.h"
#include "game/tables/Enums.h"

namespace Brisel {
// Switches between two scene objects by equipment type: one for hero or stage weapons, one for
// stage relics. Other types, such as None, hide both.
class EquipmentTypeBgIconInfo : public Engine::Component {
public:
    void SetIcon(MasterData::EquipmentType type) {
        using enum MasterData::EquipmentType;
        // Both objects are set on each call, so nothing remains of an earlier type.
        weaponObj->SetActive(type == HeroWeapon || type == StageWeapon);
        relicObj->SetActive(type == StageRelic);
    }

private:
    Engine::Ref<Engine::SceneObject> weaponObj, relicObj;

    BOOST_DESCRIBE_CLASS(EquipmentTypeBgIconInfo, (Engine::Component), (), (), (weaponObj, relicObj))
};
}  // namespace Brisel
